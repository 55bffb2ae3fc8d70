import type { ReactNode } from 'react';
import { alignmentOf, type Column } from './columns';
import styles from './EditTable.module.css';

interface LineProps<Row> {
  columns: readonly Column<Row>[];
  /** In the order of the columns. */
  cells: readonly ReactNode[];
  /** Before and after the cells; undefined where no row has any. */
  start: ReactNode;
  end: ReactNode;
  below?: ReactNode;
  /** Only for the rows of the list. */
  index?: number;
  isDragged?: boolean;
  isCurrent?: boolean;
}

/** One line of the table, and what there is to say about it. */
export function Line<Row>({
  columns,
  cells,
  start,
  end,
  below,
  index,
  isDragged = false,
  isCurrent = false,
}: LineProps<Row>) {
  const margins = [start, end].filter((cell) => cell !== undefined).length;
  return (
    <tbody
      className={styles.line}
      data-dragged={isDragged || undefined}
      data-current={isCurrent || undefined}
    >
      <tr tabIndex={-1} data-row={index}>
        {start !== undefined && <td>{start}</td>}
        {columns.map((column, place) => (
          <td key={column.label} data-align={alignmentOf(column)}>
            {cells[place]}
          </td>
        ))}
        {end !== undefined && <td className={styles.removeCell}>{end}</td>}
      </tr>
      {below && (
        <tr>
          <td colSpan={columns.length + margins} className={styles.note}>
            {below}
          </td>
        </tr>
      )}
    </tbody>
  );
}
