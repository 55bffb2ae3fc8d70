import { clamp } from '@kelvo/protocol';
import { Input, useTextDraft } from '../../../components/kit';

interface LayoutNumberProps {
  value: number;
  min: number;
  max?: number;
  /** For assistive technology, where no label leads to the field. */
  label?: string;
  id?: string;
  onCommit: (value: number) => unknown;
}

/** A count of places: a part of a place is none. */
export function LayoutNumber({ value, min, max, label, id, onCommit }: LayoutNumberProps) {
  const draft = useTextDraft(String(value), (text) => {
    const typed = text.trim() === '' ? Number.NaN : Math.floor(Number(text));
    if (!Number.isFinite(typed)) return;
    const next = clamp(typed, min, max ?? typed);
    return next === value || onCommit(next);
  });
  return <Input {...draft} id={id} type="number" min={min} max={max} aria-label={label} />;
}
