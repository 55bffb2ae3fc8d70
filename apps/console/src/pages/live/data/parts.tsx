import type { ReactNode } from 'react';
import { CoinIcon } from '../../../components/kit';
import { groupDigits } from '../../../locales/digits';
import styles from './parts.module.css';

/** What the tabs of the live data panel are made of. */

/** Why there is nothing to see. */
export function EmptyNote({ children }: { children: ReactNode }) {
  return <p className={styles.empty}>{children}</p>;
}

export function Diamonds({ amount }: { amount: number }) {
  return (
    <span className={styles.diamonds}>
      <CoinIcon /> {groupDigits(amount)}
    </span>
  );
}

export function SeatDot({ color }: { color: string | undefined }) {
  return <span className={styles.dot} style={{ background: color }} />;
}

interface DataRow {
  key: string;
  /** A place or a colour, a name, then figures. */
  cells: readonly ReactNode[];
  isFaded?: boolean | undefined;
}

interface DataTableProps {
  /** One for each cell; empty for a column that needs none. */
  heads: readonly string[];
  rows: readonly DataRow[];
}

export function DataTable({ heads, rows }: DataTableProps) {
  return (
    <table className={styles.table}>
      <thead>
        <tr>
          {heads.map((head, column) => {
            const Head = head ? 'th' : 'td';
            // biome-ignore lint/suspicious/noArrayIndexKey: columns never change places
            return <Head key={column}>{head}</Head>;
          })}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ key, cells, isFaded }) => (
          <tr key={key} data-faded={isFaded || undefined}>
            {cells.map((cell, column) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: as above
              <td key={column}>{cell}</td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}
