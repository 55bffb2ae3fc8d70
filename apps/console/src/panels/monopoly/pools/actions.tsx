import {
  isOneOf,
  MONOPOLY_CHANCE_ACTIONS,
  MONOPOLY_CHANCE_MAX_STEPS,
  type MonopolyChanceAction,
} from '@kelvo/protocol';
import { BareButton, Button, colors, Select } from '../../../components/kit';
import { Cell } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { unitAfter } from '../../../locales/units';
import styles from './pools.module.css';

const texts = STR.monopolyPanel;

function Dot({ action }: { action: MonopolyChanceAction }) {
  return <span className={styles.dot} style={{ background: colors.chance[action] }} />;
}

interface ActionChipProps {
  action: MonopolyChanceAction;
  onChange: (action: MonopolyChanceAction) => void;
}

/** What a card does. The list tells more about each action than the chip has room for. */
export function ActionChip({ action, onChange }: ActionChipProps) {
  return (
    <span className={styles.chip} title={texts.chanceActionChipTitle}>
      <Dot action={action} />
      <span className={styles.chipText}>{texts.chanceActionShort[action]}</span>
      <span aria-hidden="true">▾</span>
      <select
        aria-label={texts.chanceActionChipTitle}
        value={action}
        onChange={({ target }) => {
          if (isOneOf(MONOPOLY_CHANCE_ACTIONS, target.value)) onChange(target.value);
        }}
      >
        {MONOPOLY_CHANCE_ACTIONS.map((id) => (
          <option key={id} value={id}>
            {texts.chanceActionShort[id]}・{texts.chanceActionSub[id]}
          </option>
        ))}
      </select>
    </span>
  );
}

interface ActionPickerProps {
  onPick: (action: MonopolyChanceAction) => void;
  onCancel: () => void;
}

/** A new card begins with what it does. */
export function ActionPicker({ onPick, onCancel }: ActionPickerProps) {
  return (
    <div className={styles.picker}>
      <b>{texts.chancePickerQuestion}</b>
      <div className={styles.actions}>
        {MONOPOLY_CHANCE_ACTIONS.map((action) => (
          <BareButton key={action} className={styles.action} onClick={() => onPick(action)}>
            <span className={styles.actionName}>
              <Dot action={action} />
              {texts.chanceActionShort[action]}
            </span>
            {texts.chanceActionSub[action]}
          </BareButton>
        ))}
        <Button tone="ghost" onClick={onCancel}>
          {texts.chancePickerCancel}
        </Button>
      </div>
    </div>
  );
}

export const DEFAULT_MOVE_STEPS = 3;

interface MoveControlsProps {
  /** Backward when negative. */
  steps: number;
  onChange: (steps: number) => Promise<boolean>;
}

/** How far a card moves the piece, and in which direction. */
export function MoveControls({ steps, onChange }: MoveControlsProps) {
  const size = Math.min(MONOPOLY_CHANCE_MAX_STEPS, Math.abs(steps)) || DEFAULT_MOVE_STEPS;
  const sign = steps < 0 ? -1 : 1;
  return (
    <span className={styles.move}>
      <Select
        ariaLabel={texts.chanceCardDirectionLabel}
        value={sign}
        options={[
          { value: 1, label: texts.chanceCardForward },
          { value: -1, label: texts.chanceCardBackward },
        ]}
        onChange={(next) => onChange(Number(next) * size)}
      />
      <span className={styles.steps}>
        <Cell
          column={{
            kind: 'number',
            label: texts.chanceCardStepsLabel,
            min: 1,
            max: MONOPOLY_CHANCE_MAX_STEPS,
            value: () => size,
            onChange: (_row: null, next) => onChange(next * sign),
          }}
          row={null}
        />
      </span>
      {unitAfter(size, texts.chanceCardStepsUnit)}
    </span>
  );
}
