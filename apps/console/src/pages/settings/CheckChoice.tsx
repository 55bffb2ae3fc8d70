import styles from './settings.module.css';

interface CheckChoiceProps {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
}

export function CheckChoice({ label, checked, onChange }: CheckChoiceProps) {
  return (
    <label className={styles.choice}>
      <input type="checkbox" checked={checked} onChange={({ target }) => onChange(target.checked)} />
      {label}
    </label>
  );
}
