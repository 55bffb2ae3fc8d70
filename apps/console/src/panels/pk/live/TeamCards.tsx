/*
 * Draws one card for each PK side and a bar of their shares, read from the live room state.
 * TeamCards takes the seat list from usePkSides and passes it down, while the components below
 * select what they need of the state themselves. Score, gift and mark are components of their own,
 * so TeamCard selects no points. A listed side may have no score entry, so the lookups through
 * scoreOf allow for undefined.
 */
import {
  isSameJson,
  isTwoHostPk,
  type PkScore,
  type PkSide,
  type PkSideLetter,
  type PkState,
} from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { rosterEntryAvatar, slotAssignments } from '../../../store/hosts/hostRoster';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
import { outstandingSide } from '../../common/live/leader';
import {
  type Share,
  Shares,
  Standing,
  StandingGift,
  StandingScore,
  Standings,
} from '../../common/live/Standings';
import { seatTeamLabel, sideColor, sideLabel } from '../../common/pkSides';
import { boundGiftOf } from '../giftBinding';
import { useLastPlayers, useLiveHosts, usePkSides } from '../hosts';

/** The sides and their scores, to be read from across the room. */
export function TeamCards({ isOfficial }: { isOfficial: boolean }) {
  const sides = usePkSides();
  return (
    <Standings sides={sides.length} shares={<TeamShares />}>
      {sides.map((side) => (
        <TeamCard key={side} side={side} sides={sides} hasGift={!isOfficial} />
      ))}
    </Standings>
  );
}

/**
 * The selector builds new objects on each run, so isSameJson compares them by content; by
 * identity, each run would count as a change.
 */
function TeamShares() {
  const shares = useConfigState<readonly Share[]>(
    ({ pk }) =>
      pk.scores.map(({ side, score, color }) => ({ id: side, points: score, color: sideColor(side, color) })),
    isSameJson,
  );
  return <Shares of={shares} />;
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
  const lastPlayers = useLastPlayers();
  // With a last lineup at hand, the mark needs the same host name on this side then and now, so a
  // host who takes over the winner's seat does not inherit the mark.
  const hasPlayed = !lastPlayers || pkSideHostName(side, lastPlayers, entries) === host;
  // Only one seat is asked for, so the first assignment is the one; the empty object keeps the
  // destructuring from throwing when there is none.
  const { profile, entry } = slotAssignments([side as PkSideLetter], profiles, entries)[0] ?? {};
  const name = host ?? ownLabel;
  // A roster entry decides the avatar alone; the profile's picture, and after it the one from the
  // score, are tried only without an entry. The seat label is left out just when a duel's side has
  // a known host.
  return (
    <Standing
      name={name ?? STR.hostLineup.unassigned}
      muted={!name}
      initial={name ?? side}
      avatarUrl={entry ? rosterEntryAvatar(entry) : profile?.avatarUrl || picture}
      color={sideColor(side, color)}
      place={!(isDuel && host) && seatTeamLabel(side, sides)}
      mark={isOutstanding && hasPlayed && <OutstandingMark />}
      gift={hasGift && <SideGift side={side} />}
      score={<Score side={side} />}
    />
  );
}

function OutstandingMark() {
  const hasEnded = useConfigState(({ pk }) => pk.phase === 'ended');
  const { winnerLabel, leaderBadge } = STR.pkWorkbench;
  return hasEnded ? winnerLabel : leaderBadge;
}

function SideGift({ side }: { side: PkSide }) {
  const giftId = useConfigState(({ giftBindings }) => boundGiftOf(giftBindings, side));
  return <StandingGift giftId={giftId} emptyLabel={STR.pkWorkbench.selectStickerLabel} />;
}

function Score({ side }: { side: PkSide }) {
  return <StandingScore points={useConfigState(({ pk }) => scoreOf(pk, side)?.score ?? 0)} />;
}

const scoreOf = ({ scores }: PkState, side: PkSide) => scores.find((score) => score.side === side);

/** What somebody has called the side; none for the names that rooms give by themselves. */
function ownLabelOf(score: PkScore | undefined): string | undefined {
  const label = score?.label?.trim();
  // A label counts as somebody's own only if sideLabel does not turn it into the standard team
  // name. A blank one may pass that test, so the next line still maps it to undefined.
  const isDefault = !score || sideLabel(score.side, label) === STR.pkWorkbench.teamLabel(score.side);
  return isDefault ? undefined : label || undefined;
}
