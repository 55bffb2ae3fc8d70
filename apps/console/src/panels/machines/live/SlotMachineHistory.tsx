import { type GiftDrawHistoryEntry, type GiftDrawPrize, isSpeciesKind } from '@kelvo/protocol';
import { ConfirmButton, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { fmtTime } from '../../../services/localTime';
import { useConsole } from '../../../store/console';
import { machineCmd } from '../../../store/widgetSettings/machineGames';
import { useSetting } from '../../common/settings';
import { knownSkin, type MachineGame } from '../games';
import { SPECIES, speciesHiddenName, speciesName } from '../species';
import styles from './live.module.css';

/** The species games have a prize beside their list. */
const HIDDEN_ID = 'hidden';

/** Who has won what, the latest first. */
export function SlotMachineHistory({ game }: { game: MachineGame }) {
  const { kind, strings, settings } = game;
  const [history] = useSetting(settings, 'history');
  const [prizes] = useSetting(settings, 'prizes');
  const [skin] = useSetting(settings, 'skin');
  const plays = history.map((play, place) => ({ ...play, key: `${play.at} ${place}` })).reverse();
  const clear = () => useConsole.getState().sendCmd(machineCmd(kind, 'clearHistory', {}));
  const outcomeTitle = kind === 'bingo' ? STR.bingo.historyColBall : strings.historyColPrize;
  const outcomeOf = (entry: GiftDrawHistoryEntry) =>
    entry.ball === undefined ? historyPrizeLabel(entry, prizes, game, skin) : String(entry.ball);

  return (
    <SettingsGroup
      title={strings.historyTitle}
      action={
        history.length > 0 && (
          <ConfirmButton confirmLabel={strings.historyClearConfirm} onConfirm={clear}>
            {strings.historyClear}
          </ConfirmButton>
        )
      }
    >
      {history.length === 0 ? (
        <p className={styles.empty}>{strings.historyEmpty}</p>
      ) : (
        <div className={styles.frame}>
          <table className={styles.table}>
            <thead>
              <tr>
                {[
                  strings.historyColTime,
                  strings.historyColNickname,
                  strings.historyColGift,
                  outcomeTitle,
                ].map((title) => (
                  <th key={title} scope="col">
                    {title}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {plays.map((play) => (
                <tr key={play.key}>
                  <td>{fmtTime(play.at)}</td>
                  <td>
                    <bdi>{play.nickname}</bdi>
                  </td>
                  <td>{giftText(play)}</td>
                  <td>
                    <bdi>{outcomeOf(play)}</bdi>
                    {winCount(play) > 1 && ` ×${winCount(play)}`}
                  </td>
                </tr>
              ))}
            </tbody>
          </table>
        </div>
      )}
    </SettingsGroup>
  );
}

function giftText({ giftName, diamonds }: GiftDrawHistoryEntry): string {
  return giftName ? `${giftName}・${diamonds}` : (giftName ?? '—');
}

function winCount({ count }: GiftDrawHistoryEntry): number {
  return count !== undefined && Number.isInteger(count) && count > 0 ? count : 1;
}

/** A prize without a name is called by what is shown for it now, under the present skin. */
export function historyPrizeLabel(
  { prizeId, prizeLabel = '' }: GiftDrawHistoryEntry,
  prizes: readonly GiftDrawPrize[],
  game: MachineGame,
  skin: string,
): string {
  const { kind } = game;
  if (prizeLabel.trim()) return prizeLabel;
  if (kind === 'pinball') return STR.pinball.unnamedPrize;
  if (!isSpeciesKind(kind)) return prizeLabel;
  const current = knownSkin(game, skin);
  if (prizeId === HIDDEN_ID) return speciesHiddenName(kind, current);
  const prize = prizes.find(({ id }) => id === prizeId);
  return (prize && speciesName(kind, current, prize.symbol)) ?? SPECIES[kind].unnamed;
}
