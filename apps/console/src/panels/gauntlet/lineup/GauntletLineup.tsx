import { gauntletSeatCount } from '@kelvo/protocol';
import { useState } from 'react';
import { useConfigState } from '../../../commands/targetContext';
import { lineupCopy } from '../../../commands/texts';
import { MissingGiftBanner } from '../../../components/blocks/ConfigIssues';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { HostQueueEditor, type QueueRow } from '../../../components/blocks/hosts/HostQueueEditor';
import { Banner } from '../../../components/kit';
import { STR } from '../../../locales';
import { isRoundOn } from '../rules';
import type { StageSeats } from '../stageSeats';
import { GuestTag, Sticker, Warnings } from './FighterParts';
import styles from './GauntletLineup.module.css';
import { type LineupMember, readFighters, withSticker } from './members';
import { EmptySeats, Place, placeLabels } from './places';
import { ReplaceButton, ReplacementChoice } from './ReplaceFighter';
import { useLineup } from './useLineup';

const texts = STR.gauntlet;

/** Two are put in order by removing one. */
const MOVABLE_FROM = 3;

interface GauntletLineupProps {
  /** In a live view nobody is added. */
  mode: 'config' | 'live';
  stage: StageSeats;
}

/** Who fights: on stage, and in the order in which the others come up. */
export function GauntletLineup({ mode, stage }: GauntletLineupProps) {
  const lineup = useLineup(mode, stage);
  const fighters = useConfigState(readFighters);
  const seats = useConfigState(({ gauntlet }) => gauntletSeatCount(gauntlet));
  const isLocked = useConfigState(isRoundOn);
  const [pickingId, setPickingId] = useState<string | null>(null);
  // A dialog that a round has closed does not come back after it.
  if (isLocked && pickingId !== null) setPickingId(null);
  const pickingFor = fighters.find(({ memberId }) => memberId === pickingId);
  /** Who shall take over from whom, by their ids. */
  const [replacements, setReplacements] = useState<Readonly<Record<string, string>>>({});
  const isConfig = mode === 'config';
  const places = placeLabels(fighters.length, seats);

  function rowOf(member: LineupMember, index: number): QueueRow {
    const fighter = fighters[index] ?? member;
    const isFixed = isLocked && index < seats;
    const replacement = { fighter, choice: replacements[member.memberId] };
    return {
      position: isConfig ? <Place labels={places} index={index} /> : places[index],
      badge: <GuestTag fighter={fighter} />,
      trailing: (
        <>
          <Sticker
            fighter={fighter}
            isSmall={!isConfig}
            disabled={isLocked}
            onPick={() => setPickingId(member.memberId)}
          />
          {isFixed && (
            <ReplacementChoice
              {...replacement}
              onChoose={(next) => setReplacements((last) => ({ ...last, [member.memberId]: next }))}
            />
          )}
        </>
      ),
      details: (
        <>
          {isFixed && <ReplaceButton {...replacement} />}
          <Warnings fighter={fighter} />
        </>
      ),
      isMovable: !isFixed && fighters.length >= MOVABLE_FROM,
      canMoveUp: !isLocked || index > seats,
      canMoveDown: true,
      isRemovable: !isFixed,
      canRemove: true,
    };
  }

  return (
    <>
      <HostQueueEditor
        queue={lineup}
        mode={mode}
        title={texts.queueTitle}
        help={texts.stickerHelpHint}
        locked={isLocked}
        canAdd={isConfig}
        canType={isConfig && !isLocked}
        texts={{ placeholder: texts.addPlaceholder, add: texts.addButton, remove: texts.remove }}
        notices={
          <>
            <Notices mode={mode} />
            {isConfig && !isLocked && fighters.length < seats && (
              <EmptySeats labels={places} taken={fighters.length} />
            )}
          </>
        }
        row={rowOf}
      />
      {pickingFor && (
        <GiftPicker
          mode="single"
          selected={pickingFor.giftId ? [pickingFor.giftId] : []}
          onClose={() => setPickingId(null)}
          onConfirm={([giftId]) => {
            setPickingId(null);
            if (giftId) void lineup.edit((members) => withSticker(members, pickingFor.memberId, giftId));
          }}
        />
      )}
    </>
  );
}

function Notices({ mode }: Pick<GauntletLineupProps, 'mode'>) {
  const isLocked = useConfigState(isRoundOn);
  const removed = useConfigState(({ gauntlet }) => gauntlet?.rosterRemovedCount ?? 0);
  const fighters = useConfigState(readFighters);
  return (
    <>
      {isLocked && <Banner tone="warning">{lineupCopy().queueLiveHint}</Banner>}
      {mode === 'config' && removed > 0 && <Banner>{texts.rosterRemovedNotice(removed)}</Banner>}
      {fighters.some(({ giftId }) => !giftId) && <MissingGiftBanner />}
      {fighters.length === 0 && (
        <p className={styles.empty}>{mode === 'config' ? texts.empty : texts.emptyLive}</p>
      )}
    </>
  );
}
