import { useMemo } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { Button, ButtonRow, ConfirmButton } from '../../../components/kit';
import { STR } from '../../../locales';
import { parseLuckyFansNames } from '../../../store/tools/luckyFansNames';
import { useRemembered } from '../../common/panelMemory';
import { useConfirmedFans, useFans } from '../fans';
import styles from './lists.module.css';
import { SearchedNames } from './SearchedNames';

const { luckyFans: texts, feedback } = STR;

/** The candidates, as the streamer pastes them. The text follows the room's list until it is edited. */
export function DrawList({ disabled }: { disabled: boolean }) {
  const entries = useFans('entries');
  const entryKeys = useFans('entryKeys');
  const stored = useConfirmedFans('entries').join('\n');
  const [edited, edit] = useRemembered<string | null>('luckyFans.entries', null);
  if (edited === stored) edit(null);
  const text = edited ?? stored;
  const names = useMemo(() => {
    // Only an import brings a name more than once.
    const isImported = entryKeys.some((key) => key !== null);
    return parseLuckyFansNames(text, isImported ? entries : [...new Set(entries)]);
  }, [text, entries, entryKeys]);
  const { isBusy, run } = useLiveActions();

  function update() {
    edit(names.join('\n'));
    void run({ cmd: 'luckyFans.setEntries', entries: names }, { okMessage: feedback.updated });
  }

  const button = { disabled: disabled || isBusy, children: texts.updateEntriesButton };
  return (
    <>
      <SearchedNames
        label={texts.draftCountLabel(names.length)}
        text={text}
        disabled={disabled}
        onChange={edit}
      />
      <ButtonRow>
        {names.length === 0 && entries.length > 0 ? (
          <ConfirmButton {...button} confirmLabel={texts.clearConfirm(entries.length)} onConfirm={update} />
        ) : (
          <Button {...button} tone="primary" onClick={update} />
        )}
        <span className={styles.count}>{texts.currentCountLabel(entries.length)}</span>
      </ButtonRow>
    </>
  );
}
