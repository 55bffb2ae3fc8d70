import type { MemberBoardMember } from '@kelvo/protocol';
import { type ReactNode, useMemo, useState } from 'react';
import { useLiveState } from '../../commands/targetContext';
import { type Column, EditTable } from '../../components/kit/editTable';
import { STR } from '../../locales';
import { groupDigits } from '../../locales/digits';
import { currentMemberOf, membersOf } from './board';
import styles from './memberBoard.module.css';

interface MemberRowsProps {
  /** Stands at the end of each row; always the same function, so that only rows that change are drawn again. */
  action?: ((id: string) => ReactNode) | undefined;
}

/** The members, best first. */
export function MemberRows({ action }: MemberRowsProps) {
  const members = useLiveState(membersOf);
  const current = useLiveState(currentMemberOf);
  const columns = useMemo(() => columnsWith(action), [action]);
  if (members.length === 0) return <p className={styles.none}>{STR.memberBoard.membersEmpty}</p>;
  return (
    <div className={styles.members}>
      <EditTable
        label={STR.interactTools.memberBoardPanelTitle}
        rows={members}
        columns={columns}
        current={{ id: current, onChange: () => {} }}
      />
    </div>
  );
}

/** Without headings, their labels are read by nobody. */
function columnsWith(action: MemberRowsProps['action']): Column<MemberBoardMember>[] {
  const columns: Column<MemberBoardMember>[] = [
    {
      kind: 'custom',
      label: 'place',
      hideLabel: true,
      width: 28,
      render: (_member, index) => <span className={styles.place}>#{index + 1}</span>,
    },
    {
      kind: 'custom',
      label: 'member',
      hideLabel: true,
      render: ({ name, avatar, score }) => (
        <span className={styles.member}>
          <span className={styles.face}>{avatar && <AvatarDot key={avatar} url={avatar} size={26} />}</span>
          <span className={styles.standing}>
            <span className={styles.name} title={name}>
              <bdi>{name}</bdi>
            </span>
            <b className={styles.score}>{groupDigits(score)}</b>
          </span>
        </span>
      ),
    },
  ];
  if (!action) return columns;
  return [
    ...columns,
    {
      kind: 'custom',
      label: 'action',
      hideLabel: true,
      width: 112,
      render: ({ id }) => <span className={styles.action}>{action(id)}</span>,
    },
  ];
}

/** A round picture; one that can't be loaded leaves its place empty. */
function AvatarDot({ url, size }: { url: string; size: number }) {
  const [isBroken, setBroken] = useState(false);
  if (isBroken) return null;
  return (
    <img
      src={url}
      alt=""
      width={size}
      height={size}
      loading="lazy"
      className={styles.avatar}
      onError={() => setBroken(true)}
    />
  );
}
