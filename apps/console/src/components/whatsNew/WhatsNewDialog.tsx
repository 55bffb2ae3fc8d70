/*
 * Tells the streamer, once after an update, what the new releases brought. On mount the stored
 * records are compared with the running version, the outcome is written back, and the matching
 * notes are kept in state. The dialog opens only when the room's source is disconnected, so news
 * found during a live waits. Closing it marks the version as seen, which ends the wait in the
 * store as well.
 */
import { useEffect, useState } from 'react';
import type { DesktopBridge } from '../../../common/channels';
import { version as bakedVersion } from '../../../package.json';
import { getLanguage, STR } from '../../locales';
import { loadReleaseNotes } from '../../locales/releaseNotes';
import { desktop } from '../../services/desktop';
import { Button, Modal } from '../kit';
import { useKnownSource } from '../updates/knownSource';
import { NoteLines } from '../updates/NoteLines';
import styles from '../updates/updates.module.css';
import { markSeen, readReleases, storeReleases } from './releaseRecords';
import { compareReleaseVersions, resolveWhatsNewState, selectReleaseNotes } from './whatsNew';

/** The version whose notes this build carries. */
const bakedReleaseNotes = { version: bakedVersion };

/**
 * The version that the notes lead up to, stored as seen on closing, and the releases to list.
 */
interface News {
  pending: string;
  releases: ReturnType<typeof selectReleaseNotes>;
}

/** After an update, what has changed since the streamer last looked; never during a live. */
export function WhatsNewDialog() {
  const source = useKnownSource();
  const [news, setNews] = useState<News | null>(null);

  useEffect(() => {
    if (!desktop) return;
    // Keeps an answer that comes after the dialog was unmounted from setting state.
    let isWanted = true;
    readNews(desktop).then(
      (found) => {
        if (isWanted) setNews(found);
      },
      (error) => console.warn('The release notes could not be read', error),
    );
    return () => {
      isWanted = false;
    };
  }, []);

  // An update without notes gives an empty list, and no empty dialog is opened for it.
  if (!news || news.releases.length === 0) return null;

  const { updatedTo, changelogTitle, gotIt } = STR.update;
  // The dialog goes away before the records are written, so a slow or failing store can't keep it
  // open. If the write fails, it is only logged.
  const close = () => {
    setNews(null);
    if (!desktop) return;
    markSeen(desktop.store, news.pending).catch((error) =>
      console.warn('The release notes will be shown again', error),
    );
  };
  return (
    <Modal open={source === 'disconnected'} onClose={close} title={`${updatedTo} v${news.pending}`}>
      <h3 className={styles.heading}>{changelogTitle}</h3>
      <div className={styles.notes}>
        {news.releases.map(({ version, lines }) => (
          <section key={version} aria-label={`v${version}`} className={styles.release}>
            <h4 className={styles.oldVersion}>v{version}</h4>
            <NoteLines lines={lines} />
          </section>
        ))}
      </div>
      <div className={styles.wide}>
        <Button tone="primary" onClick={close}>
          {gotIt}
        </Button>
      </div>
    </Modal>
  );
}

/** Works out what is new, and notes it at once, so that it waits until the streamer has closed the dialog. */
async function readNews({ appVersion, store }: DesktopBridge): Promise<News | null> {
  // The stored records must be read before they are written below: the last version is about to be
  // replaced by the running one, and the difference between the two is what reveals an update.
  const running = await appVersion();
  const stored = await readReleases(store);
  const state = resolveWhatsNewState(stored.last, running, stored.pending, stored.seen, stored.range);
  const { pending, range } = state;
  // Written before the notes are loaded, so a failed load does not lose the waiting version.
  await storeReleases(store, { ...state, last: running });

  // The notes belong to the version this page was built with. If the host reports another one,
  // nothing is shown, but the records above are kept.
  const hasOwnNotes = compareReleaseVersions(bakedReleaseNotes.version, running) === 0;
  if (!pending || !range || !hasOwnNotes) return null;
  // Last seen 4.2.16 and now running 4.2.18, with the start not included, gives the notes of
  // 4.2.18 alone.
  return { pending, releases: selectReleaseNotes(await loadReleaseNotes(getLanguage()), running, range) };
}
