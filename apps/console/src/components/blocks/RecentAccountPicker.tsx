/*
 * Shows the newest remembered account on a button that unfolds a short list of recent ones.
 * Picking a row hands its handle to the caller and closes the list. Only the open state lives
 * here; the accounts and what a pick leads to belong to the caller, who must pass them already
 * sorted, since the first entry is taken as the newest.
 */
import { useRef, useState } from 'react';
import { STR } from '../../locales/first';
import type { RecentAccount, RecentAccounts } from '../../store/hosts/recentAccounts';
import { FoldMark, ParticipantAvatar } from '../kit';
import { useDismissal } from '../kit/dismissal';
import styles from './RecentAccountPicker.module.css';

interface RecentAccountPickerProps {
  /** Newest first. */
  accounts: RecentAccounts;
  /**
   * Gets the handle as it is stored, without the @ that is only drawn in front of it.
   */
  onPick: (handle: string) => void;
  /** Where the list opens; it takes the other side when there is no room. */
  side?: 'top' | 'bottom';
  label?: string;
  /** Only so many of the newest are offered. */
  maxShown?: number;
}

/** Offers the accounts that this machine remembers; nothing while it remembers none. */
export function RecentAccountPicker({
  accounts,
  onPick,
  side = 'top',
  label = STR.bottomBar.recent,
  maxShown = 5,
}: RecentAccountPickerProps) {
  const [isOpen, setOpen] = useState(false);
  const picker = useRef<HTMLDivElement>(null);
  const newest = accounts[0];

  // The ref spans the trigger as well as the list, so both count as inside the picker.
  useDismissal(isOpen, picker, () => setOpen(false));

  // Stands after the hooks because React needs them to run in the same order on every render, also
  // when the accounts are empty.
  if (!newest) return null;
  return (
    <div ref={picker} className={styles.picker}>
      <button
        type="button"
        className={styles.trigger}
        title={label}
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
      >
        <span className={styles.label}>{label}</span>
        <Portrait account={newest} size={20} />
        <bdi className={styles.name}>{nameOf(newest)}</bdi>
        <FoldMark isOpen={isOpen} />
      </button>
      {isOpen && (
        <div popover="manual" ref={(list) => list?.showPopover?.()} className={styles.list} data-side={side}>
          {accounts.slice(0, maxShown).map((account) => (
            <button
              key={account.handle}
              type="button"
              className={styles.row}
              onClick={() => {
                onPick(account.handle);
                setOpen(false);
              }}
            >
              <Portrait account={account} size={24} />
              <span className={styles.who}>
                <bdi className={styles.rowName}>{nameOf(account)}</bdi>
                {account.nickname && (
                  <bdi dir="ltr" className={styles.handle}>
                    @{account.handle}
                  </bdi>
                )}
              </span>
            </button>
          ))}
        </div>
      )}
    </div>
  );
}

const nameOf = ({ nickname, handle }: RecentAccount) => nickname || `@${handle}`;

function Portrait({ account, size }: { account: RecentAccount; size: number }) {
  return <ParticipantAvatar src={account.avatarUrl} name={nameOf(account)} size={size} />;
}
