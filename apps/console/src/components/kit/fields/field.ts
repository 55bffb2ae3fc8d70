/**
 * One setting of a panel. It shows the value that the room has, and reports a change of it; what becomes of the
 * change is the panel's affair.
 */
export interface FieldProps<Value> {
  label: string;
  help?: string;
  value: Value;
  /** May promise whether the change was taken: a refused text stands in its field again. */
  onChange: (value: Value) => unknown;
  disabled?: boolean;
}
