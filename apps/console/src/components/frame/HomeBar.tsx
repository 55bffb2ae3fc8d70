import { type ReactNode, useEffect, useState } from 'react';
import { STR } from '../../locales';
import { Button, Spinner } from '../kit';
import styles from './HomeBar.module.css';
import { goToHome } from './route';

interface HomeBarProps extends HomeActionsProps {
  /** What is being set up. */
  children?: ReactNode;
  /** What the streamer should know before leaving. */
  trailing?: ReactNode;
  /** Another one for another thing to save: what was said of the last one no longer holds. */
  resetSignal?: string;
}

/** Closes a page on which something for the home page is set up. */
export function HomeBar({ children, trailing, resetSignal, ...actions }: HomeBarProps) {
  return (
    <section className={styles.bar} data-bar>
      <div className={styles.about}>
        {children}
        <span className={styles.trailing} role="status">
          {trailing}
        </span>
      </div>
      <HomeActions {...actions} key={resetSignal} />
    </section>
  );
}

interface HomeActionsProps {
  /** Gives false when nothing was saved. */
  onSave: () => boolean | Promise<boolean>;
  onGoHome?: () => void;
  /** It is on the home page already. */
  pinned?: boolean;
  saveDisabled?: boolean;
  goHomeDisabled?: boolean;
}

const DONE_MS = 2000;

function HomeActions({
  onSave,
  onGoHome = () => goToHome(),
  pinned = false,
  saveDisabled = false,
  goHomeDisabled = false,
}: HomeActionsProps) {
  const [state, setState] = useState<'idle' | 'busy' | 'done'>('idle');
  const [wasPinned, setWasPinned] = useState(false);
  const { save, saving, savedOk, goHome } = STR.homeBar;
  const labels = {
    idle: pinned ? STR.common.save : save,
    busy: saving,
    done: `✓ ${wasPinned ? STR.feedback.saved : savedOk}`,
  };

  useEffect(() => {
    if (state !== 'done') return;
    const timer = setTimeout(() => setState('idle'), DONE_MS);
    return () => clearTimeout(timer);
  }, [state]);

  async function press() {
    setState('busy');
    setWasPinned(pinned);
    try {
      setState((await onSave()) ? 'done' : 'idle');
    } catch (error) {
      console.error('HomeBar onSave failed', error);
      setState('idle');
    }
  }

  return (
    <div className={styles.actions} data-state={state}>
      <Button disabled={goHomeDisabled || state === 'busy'} onClick={onGoHome}>
        {goHome}
      </Button>
      <Button
        tone={state === 'done' ? 'success' : 'primary'}
        disabled={saveDisabled || state !== 'idle'}
        onClick={() => void press()}
      >
        {state === 'busy' && <Spinner />}
        {labels[state]}
      </Button>
    </div>
  );
}
