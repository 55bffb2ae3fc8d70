import { pinIndex } from '../../cards/cardFile';
import { usePresets } from '../../cards/presets';
import { canPinToHome } from '../../catalogue/interactTools';
import { configIssueText, interactConfigIssue } from '../../commands/issues/configIssues';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { HomeBar } from '../../components/frame/HomeBar';
import { goToHome } from '../../components/frame/route';
import { Banner } from '../../components/kit';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { toast } from '../../store/toasts';

/** Puts the tool on the home page, from where it is run. */
export function ToolHomeBar({ tool }: { tool: string }) {
  const issue = useConsole(({ state }) => interactConfigIssue(tool, state));
  const pin = { kind: 'interact', toolId: tool } as const;
  const isPinned = usePresets(({ file }) => pinIndex(file.pinnedOrder, pin) !== -1);
  if (!canPinToHome(tool)) return <Banner>{STR.interactTools.displayOnlyHomeNote}</Banner>;

  async function save() {
    const isStored = await usePresets.getState().pinToHome(pin);
    const { saved, pinned } = STR.feedback;
    if (isStored) toast(isPinned ? saved : pinned, { tone: 'success' });
    return isStored;
  }

  return (
    <HomeBar
      onSave={save}
      onGoHome={() => goToHome(tool)}
      pinned={isPinned}
      saveDisabled={issue !== undefined}
      goHomeDisabled={issue !== undefined}
      resetSignal={tool}
      trailing={issue && <ConfigIssueHint>{configIssueText(issue)}</ConfigIssueHint>}
    />
  );
}
