import {
  cutText,
  isOneOf,
  MONOPOLY_CHANCE_TEXT_MAX,
  MONOPOLY_FACTORY_PENALTY_IDS,
  MONOPOLY_PENALTY_TEXT_MAX,
  type MonopolyChanceCard,
  type MonopolyPenaltyItem,
  type MonopolyWheelSector,
} from '@kelvo/protocol';
import { STR } from '../../../locales';

/** Blank texts stand for the usual ones, which each reader sees in the own language. */

const texts = STR.monopolyPanel;

/** What viewers read on a drawn card. */
export const cardFaceText = ({ text, action, steps }: MonopolyChanceCard) =>
  text || texts.chanceCardDefaultText(action, steps);

export const penaltyFaceText = ({ text, id }: MonopolyPenaltyItem) => text || texts.penaltyDefaultText(id);

export const isFactoryPenalty = (id: string) => isOneOf(MONOPOLY_FACTORY_PENALTY_IDS, id);

/** What the streamer's text is stored as; none when the card can't have it. */
export function cardTextOf({ action, steps }: MonopolyChanceCard, typed: string): string | undefined {
  const text = cutText(typed.trim(), MONOPOLY_CHANCE_TEXT_MAX);
  if (text === '' && action === 'none') return undefined;
  return text === texts.chanceCardDefaultText(action, steps) ? '' : text;
}

export function penaltyTextOf({ id }: MonopolyPenaltyItem, typed: string): string | undefined {
  const text = cutText(typed.trim(), MONOPOLY_PENALTY_TEXT_MAX);
  if (!isFactoryPenalty(id)) return text || undefined;
  return text === texts.penaltyDefaultText(id) ? '' : text;
}

/** What a wheel shows on one of its sectors. */
export function wheelSectorText(sector: MonopolyWheelSector | undefined): string {
  if (!sector) return '';
  const { id, label, action, steps = 0 } = sector;
  if (label.trim()) return label.trim();
  return action ? texts.chanceCardDefaultText(action, steps) : texts.penaltyDefaultText(id);
}
