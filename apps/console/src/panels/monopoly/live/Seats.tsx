import type { MonopolySeat } from '@kelvo/protocol';
import { ParticipantAvatar, ParticipantRow } from '../../../components/kit';
import { STR } from '../../../locales';
import { rosterEntryAvatar, type SlotAssignment } from '../../../store/hosts/hostRoster';
import { seatNamesOf } from '../seats/rosterSeats';
import { useRosterSeats } from '../seats/useRosterSeats';
import { phaseOf, useGame } from './game';
import styles from './live.module.css';

const texts = STR.monopolyPanel;

const avatarOf = ({ entry, profile }: SlotAssignment) =>
  (entry && rosterEntryAvatar(entry)) ?? profile?.avatarUrl;

/** Who plays: before the game those whom the roster seats, then those who sit at the board. */
export function Seats() {
  const isIdle = useGame((game) => phaseOf(game) === 'idle');
  const seats = useGame((game) => game.seats);
  const hosts = useRosterSeats();
  if ((isIdle ? hosts : seats).length === 0) return <p className={styles.quiet}>{texts.noSeats}</p>;
  if (isIdle) return <SeatPreview hosts={hosts} />;
  return (
    <div className={styles.seats}>
      {seats.map((seat) => (
        <Seat key={seat.side} seat={seat} host={hosts.find(({ slot }) => slot === seat.side)} />
      ))}
    </div>
  );
}

function SeatPreview({ hosts }: { hosts: readonly SlotAssignment[] }) {
  const names = seatNamesOf(
    hosts.map(({ slot }) => slot),
    hosts.flatMap(({ profile }) => profile ?? []),
  );
  return (
    <div className={styles.seats}>
      {hosts.map((host) => (
        <ParticipantRow
          key={host.slot}
          name={names[host.slot] ?? host.slot}
          avatarUrl={avatarOf(host)}
          avatarSize={28}
        />
      ))}
    </div>
  );
}

interface SeatProps {
  seat: MonopolySeat;
  host: SlotAssignment | undefined;
}

function Seat({ seat, host }: SeatProps) {
  const { side, name, color, position, laps } = seat;
  const isCurrent = useGame(({ currentSide }) => currentSide === side);
  const deeds = useGame(({ tiles }) => tiles.filter(({ ownerSide }) => ownerSide === side).length);
  return (
    <div className={styles.seat} data-current={isCurrent || undefined}>
      <span className={styles.dot} style={{ background: color }} />
      <ParticipantAvatar src={host && avatarOf(host)} name={name} size={28} />
      <div className={styles.who}>
        <div dir="auto" className={styles.name} title={name}>
          {name}
        </div>
        <div className={styles.place}>
          {[texts.tilePosition(position), texts.laps(laps), texts.deeds(deeds)].join(' · ')}
          {seat.inJail && <span className={styles.jail}> · {jailText(seat)}</span>}
        </div>
      </div>
    </div>
  );
}

function jailText({ jailRoundsRemaining = 0, jailPendingSides = [] }: MonopolySeat): string {
  const { inJailLabel, jailRoundsRemainingLabel } = texts;
  if (jailRoundsRemaining <= 0) return inJailLabel;
  return `${inJailLabel} ${jailRoundsRemainingLabel(jailRoundsRemaining, jailPendingSides.length)}`;
}
