import type { HostRosterEntry } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { BareButton } from '../../kit';
import { movedRow } from '../../kit/quickMoves';
import styles from './RosterOrderButtons.module.css';
import { moveHost } from './rosterOrder';

interface RosterOrderButtonsProps {
  /** The roster, in its order. */
  entries: readonly HostRosterEntry[];
  /** The host's place in it, counted from 0. */
  index: number;
}

/** Moves a host up and down the roster, whose order fills the seats of every game. */
export function RosterOrderButtons({ entries, index }: RosterOrderButtonsProps) {
  const host = entries[index];
  return <OrderButtons hostId={host?.id} isFirst={index === 0} isLast={index === entries.length - 1} />;
}

interface OrderButtonsProps {
  /** Without a host, nothing moves. */
  hostId: string | undefined;
  isFirst: boolean;
  isLast: boolean;
}

export function OrderButtons({ hostId, isFirst, isLast }: OrderButtonsProps) {
  const button = (label: string, arrow: string, delta: number, isAtEnd: boolean) => (
    <BareButton
      className={styles.arrow}
      title={label}
      aria-label={label}
      disabled={hostId === undefined || isAtEnd}
      onClick={(event) => {
        // The row around it answers clicks too.
        event.stopPropagation();
        if (hostId !== undefined) moveHost(movedRow(event, hostId), delta);
      }}
    >
      {arrow}
    </BareButton>
  );
  return (
    <span className={styles.arrows}>
      {button(STR.hostRoster.moveUpLabel, '↑', -1, isFirst)}
      {button(STR.hostRoster.moveDownLabel, '↓', 1, isLast)}
    </span>
  );
}
