import { GameRosterList, GameRosterRow } from '../../../components/blocks/hosts/GameRosterList';
import { GameRosterSection } from '../../../components/blocks/hosts/gameRoster';
import { RosterOrderButtons } from '../../../components/blocks/hosts/RosterOrderButtons';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { Banner } from '../../../components/kit';
import { STR } from '../../../locales';
import { rosterEntryAvatar, rosterEntryName } from '../../../store/hosts/hostRoster';
import { MIN_SEATS, seatCheckability, seatNamesOf, seatNumber } from './rosterSeats';
import styles from './seats.module.css';
import { useAccountRetry, useFollowingSeats, useRosterSeats } from './useRosterSeats';

const texts = STR.monopolyPanel;

/** Who plays, in the order of the roster. */
export function SeatSection() {
  useFollowingSeats();
  useAccountRetry();
  const seats = useRosterSeats();
  const roster = useRoster();
  const profiles = seats.flatMap(({ profile }) => profile ?? []);
  const names = seatNamesOf(
    seats.map(({ slot }) => slot),
    profiles,
  );
  return (
    <GameRosterSection title={texts.seatsLabel} hint={STR.hostRoster.orderHint}>
      <GameRosterList label={texts.seatsLabel} rows={seats.map((seat) => ({ id: seat.slot, ...seat }))}>
        {(seat) => {
          const { slot, entry, profile } = seat;
          const number = seatNumber(slot);
          return (
            <GameRosterRow
              position={number}
              // Whoever has left the roster still plays.
              name={entry ? rosterEntryName(entry) : (names[slot] ?? STR.hostLineup.unassigned)}
              avatarUrl={(entry && rosterEntryAvatar(entry)) ?? profile?.avatarUrl}
              ariaLabel={`${number} · ${names[slot]}`}
              trailing={<RosterOrderButtons entries={roster} index={number - 1} />}
            >
              {seatCheckability(seat) && <p className={styles.warning}>{texts.seatUnresolvedWarning}</p>}
            </GameRosterRow>
          );
        }}
      </GameRosterList>
      {seats.length < MIN_SEATS && roster.length > 0 && (
        <Banner tone="danger">{texts.tooFewSeats(MIN_SEATS)}</Banner>
      )}
    </GameRosterSection>
  );
}
