import type { RoomCommand } from '@kelvo/protocol';
import { useState } from 'react';
import { useLiveActions } from '../../commands/editing/liveActions';
import { duplicateBoxes, missingBoxes } from '../../commands/issues/configIssues';
import { useLiveState } from '../../commands/targetContext';
import { roundRestartLabel } from '../../commands/texts';
import { ConfigIssueBanner } from '../../components/blocks/ConfigIssues';
import { Button, SettingsField } from '../../components/kit';
import { STR } from '../../locales';
import { RoundRow } from '../common/live/RoundRow';
import styles from './blindBox.module.css';
import { blindBoxOf, giftNameOf, listOf } from './boxes';

const texts = STR.blindBox;

/** Opens a box; it stays open until the next game. */
export function BlindBoxLive() {
  const boxes = useLiveState((room) => blindBoxOf(room).boxes);
  const current = useLiveState((room) => blindBoxOf(room).current);
  const { isBusy, run } = useLiveActions();
  const [isPending, setPending] = useState(false);
  const missing = missingBoxes(boxes);
  const duplicates = duplicateBoxes(boxes);
  const isReady = missing.length === 0 && duplicates.length === 0;
  const isHeld = isBusy || isPending;
  const opened = current && boxes[current.box - 1];
  const openedGift = opened && giftNameOf(opened);

  async function send(command: RoomCommand) {
    setPending(true);
    await run(command);
    setPending(false);
  }

  return (
    <>
      <SettingsField label={texts.openLabel}>
        <div className={styles.openings}>
          {boxes.map((_box, index) => {
            const box = index + 1;
            return (
              <Button
                key={box}
                tone={current?.box === box ? 'primary' : 'default'}
                disabled={!isReady || current !== null || isHeld}
                onClick={() => void send({ cmd: 'blindBox.open', box })}
              >
                {texts.box(box)}
              </Button>
            );
          })}
        </div>
      </SettingsField>
      {missing.length > 0 && <p className={styles.quiet}>{texts.notReady(listOf(missing))}</p>}
      {duplicates.length > 0 && <ConfigIssueBanner>{texts.duplicates(listOf(duplicates))}</ConfigIssueBanner>}
      <p role="status" dir="auto" className={styles.opened}>
        {current && texts.opened(current.box, current.giftName ?? openedGift ?? '')}
      </p>
      <RoundRow
        next={
          <Button
            tone="primary"
            disabled={current === null || isHeld}
            onClick={() => void send({ cmd: 'blindBox.reset' })}
          >
            {roundRestartLabel()}
          </Button>
        }
      />
    </>
  );
}
