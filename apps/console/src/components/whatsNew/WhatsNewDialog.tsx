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
import {
  compareReleaseVersions,
  resolveWhatsNewState,
  selectReleaseNotes,
  type WhatsNewRange,
} from './whatsNew';

/** Keys of the host's settings store. */
const LAST_VERSION_KEY = 'app.lastVersion';
const PENDING_KEY = 'app.whatsNewPending';
const SEEN_KEY = 'app.lastSeenReleaseNotesVersion';
const RANGE_KEY = 'app.whatsNewPendingRange';

/** The version whose notes this build carries. */
const bakedReleaseNotes = { version: bakedVersion };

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

  if (!news || news.releases.length === 0) return null;

  const { updatedTo, changelogTitle, gotIt } = STR.update;
  const close = () => {
    setNews(null);
    void markSeen(news.pending);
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
  const read = async <Value,>(key: string) => (await store.get(key, null)) as Value | null;
  const running = await appVersion();
  const last = await read<string>(LAST_VERSION_KEY);
  const stored = await read<string>(PENDING_KEY);
  const known = await read<string>(SEEN_KEY);
  const storedRange = await read<WhatsNewRange>(RANGE_KEY);
  const { seen, pending, range } = resolveWhatsNewState(last, running, stored, known, storedRange);
  await store.set(RANGE_KEY, range);
  await store.set(SEEN_KEY, seen);
  await store.set(PENDING_KEY, pending);
  await store.set(LAST_VERSION_KEY, running);

  const hasOwnNotes = compareReleaseVersions(bakedReleaseNotes.version, running) === 0;
  if (!pending || !range || !hasOwnNotes) return null;
  return { pending, releases: selectReleaseNotes(await loadReleaseNotes(getLanguage()), running, range) };
}

async function markSeen(version: string) {
  try {
    await desktop?.store.set(SEEN_KEY, version);
    await desktop?.store.set(RANGE_KEY, null);
    await desktop?.store.set(PENDING_KEY, null);
  } catch (error) {
    console.warn('The release notes will be shown again', error);
  }
}
