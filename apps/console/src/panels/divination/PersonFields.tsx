import { HandleField } from '../../components/blocks/hosts/HandleField';
import { HelpHint, Input, Select, SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { type Birthday, digits } from './birthday';
import styles from './divination.module.css';
import type { Person } from './person';

const texts = STR.divination;

const NAME_MAX = 24;
const SIGNS = Object.entries(texts.signs).map(([value, label]) => ({ value, label }));

interface PersonFieldsProps {
  label: string;
  person: Person;
  /** The host may be one of the roster. */
  rosterPicker: boolean;
  disabled: boolean;
}

/** Who somebody is, and under which sign. */
export function PersonFields({ label, person, rosterPicker, disabled }: PersonFieldsProps) {
  const { handleText, setHandleText, name, signWarning } = person;
  return (
    <section aria-label={label}>
      <SettingsField label={label} help={texts.nameEditHint}>
        <HandleField
          ariaLabel={texts.handle}
          placeholder={texts.handleOptional}
          value={handleText}
          onChange={setHandleText}
          onProfile={name.onProfile}
          rosterPicker={rosterPicker}
        >
          <div className={styles.line}>
            <Input
              value={name.value}
              aria-label={texts.name}
              placeholder={texts.namePlaceholder}
              maxLength={NAME_MAX}
              disabled={disabled}
              onChange={({ target }) => name.onChange(target.value)}
            />
            <HelpHint text={texts.nameScoreHint} />
          </div>
          {!name.isComplete && <Problem>{texts.nameMissing}</Problem>}
          <SignInputs label={`${label} · ${texts.signLabel}`} person={person} disabled={disabled} />
          {signWarning && <Problem>{signWarning}</Problem>}
        </HandleField>
      </SettingsField>
    </section>
  );
}

function Problem({ children }: { children: string }) {
  return (
    <p role="alert" className={styles.problem}>
      {children}
    </p>
  );
}

interface SignInputsProps extends Pick<PersonFieldsProps, 'label' | 'disabled'> {
  person: Pick<Person, 'sign' | 'setSign' | 'birthday' | 'setBirthday'>;
}

function SignInputs({ label, person, disabled }: SignInputsProps) {
  const { sign, setSign, birthday, setBirthday } = person;
  return (
    <div className={styles.line}>
      <Select
        ariaLabel={label}
        value={sign}
        options={[{ value: '', label: texts.signAutomatic }, ...SIGNS]}
        disabled={disabled}
        onChange={setSign}
        style={{ flex: '1 1 112px' }}
      />
      {!sign && <BirthdayInputs birthday={birthday} onChange={setBirthday} />}
    </div>
  );
}

interface BirthdayInputsProps {
  birthday: Birthday;
  onChange: (birthday: Birthday) => void;
}

function BirthdayInputs({ birthday, onChange }: BirthdayInputsProps) {
  return (['month', 'day'] as const).map((part) => (
    <Input
      key={part}
      className={styles.digits}
      inputMode="numeric"
      aria-label={texts[part]}
      placeholder={texts[part]}
      value={birthday[part]}
      onChange={({ target }) => onChange({ ...birthday, [part]: digits(target.value) })}
    />
  ));
}
