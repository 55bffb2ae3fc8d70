import type { MonopolyChanceEvent, MonopolyState } from '@kelvo/protocol';
import { Banner, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { wheelSectorText } from '../pools/texts';
import { nameInTurn, phaseOf, seatInTurn, seatName, stepOf, useGame } from './game';

/** What the wheels bring. */

const texts = STR.monopolyPanel;
const { labelSep } = STR.connection;

export function LastChance() {
  const text = useGame((game) => game.lastChance && chanceText(game, game.lastChance));
  return (
    text && (
      <p>
        {texts.lastChanceLabel}
        {labelSep}
        <b>{text}</b>
      </p>
    )
  );
}

function chanceText(game: MonopolyState, chance: MonopolyChanceEvent): string {
  const { side, event, applied, text = '', steps = 0, toLevel = 0 } = chance;
  const name = seatName(game, side);
  if (event === 'upgrade' && applied === false) return texts.chanceUpgradeNoEffect(name);
  if (text.trim()) return texts.chanceCardText(name, text.trim());
  switch (event) {
    case 'jail':
      return texts.chanceJail(name);
    case 'extraRoll':
      return texts.chanceExtraRoll(name);
    case 'move':
      return texts.chanceMove(name, steps);
    case 'upgrade':
      return texts.chanceUpgraded(name, toLevel);
    default:
      return texts.chanceNoneFallback(name);
  }
}

export function ChanceBox() {
  const player = useGame((game) => (phaseOf(game) === 'chance' ? nameInTurn(game) : undefined));
  if (player === undefined) return null;
  return <SettingsGroup title={texts.chanceWheelTitle(player)} hint={texts.chanceWheelHint} />;
}

export function PenaltyBox() {
  const title = useGame((game) => (phaseOf(game) === 'penalty' ? penaltyTitle(game) : undefined));
  const wheel = useGame((game) => stepOf(game).wheel);
  const result = useGame(({ wheel }) =>
    wheel?.settled ? wheelSectorText(wheel.sectors[wheel.resultIndex ?? -1]) : '',
  );
  if (title === undefined) return null;
  const hint = wheel === 'idle' ? texts.penaltyWheelHint : texts.penaltyHint;
  return (
    <SettingsGroup title={title} hint={wheel === 'spinning' ? undefined : hint}>
      {result && (
        <p>
          {texts.wheelResultLabel}
          {labelSep}
          <b>{result}</b>
        </p>
      )}
    </SettingsGroup>
  );
}

function penaltyTitle(game: MonopolyState): string | undefined {
  const seat = seatInTurn(game);
  if (!seat) return undefined;
  const player = seatName(game, seat.side);
  const tile = game.tiles.find(({ index }) => index === seat.position);
  const place = tile?.index ?? 0;
  // A tile without an owner has nobody to name.
  if (!tile?.ownerSide) return `${player} · ${texts.tilePosition(place)}`;
  return texts.penaltyTitle(player, seatName(game, tile.ownerSide), place);
}

/** The extra roll of a chance card is lost with the turn. */
export function ExtraRollNotice() {
  const isShown = useGame((game) => {
    const { lastChance, currentSide, lastRoll } = game;
    const isFromCard = lastChance?.event === 'extraRoll' && lastChance.side === currentSide;
    return stepOf(game).canRollAgain && isFromCard && lastRoll?.passedGo !== true;
  });
  return isShown && <Banner>{texts.chanceExtraRollHint}</Banner>;
}
