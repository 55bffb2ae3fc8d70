/*
 * Builds the setters that pages use to change the console state, each ending in a merge of the
 * changed fields. The theme, the overlay level, the hardware check and the warmup durations are
 * also written to storage before the merge. Drafts are changed in part: the current draft is read
 * and the change is spread over it.
 */
import type { ConsoleActions } from '../consoleState';
import type { ConsoleContext } from '../context';
import { roundLengthSec } from '../room/round';
import { saveHwCheck, saveWarmupDurations } from './localRecords';
import { applyTheme, saveOverlayPerf, saveTheme } from './preferences';

/**
 * Picks the actions whose names start with `set`. A new one in ConsoleActions therefore has to be
 * added below or to the Omit, or the object no longer type-checks.
 */
type ViewActions = {
  [Name in keyof ConsoleActions as Name extends `set${string}` ? Name : never]: ConsoleActions[Name];
};

/** What several pages share of the streamer's choices. */
export function createViewChoices({
  environment: { storage },
  read,
  merge,
}: ConsoleContext): Omit<ViewActions, 'setCollectorRoute'> {
  return {
    // Replaces all four stage fields at once: an argument left out resets its field to the default
    // instead of keeping the previous value.
    setStageWidget: (stageWidget, stageNote = null, { rehearse = true, officialMatchBarPct = null } = {}) =>
      merge({
        stageWidget,
        stageNote,
        stageRehearse: rehearse,
        stageOfficialMatchBarPct: officialMatchBarPct,
      }),
    setStagePreviewOverride: (stagePreviewOverride) => merge({ stagePreviewOverride }),
    setLiveMode: (liveMode) => merge({ liveMode }),
    setConnectHandle: (connectHandle) => merge({ connectHandle }),
    setInteractTool: (interactTool) => merge({ interactTool }),
    setHomeFocusToolId: (homeFocusToolId) => merge({ homeFocusToolId }),
    setHomeFocus: (homeFocus, { auto = false } = {}) => merge({ homeFocus, homeFocusAuto: auto }),
    setWsUrl: (wsUrl) => merge({ wsUrl }),
    setOverlayBase: (overlayBase) => merge({ overlayBase }),

    setTheme(theme) {
      saveTheme(storage, theme);
      applyTheme(theme);
      merge({ theme });
    },
    setOverlayPerf(overlayPerf) {
      saveOverlayPerf(storage, overlayPerf);
      merge({ overlayPerf });
    },
    // The source keeps `sec` as given, next to the length that roundLengthSec returns. The typeof
    // test lets slot 0 count as a slot; without a slot the source is not part of the merge.
    setRoundDurationSec(sec, fromSlotId) {
      merge({
        roundDurationSec: roundLengthSec(sec),
        ...(typeof fromSlotId === 'number' && { roundDurationSource: { slotId: fromSlotId, sec } }),
      });
    },
    setHwCheck(hwCheck) {
      saveHwCheck(hwCheck, storage);
      merge({ hwCheck });
    },
    // The spread is shallow, so a change that carries durationMs must hold the durations of all
    // tracks, not just the changed one.
    setWarmupDraft(change) {
      const warmupDraft = { ...read().warmupDraft, ...change };
      saveWarmupDurations(warmupDraft.durationMs, storage);
      merge({ warmupDraft });
    },
    setSongDraft: (change) => merge({ songDraft: { ...read().songDraft, ...change } }),
  };
}
