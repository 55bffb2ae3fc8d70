import { clamp } from '@kelvo/protocol';
import { useId, useState } from 'react';
import { Input, InputNotice, SettingsField, useTextDraft } from '../../../components/kit';
import { STR } from '../../../locales';
import { roundToTenths } from '../../../locales/digits';

const STEP_S = 0.5;

/** The nearest time that can be set. */
function secondsToMs(raw: number, minMs: number, maxMs: number): number {
  return clamp(Math.round(Math.round(raw / STEP_S) * STEP_S * 1000), minMs, maxMs);
}

interface SecondsFieldProps {
  label: string;
  help: string;
  valueMs: number;
  minMs: number;
  maxMs: number;
  onCommit: (ms: number) => Promise<boolean>;
}

/** A time that the room keeps in milliseconds. Says so when it takes another one than was typed. */
export function SecondsField({ label, help, valueMs, minMs, maxMs, onCommit }: SecondsFieldProps) {
  const id = useId();
  const { secondsSuffix, secondsAdjusted } = STR.fishing;
  const [notice, setNotice] = useState<string | null>(null);
  const draft = useTextDraft(String(valueMs / 1000), async (typed) => {
    const seconds = typed.trim() === '' ? Number.NaN : Number(typed);
    if (!Number.isFinite(seconds)) return;
    const next = secondsToMs(seconds, minMs, maxMs);
    const isAsTyped = next === Math.round(seconds * 1000);
    const own = isAsTyped ? null : secondsAdjusted(roundToTenths(next / 1000), minMs / 1000, maxMs / 1000);
    setNotice(own);
    const isTaken = next === valueMs || (await onCommit(next));
    if (!isTaken) setNotice((last) => (last === own ? null : last));
    return isTaken;
  });
  return (
    <SettingsField label={label} help={help} controlId={id}>
      <span style={{ display: 'flex', alignItems: 'center', gap: 8 }}>
        <Input
          {...draft}
          id={id}
          type="number"
          inputMode="decimal"
          step={STEP_S}
          min={minMs / 1000}
          max={maxMs / 1000}
          onChange={(event) => {
            setNotice(null);
            draft.onChange(event);
          }}
          onKeyDown={(event) => {
            if (event.key === 'Escape') setNotice(null);
            draft.onKeyDown(event);
          }}
        />
        {secondsSuffix}
      </span>
      {notice && <InputNotice>{notice}</InputNotice>}
    </SettingsField>
  );
}
