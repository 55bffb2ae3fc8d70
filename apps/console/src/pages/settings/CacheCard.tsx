import { Button, Hint, Panel } from '../../components/kit';
import { usePendingFlash } from '../../components/kit/flash';
import { STR } from '../../locales';
import { clearRecentAccountLists } from '../../store/hosts/recentAccounts';
import styles from './settings.module.css';

const CLEARED_MS = 1200;

export function CacheCard() {
  const [isCleared, flash] = usePendingFlash(CLEARED_MS);
  const { clearCacheTitle, clearRecentAccounts, clearRecentAccountsHint, cleared } = STR.settings;
  async function clear() {
    if (await clearRecentAccountLists()) flash();
  }
  return (
    <Panel title={clearCacheTitle}>
      <div className={styles.buttons}>
        <Button onClick={() => void clear()}>{clearRecentAccounts}</Button>
        <span role="status">{isCleared && cleared}</span>
      </div>
      <Hint>{clearRecentAccountsHint}</Hint>
    </Panel>
  );
}
