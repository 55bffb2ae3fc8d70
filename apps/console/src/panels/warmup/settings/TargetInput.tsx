/*
 * Edits the target of one goal as plain digits. The draft holds the text in the field, while the
 * sender passes what is typed to configure.
 */
import type { WarmupTrack } from '@kelvo/protocol';
import type { ChangeEvent } from 'react';
import { Input, useSentWhileTyped, useTextDraft } from '../../../components/kit';
import { STR } from '../../../locales';
import { configure, useTrack } from '../tracks';
import styles from './settings.module.css';

/** A number above 0; anything else is no target. */
function targetCountOf(text: string): number | null {
  // An emptied field gives Number('') = 0 and thus null, which removes the target; "0" does the
  // same, and "007" becomes 7.
  const count = Number(text);
  return Number.isFinite(count) && count > 0 ? count : null;
}

/** The overlay follows every digit. */
export function TargetInput({ id, track }: { id: string; track: WarmupTrack }) {
  const target = useTrack(track, 'target');
  const shown = target === null ? '' : String(target);
  const sending = useSentWhileTyped((digits: string) =>
    configure(track, { targetCount: targetCountOf(digits) }),
  );
  const draft = useTextDraft(shown, sending.commit);

  // The cleaned text has to be written back before the draft gets the event, so that both see the
  // same digits: a pasted "1.5k" becomes "15" in the field and in the command.
  function type(event: ChangeEvent<HTMLInputElement>) {
    event.target.value = event.target.value.replace(/[^0-9]/g, '');
    draft.onChange(event);
    sending.type(event.target.value);
  }

  return (
    <Input
      {...draft}
      id={id}
      className={styles.target}
      inputMode="numeric"
      placeholder={STR.warmupPanel.targetPlaceholder}
      disabled={useTrack(track, 'isLocked')}
      onChange={type}
    />
  );
}
