import { GAUNTLET_TITLE_MAX, gauntletBoardDisplayOf } from '@kelvo/protocol';
import { useId, useState } from 'react';
import { Input, SettingsField, useTextDraft } from '../../components/kit';
import { SwitchField } from '../../components/kit/fields';
import { useHeldValue } from '../../components/kit/fields/field';
import { STR } from '../../locales';
import { SwitchRows } from '../common/SwitchRows';
import type { BoardProps, BoardSend } from './boardProps';
import styles from './boardSettings.module.css';
import { gauntletTitleError, type TitleKey, type Titles } from './titles';

const { gauntlet: texts, pkScoreDisplay } = STR;

const SWITCHES = [
  { flag: 'showCountdown', label: texts.boardShowCountdown },
  { flag: 'showRound', label: texts.boardShowRound },
  { flag: 'showBackplate', label: pkScoreDisplay.showBackplate, help: pkScoreDisplay.showBackplateHint },
  { flag: 'showWinStreak', label: texts.boardShowWinStreak },
  { flag: 'showLeaderGlow', label: texts.boardShowLeaderGlow },
] as const;

/** What the board shows, and what it calls an empty seat. */
export function GauntletBoardDisplaySettings({ gauntlet, send }: BoardProps) {
  const board = gauntletBoardDisplayOf(gauntlet?.boardDisplay);
  return (
    <>
      <SettingsField label={texts.boardDisplayTitle} help={texts.boardDisplayHelpHint}>
        <SwitchRows>
          {SWITCHES.map(({ flag, ...row }) => (
            <SwitchField
              {...row}
              key={flag}
              value={board[flag]}
              onChange={(on) => void send({ [flag]: on })}
            />
          ))}
        </SwitchRows>
      </SettingsField>
      <SettingsField label={texts.titlesLabel} help={texts.titlesHelpHint}>
        <div className={styles.titles}>
          <TitleField
            titleKey="defenderTitle"
            label={texts.defenderTitleLabel}
            placeholder={texts.defenderLabel}
            titles={board}
            send={send}
          />
          <TitleField
            titleKey="challengerTitle"
            label={texts.challengerTitleLabel}
            placeholder={texts.challengerLabel}
            titles={board}
            send={send}
          />
        </div>
      </SettingsField>
    </>
  );
}

export function GauntletGifterAvatarSwitch({ gauntlet, send }: BoardProps) {
  return (
    <SwitchField
      label={texts.boardShowGifterAvatar}
      value={gauntletBoardDisplayOf(gauntlet?.boardDisplay).showGifterAvatar}
      onChange={(showGifterAvatar) => void send({ showGifterAvatar })}
    />
  );
}

interface TitleFieldProps {
  titleKey: TitleKey;
  label: string;
  placeholder: string;
  titles: Titles;
  send: BoardSend;
}

/** Says while the streamer types whether the title can be taken. */
function TitleField({ titleKey, label, placeholder, titles, send }: TitleFieldProps) {
  const id = useId();
  const stored = titles[titleKey];
  const [shown, hold] = useHeldValue(stored);
  const [error, setError] = useState<string>();
  const { onChange, ...draft } = useTextDraft(shown, async (typed) => {
    const title = typed.trim();
    const problem = gauntletTitleError(titles, titleKey, title);
    setError(problem);
    if (problem || title === shown) return;
    hold(title);
    if (!(await send({ [titleKey]: title }))) hold(stored);
  });
  return (
    <div className={styles.title}>
      <label htmlFor={id}>{label}</label>
      <Input
        {...draft}
        id={id}
        placeholder={placeholder}
        maxLength={GAUNTLET_TITLE_MAX}
        aria-invalid={error !== undefined}
        onChange={(event) => {
          onChange(event);
          setError(gauntletTitleError(titles, titleKey, event.target.value));
        }}
      />
      {error && (
        <p role="alert" className={styles.error}>
          {error}
        </p>
      )}
    </div>
  );
}
