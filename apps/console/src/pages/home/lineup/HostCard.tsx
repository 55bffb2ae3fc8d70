import type { MouseEvent } from 'react';
import { useLiveState } from '../../../commands/targetContext';
import { MissingGiftHint } from '../../../components/blocks/ConfigIssues';
import { configIssueOutline } from '../../../components/blocks/outlines';
import { BareButton, GiftThumb, ParticipantAvatar } from '../../../components/kit';
import { rosterEntryAvatar, rosterEntryName } from '../../../store/hosts/hostRoster';
import type { HostSwap } from './hostSwap';
import styles from './PkLineup.module.css';
import { lacksSideGift, useRowGift } from './rowGift';
import type { LineupRow } from './stageAndBench';

interface HostCardProps {
  row: LineupRow;
  position: number;
  isLocked: boolean;
  isHidden: boolean;
  swap: HostSwap;
}

/** One host of the lineup. */
export function HostCard({ row, position, isLocked, isHidden, swap }: HostCardProps) {
  const { entry, side } = row;
  const gift = useRowGift(row);
  const isMissing = useLiveState((room) => side !== null && lacksSideGift(room, side));
  const { pickedId, pick, swapWith } = swap;
  const isSwappable = row.isSwappable && !swap.movingIds.includes(entry.id);
  const name = rosterEntryName(entry);
  const avatar = rosterEntryAvatar(entry);

  function press({ detail }: MouseEvent) {
    // The second half of a double press would take back the pick, or pick the host who has just changed places.
    if (detail > 1) return;
    if (pickedId === null) pick(entry.id);
    else swapWith(row);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the button inside does the same without a mouse
    <div
      className={styles.host}
      style={isMissing ? configIssueOutline : undefined}
      hidden={isHidden}
      data-picked={pickedId === entry.id || undefined}
      draggable={isSwappable}
      onDragStart={(event) => {
        event.dataTransfer.effectAllowed = 'move';
        event.dataTransfer.setData('text/plain', entry.id);
        pick(entry.id);
      }}
      onDragEnd={() => pick(null)}
      onDragOver={(event) => isSwappable && event.preventDefault()}
      onDrop={(event) => {
        event.preventDefault();
        if (isSwappable) swapWith(row);
      }}
    >
      <span className={styles.position}>{position}</span>
      {avatar && <ParticipantAvatar src={avatar} name={name} size={28} />}
      <span dir="auto" className={styles.name} title={name}>
        {name}
      </span>
      {gift && (
        <span className={styles.gift} title={gift.name}>
          <GiftThumb name={gift.name} icon={gift.icon} size={24} />
        </span>
      )}
      {isLocked && <span aria-hidden="true">🔒</span>}
      <BareButton
        className={styles.swap}
        aria-label={`⇄ ${name}`}
        aria-pressed={pickedId === entry.id}
        disabled={!isSwappable}
        onClick={press}
      >
        ⇄
      </BareButton>
      {isMissing && (
        <div className={styles.missing}>
          <MissingGiftHint />
        </div>
      )}
    </div>
  );
}
