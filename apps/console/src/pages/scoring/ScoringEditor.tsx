import { GAUNTLET_GAME, PK_CARD_GAME, pickerCardOf } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { usePresets } from '../../cards/presets';
import { gauntletStyleOffered, SCORING_GAMES } from '../../catalogue/scoringGames';
import { type ConfigIssue, configIssueText } from '../../commands/issues/configIssues';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { Column } from '../../components/frame/Column';
import { HomeBar } from '../../components/frame/HomeBar';
import { Banner } from '../../components/kit';
import { LOADED_LANG, STR } from '../../locales';
import { PanelMemory } from '../../panels/common/panelMemory';
import { GameWorkbench } from '../../panels/workbench/GameWorkbench';
import { PanelToCome } from '../../panels/workbench/PanelHost';
import { gameDocUrl } from '../../services/documentation';
import { useConsole } from '../../store/console';
import { toast } from '../../store/toasts';
import { ConfigNameValue } from './ConfigNameValue';
import { GamePicker } from './GamePicker';
import { PkStylePicker } from './PkStylePicker';
import { PresetStrip } from './PresetStrip';
import styles from './ScoringEditor.module.css';
import { storedCardIssue } from './scoringForm';
import { type ScoringCard, useScoringCard } from './useScoringCard';

export function ScoringEditor() {
  const scoring = useScoringCard();
  const { card, form, liveBindings } = scoring;
  const issue = useLasting(scoring.toldIssue);
  const texts = STR.scoringPage;
  return (
    <Column wide>
      <section className={styles.section}>
        <h2 className={styles.title}>{texts.yourConfigsTitle}</h2>
        <PresetStrip
          activeId={card?.id ?? null}
          onPick={scoring.pickPreset}
          onRename={rename}
          onTogglePin={usePresets.getState().togglePinnedGameSlot}
          onDelete={scoring.deletePreset}
          pinBlockedReason={(slot) =>
            textOf(slot.id === card?.id ? issue : storedCardIssue(slot, liveBindings))
          }
        />
      </section>

      {form.retiredGame !== null && <Banner tone="warning">{texts.retiredGameBanner}</Banner>}
      <section className={styles.step}>
        <StepTitle n={1} title={texts.stepPickGame} />
        <GamePicker picked={form.game} onPick={scoring.pickGame} />
      </section>

      <section className={styles.section}>
        <header className={styles.step}>
          <StepTitle n={2} title={texts.stepSetParams} />
          <a
            className={styles.link}
            href={gameDocUrl(scoring.gameId, LOADED_LANG)}
            target="_blank"
            rel="noreferrer"
          >
            {texts.gameDocLink} ↗
          </a>
          <p className={styles.hint}>{texts.configOnlyHint}</p>
        </header>
        {/* What is typed, chosen or still waits for one card may not reach another. */}
        <PanelMemory key={scoring.edition} subject={scoring.edition}>
          <Parameters {...scoring} />
        </PanelMemory>
      </section>

      <SaveBar {...scoring} />
    </Column>
  );
}

function StepTitle({ n, title }: { n: number; title: string }) {
  return (
    <h2 className={styles.title}>
      <span className={styles.number}>{n}</span>
      {title}
    </h2>
  );
}

const IS_GAUNTLET_OFFERED = gauntletStyleOffered();
const IS_GAUNTLET_UNRELEASED = SCORING_GAMES.some(({ id, hidden }) => id === GAUNTLET_GAME && hidden);

function Parameters({ card, form, gameId, editor, isLoading, pickPkStyle, selectPkSides }: ScoringCard) {
  const { liveCardNote, sandboxUnavailable } = STR.scoringPage;
  const isGauntlet = form.game === GAUNTLET_GAME;
  const hasStyles = pickerCardOf(form.game) === PK_CARD_GAME && (IS_GAUNTLET_OFFERED || isGauntlet);
  return (
    <>
      {editor.live && <Banner>{liveCardNote}</Banner>}
      {editor.sandboxStatus === 'unavailable' && <Banner tone="warning">{sandboxUnavailable}</Banner>}
      {hasStyles && (
        <PkStylePicker
          value={isGauntlet ? 'gauntlet' : 'normal'}
          onChange={pickPkStyle}
          gauntletUnreleased={IS_GAUNTLET_UNRELEASED}
        />
      )}
      {isLoading && <PanelToCome />}
      {/* A retired game has no room to edit until another one is picked. */}
      {!isLoading && form.retiredGame === null && (
        <GameConfigTargetProvider
          target={editor.target}
          local={editor.local}
          onUserCommand={editor.onUserCommand}
          keepWithoutRoom={editor.keepWithoutRoom}
        >
          <GameWorkbench
            gameId={gameId}
            mode="config"
            slotId={card?.id ?? null}
            durationSec={editor.local.durationSec}
            onDurationChange={editor.local.setDurationSec}
            onSelectPkSides={selectPkSides}
          />
        </GameConfigTargetProvider>
      )}
    </>
  );
}

function SaveBar({ card, isPinned, gameId, configName, issue, toldIssue, saveConfig }: ScoringCard) {
  const isOffline = useConsole(({ status }) => status !== 'open');
  const { pickSlotHint, backendOfflineHint, configNameLabel, ...texts } = STR.scoringPage;

  async function save() {
    const isSaved = await saveConfig();
    const { saved, pinned } = STR.feedback;
    if (isSaved) toast(isPinned ? saved : pinned, { tone: 'success' });
    return isSaved;
  }

  return (
    <HomeBar
      onSave={save}
      pinned={isPinned}
      saveDisabled={!card || issue !== undefined}
      goHomeDisabled={issue !== undefined}
      resetSignal={`${card?.id}:${gameId}`}
      trailing={
        <>
          {!card && <p>{pickSlotHint}</p>}
          {card && toldIssue && <ConfigIssueHint>{configIssueText(toldIssue)}</ConfigIssueHint>}
          {card && isOffline && <p>{backendOfflineHint}</p>}
        </>
      }
    >
      {card && (
        <>
          <div className={styles.configName}>
            <span>{configNameLabel}</span>
            <ConfigNameValue name={configName} editable onRename={(name) => rename(card.id, name)} />
          </div>
          <span className={styles.hint}>
            {isPinned ? texts.autosaveNotePinned(configName) : texts.autosaveNote(configName)}
          </span>
        </>
      )}
    </HomeBar>
  );
}

function rename(id: number, name: string): Promise<boolean> {
  return usePresets.getState().renameSlot(id, name.trim() || STR.scoringPage.defaultConfigName);
}

const textOf = (issue: ConfigIssue | undefined) => issue && configIssueText(issue);

const LASTING_MS = 600;

/** What is missing for a moment only, the panel puts in by itself: a wall its hosts, a host the gift. */
function useLasting(issue: ConfigIssue | undefined): ConfigIssue | undefined {
  const [lasting, setLasting] = useState(issue);
  useEffect(() => {
    const timer = setTimeout(() => setLasting(issue), LASTING_MS);
    return () => clearTimeout(timer);
  }, [issue]);
  return lasting === issue ? issue : undefined;
}
