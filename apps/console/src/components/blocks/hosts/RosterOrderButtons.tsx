import type { HostRosterEntry } from '@kelvo/protocol';
import { STR } from '../../../locales';
import { BareButton } from '../../kit';
import { useKeyedFlash } from '../../kit/flash';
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
  return (
    <OrderButtons
      id={host?.id ?? ''}
      canMoveUp={host !== undefined && index > 0}
      canMoveDown={index < entries.length - 1}
      onMove={moveHost}
    />
  );
}

interface OrderButtonsProps {
  /** Whose row it is. */
  id: string;
  canMoveUp: boolean;
  canMoveDown: boolean;
  /** By -1 one place up. */
  onMove: (id: string, by: number) => void;
}

/** Moves a row of any list of hosts. */
export function OrderButtons({ id, canMoveUp, canMoveDown, onMove }: OrderButtonsProps) {
  const [pressed, flash] = useKeyedFlash<number>();
  const button = (label: string, arrow: string, by: number, canMove: boolean) => (
    <BareButton
      className={styles.arrow}
      title={label}
      aria-label={label}
      disabled={!canMove}
      data-flash={pressed === by || undefined}
      onClick={(event) => {
        flash(by);
        onMove(movedRow(event, id), by);
      }}
    >
      {arrow}
    </BareButton>
  );
  return (
    <span className={styles.arrows}>
      {button(STR.hostRoster.moveUpLabel, '↑', -1, canMoveUp)}
      {button(STR.hostRoster.moveDownLabel, '↓', 1, canMoveDown)}
    </span>
  );
}
