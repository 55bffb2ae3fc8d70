import type { LegacyRaffleDraw } from '@kelvo/protocol';
import { Figure, FigureRow, Hint, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { dateAndTime } from '../../locales/dates';
import { number } from './formats';
import styles from './LegacyRaffleDraws.module.css';

/** The draws of a game that is no more. */
export function LegacyRaffleDraws({ draws }: { draws: readonly LegacyRaffleDraw[] }) {
  const { legacyRaffleTitle, legacyRaffleHint } = STR.statsReport;
  return (
    <Panel title={legacyRaffleTitle}>
      <Hint>{legacyRaffleHint}</Hint>
      {draws.map((draw, place) => (
        <details key={`${draw.roundIndex} ${draw.drawnAt}`} className={styles.draw} open={place === 0}>
          <summary>
            {STR.warmupRounds.roundHeader} #{number(draw.roundIndex)} · {dateAndTime(draw.drawnAt)}
          </summary>
          <Draw {...draw} />
        </details>
      ))}
    </Panel>
  );
}

function Draw(draw: LegacyRaffleDraw) {
  const texts = STR.statsReport;
  return (
    <>
      <FigureRow>
        <Figure size={16} label={texts.legacyRaffleThreshold} value={number(draw.thresholdDiamonds)} />
        <Figure size={16} label={texts.legacyRaffleWinnerCount} value={number(draw.winnerCount)} />
        <Figure size={16} label={texts.totalDiamondsHeader} value={number(draw.totalDiamonds)} />
      </FigureRow>
      <Hint>
        {texts.legacyRaffleEntries(draw.entryCount)} · {texts.legacyRaffleTickets(draw.totalTickets)}
      </Hint>
      <h3>{texts.legacyRaffleWinners}</h3>
      <ol>
        {draw.winners.map(({ nickname, userId, tickets }) => (
          <li key={userId}>
            <bdi className={styles.winner}>{nickname}</bdi> · <code>{userId}</code> ·{' '}
            {texts.legacyRaffleTicketsUnit(tickets)}
          </li>
        ))}
      </ol>
    </>
  );
}
