import { MONOPOLY_FACTORY_SETTINGS, type MonopolyChanceCard, ownValue } from '@kelvo/protocol';
import { STR } from '../../../locales';

/** Ready-made pools of chance cards. Their own texts are stored in the language in which they are applied. */

const card = (
  id: string,
  action: MonopolyChanceCard['action'],
  weight: number,
  { text = '', steps = 0 } = {},
): MonopolyChanceCard => ({ id, text, action, steps, weight });

const { sing, duet, drink } = STR.monopolyPanel.chanceTemplateTexts;

const TEMPLATES = {
  factory: MONOPOLY_FACTORY_SETTINGS.chanceCards,
  party: [
    card('party-sing', 'none', 25, { text: sing }),
    card('party-duet', 'none', 15, { text: duet }),
    card('party-upgrade', 'upgrade', 20),
    card('party-extraRoll', 'extraRoll', 25),
    card('party-move', 'move', 15, { steps: 3 }),
  ],
  punish: [
    card('punish-drink', 'none', 30, { text: drink }),
    card('punish-jail', 'jail', 40),
    card('punish-back', 'move', 30, { steps: -4 }),
  ],
} satisfies Record<string, readonly MonopolyChanceCard[]>;

export type TemplateKey = keyof typeof TEMPLATES;
export const TEMPLATE_KEYS = Object.keys(TEMPLATES) as TemplateKey[];

export function templateCards(key: string): readonly MonopolyChanceCard[] {
  return ownValue<readonly MonopolyChanceCard[]>(TEMPLATES, key) ?? TEMPLATES.factory;
}

type Cards = readonly MonopolyChanceCard[];

export function sameChanceCardContent(one: Cards, other: Cards): boolean {
  const contentOf = (cards: Cards) =>
    JSON.stringify(cards.map(({ text, action, steps, weight }) => [text, action, steps, weight]));
  return contentOf(one) === contentOf(other);
}

/** Whether a template would replace cards that the streamer has made. */
export function templateApplyNeedsConfirm(cards: Cards): boolean {
  return cards.length > 0 && !TEMPLATE_KEYS.some((key) => sameChanceCardContent(cards, TEMPLATES[key]));
}
