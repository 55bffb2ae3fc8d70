import type { CSSProperties, ReactNode } from 'react';
import { ParticipantAvatar, ParticipantName } from '../../kit';
import { EditTable, type TableRow } from '../../kit/editTable';
import styles from './GameRosterList.module.css';

interface GameRosterListProps<Row extends TableRow> {
  /** What is listed, for assistive technology. */
  label: string;
  rows: readonly Row[];
  /** What stands in a row: a `GameRosterRow`. */
  children: (row: Row, index: number) => ReactNode;
}

export function GameRosterList<Row extends TableRow>({ label, rows, children }: GameRosterListProps<Row>) {
  if (rows.length === 0) return null;
  const column = { kind: 'custom', label, hideLabel: true, render: children } as const;
  return <EditTable label={label} rows={rows} columns={[column]} />;
}

/** Controls side by side, on as many lines as they need. */
export function GameRosterActions({ children }: { children?: ReactNode }) {
  return <div className={styles.actions}>{children}</div>;
}

interface GameRosterRowProps {
  name: string;
  handle?: string | null | undefined;
  avatarUrl?: string | null | undefined;
  /** In place of the usual avatar; null for none. */
  avatar?: ReactNode;
  /** A number, a letter or a small element. */
  position?: ReactNode;
  /** In place of the name, what stands after it and the account. */
  nameControl?: ReactNode;
  badge?: ReactNode;
  /** For the column of a show: the place stands behind the name, which begins beside a smaller picture. */
  isNarrow?: boolean;
  /** Controls at the end of the row. */
  trailing?: ReactNode;
  /** Details, on lines of their own. */
  children?: ReactNode;
  ariaLabel?: string;
  style?: CSSProperties;
}

/** One host in a list, wherever hosts are listed to be edited. */
export function GameRosterRow({
  name,
  handle,
  avatarUrl,
  isNarrow = false,
  avatar = <ParticipantAvatar src={avatarUrl} name={name} size={isNarrow ? 28 : 32} />,
  position,
  badge,
  nameControl,
  trailing,
  children,
  ariaLabel = name,
  style,
}: GameRosterRowProps) {
  const place = position != null && <span className={styles.position}>{position}</span>;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div role="group" aria-label={ariaLabel} className={styles.row} style={style}>
      {!isNarrow && place}
      {avatar}
      <div className={styles.who}>
        {nameControl ?? (
          <ParticipantName
            name={name}
            handle={handle}
            badge={
              <>
                {isNarrow && place}
                {badge}
              </>
            }
          />
        )}
      </div>
      <GameRosterActions>{trailing}</GameRosterActions>
      <div className={styles.details}>{children}</div>
    </div>
  );
}
