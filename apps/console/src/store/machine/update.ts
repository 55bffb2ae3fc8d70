import { isLanguageCode, isRecord, type LanguageCode, type RoomSource } from '@kelvo/protocol';
import { create } from 'zustand';
import type { DesktopBridge } from '../../../common/channels';
import type {
  UpdateErrorKind,
  UpdateEvent,
  UpdateEventType,
  UpdatePhase,
  UpdateSnapshot,
} from '../../../common/records';
import { desktop } from '../../services/desktop';
import { parseJson } from '../../services/jsonText';

/** The page's view of the self-updater: what the host tells is folded into `ui`, which banner and dialog show. */

/** The lines of one release by language; a language may be missing. */
export type ReleaseNotes = { readonly [Language in LanguageCode]?: readonly string[] };

export interface UpdateUi {
  phase: 'idle' | UpdatePhase;
  /** The version on offer, being downloaded or ready to install. */
  version: string | null;
  percent: number;
  /** The streamer has put this version off. */
  dismissed: boolean;
  notes: ReleaseNotes | null;
  /** The running version is no longer supported. */
  required: boolean;
  errorKind: UpdateErrorKind;
}

export const initialUpdateUi: UpdateUi = {
  phase: 'idle',
  version: null,
  percent: 0,
  dismissed: false,
  notes: null,
  required: false,
  errorKind: 'other',
};

/** A banner never disturbs a running show. */
export function shouldShowBanner({ phase, dismissed, required }: UpdateUi, source: RoomSource): boolean {
  return phase !== 'idle' && (!dismissed || required) && source === 'disconnected';
}

export function shouldAutoDownload({ phase }: UpdateUi, source: RoomSource): boolean {
  return phase === 'available' && source === 'disconnected';
}

export function parseUpdateErrorKind(payload: unknown): UpdateErrorKind {
  return payload === 'network' ? 'network' : 'other';
}

/** The feed carries the notes as JSON: a list of lines for each language. */
export function parseReleaseNotes(text: string | undefined): ReleaseNotes | null {
  const stored = parseJson(text);
  const languages = Object.entries(isRecord(stored) ? stored : {}).flatMap(([language, lines]) => {
    if (!isLanguageCode(language) || !Array.isArray(lines)) return [];
    const texts = lines.filter((line) => typeof line === 'string' && line.trim() !== '');
    return texts.length > 0 ? [[language, texts] as const] : [];
  });
  return languages.length > 0 ? Object.fromEntries(languages) : null;
}

export function pickNotes(notes: ReleaseNotes | null, language: LanguageCode): readonly string[] | null {
  return notes?.[language] ?? notes?.['zh-TW'] ?? null;
}

export function startDownload(ui: UpdateUi): UpdateUi {
  return { ...ui, phase: 'downloading', percent: 0 };
}

/** The host's snapshot is the truth; only what the streamer put off is the page's own. */
export function applyUpdateSnapshot(ui: UpdateUi, snapshot: UpdateSnapshot): UpdateUi {
  const { phase, version, percent, required, errorKind, notes } = snapshot;
  const dismissed = ui.dismissed && ui.version === version;
  return { phase, version, percent, dismissed, notes: parseReleaseNotes(notes), required, errorKind };
}

/** For events of a host that has no state to tell yet. */
export function applyUpdateEvent(ui: UpdateUi, event: Omit<UpdateEvent, 'snapshot'>): UpdateUi {
  const { type, payload, notes, required = ui.required } = event;
  const next = required === ui.required ? ui : { ...ui, required };
  switch (type) {
    case 'available':
      return typeof payload === 'string' ? onAvailable(next, payload, parseReleaseNotes(notes)) : next;
    case 'progress':
      return next.phase === 'downloading' ? { ...next, percent: Number(payload) } : next;
    case 'downloaded':
      return { ...next, phase: 'downloaded', percent: 100 };
    default:
      return next.phase === 'downloading'
        ? { ...next, phase: 'error', errorKind: parseUpdateErrorKind(payload) }
        : next;
  }
}

function onAvailable(ui: UpdateUi, version: string, notes: ReleaseNotes | null): UpdateUi {
  if (ui.version !== version) {
    // The running download wins.
    return ui.phase === 'downloading' ? ui : { ...ui, phase: 'available', version, dismissed: false, notes };
  }
  const isUnderWay = ui.phase === 'downloading' || ui.phase === 'downloaded';
  return { ...ui, phase: isUnderWay ? ui.phase : 'available', notes: notes ?? ui.notes };
}

export interface UpdateStore {
  ui: UpdateUi;
  currentVersion: string | null;
  dialogOpen: boolean;
  /** Class of the last error of any origin, a check on the settings page too. */
  lastErrorKind: UpdateErrorKind | null;
  snapshotRevision: number;
  /** Takes in one event of the host; a snapshot that is not newer than the last one is dropped with its event. */
  apply(
    type: UpdateEventType,
    payload: unknown,
    notes?: string,
    required?: boolean,
    snapshot?: UpdateSnapshot,
  ): void;
  setCurrentVersion(version: string): void;
  openDialog(): void;
  closeDialog(): void;
  dismissBanner(): void;
  download(): void;
  install(): void;
}

export function createUpdateStore(host: Pick<DesktopBridge, 'update' | 'appVersion'> | undefined) {
  const report = (error: unknown) => console.warn('The updater did not answer', error);

  const useUpdate = create<UpdateStore>()((set) => ({
    ui: initialUpdateUi,
    currentVersion: null,
    dialogOpen: false,
    lastErrorKind: null,
    snapshotRevision: 0,
    apply: (type, payload, notes, required, snapshot) =>
      set((state) => {
        if (snapshot && snapshot.revision <= state.snapshotRevision) return state;
        return {
          ui: snapshot
            ? applyUpdateSnapshot(state.ui, snapshot)
            : applyUpdateEvent(state.ui, { type, payload, notes, required }),
          snapshotRevision: snapshot?.revision ?? state.snapshotRevision,
          lastErrorKind: type === 'error' ? parseUpdateErrorKind(payload) : state.lastErrorKind,
        };
      }),
    setCurrentVersion: (currentVersion) => set({ currentVersion }),
    openDialog: () => set({ dialogOpen: true }),
    closeDialog: () => set({ dialogOpen: false }),
    dismissBanner: () => set(({ ui }) => ({ ui: { ...ui, dismissed: true } })),
    download() {
      if (!host) return;
      set(({ ui }) => ({ ui: startDownload(ui) }));
      host.update.download().catch(report);
    },
    install: () => void host?.update.install().catch(report),
  }));

  let isSubscribed = false;

  /** Starts the link to the host, once for each page. */
  function initUpdateSubscription(): void {
    if (isSubscribed || !host) return;
    isSubscribed = true;
    const { apply, setCurrentVersion } = useUpdate.getState();
    host.update.onEvent(apply);
    // What was published before the page loaded; its revision tells when a newer event has come first.
    host.update
      .getState()
      .then((event) => {
        if (event) apply(event.type, event.payload, event.notes, event.required, event.snapshot);
      })
      .catch(report);
    host.appVersion().then(setCurrentVersion).catch(report);
  }

  return { useUpdate, initUpdateSubscription };
}

export const { useUpdate, initUpdateSubscription } = createUpdateStore(desktop);
