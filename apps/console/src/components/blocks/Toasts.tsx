import { useSyncExternalStore } from 'react';
import { dismissToast, getToasts, subscribe, type Toast } from '../../store/toasts';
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
