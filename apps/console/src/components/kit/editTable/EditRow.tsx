import { type KeyboardEvent, memo, type PointerEvent, type ReactNode, type RefObject, useId } from 'react';
import { BareButton } from '../Button';
import { Cell } from './cells';
import { type Column, problemOf, type TableRow } from './columns';
import styles from './EditTable.module.css';
import { Line } from './Line';

/** What becomes of a row as a whole. */
export interface RowActions<Row> {
  remove: (row: Row) => void;
  startDrag: (event: PointerEvent, row: Row) => void;
  moveWithArrows: (event: KeyboardEvent, row: Row) => void;
}

interface RowProps<Row> {
  row: Row;
  index: number;
  columns: readonly Column<Row>[];
  isDragged: boolean;
  isCurrent: boolean;
  /** Without its title there is no handle; so with the button to remove. */
  moveTitle: string | undefined;
  removeTitle: string | undefined;
  removeWord: string | undefined;
  canRemove: boolean;
  below: ReactNode;
  /** Always the same object, so that it is no reason to draw the row again. */
  actions: RefObject<RowActions<Row>>;
}

function RowOfTable<Row extends TableRow>({
  row,
  index,
  columns,
  isDragged,
  isCurrent,
  moveTitle,
  removeTitle,
  removeWord,
  canRemove,
  below,
  actions,
}: RowProps<Row>) {
  const noteId = useId();
  const problems = columns.map((column) => problemOf(column, row));
  const told = problems.filter((problem) => problem !== undefined).join(' ');
  return (
    <Line
      columns={columns}
      index={index}
      isDragged={isDragged}
      isCurrent={isCurrent}
      start={
        moveTitle && (
          <button
            type="button"
            className={styles.handle}
            title={moveTitle}
            aria-label={moveTitle}
            onPointerDown={(event) => actions.current.startDrag(event, row)}
            onKeyDown={(event) => actions.current.moveWithArrows(event, row)}
          >
            ⠿
          </button>
        )
      }
      cells={columns.map((column, place) => (
        <Cell
          key={column.label}
          column={column}
          row={row}
          index={index}
          problemId={problems[place] && noteId}
        />
      ))}
      end={
        removeTitle && (
          <BareButton
            className={styles.remove}
            title={removeTitle}
            aria-label={removeWord ?? removeTitle}
            data-word={removeWord}
            disabled={!canRemove}
            // Where rows are known by their places, the next one has this button by the second half of a double press.
            data-once
            onClick={() => actions.current.remove(row)}
          >
            ✕
          </BareButton>
        )
      }
      below={
        (told || below) && (
          <>
            {told && (
              <p id={noteId} className={styles.problem}>
                {told}
              </p>
            )}
            {below}
          </>
        )
      }
    />
  );
}

/** Drawn again only when something about it has changed: a long list stays quick while its `columns` stay the same. */
export const EditRow = memo(RowOfTable) as typeof RowOfTable;
