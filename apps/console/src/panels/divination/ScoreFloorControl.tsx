import { useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { Button, Input, SettingsField, Switch } from '../../components/kit';
import { STR } from '../../locales';
import styles from './divination.module.css';
import { FLOOR_OFF, HIGHEST_FLOOR, wholeNumberWithin } from './scores';

const { divination: texts, common } = STR;

const OFFERED_FLOOR = '80';
const RANGE = `${FLOOR_OFF + 1}–${HIGHEST_FLOOR}`;

interface ScoreFloorControlProps {
  minScore: number;
  /** A reading is on its way. */
  disabled: boolean;
  /** The score is typed by hand, which no floor may change. */
  locked: boolean;
}

/** Keeps readings from turning out too low. */
export function ScoreFloorControl({ minScore, disabled, locked }: ScoreFloorControlProps) {
  const isOn = minScore > FLOOR_OFF;
  const [typed, setTyped] = useState<string | null>(null);
  /** While there is none, the last one is offered. */
  const [lastFloor, setLastFloor] = useState(isOn ? String(minScore) : OFFERED_FLOOR);
  if (isOn && lastFloor !== String(minScore)) setLastFloor(String(minScore));
  const text = typed ?? lastFloor;
  const [isSending, setSending] = useState(false);
  const floor = wholeNumberWithin(text, FLOOR_OFF + 1, HIGHEST_FLOOR);
  const isHeld = disabled || isSending;

  async function set(next: number | undefined) {
    if (next === undefined) return;
    setSending(true);
    const isTaken = await sendCmdChecked({ cmd: 'divination.configure', minScore: next });
    setSending(false);
    if (isTaken && next === floor) setTyped((later) => (later === text ? null : later));
  }

  return (
    <SettingsField
      label={texts.minScoreLabel}
      help={locked ? texts.manualScoreHint : texts.minScoreHint(minScore)}
    >
      <div className={styles.line}>
        <Switch
          label={texts.minScoreLabel}
          checked={isOn}
          disabled={isHeld || locked || (!isOn && floor === undefined)}
          onChange={(on) => void set(on ? floor : FLOOR_OFF)}
        />
        <Input
          className={styles.digits}
          inputMode="numeric"
          aria-label={`${texts.minScoreLabel} (${RANGE})`}
          aria-invalid={floor === undefined}
          value={text}
          disabled={isHeld || locked}
          onChange={({ target }) => setTyped(target.value)}
        />
        <span className={styles.quiet}>{RANGE}</span>
        {isOn && (
          <Button
            disabled={isHeld || floor === undefined || floor === minScore}
            onClick={() => void set(floor)}
          >
            {common.save}
          </Button>
        )}
      </div>
    </SettingsField>
  );
}
