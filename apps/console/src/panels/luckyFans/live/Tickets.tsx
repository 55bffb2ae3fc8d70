import { useMemo } from 'react';
import { Hint, ParticipantRow } from '../../../components/kit';
import { useListParts } from '../../../components/kit/listParts';
import { STR } from '../../../locales';
import { useFans } from '../fans';
import styles from './live.module.css';

const { noEntries, ticketsUnit } = STR.luckyFans.round;

/** Who has entered the round by giving, the most tickets first. */
export function Tickets() {
  const holders = useFans('ticketEntries');
  const ranked = useMemo(() => holders.toSorted((one, other) => other.tickets - one.tickets), [holders]);
  const { drawn, more } = useListParts(ranked);
  if (ranked.length === 0) return <Hint>{noEntries}</Hint>;
  return (
    <div className={styles.tickets}>
      {drawn.map(({ userId, nickname, tickets }) => (
        <ParticipantRow key={userId} name={nickname} avatarSize={24} score={ticketsUnit(tickets)} />
      ))}
      {more}
    </div>
  );
}
