import {
  findCatalogGift,
  isTwoHostPk,
  type PkScore,
  type PkSide,
  type PkSideLetter,
  type PkState,
} from '@kelvo/protocol';
import type { CSSProperties } from 'react';
import { useConfigState, useLiveState } from '../../../commands/targetContext';
import { colors, ParticipantAvatar } from '../../../components/kit';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { rosterEntryAvatar, slotAssignments } from '../../../store/hosts/hostRoster';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
import { seatTeamLabel } from '../../common/pkSides';
import { boundGiftOf } from '../giftBinding';
import { useLiveHosts, usePkSides } from '../hosts';
import { outstandingSide } from './leader';
import styles from './TeamCards.module.css';

/** From so many sides on, each has one line. */
const LINES_FROM = 3;

/** The sides and their scores, to be read from across the room. */
export function TeamCards({ isOfficial }: { isOfficial: boolean }) {
  const sides = usePkSides();
  return (
    <div className={styles.standings}>
      <Shares />
      <div className={styles.teams} data-lines={sides.length >= LINES_FROM || undefined}>
        {sides.map((side) => (
          <TeamCard key={side} side={side} sides={sides} hasGift={!isOfficial} />
        ))}
      </div>
    </div>
  );
}

/** A battle in one bar: how much of all points each side has. */
function Shares() {
  const scores = useConfigState(({ pk }) => pk.scores);
  return (
    <div className={styles.shares} aria-hidden="true">
      {scores.map(({ side, score, color }) => (
        <span
          key={side}
          className={styles.share}
          style={{ flexGrow: Math.max(0, score), background: colorOf(side, color) }}
        />
      ))}
    </div>
  );
}

interface TeamCardProps {
  side: PkSide;
  sides: readonly string[];
  hasGift: boolean;
}

function TeamCard({ side, sides, hasGift }: TeamCardProps) {
  const color = useConfigState(({ pk }) => scoreOf(pk, side)?.color);
  const picture = useConfigState(({ pk }) => scoreOf(pk, side)?.avatarUrl);
  const ownLabel = useConfigState(({ pk }) => ownLabelOf(scoreOf(pk, side)));
  const isDuel = useConfigState(({ activeGame, pk }) => isTwoHostPk(activeGame, pk.scores));
  const isOutstanding = useConfigState(({ pk }) => outstandingSide(pk) === side);
  const { profiles, entries } = useLiveHosts();
  const host = pkSideHostName(side, profiles, entries);
  const { profile, entry } = slotAssignments([side as PkSideLetter], profiles, entries)[0] ?? {};
  const name = host ?? ownLabel;
  const shownName = name ?? STR.hostLineup.unassigned;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div
      role="group"
      aria-label={shownName}
      className={styles.team}
      data-outstanding={isOutstanding || undefined}
      style={{ '--side': colorOf(side, color) } as CSSProperties}
    >
      <div className={styles.who}>
        {!(isDuel && host) && <span className={styles.chip}>{seatTeamLabel(side, sides)}</span>}
        <ParticipantAvatar
          src={entry ? rosterEntryAvatar(entry) : profile?.avatarUrl || picture}
          name={name ?? side}
          size={28}
        />
        <span dir="auto" className={styles.name} data-muted={!name || undefined} title={shownName}>
          {shownName}
        </span>
        {isOutstanding && <OutstandingBadge />}
        {hasGift && <SideGift side={side} />}
      </div>
      <Score side={side} />
    </div>
  );
}

function OutstandingBadge() {
  const hasEnded = useConfigState(({ pk }) => pk.phase === 'ended');
  const { winnerLabel, leaderBadge } = STR.pkWorkbench;
  return <span className={styles.badge}>{hasEnded ? winnerLabel : leaderBadge}</span>;
}

/** The gift that counts for the side, or a place for one. */
function SideGift({ side }: { side: PkSide }) {
  const giftId = useConfigState(({ giftBindings }) => boundGiftOf(giftBindings, side));
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, giftId));
  const name = giftId ? gift?.name || `#${giftId}` : STR.pkWorkbench.selectStickerLabel;
  return gift?.icon ? (
    <img className={styles.gift} src={gift.icon} alt={name} title={name} />
  ) : (
    <span role="img" aria-label={name} title={name} className={styles.noGift} />
  );
}

/** Longer ones are drawn smaller. */
const LONG_SCORE = 10;

/** On its own, so that a gift redraws a number and no more. */
function Score({ side }: { side: PkSide }) {
  const score = useConfigState(({ pk }) => scoreOf(pk, side)?.score ?? 0);
  const text = groupDigits(score);
  return (
    <span className={styles.score} data-long={text.length > LONG_SCORE || undefined}>
      {text}
    </span>
  );
}

const scoreOf = ({ scores }: PkState, side: PkSide) => scores.find((score) => score.side === side);

const SIDE_COLORS: Readonly<Record<string, string>> = { A: colors.sideA, B: colors.sideB };
const colorOf = (side: PkSide, own: string | null | undefined) =>
  own || (SIDE_COLORS[side] ?? colors.brandSolid);

/** What somebody has called the side; none for the names that rooms give by themselves. */
function ownLabelOf(score: PkScore | undefined): string | undefined {
  const label = score?.label?.trim();
  const isDefault = !score || label === STR.pkWorkbench.teamLabel(score.side) || label === `${score.side} 隊`;
  return isDefault ? undefined : label || undefined;
}
