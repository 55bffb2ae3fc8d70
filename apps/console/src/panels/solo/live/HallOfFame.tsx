import type { SoloHallOfFameEntry } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { ParticipantRow, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { soloOf } from '../record';
import styles from '../solo.module.css';

const NOBODY: readonly SoloHallOfFameEntry[] = [];

/** Who has performed this show, the best first. */
export function HallOfFame() {
  const entries = useConfigState((room) => soloOf(room).hallOfFame ?? NOBODY);
  const { hallOfFameTitle, hallOfFameHelpHint, hallOfFameEmpty } = STR.solo;
  return (
    <SettingsGroup title={hallOfFameTitle} help={hallOfFameHelpHint}>
      {entries.length === 0 && <p className={styles.empty}>{hallOfFameEmpty}</p>}
      {entries.length > 0 && (
        <ol className={styles.fame}>
          {entries.map(({ memberId, round, name, avatarUrl, score, passed }, index) => (
            <li key={`${memberId ?? name} ${round}`}>
              <ParticipantRow
                name={name}
                avatarUrl={avatarUrl ?? null}
                avatarSize={28}
                badge={<span className={styles.rank}>{`#${index + 1}${verdictMark(passed)}`}</span>}
                score={score}
              />
            </li>
          ))}
        </ol>
      )}
    </SettingsGroup>
  );
}

function verdictMark(passed: boolean | null | undefined): string {
  if (passed == null) return '';
  return passed ? ' ✅' : ' ❌';
}
