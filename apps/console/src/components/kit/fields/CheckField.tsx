import { Checkbox } from '../Checkbox';
import { HelpHint } from '../HelpHint';
import type { FieldProps } from './field';
import styles from './fields.module.css';

interface CheckFieldProps extends FieldProps<boolean> {
  /** Told while the pointer rests on it. */
  title?: string | undefined;
}

/** One of several things that are shown or not; they stand in a `CheckRow`. */
export function CheckField({ help, value, ...box }: CheckFieldProps) {
  return (
    <span className={styles.line}>
      <Checkbox {...box} checked={value} />
      {help && <HelpHint text={help} />}
    </span>
  );
}
