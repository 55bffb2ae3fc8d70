import type { LegacyRaffleDraw } from '@kelvo/protocol';
import { Figure, FigureRow, Panel } from '../../components/kit';
import { getLanguage, STR } from '../../locales';
import { number } from './formats';
import styles from './LegacyRaffleDraws.module.css';

/** The draws of a game that is no more. */
export function LegacyRaffleDraws({ draws }: { draws: readonly LegacyRaffleDraw[] }) {
  const { legacyRaffleTitle, legacyRaffleHint } = STR.statsReport;
  return (
    <Panel title={legacyRaffleTitle}>
      <p className={styles.hint}>{legacyRaffleHint}</p>
      {draws.map((draw, place) => (
        <details key={`${draw.roundIndex} ${draw.drawnAt}`} className={styles.draw} open={place === 0}>
          <summary>
            {STR.warmupRounds.roundHeader} #{number(draw.roundIndex)} ·{' '}
            {new Date(draw.drawnAt).toLocaleString(getLanguage())}
          </summary>
          <Draw {...draw} />
        </details>
      ))}
    </Panel>
  );
}

function Draw(draw: LegacyRaffleDraw) {
  const t = STR.statsReport;
  return (
    <>
      <FigureRow>
        <Figure size={16} label={t.legacyRaffleThreshold} value={number(draw.thresholdDiamonds)} />
        <Figure size={16} label={t.legacyRaffleWinnerCount} value={number(draw.winnerCount)} />
        <Figure size={16} label={t.totalDiamondsHeader} value={number(draw.totalDiamonds)} />
      </FigureRow>
      <p className={styles.hint}>
        {t.legacyRaffleEntries(draw.entryCount)} · {t.legacyRaffleTickets(draw.totalTickets)}
      </p>
      <h3>{t.legacyRaffleWinners}</h3>
      <ol>
        {draw.winners.map(({ nickname, userId, tickets }) => (
          <li key={userId}>
            <bdi className={styles.winner}>{nickname}</bdi> · <code>{userId}</code> ·{' '}
            {t.legacyRaffleTicketsUnit(tickets)}
          </li>
        ))}
      </ol>
    </>
  );
}
