import { pinIndex } from '../../cards/cardFile';
import { usePresets } from '../../cards/presets';
import { canPinToHome } from '../../catalogue/interactTools';
import { useInteractStartBlock } from '../../commands/issues/startBlocks';
import { ConfigIssueHint } from '../../components/blocks/ConfigIssues';
import { HomeBar } from '../../components/frame/HomeBar';
import { goToHome } from '../../components/frame/route';
import { Banner } from '../../components/kit';
import { STR } from '../../locales';
import { toast } from '../../store/toasts';

/** Puts the tool on the home page, from where it is run. */
export function ToolHomeBar({ tool }: { tool: string }) {
  const block = useInteractStartBlock(tool);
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
      saveDisabled={block !== undefined}
      goHomeDisabled={block !== undefined}
      resetSignal={tool}
      trailing={block && <ConfigIssueHint>{block}</ConfigIssueHint>}
    />
  );
}
