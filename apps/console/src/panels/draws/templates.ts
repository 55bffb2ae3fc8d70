import type { DrawToolId } from '@kelvo/protocol';
import type { SetTemplate } from '../../components/blocks/savedSets/SetDialog';
import { STR } from '../../locales';

type TemplateKey = keyof typeof STR.wheel.presetLabels;

/** What a new set can start from. The room server knows what is in each. */
const TEMPLATES: Readonly<Record<DrawToolId, readonly TemplateKey[]>> = {
  wheel: ['lucky_wheel', 'penalty_wheel'],
  dice: [],
  cards: ['cards_reward', 'penalty_wheel'],
  omikuji: ['omikuji', 'omikuji_lucky', 'penalty_wheel'],
  garapon: ['garapon_prize', 'penalty_wheel'],
};

export function templatesFor(tool: DrawToolId): SetTemplate[] {
  return TEMPLATES[tool].map((key) => ({ key, label: STR.wheel.presetLabels[key] }));
}
