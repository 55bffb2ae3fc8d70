import type { MonopolySeatCount, MonopolyState } from '@kelvo/protocol';
import { isSameJson } from '@kelvo/protocol';
import { SettingsGroup } from '../../../components/kit';
import { isolated } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import { seatName, useGame } from './game';
import styles from './live.module.css';

const texts = STR.monopolyPanel;

/** How the game went, for a laugh at its end. */
export function Summary() {
  const summary = useGame((game) => game.summary);
  const statistics = useGame(statisticsOf, isSameJson);
  if (!summary) return null;
  return (
    <SettingsGroup title={texts.summaryTitle}>
      <ul className={styles.statistics}>
        {statistics.map(([label, value]) => (
          <li key={label}>
            {label}
            {STR.connection.labelSep}
            <b>{value ?? texts.summaryEmpty}</b>
          </li>
        ))}
      </ul>
      <ul className={styles.badges}>
        {summary.seats.map(({ side, color, name, badge }) => (
          <li key={side}>
            <span className={styles.dot} style={{ background: color }} />
            <bdi className={styles.name}>{name}</bdi>
            <b>{texts.badges[badge]}</b>
          </li>
        ))}
      </ul>
    </SettingsGroup>
  );
}

type Statistic = readonly [label: string, value: string | null];

function statisticsOf(game: MonopolyState): readonly Statistic[] {
  const { topJail, topPenalty, richestTile, topSponsor } = game.summary ?? {};
  const countText = (top: MonopolySeatCount | null | undefined) =>
    top ? `${seatName(game, top.side)} · ${texts.summaryTimes(top.value)}` : null;
  return [
    [texts.summaryTopJail, countText(topJail)],
    [texts.summaryTopPenalty, countText(topPenalty)],
    [
      texts.summaryRichestTile,
      richestTile
        ? [
            seatName(game, richestTile.ownerSide),
            texts.summaryTileLabel(richestTile.tileIndex, richestTile.level),
            texts.summaryDiamonds(richestTile.dealDiamonds),
          ].join(' · ')
        : null,
    ],
    [
      texts.summaryTopSponsor,
      topSponsor ? `${isolated(topSponsor.nickname)} · ${texts.summaryDiamonds(topSponsor.diamonds)}` : null,
    ],
  ];
}
