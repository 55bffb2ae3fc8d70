import { useMemo } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { Button, ButtonRow, ConfirmButton } from '../../../components/kit';
import { STR } from '../../../locales';
import { parseLuckyFansNames } from '../../../store/tools/luckyFansNames';
import { useConfirmedFans, useFans } from '../fans';
import styles from './lists.module.css';
import { useNamesDraft } from './namesDraft';
import { SearchedNames } from './SearchedNames';

const { luckyFans: texts, feedback } = STR;

/** The candidates, as the streamer pastes them. */
export function DrawList({ disabled }: { disabled: boolean }) {
  const entries = useFans('entries');
  const entryKeys = useFans('entryKeys');
  const { text, type, finish } = useNamesDraft(useConfirmedFans('entries'));
  const names = useMemo(() => {
    // Only an import brings a name more than once.
    const isImported = entryKeys.some((key) => key !== null);
    return parseLuckyFansNames(text, isImported ? entries : [...new Set(entries)]);
  }, [text, entries, entryKeys]);
  const { isBusy, run } = useLiveActions();

  const send = (list: readonly string[]) =>
    run({ cmd: 'luckyFans.setEntries', entries: list }, { okMessage: feedback.updated });

  const button = { disabled: disabled || isBusy, children: texts.updateEntriesButton };
  return (
    <>
      <SearchedNames
        label={texts.draftCountLabel(names.length)}
        text={text}
        disabled={disabled}
        onChange={type}
      />
      <ButtonRow>
        {names.length === 0 && entries.length > 0 ? (
          <ConfirmButton
            {...button}
            confirmLabel={texts.clearConfirm(entries.length)}
            onConfirm={() => {
              // Blanks alone are no names either.
              type('');
              void send([]);
            }}
          />
        ) : (
          <Button {...button} tone="primary" onClick={() => send(finish(names))} />
        )}
        <span className={styles.count}>{texts.currentCountLabel(entries.length)}</span>
      </ButtonRow>
    </>
  );
}
