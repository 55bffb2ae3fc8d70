import {
  type GiftDrawHistoryEntry,
  type GiftDrawPrize,
  HIDDEN_PRIZE_ID,
  isSpeciesKind,
} from '@kelvo/protocol';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { ConfirmButton, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { fmtTime } from '../../../services/localTime';
import { giftDrawCmd } from '../../../store/widgetSettings/machineGames';
import { useSetting } from '../../common/settings';
import { knownSkin, type MachineGame } from '../games';
import { SPECIES, speciesHiddenName, speciesName } from '../species';
import styles from './live.module.css';

/** Who has won what, the latest first. */
export function SlotMachineHistory({ game }: { game: MachineGame }) {
  const { kind, strings, settings } = game;
  const [history] = useSetting(settings, 'history');
  const [prizes] = useSetting(settings, 'prizes');
  const [skin] = useSetting(settings, 'skin');
  const clear = () => sendCmdChecked(giftDrawCmd(kind, 'clearHistory', {}));
  const plays = history.map((play, place) => ({ ...play, key: `${play.at} ${place}` })).reverse();
  const { historyColTime, historyColNickname, historyColGift, historyColPrize } = strings;
  const outcomeTitle = kind === 'bingo' ? STR.bingo.historyColBall : historyColPrize;

  return (
    <SettingsGroup
      title={strings.historyTitle}
      action={
        plays.length > 0 && (
          <ConfirmButton confirmLabel={strings.historyClearConfirm} onConfirm={clear}>
            {strings.historyClear}
          </ConfirmButton>
        )
      }
    >
      {plays.length === 0 ? (
        <p className={styles.empty}>{strings.historyEmpty}</p>
      ) : (
        <div className={styles.frame}>
          <table className={styles.table}>
            <thead>
              <tr>
                {[historyColTime, historyColNickname, historyColGift, outcomeTitle].map((title) => (
                  <th key={title} scope="col">
                    {title}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {plays.map(({ key, ...play }) => (
                <Play key={key} play={play} prize={historyPrizeLabel(play, prizes, game, skin)} />
              ))}
            </tbody>
          </table>
        </div>
      )}
    </SettingsGroup>
  );
}

function Play({ play, prize }: { play: GiftDrawHistoryEntry; prize: string }) {
  const { at, nickname, giftName, diamonds, ball = prize } = play;
  const wins = winCount(play);
  return (
    <tr>
      <td>{fmtTime(at)}</td>
      <td>
        <Name>{nickname}</Name>
      </td>
      <td>
        {giftName ? (
          <span className={styles.gift}>
            <Name>{giftName}</Name>・{groupDigits(diamonds)}
          </span>
        ) : (
          (giftName ?? '—')
        )}
      </td>
      <td>
        <bdi>{ball}</bdi>
        {wins > 1 && ` ×${wins}`}
      </td>
    </tr>
  );
}

/** On one line, however long it is. */
const Name = ({ children }: { children: string }) => (
  <bdi className={styles.name} title={children}>
    {children}
  </bdi>
);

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
  if (prizeId === HIDDEN_PRIZE_ID) return speciesHiddenName(kind, current);
  const prize = prizes.find(({ id }) => id === prizeId);
  return (prize && speciesName(kind, current, prize.symbol)) ?? SPECIES[kind].unnamed;
}
