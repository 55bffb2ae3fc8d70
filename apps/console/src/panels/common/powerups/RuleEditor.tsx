import type { PkPowerupKind, PkPowerupRule } from '@kelvo/protocol';
import { Button, FieldGrid, SettingsField } from '../../../components/kit';
import { NumberField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import styles from './PowerupSettings.module.css';
import type { Powerup } from './powerupRules';
import { useGiftName } from './RuleText';

const texts = STR.pkPowerups;

export interface RuleEditing {
  powerup: Powerup;
  /** Promises whether the room has taken the change. */
  onChange: (rule: Partial<PkPowerupRule>) => Promise<boolean>;
  onPickGift: () => void;
}

interface RuleNumber {
  field: 'durationMs' | 'cooldownMs' | 'multiplier' | 'chancePercent' | 'stealPercent';
  label: string;
  min: number;
  max: number;
  kinds: readonly PkPowerupKind[];
}

const DURATION: RuleNumber = {
  field: 'durationMs',
  label: texts.duration,
  min: 1,
  max: 300,
  kinds: ['boost', 'mist', 'critical', 'stun'],
};

const FURTHER_NUMBERS: readonly RuleNumber[] = [
  {
    field: 'cooldownMs',
    label: texts.cooldown,
    min: 0,
    max: 3600,
    kinds: ['boost', 'steal', 'mist', 'critical', 'stun'],
  },
  { field: 'multiplier', label: texts.multiplier, min: 1, max: 10, kinds: ['boost', 'critical'] },
  { field: 'chancePercent', label: texts.chance, min: 0, max: 100, kinds: ['critical'] },
  { field: 'stealPercent', label: texts.stealPercent, min: 0, max: 100, kinds: ['steal'] },
];

type Editing = Pick<RuleEditing, 'powerup' | 'onChange'>;

function NumberOfRule({ number, powerup, onChange }: Editing & { number: RuleNumber }) {
  const { field, kinds, ...look } = number;
  if (!kinds.includes(powerup.kind)) return null;
  // Times are shown in seconds.
  const unit = field.endsWith('Ms') ? 1000 : 1;
  return (
    <NumberField
      {...look}
      value={powerup[field] / unit}
      onChange={(value) => onChange({ [field]: value * unit })}
    />
  );
}

/** How long a power-up lasts; steals and cures are done at once. */
export function DurationField(editing: Editing) {
  return <NumberOfRule number={DURATION} {...editing} />;
}

export function RuleEditor({ onPickGift, ...editing }: RuleEditing) {
  const giftName = useGiftName(editing.powerup.giftIds[0]);
  return (
    <div className={styles.editor}>
      <FieldGrid columns={4}>
        <SettingsField label={texts.gifts}>
          <span className={styles.chosenGift}>
            <Button onClick={onPickGift}>{texts.chooseGifts}</Button>
            <span dir="auto">{giftName ? texts.selectedGift(giftName) : texts.noGifts}</span>
          </span>
        </SettingsField>
        {FURTHER_NUMBERS.map((number) => (
          <NumberOfRule key={number.field} number={number} {...editing} />
        ))}
      </FieldGrid>
    </div>
  );
}
