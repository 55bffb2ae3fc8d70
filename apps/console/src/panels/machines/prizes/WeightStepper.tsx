import { Cell, type NumberColumn } from '../../../components/kit/editTable';
import { normalizePrizeWeight } from '../chances';
import type { GiftDrawStrings } from '../strings';

/** How a weight is edited, whatever it belongs to. */
export function weightColumn<Row>(
  strings: GiftDrawStrings,
  value: (row: Row) => number,
  onChange: (row: Row, weight: number) => unknown,
): NumberColumn<Row> {
  return {
    kind: 'number',
    label: strings.colWeight,
    min: 0,
    steps: { less: strings.decreaseWeightTitle, more: strings.increaseWeightTitle },
    value: (row) => normalizePrizeWeight(value(row)),
    onChange: (row, weight) => onChange(row, normalizePrizeWeight(weight)),
  };
}

interface WeightStepperProps {
  strings: GiftDrawStrings;
  value: number;
  onChange: (weight: number) => unknown;
  /** Reports a number while it is being typed. */
  live?: boolean;
  disabled?: boolean;
}

/** For a weight that is not of the prize list. */
export function WeightStepper({
  strings,
  value,
  onChange,
  live = false,
  disabled = false,
}: WeightStepperProps) {
  const column = weightColumn(
    strings,
    () => value,
    (_row: null, weight) => onChange(weight),
  );
  return <Cell column={{ ...column, live, disabled: () => disabled }} row={null} />;
}
