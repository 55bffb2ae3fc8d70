import {
  BLIND_BOX_MAX_COUNT,
  BLIND_BOX_MIN_COUNT,
  BLIND_BOX_STYLE_IDS,
  type BlindBoxSlot,
  resolveBlindBoxStyle,
} from '@kelvo/protocol';
import { useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { duplicateBoxes, missingBoxes } from '../../commands/issues/configIssues';
import { useLiveState } from '../../commands/targetContext';
import { configIssueCopy } from '../../commands/texts';
import { ConfigIssueBanner, ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { GiftPicker } from '../../components/blocks/gifts/GiftPicker';
import { configIssueOutline } from '../../components/blocks/outlines';
import { StyleSwatches } from '../../components/blocks/styles/StyleSwatches';
import { Button, GiftPreviewButton, SettingsField, SettingsGroup } from '../../components/kit';
import { useKeyedFlash } from '../../components/kit/flash';
import { STR } from '../../locales';
import styles from './blindBox.module.css';
import { blindBoxOf, giftIdsUsedElsewhere, giftNameOf, listOf, useGiftPicking } from './boxes';

const { blindBox: texts, components } = STR;

const BOX_COUNTS = Array.from(
  { length: BLIND_BOX_MAX_COUNT - BLIND_BOX_MIN_COUNT + 1 },
  (_, index) => BLIND_BOX_MIN_COUNT + index,
);

export function BlindBoxSetup() {
  return (
    <>
      <SettingsGroup title={texts.giftsLabel}>
        <BoxCount />
        <Boxes />
      </SettingsGroup>
      <SettingsGroup title={components.settingsKit.appearance}>
        <SettingsField label={components.settingsKit.artStyle}>
          <BlindBoxSkinPicker
            current={useLiveState((room) => resolveBlindBoxStyle(blindBoxOf(room).style))}
          />
        </SettingsField>
      </SettingsGroup>
    </>
  );
}

function BoxCount() {
  const current = useLiveState((room) => blindBoxOf(room).boxCount);
  const change = (boxCount: number) => sendCmdChecked({ cmd: 'blindBox.configure', boxCount });
  return (
    <SettingsField label={texts.boxCountLabel}>
      <div className={styles.counts}>
        {BOX_COUNTS.map((boxCount) => (
          <Button
            key={boxCount}
            tone={boxCount === current ? 'primary' : 'default'}
            aria-pressed={boxCount === current}
            onClick={() => boxCount !== current && change(boxCount)}
          >
            {boxCount}
          </Button>
        ))}
      </div>
    </SettingsField>
  );
}

function Boxes() {
  const boxes = useLiveState((room) => blindBoxOf(room).boxes);
  const [picked, setPicked] = useState<number | null>(null);
  const pickGift = useGiftPicking();
  const missing = missingBoxes(boxes);
  const duplicates = duplicateBoxes(boxes);
  const own = picked === null ? undefined : boxes[picked]?.giftId;
  return (
    <>
      <ul>
        {boxes.map((box, index) => (
          <Box
            // biome-ignore lint/suspicious/noArrayIndexKey: a box is its number
            key={index}
            box={box}
            number={index + 1}
            isDuplicate={duplicates.includes(index + 1)}
            onPick={() => setPicked(index)}
          />
        ))}
      </ul>
      {missing.length > 0 && <ConfigIssueBanner>{texts.missing(listOf(missing))}</ConfigIssueBanner>}
      {duplicates.length > 0 && <ConfigIssueBanner>{texts.duplicates(listOf(duplicates))}</ConfigIssueBanner>}
      {picked !== null && (
        <GiftPicker
          mode="single"
          selected={own ? [own] : []}
          unavailable={giftIdsUsedElsewhere(boxes, picked)}
          onClose={() => setPicked(null)}
          onConfirm={([giftId]) => {
            setPicked(null);
            if (giftId) void pickGift(picked, giftId);
          }}
        />
      )}
    </>
  );
}

interface BoxProps {
  box: BlindBoxSlot;
  number: number;
  isDuplicate: boolean;
  onPick: () => void;
}

function Box({ box, number, isDuplicate, onPick }: BoxProps) {
  const { blindBoxMissingGift, duplicateGift } = configIssueCopy();
  const issue = box.giftId ? isDuplicate && duplicateGift : blindBoxMissingGift;
  const label = texts.box(number);
  return (
    <li className={styles.box}>
      <span className={styles.number}>{label}</span>
      <GiftPreviewButton
        name={giftNameOf(box)}
        icon={box.giftIcon}
        emptyLabel={texts.pickGift}
        ariaLabel={`${texts.pickGift} ${label}`}
        style={issue ? configIssueOutline : undefined}
        onClick={onPick}
      />
      {issue && <ConfigIssueHint>{issue}</ConfigIssueHint>}
    </li>
  );
}

const STYLES = BLIND_BOX_STYLE_IDS.map((key) => ({ key, label: texts.skinNames[key] }));

function BlindBoxSkinPicker({ current }: { current: (typeof BLIND_BOX_STYLE_IDS)[number] }) {
  const [flashed, flash] = useKeyedFlash<string>();
  return (
    <StyleSwatches
      axis="blindBox"
      options={STYLES}
      isActive={(key) => key === current}
      isFlashed={(key) => key === flashed}
      onSelect={(style) => {
        flash(style);
        void sendCmdChecked({ cmd: 'blindBox.configure', style });
      }}
    />
  );
}
