import type { DesktopBridge } from '../../common/channels';
import type { PageStorage } from './storage';

/** While a record changes without end, such as under a slider, it goes to disk this often. */
const PAUSE_MS = 500;

type HostStore = Pick<DesktopBridge['store'], 'read' | 'set'>;

/**
 * One record that the host keeps: what is written last gets to disk, one write at a time. What the host could not write
 * goes there with the next change, or when the page closes.
 */
class HostRecord {
  private isWriting = false;
  private hasNews = false;
  private hasFailed = false;

  constructor(
    /** Tells whether it is stored. */
    private readonly write: (text: string | null) => Promise<boolean>,
    public text: string | null,
  ) {}

  change(text: string | null) {
    if (text === this.text) return;
    this.text = text;
    this.hasNews = true;
    if (!this.isWriting) void this.save();
  }

  /** The page is closing: nothing waits any longer. */
  flush() {
    if (this.hasNews || this.hasFailed) void this.writeLatest();
  }

  private async save() {
    this.isWriting = true;
    while (this.hasNews) {
      await this.writeLatest();
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    }
    this.isWriting = false;
  }

  private async writeLatest() {
    this.hasNews = false;
    this.hasFailed = !(await this.write(this.text));
  }
}

/**
 * The page's storage, with some records in the host's care. They are fetched before the page begins, so that they can
 * be read at once. One that the host does not have yet is taken over from the page; one that it can't read stays there.
 */
export async function openHostRecords(
  keys: readonly string[],
  store: HostStore,
  page: PageStorage | undefined,
  onFailure: (error: unknown) => void,
): Promise<PageStorage & { flush: () => void }> {
  const records = new Map<string, HostRecord>();

  async function open(key: string) {
    const write = (text: string | null) =>
      store.set(key, text).then(
        () => true,
        (error) => {
          onFailure(error);
          return false;
        },
      );
    const stored = await store.read(key);
    if (stored.found) {
      records.set(key, new HostRecord(write, typeof stored.value === 'string' ? stored.value : null));
      return;
    }
    const record = new HostRecord(write, null);
    records.set(key, record);
    record.change(page?.getItem(key) ?? null);
  }

  await Promise.all(
    keys.map((key) => open(key).catch((error) => console.warn(`${key} stays with the page`, error))),
  );
  return {
    getItem(key) {
      const record = records.get(key);
      return record ? record.text : (page?.getItem(key) ?? null);
    },
    setItem(key, text) {
      const record = records.get(key);
      if (record) record.change(text);
      else page?.setItem(key, text);
    },
    removeItem(key) {
      const record = records.get(key);
      if (record) record.change(null);
      else page?.removeItem(key);
    },
    flush() {
      for (const record of records.values()) record.flush();
    },
  };
}
