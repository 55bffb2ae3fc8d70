/*
 * Shows how far an update has come, and starts its download when the update store's rules allow
 * it. The update state and the room's source feed two decisions, whether to load by itself and
 * whether to be seen at all; the phase then picks the row that is drawn. Buttons act on the same
 * store, so a click comes back as a new phase and another row. Apart from that, the host is told
 * whether a round is running. The two text helpers at the end also serve the update dialog, which
 * keeps the wording the same in both places.
 */
import { useEffect } from 'react';
import { isAnyRoundRunning } from '../../commands/liveRound';
import { STR } from '../../locales/first';
import { desktop, isDesktop } from '../../services/desktop';
import { useConsole } from '../../store/console';
import {
  initUpdateSubscription,
  shouldAutoDownload,
  shouldShowBanner,
  type UpdateUi,
  useUpdate,
} from '../../store/machine/update';
import { Banner, Button } from '../kit';
import { readingPercents } from '../kit/direction';
import { usePendingFlash } from '../kit/flash';
import { useInstall } from './installing';
import { useKnownSource } from './knownSource';
import { UpdateNetworkHint } from './UpdateNetworkHint';
import styles from './updates.module.css';

/** Keeps the console current between two shows: it loads an update by itself, and tells how far it is. */
export function UpdateBanner() {
  // Subscribes to the update state alone, so opening or closing the dialog does not by itself draw
  // the banner again.
  const ui = useUpdate((update) => update.ui);
  const source = useKnownSource();

  // Runs once per mount, and before the effects below, because React runs effects in the order
  // they are written. What it returns is React's clean-up.
  useEffect(initUpdateSubscription, []);
  useHoldDuringRound();
  // Asked again whenever the update or the source changes: an update found during a live is not
  // loaded then, but as soon as the source turns to disconnected.
  useEffect(() => {
    if (isDesktop && shouldAutoDownload(ui, source)) useUpdate.getState().download();
  }, [ui, source]);

  // This must stay below the hooks: React needs them on every render, and the download and the
  // hold have to work while nothing is drawn.
  if (!isDesktop || !shouldShowBanner(ui, source)) return null;
  // The ready-to-install row prints the same notice itself, so it is left out here for that phase
  // and does not appear twice.
  const showsNotice = ui.required && ui.phase !== 'downloaded';
  // Not every percent is read out.
  const role = ui.phase === 'downloading' ? undefined : 'status';
  return (
    <Banner tone={ui.required ? 'warning' : 'info'} role={role}>
      {showsNotice && <strong>{STR.update.requiredNotice}</strong>}
      <Progress ui={ui} />
    </Banner>
  );
}

/** Whoever closes the console during a round gets it back without waiting for an installation. */
function useHoldDuringRound() {
  // Before the room's first word the page does not know; the host still does.
  const isRoundRunning = useConsole((console) => (console.isRoomKnown ? isAnyRoundRunning(console) : null));
  // Null means not known yet, and then nothing is sent, so the host keeps what it was told last.
  // Going from true to null to false sends true, then false.
  useEffect(() => {
    if (isRoundRunning === null) return;
    desktop?.update
      .holdOnQuit(isRoundRunning)
      .catch((error) => console.warn('The updater does not know of the round', error));
  }, [isRoundRunning]);
}

/**
 * A phase without a case of its own ends in the failure row, so a new phase needs a case here.
 */
function Progress({ ui }: { ui: UpdateUi }) {
  switch (ui.phase) {
    case 'available':
      return (
        <div className={styles.row}>
          <NewVersion version={ui.version} />
          <ViewUpdate tone="primary" />
          <Later ui={ui} />
        </div>
      );
    case 'downloading':
      return <div>{downloadProgress(ui)}</div>;
    case 'downloaded':
      return <ReadyToInstall ui={ui} />;
    default:
      return <Failed ui={ui} />;
  }
}

/**
 * The installing flag lives as long as this row is mounted. A refused restart changes the phase to
 * error and removes the row, so the button is fresh when the update is ready again.
 */
function ReadyToInstall({ ui }: { ui: UpdateUi }) {
  const { isRoundRunning, isInstalling, label, install } = useInstall();
  const { requiredNotice, installOnQuit, restartHint } = STR.update;
  return (
    <>
      <div className={styles.row}>
        {ui.required && <strong>{requiredNotice}</strong>}
        <NewVersion version={ui.version} />
        <Button tone="primary" pending={isInstalling} disabled={isRoundRunning} onClick={install}>
          {label}
        </Button>
        <ViewUpdate tone="ghost" />
        <Later ui={ui} />
      </div>
      {isRoundRunning ? (
        <p>{STR.update.roundRunning}</p>
      ) : (
        <p className={styles.secondary}>{installOnQuit}</p>
      )}
      <p className={styles.secondary}>{restartHint}</p>
    </>
  );
}

function Failed({ ui }: { ui: UpdateUi }) {
  const [isRetrying, flash] = usePendingFlash();
  return (
    <div className={styles.row}>
      {ui.errorKind === 'network' ? <UpdateNetworkHint /> : <span>{failureText(ui)}</span>}
      <Button
        pending={isRetrying}
        onClick={() => {
          // The pending look comes from the flash and not from the download, so the click is
          // answered at once.
          flash();
          useUpdate.getState().download();
        }}
      >
        {STR.update.retry}
      </Button>
    </div>
  );
}

function NewVersion({ version }: Pick<UpdateUi, 'version'>) {
  return (
    <strong>
      {STR.update.newVersion} v{version}
    </strong>
  );
}

function ViewUpdate({ tone }: { tone: 'primary' | 'ghost' }) {
  return (
    <Button tone={tone} onClick={useUpdate.getState().openDialog}>
      {STR.update.viewUpdate}
    </Button>
  );
}

/** What is required can't be put off. */
function Later({ ui }: { ui: UpdateUi }) {
  // The store is not asked here: without the button, the banner offers no way to dismiss a
  // required update.
  if (ui.required) return null;
  return (
    <Button tone="ghost" onClick={useUpdate.getState().dismissBanner}>
      {STR.update.later}
    </Button>
  );
}

/** Of every failure that is not the connection's. */
export function failureText({ errorKind }: Pick<UpdateUi, 'errorKind'>): string {
  // Callers deal with the network kind first; passed in here, it would get the general text.
  return errorKind === 'readOnly' ? STR.update.moveToApplications : STR.update.failed;
}

export function downloadProgress({ percent }: Pick<UpdateUi, 'percent'>): string {
  return readingPercents(`${STR.update.downloading} ${percent}%`);
}
