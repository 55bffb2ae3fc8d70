import type { ReactNode } from 'react';
import { useListEditing } from '../../../commands/editing/listEditing';
import { roomReader } from '../../../commands/editing/roomReader';
import { FieldGrid, Hint, SettingsField, SettingsGroup } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { NumberField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { NumberSetting, useSetting } from '../../common/settings';
import { settings } from '../settings';
import styles from './board.module.css';
import { MultiplierField } from './MultiplierField';

const texts = STR.monopolyPanel;

/** What land, ransom and freedom cost. */
export function MonopolyMoneyGroup() {
  const [basePrice] = useSetting(settings, 'basePriceDiamonds');
  const [ransomBase, setRansomBase] = useSetting(settings, 'ransomBaseDiamonds');
  const [acquisition, setAcquisition] = useSetting(settings, 'acquisitionPriceMultiplier');
  const { zoneLabel, upgradeStepLabel } = texts;
  return (
    <SettingsGroup title={texts.moneyGroupTitle} help={texts.propertyRule}>
      <div className={styles.prices}>
        <FieldGrid columns={4}>
          <NumberSetting
            of={settings}
            field="basePriceDiamonds"
            label={texts.basePriceLabel}
            help={texts.basePriceHint}
            min={1}
          />
          {ransomBase !== undefined && (
            <NumberField
              label={texts.ransomBaseLabel}
              help={texts.ransomBaseHint}
              min={1}
              value={ransomBase}
              onChange={setRansomBase}
            />
          )}
          <NumberSetting of={settings} field="jailBailDiamonds" label={texts.bailLabel} min={1} />
          <MultiplierField
            label={texts.acquisitionPriceMultiplierLabel}
            help={texts.acquisitionPriceMultiplierHint}
            value={acquisition}
            onChange={setAcquisition}
          />
        </FieldGrid>
      </div>
      <div className={styles.multipliers}>
        <Multipliers
          field="zoneMultipliers"
          title={texts.zoneMultipliersLabel}
          labelOf={(place, factor) => zoneLabel(place + 1, Math.round(basePrice * factor))}
        />
        <Multipliers
          field="upgradeMultipliers"
          title={texts.upgradeMultipliersLabel}
          labelOf={(place) => readingArrows(upgradeStepLabel(place + 1, place + 2))}
        />
      </div>
      {ransomBase !== undefined && (
        <Hint>{texts.ransomPreview(ransomBase, 2 * ransomBase, 3 * ransomBase)}</Hint>
      )}
    </SettingsGroup>
  );
}

type ListField = 'zoneMultipliers' | 'upgradeMultipliers';

/** The room knows a factor by its place in the list. */
const bindings = {
  zoneMultipliers: bindingOf('zoneMultipliers'),
  upgradeMultipliers: bindingOf('upgradeMultipliers'),
};

function bindingOf(field: ListField) {
  return {
    list: roomReader(
      roomReader(settings.read, (board) => board[field]),
      (factors) => factors.map((factor, place) => ({ place, factor })),
    ),
    idOf: ({ place }: { place: number }) => place,
    command: (entries: readonly { factor: number }[]) =>
      settings.command({ [field]: entries.map(({ factor }) => factor) }),
  };
}

interface MultipliersProps {
  field: ListField;
  title: string;
  labelOf: (place: number, factor: number) => ReactNode & string;
}

function Multipliers({ field, title, labelOf }: MultipliersProps) {
  const { items, change } = useListEditing(bindings[field]);
  return (
    <SettingsField label={title}>
      <FieldGrid columns={4}>
        {items.map(({ place, factor }) => (
          <MultiplierField
            key={place}
            label={labelOf(place, factor)}
            value={factor}
            onChange={(next) => change(place, { factor: next })}
          />
        ))}
      </FieldGrid>
    </SettingsField>
  );
}
