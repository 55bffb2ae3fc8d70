import { type BaseGame, DEFAULT_MONOPOLY_STYLE, pickerCardOf } from '@kelvo/protocol';
import { pickerScoringGames, SCORING_GAMES, type ScoringGame } from '../../catalogue/scoringGames';
import { BareButton, ItemStrip, NewBadge, ThumbImg, thumbSrc } from '../../components/kit';
import { gameEntryId } from '../../store/room/catalogRead';
import styles from './GamePicker.module.css';

/** Stands under games that are not out yet, in every language. */
export const UNRELEASED = '開發中·未出貨';

/** Each game as its widget first looks. */
const GAME_PICTURES: Readonly<Record<BaseGame, readonly [axis: string, id: string]>> = {
  pk_duel_giftbind: ['pk', 'pk_classic'],
  arena_gauntlet: ['gauntlet', 'gauntlet_classic'],
  audience_teams: ['widget', 'teams_classic'],
  cheer_grid: ['grid', 'grid_classic'],
  solo_spotlight: ['solo', 'classic'],
  monopoly_board: ['monopoly', DEFAULT_MONOPOLY_STYLE],
  ride_song_request: ['widget', 'song_classic'],
};

interface GamePickerProps {
  /** The game as picked; the gauntlet is a style of the PK duel. */
  picked: string;
  onPick: (gameId: string) => void;
}

/** The scoring games in a row. */
export function GamePicker({ picked, onPick }: GamePickerProps) {
  const active = pickerCardOf(picked);
  return (
    <ItemStrip className={styles.strip} activeSelector="[aria-pressed=true]" activeKey={active}>
      {gamesBeside(active).map((game) => (
        <BareButton
          key={game.id}
          className={styles.card}
          aria-pressed={game.id === active}
          onClick={() => onPick(game.id === active ? picked : game.id)}
        >
          <ThumbImg src={thumbSrc(...GAME_PICTURES[game.id])} width={28} height={28} />
          <span className={styles.label}>
            {game.label}
            <NewBadge entryId={gameEntryId(game.id)} />
            {game.hidden && <span className={styles.note}>{UNRELEASED}</span>}
          </span>
        </BareButton>
      ))}
    </ItemStrip>
  );
}

/** The games on offer, and the picked one also when a card brought it along. */
function gamesBeside(active: string): readonly ScoringGame[] {
  const offered = pickerScoringGames();
  const others = SCORING_GAMES.filter((game) => game.id === active && !offered.includes(game));
  return [...offered, ...others];
}
