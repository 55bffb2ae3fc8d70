import { Fragment, type ReactNode } from 'react';
import { BareButton } from '../Button';
import { ControlGroup } from '../ControlGroup';
import { useLatest } from '../latest';
import { useListParts } from '../listParts';
import { Unseen } from '../Unseen';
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
  /** A button below the rows. */
  add?: AddButton;
  /** ✕ at the end of each row. */
  remove?: {
    label: string | ((row: Row) => string);
    /** Stands in the place of ✕ where the window has room for it. */
    word?: string;
    onRemove: (row: Row) => void;
    disabled?: (row: Row) => boolean;
  };
  /** One row stands out, and follows the focus: for what is shown of it elsewhere. */
  current?: { id: TableRow['id'] | null; onChange: (row: Row) => void };
  /** A handle at the start of each row, for the pointer and the arrow keys. */
  move?: { label: string; onMove: MoveRow<Row> };
  /** Stands before the row at a place, where a new part of the list begins. */
  heading?: (index: number) => ReactNode;
  /** What there is to say about a row. */
  below?: (row: Row) => ReactNode;
  /** Lines at the end that are not of the list, such as a total. */
  endLines?: readonly EndLine[];
  /** Stands beside the button to add. */
  footer?: ReactNode;
  disabled?: boolean;
}

interface AddButton {
  label: string;
  /** The new row gets the focus when it comes in. May promise whether it will. */
  onAdd: () => unknown;
  disabled?: boolean;
  pending?: boolean;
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
  current,
  heading,
  below,
  endLines = [],
  footer,
  disabled,
}: EditTableProps<Row>) {
  const focus = useRowFocus(rows);
  const order = useRowOrder(focus.frame, rows, move?.onMove);
  const { drawn, more } = useListParts(order.shown);
  const actions = useLatest<RowActions<Row>>({ ...order, remove: (row) => remove?.onRemove(row) });
  const margins = [move, remove].filter(Boolean).length;

  return (
    <ControlGroup ref={focus.frame} className={styles.frame} disabled={disabled}>
      <table
        aria-label={label}
        className={styles.table}
        onKeyDown={moveBetweenRows}
        onFocus={(event) => {
          focus.handlers.onFocus(event);
          const entered = order.shown[focus.place.current ?? -1];
          if (entered && entered.id !== current?.id) current?.onChange(entered);
        }}
        onBlur={focus.handlers.onBlur}
      >
        <Head columns={columns} hasHandle={move !== undefined} remove={remove} />
        {drawn.map((row, index) => (
          <Fragment key={row.id}>
            <Heading columns={columns.length + margins}>{heading?.(index)}</Heading>
            <EditRow
              row={row}
              index={index}
              columns={columns}
              isDragged={row.id === order.draggedId}
              isCurrent={row.id === current?.id}
              moveTitle={move?.label}
              removeTitle={typeof remove?.label === 'function' ? remove.label(row) : remove?.label}
              removeWord={remove?.word}
              canRemove={!remove?.disabled?.(row)}
              below={below?.(row)}
              actions={actions}
            />
          </Fragment>
        ))}
        {endLines.map(({ id, ...line }) => (
          <Line {...line} key={`end ${id}`} columns={columns} start={move && null} end={remove && null} />
        ))}
      </table>
      {more}
      {(add || footer) && (
        <div className={styles.foot}>
          {add && (
            <BareButton
              data-add=""
              className={styles.add}
              disabled={add.disabled || add.pending}
              aria-busy={add.pending}
              onClick={() => focus.askForRow(add.onAdd)}
            >
              {add.label}
            </BareButton>
          )}
          {footer}
        </div>
      )}
    </ControlGroup>
  );
}

interface HeadProps<Row> {
  columns: readonly Column<Row>[];
  hasHandle: boolean;
  remove: { word?: string } | undefined;
}

/** Widths and headings. */
function Head<Row>({ columns, hasHandle, remove }: HeadProps<Row>) {
  return (
    <>
      <colgroup>
        {hasHandle && <col className={styles.handleColumn} />}
        {columns.map((column) => {
          const width = widthOf(column);
          return <col key={column.label} style={{ width: width && `calc(${width}px + var(--gap))` }} />;
        })}
        {remove && <col className={styles.removeColumn} data-word={remove.word} />}
      </colgroup>
      {columns.some(({ hideLabel }) => !hideLabel) && (
        <thead>
          <tr>
            {hasHandle && <td />}
            {columns.map((column) => {
              const { label, hideLabel, unit } = column;
              const Head = label ? 'th' : 'td';
              return (
                <Head key={label} scope={label ? 'col' : undefined} data-align={alignmentOf(column)}>
                  {hideLabel ? <Unseen>{label}</Unseen> : label}
                  {unit && ` ${unit}`}
                </Head>
              );
            })}
            {remove && <td />}
          </tr>
        </thead>
      )}
    </>
  );
}

function Heading({ columns, children }: { columns: number; children: ReactNode }) {
  if (!children) return null;
  return (
    <tbody>
      <tr>
        <th scope="rowgroup" colSpan={columns} className={styles.heading}>
          {children}
        </th>
      </tr>
    </tbody>
  );
}
