/*
 * Turns the toast store's queue into cards inside a polite live region, and reports clicks, hover
 * and focus back to that store. The cards keep no state of their own: the host draws again when
 * the store announces a change, and a card fades out because the store set `leaving` on it. Only a
 * toast with an action reports that it is in use, since only there can the user lose something to
 * press.
 */
import { type HTMLAttributes, useSyncExternalStore } from 'react';
import { dismissToast, getToasts, holdToast, subscribe, type Toast } from '../../store/toasts';
import { readingAccounts } from '../kit/direction';
import './Toasts.css';

/** Draws the queue of notices. The console's root places it once. */
export function ToastHost() {
  const toasts = useSyncExternalStore(subscribe, getToasts);
  return (
    <div className="kelvo-toast-host" aria-live="polite">
      {toasts.map((toast) => (
        <ToastCard key={toast.id} toast={toast} />
      ))}
    </div>
  );
}

function ToastCard({ toast }: { toast: Toast }) {
  const { id, message, tone, leaving, action, avatarUrl, detail } = toast;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: a notice goes by itself; the click only hastens it.
    <div
      className={leaving ? 'kelvo-toast kelvo-toast-leave' : 'kelvo-toast'}
      data-tone={tone}
      role="status"
      onClick={() => dismissToast(id)}
      {...(action && whileInUse((isHeld) => holdToast(id, isHeld)))}
    >
      {avatarUrl ? (
        <img className="kelvo-toast-avatar" src={avatarUrl} alt="" />
      ) : (
        <span className="kelvo-toast-dot" />
      )}
      {detail ? (
        <span className="kelvo-toast-text">
          {readingAccounts(message)}
          <span className="kelvo-toast-detail">{detail}</span>
        </span>
      ) : (
        <span>{readingAccounts(message)}</span>
      )}
      {action && (
        <button
          type="button"
          className="kelvo-toast-action"
          disabled={leaving}
          onClick={(event) => {
            // Without this the press would bubble to the card, whose own click handler dismisses
            // the toast as well.
            event.stopPropagation();
            action.onClick();
            dismissToast(id);
          }}
        >
          {action.label}
        </button>
      )}
    </div>
  );
}

/** Nobody can press a button that goes away meanwhile. */
function whileInUse(hold: (isHeld: boolean) => void): HTMLAttributes<HTMLElement> {
  return {
    onPointerEnter: () => hold(true),
    // React lets focus events bubble, so focus on the button inside reaches the card.
    onFocus: () => hold(true),
    // The hold outlasts the pointer while focus is still in the card, and outlasts focus while the
    // pointer is still over it.
    onPointerLeave: ({ currentTarget }) => hold(currentTarget.contains(document.activeElement)),
    onBlur: ({ currentTarget }) => hold(currentTarget.matches(':hover')),
  };
}
