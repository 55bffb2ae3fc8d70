import { gamePin, pinIndex } from '../../cards/cardFile';
import { usePresets } from '../../cards/presets';
import { type ConfigIssue, configIssueText } from '../../commands/issues/configIssues';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { HomeBar } from '../../components/frame/HomeBar';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { toast } from '../../store/toasts';
import { ConfigNameValue } from './ConfigNameValue';
import { renameSelected } from './renameSelected';
import styles from './SaveBar.module.css';
import type { ScoringCard } from './useScoringCard';

interface SaveBarProps extends ScoringCard {
  /** What keeps the card from going on air. */
  issue: ConfigIssue | undefined;
  /** The same, once it is sure. */
  toldIssue: ConfigIssue | undefined;
}

/** The card's name, and the way to the home page. */
export function SaveBar({ card, gameId, retiredGame, editor, issue, toldIssue }: SaveBarProps) {
  const isOffline = useConsole(({ status }) => status !== 'open');
  const isPinned = usePresets(({ file }) => !!card && pinIndex(file.pinnedOrder, gamePin(card.id)) !== -1);
  const { pickSlotHint, backendOfflineHint, configNameLabel, ...texts } = STR.scoringPage;

  /** Also puts the card on the home page. False when nothing was saved. */
  async function saveConfig(): Promise<boolean> {
    if (!card || (retiredGame === null && !(await editor.save()))) return false;
    if (!(await usePresets.getState().pinToHome(gamePin(card.id)))) return false;
    const { saved, pinned } = STR.feedback;
    toast(isPinned ? saved : pinned, { tone: 'success' });
    return true;
  }

  return (
    <HomeBar
      onSave={saveConfig}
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
            <ConfigNameValue name={card.name} editable onRename={(name) => renameSelected(card.id, name)} />
          </div>
          <span className={styles.note}>
            {isPinned ? texts.autosaveNotePinned(card.name) : texts.autosaveNote(card.name)}
          </span>
        </>
      )}
    </HomeBar>
  );
}
