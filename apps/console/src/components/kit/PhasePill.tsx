import type { CSSProperties } from 'react';
import { STR } from '../../locales/first';
import styles from './PhasePill.module.css';
import { Spinner } from './Spinner';

/** How far a round is, in the words that every panel shares. */
export const PANEL_PHASES = ['preparing', 'running', 'paused', 'settling', 'ended'] as const;
export type PanelPhase = (typeof PANEL_PHASES)[number];

interface PhasePillProps {
  phase: PanelPhase;
  /** The result is still to come: a settling round then shows that it is at work. */
  waiting?: boolean;
  style?: CSSProperties;
}

export function PhasePill({ phase, waiting = false, style }: PhasePillProps) {
  const isBusy = waiting && phase === 'settling';
  return (
    <span className={styles.pill} data-phase={phase} aria-busy={isBusy || undefined} style={style}>
      {STR.components.controlPanel.phase[phase]}
      {isBusy && <Spinner />}
    </span>
  );
}
