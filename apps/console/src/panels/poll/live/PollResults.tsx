import { pollVotePercent } from '@kelvo/protocol';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { Button } from '../../../components/kit';
import { STR } from '../../../locales';
import { formatResult, LETTERS, usePoll } from '../poll';
import styles from './poll.module.css';

const texts = STR.poll;

/** How viewers have voted. The streamer names the right answer. */
export function PollResults() {
  const options = usePoll('options');
  const winnerId = usePoll('winnerId');
  const display = usePoll('resultDisplay');
  const total = options.reduce((sum, { votes = 0 }) => sum + votes, 0);
  const reveal = (id: string) => sendCmdChecked({ cmd: 'poll.reveal', winnerId: id });
  return (
    <section className={styles.results}>
      <header className={styles.head}>
        <b dir="auto">{usePoll('question')}</b>
        <span>
          {total} {texts.voterCountSuffix}
        </span>
      </header>
      <ul className={styles.options}>
        {options.map(({ id, label, votes = 0 }, place) => (
          <li key={id} className={styles.option} data-winner={id === winnerId || undefined}>
            <div className={styles.bar}>
              <span className={styles.share} style={{ inlineSize: `${pollVotePercent(votes, total)}%` }} />
              <span className={styles.label}>
                <b>{LETTERS.charAt(place)}</b>
                {'\u3000'}
                <bdi>{label}</bdi>
              </span>
              <span className={styles.figures}>{formatResult(votes, total, display)}</span>
            </div>
            <Button onClick={() => reveal(id)}>{texts.setWinner}</Button>
          </li>
        ))}
      </ul>
    </section>
  );
}
