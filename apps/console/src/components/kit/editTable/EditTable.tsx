import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { BareButton } from '../Button';
import { alignmentOf, type Column, type TableRow, widthOf } from './columns';
import { EditRow, type RowActions } from './EditRow';
import styles from './EditTable.module.css';
import { Line } from './Line';
import { useRowFocus } from './rowFocus';
import { moveBetweenRows } from './rowKeys';
import { type MoveRow, useRowOrder } from './rowOrder';

interface EditTableProps<Row extends TableRow> {
  /** What is listed, for assistive technology. */
  label: string;
  rows: readonly Row[];
  /** For hundreds of rows, the same object each time. */
  columns: readonly Column<Row>[];
  /** A button below the rows. The new row gets the focus when it comes in. */
  add?: { label: string; onAdd: () => void; disabled?: boolean; pending?: boolean };
  /** ✕ at the end of each row. */
  remove?: { label: string; onRemove: (row: Row) => void; disabled?: (row: Row) => boolean };
  /** A handle at the start of each row, for the pointer and the arrow keys. */
  move?: { label: string; onMove: MoveRow<Row> };
  /** What there is to say about a row. */
  below?: (row: Row) => ReactNode;
  /** Lines at the end that are not of the list, such as a total. */
  endLines?: readonly EndLine[];
  /** Stands beside the button to add. */
  footer?: ReactNode;
  disabled?: boolean;
}

export interface EndLine {
  id: string;
  /** In the order of the columns. */
  cells: readonly ReactNode[];
  below?: ReactNode;
}

/**
 * A list that is edited in place: rows come in; one changed cell, one added, removed or moved row goes out. Enter and
 * the arrow keys go to the same cell of the next row.
 */
export function EditTable<Row extends TableRow>({
  label,
  rows,
  columns,
  add,
  remove,
  move,
  below,
  endLines = [],
  footer,
  disabled,
}: EditTableProps<Row>) {
  const focus = useRowFocus(rows);
  const order = useRowOrder(focus.frame, rows, move?.onMove);
  const actions = useLatest<RowActions<Row>>({ ...order, remove: (row) => remove?.onRemove(row) });

  return (
    <fieldset ref={focus.frame} className={styles.frame} disabled={disabled}>
      <table aria-label={label} className={styles.table} onKeyDown={moveBetweenRows} {...focus.handlers}>
        <Head columns={columns} hasHandle={move !== undefined} hasRemove={remove !== undefined} />
        {order.shown.map((row, index) => (
          <EditRow
            key={row.id}
            row={row}
            index={index}
            columns={columns}
            isDragged={row.id === order.draggedId}
            moveTitle={move?.label}
            removeTitle={remove?.label}
            canRemove={!remove?.disabled?.(row)}
            below={below?.(row)}
            actions={actions}
          />
        ))}
        {endLines.map(({ id, ...line }) => (
          <Line {...line} key={`end ${id}`} columns={columns} start={move && null} end={remove && null} />
        ))}
      </table>
      {(add || footer) && (
        <div className={styles.foot}>
          {add && (
            <BareButton
              data-add=""
              className={styles.add}
              disabled={add.disabled || add.pending}
              aria-busy={add.pending}
              onClick={() => {
                focus.expectNewRow();
                add.onAdd();
              }}
            >
              {add.label}
            </BareButton>
          )}
          {footer}
        </div>
      )}
    </fieldset>
  );
}

interface HeadProps<Row> {
  columns: readonly Column<Row>[];
  hasHandle: boolean;
  hasRemove: boolean;
}

/** Widths and headings. */
function Head<Row>({ columns, hasHandle, hasRemove }: HeadProps<Row>) {
  return (
    <>
      <colgroup>
        {hasHandle && <col className={styles.handleColumn} />}
        {columns.map((column) => {
          const width = widthOf(column);
          return <col key={column.label} style={{ width: width && `calc(${width}px + var(--gap))` }} />;
        })}
        {hasRemove && <col className={styles.removeColumn} />}
      </colgroup>
      {columns.some(({ hideLabel }) => !hideLabel) && (
        <thead>
          <tr>
            {hasHandle && <td />}
            {columns.map((column) => (
              <th key={column.label} scope="col" data-align={alignmentOf(column)}>
                {!column.hideLabel && column.label}
                {column.unit && ` ${column.unit}`}
              </th>
            ))}
            {hasRemove && <td />}
          </tr>
        </thead>
      )}
    </>
  );
}

/** For handlers that are called later: always the same object, which holds what was given last. */
function useLatest<Value>(value: Value) {
  const latest = useRef(value);
  useLayoutEffect(() => {
    latest.current = value;
  });
  return latest;
}
