import { type ReactNode, Suspense, use } from 'react';
import { PartBoundary } from '../../components/frame/PartBoundary';
import { PanelFrameContext } from '../../components/kit';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { roomKeyOf } from '../../store/context';
import styles from './GameWorkbench.module.css';

// Every family makes itself known.
import.meta.glob('../*/register.ts', { eager: true });

interface PanelHostProps {
  /** What the panel works on: another one starts it afresh, and so does another room. */
  subject: string;
  children: ReactNode;
}

/** Holds one panel while it is loaded. No typed text or pending list of one room reaches another. */
export function PanelHost({ subject, children }: PanelHostProps) {
  const roomKey = useConsole(roomKeyOf);
  return (
    <PartBoundary key={`${roomKey} ${subject}`}>
      <Suspense fallback={<PanelHint>{STR.common.loading}</PanelHint>}>{children}</Suspense>
    </PartBoundary>
  );
}

export function PanelHint({ children }: { children: ReactNode }) {
  const isFramed = use(PanelFrameContext);
  return (
    <p className={styles.hint} data-frameless={!isFramed || undefined}>
      {children}
    </p>
  );
}
