/*
 * Shows the seats on stage with their scores, next to a share for each seat. The list of seats
 * comes from the room's gauntlet, while points and color come from the battle's scores, matched by
 * the name of the seat. Each row reads its own part of the room, and the number has a reader of
 * its own.
 */
import { type GauntletSeatPosition, gauntletSeats, isSameJson, type RoomState } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { placeColor } from '../../../components/kit';
import { STR } from '../../../locales';
import { leadingSide } from '../../common/live/leader';
import {
  type Share,
  Shares,
  Standing,
  StandingGift,
  StandingScore,
  Standings,
} from '../../common/live/Standings';
import { seatLabel } from '../rules';
import styles from './Fighters.module.css';

const texts = STR.gauntlet;

/** Those on stage with their scores, to be read from across the room. */
export function Fighters() {
  // Compared by content: a list with the same seats in the same order is no change.
  const seats = useConfigState(({ gauntlet }) => gauntletSeats(gauntlet), isSameJson);
  return (
    <Standings sides={seats.length} shares={<FighterShares />}>
      {seats.map((seat, index) => (
        <Fighter key={seat} seat={seat} place={seatLabel(index, seats.length)} />
      ))}
    </Standings>
  );
}

function FighterShares() {
  // The mapping builds a new array at each read, so a comparison by reference would take every
  // read for a change.
  const shares = useConfigState<readonly Share[]>(
    (room) =>
      gauntletSeats(room.gauntlet).map((seat) => ({
        id: seat,
        points: pointsOf(room, seat),
        color: colorOf(room, seat),
      })),
    isSameJson,
  );
  return <Shares of={shares} />;
}

interface FighterProps {
  seat: GauntletSeatPosition;
  place: string;
}

function Fighter({ seat, place }: FighterProps) {
  const fighter = useConfigState(({ gauntlet }) => gauntlet?.[seat]);
  const color = useConfigState((room) => colorOf(room, seat));
  // The sides in the battle's scores bear the names of the seats, so the leader can be compared
  // with the seat directly.
  const isLeading = useConfigState(({ pk }) => leadingSide(pk.scores) === seat);
  return (
    <Standing
      name={fighter?.name ?? texts.noOne}
      muted={!fighter}
      initial={fighter?.name ?? place}
      avatarUrl={fighter?.avatarUrl}
      color={color}
      heading={
        <>
          {place}
          {seat === 'defender' && fighter && <Streak wins={fighter.winStreak ?? 0} />}
        </>
      }
      mark={isLeading && STR.pkWorkbench.leaderBadge}
      gift={<StandingGift giftId={fighter?.giftId} emptyLabel={texts.stickerPick} />}
      score={<Score seat={seat} />}
    />
  );
}

/** How long the defender has held the stage, and what that is worth. */
function Streak({ wins }: { wins: number }) {
  // A missing multiplier counts as 1, which has no badge: 1.2 is shown, 1 is not.
  const multiplier = useConfigState(({ gauntlet }) => gauntlet?.bonusMultiplier ?? 1);
  return (
    <>
      <span className={styles.pill}>{texts.streakBadge(wins)}</span>
      {multiplier > 1 && <span className={styles.pill}>{texts.bonusBadge(multiplier)}</span>}
    </>
  );
}

function Score({ seat }: { seat: GauntletSeatPosition }) {
  return <StandingScore points={useConfigState((room) => pointsOf(room, seat))} />;
}

/**
 * Undefined as long as the battle has no score for this seat; the two readers below each have a
 * fallback for that.
 */
const scoreOf = ({ pk }: RoomState, seat: GauntletSeatPosition) =>
  pk.scores.find(({ side }) => side === seat);
const pointsOf = (room: RoomState, seat: GauntletSeatPosition) => scoreOf(room, seat)?.score ?? 0;

/**
 * An empty color falls back too, hence || and not ??. The fallback goes by the position among the
 * seats, so it needs a seat that is on stage now.
 */
const colorOf = (room: RoomState, seat: GauntletSeatPosition) =>
  scoreOf(room, seat)?.color || placeColor(gauntletSeats(room.gauntlet).indexOf(seat));
