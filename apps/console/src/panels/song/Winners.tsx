import type { SongRoundEntry, TriggerMode } from '@kelvo/protocol';
import { useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useConfigState } from '../../commands/targetContext';
import { Button, Input } from '../../components/kit';
import { STR } from '../../locales';
import { EntryScore, useTriggerMode } from './Entries';
import { useEnteredSong } from './enteredSongs';
import { roundOf } from './room';
import styles from './song.module.css';

const texts = STR.songPanel;

/** Those who may ask for a song. What was entered for them goes with them. */
export function Winners() {
  const mode = useTriggerMode();
  const winners = useConfigState((room) => roundOf(room).winners);
  return (
    <section className={styles.winners}>
      <h3 className={styles.heading}>{texts.winnersTitle(winners.length)}</h3>
      {winners.length === 0 && <p className={styles.empty}>{texts.noWinners}</p>}
      {winners.map((winner) => (
        <Winner key={winner.userId} winner={winner} mode={mode} />
      ))}
    </section>
  );
}

function Winner({ winner, mode }: { winner: SongRoundEntry; mode: TriggerMode }) {
  const [{ title, isAdded }, enter] = useEnteredSong(winner);
  const [isAdding, setAdding] = useState(false);
  const { nickname } = winner;
  const canAdd = title.trim() !== '' && !isAdded;

  async function add() {
    enter({ isAdded: true });
    setAdding(true);
    const isTaken = await sendCmdChecked({ cmd: 'song.add', title: title.trim(), requestedBy: nickname });
    setAdding(false);
    if (!isTaken) enter({ isAdded: false });
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div role="group" aria-label={nickname} className={styles.winner}>
      <bdi className={styles.name} title={nickname}>
        {nickname}
      </bdi>
      <EntryScore entry={winner} mode={mode} />
      <Input
        value={title}
        placeholder={texts.titlePlaceholder}
        aria-label={texts.titlePlaceholder}
        onChange={({ target }) => enter({ title: target.value, isAdded: false })}
        onKeyDown={({ key, nativeEvent }) => {
          if (key === 'Enter' && !nativeEvent.isComposing && canAdd) void add();
        }}
      />
      <Button disabled={!canAdd} pending={isAdding} onClick={add}>
        {isAdded && !isAdding ? texts.addedLabel : texts.addToQueueLabel}
      </Button>
    </div>
  );
}
