import { useEffect, useState } from 'react';
import type { PresetSlot } from '../../cards/card';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { type ConfigIssue, configIssueText } from '../../commands/issues/configIssues';
import { closeEditors } from '../../services/closing';
import { useStoredIssue } from './cardIssue';
import { PresetStrip } from './PresetStrip';
import { renameSelected } from './renameSelected';
import type { ScoringCard } from './useScoringCard';

interface CardStripProps extends ScoringCard {
  /** What the card that is set up lacks. */
  issue: ConfigIssue | undefined;
}

/** The streamer's cards, of which one is set up. */
export function CardStrip({ card, editor, issue }: CardStripProps) {
  const lastingIssue = useLasting(issue);
  const storedIssue = useStoredIssue();

  function pickPreset(id: number) {
    editor.autosave.beginSlotSwitch(id, { quiet: id === useOnAir.getState().slotId });
    usePresets.getState().setSelectedSlotId(id);
  }

  /** "Undo" brings back also what was changed a moment ago. */
  function deletePreset(id: number): Promise<boolean> {
    if (id === card?.id) closeEditors();
    return usePresets.getState().deleteSlot(id);
  }

  function pinBlockedReason(slot: PresetSlot): string | undefined {
    const blocking = slot.id === card?.id ? lastingIssue : storedIssue(slot);
    return blocking && configIssueText(blocking);
  }

  return (
    <PresetStrip
      activeId={card?.id ?? null}
      onPick={pickPreset}
      onRename={renameSelected}
      onTogglePin={usePresets.getState().togglePinnedGameSlot}
      onDelete={deletePreset}
      pinBlockedReason={pinBlockedReason}
    />
  );
}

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
