import {
  MONOPOLY_FACTORY_SETTINGS,
  MONOPOLY_PENALTY_MAX_ITEMS,
  MONOPOLY_PENALTY_TEXT_MAX,
  type MonopolyPenaltyItem,
} from '@kelvo/protocol';
import { roomReader } from '../../../commands/editing/roomReader';
import { ConfirmButton, SettingsGroup } from '../../../components/kit';
import { EditTable } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { ShareBar } from '../../common/chances/ShareBar';
import { shareOf, textInSegment } from '../../common/chances/shares';
import { settings } from '../settings';
import { poolColumns } from './poolColumns';
import styles from './pools.module.css';
import { isFactoryPenalty, penaltyFaceText, penaltyTextOf } from './texts';
import { type Pool, usePool } from './usePool';

const texts = STR.monopolyPanel;

const readItems = roomReader(
  settings.read,
  ({ penaltyItems }): readonly MonopolyPenaltyItem[] => penaltyItems,
);

/** What may happen to a seat whose fans have not raised the money. */
export function MonopolyWheelGroup() {
  const pool = usePool<MonopolyPenaltyItem>({
    list: readItems,
    command: (penaltyItems) => settings.command({ penaltyItems: [...penaltyItems] }),
    max: MONOPOLY_PENALTY_MAX_ITEMS,
  });
  return (
    <SettingsGroup title={texts.penaltyPoolTitle} help={texts.wheelHelpHint}>
      <PenaltyPoolEditor pool={pool} />
    </SettingsGroup>
  );
}

function PenaltyPoolEditor({ pool }: { pool: Pool<MonopolyPenaltyItem> }) {
  const { entries, max, add, remove, place, replace } = pool;
  return (
    <>
      <PenaltyDistributionBar pool={pool} />
      <div className={styles.line}>
        {texts.penaltyCountLabel(entries.length, max)}
        <ConfirmButton
          confirmLabel={`${texts.penaltyRestoreFactory}?`}
          onConfirm={() => replace(MONOPOLY_FACTORY_SETTINGS.penaltyItems)}
        >
          {texts.penaltyRestoreFactory}
        </ConfirmButton>
      </div>
      <EditTable
        label={texts.penaltyPoolTitle}
        rows={entries}
        columns={poolColumns(pool, {
          faceOf: penaltyFaceText,
          textOf: penaltyTextOf,
          hasDefault: ({ id }) => isFactoryPenalty(id),
          placeholder: texts.penaltyTextPlaceholder,
          maxLength: MONOPOLY_PENALTY_TEXT_MAX,
        })}
        add={{
          label: texts.penaltyAddButton,
          disabled: entries.length >= max,
          onAdd: () => add('penalty-', { text: texts.penaltyNewDefaultText, weight: 1 }),
        }}
        remove={{
          label: texts.penaltyRemoveTitle,
          disabled: () => entries.length <= 1,
          onRemove: ({ id }) => remove(id),
        }}
        move={{ label: STR.hostRoster.dragHint, onMove: ({ id }, to) => place(id, to) }}
      />
    </>
  );
}

/** Of one colour, for a penalty is a penalty; neighbours differ. */
const SEGMENT_COLORS = [100, 82, 66, 50].map(
  (strength) => `color-mix(in srgb, var(--c-chance-jail) ${strength}%, var(--c-text-secondary))`,
);

function PenaltyDistributionBar({ pool }: { pool: Pool<MonopolyPenaltyItem> }) {
  const { entries, weightOf, total, draft, settle } = pool;
  return (
    <ShareBar
      hint={texts.penaltyDistHint}
      total={`${STR.wheel.weightLabel} ${total}`}
      segments={entries.map((item, index) => {
        const weight = weightOf(item.id);
        const text = penaltyFaceText(item);
        return {
          id: item.id,
          weight,
          title: `${text} ${weight}`,
          color: SEGMENT_COLORS[index % SEGMENT_COLORS.length]!,
          children: (
            <>
              {weight > 0 && weight}
              {textInSegment(text, shareOf(weight, total))}
            </>
          ),
        };
      })}
      onShift={(shift) => draft(...shift)}
      onShifted={settle}
    />
  );
}
