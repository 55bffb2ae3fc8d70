import { NumberField } from '../../../components/kit/fields';

interface MultiplierFieldProps {
  label: string;
  help?: string;
  value: number;
  onChange: (value: number) => Promise<boolean>;
}

/** A factor above 0, such as 1.5. */
export function MultiplierField({ onChange, ...field }: MultiplierFieldProps) {
  return <NumberField {...field} min={0} decimal onChange={(factor) => factor > 0 && onChange(factor)} />;
}
