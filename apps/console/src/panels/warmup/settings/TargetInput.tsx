import type { WarmupTrack } from '@kelvo/protocol';
import { useState } from 'react';
import { Input } from '../../../components/kit';
import { STR } from '../../../locales';
import { configure, useTrack } from '../tracks';
import styles from './settings.module.css';

/** A number above 0; anything else is no target. */
function targetCountOf(text: string): number | null {
  const count = Number(text);
  return Number.isFinite(count) && count > 0 ? count : null;
}

/** The overlay follows every digit. */
export function TargetInput({ id, track }: { id: string; track: WarmupTrack }) {
  const [draft, setDraft] = useState<string | null>(null);
  const target = useTrack(track, 'target');
  const shown = target === null ? '' : String(target);
  if (draft === shown) setDraft(null);

  function type(text: string) {
    const digits = text.replace(/[^0-9]/g, '');
    setDraft(digits);
    void configure(track, { targetCount: targetCountOf(digits) });
  }

  return (
    <Input
      id={id}
      className={styles.target}
      inputMode="numeric"
      placeholder={STR.warmupPanel.targetPlaceholder}
      value={draft ?? shown}
      disabled={useTrack(track, 'isLocked')}
      onChange={({ target: { value } }) => type(value)}
      onBlur={() => setDraft(null)}
    />
  );
}
