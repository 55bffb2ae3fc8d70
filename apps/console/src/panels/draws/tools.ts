import {
  CARD_MAX_PRIZES,
  CARD_STYLE_IDS,
  DICE_STYLE_IDS,
  DRAW_TOOL_SETTERS,
  type DrawToolId,
  type DrawToolSetting,
  type DrawToolSettings,
  type DrawToolState,
  emptyDrawTools,
  GARAPON_STYLE_IDS,
  OMIKUJI_STYLE_IDS,
  type RoomCommand,
  WHEEL_MAX_SECTORS,
  WHEEL_RIM_STYLES,
} from '@kelvo/protocol';
import { useLiveState } from '../../commands/targetContext';
import type { StyleOption } from '../../components/blocks/styles/StyleSwatches';
import { type CamelCase, camelCase } from '../../components/blocks/styles/widgetStyles';
import { STR } from '../../locales';

const texts = STR.wheel;

/** What sets one of the five tools apart. */
export interface DrawTool {
  id: DrawToolId;
  name: string;
  /** None for the dice. */
  prizes?: PrizeRules;
  look: Look;
}

export interface PrizeRules {
  title: string;
  help: string;
  add: string;
  emptyHint: string;
  max: number;
}

export interface Look {
  /** The folder of the pictures. */
  axis: string;
  field: LookField;
  options: readonly StyleOption[];
  command: (style: string) => RoomCommand;
}

export type LookField = Extract<DrawToolSetting, `${string}Style`>;

const prizes = (max = Number.POSITIVE_INFINITY): PrizeRules => ({
  title: texts.prizesLabel,
  help: texts.prizesHelpHint,
  add: texts.addPrizeButton,
  emptyHint: texts.emptyPrizesHint,
  max,
});

const sectors: PrizeRules = {
  title: texts.sectorsLabel,
  help: texts.sectorsHelpHint,
  add: texts.addSectorButton,
  emptyHint: texts.emptySectorsHint,
  max: WHEEL_MAX_SECTORS,
};

type LookId = { [Field in LookField]: `${Field}_${DrawToolSettings[Field]}` }[LookField];

/** A look's name stands in the texts under its field and its id: "rimStyleSweetImp". */
const lookNames: Readonly<Record<CamelCase<LookId>, string>> = texts;

function look<Field extends LookField>(
  axis: string,
  field: Field,
  ids: readonly DrawToolSettings[Field][],
): Look {
  const nameOf = (id: string) => lookNames[camelCase(`${field}_${id}` as LookId)];
  return {
    axis,
    field,
    options: ids.map((key) => ({ key, label: nameOf(key) })),
    command: (style) => ({ cmd: `drawTool.${DRAW_TOOL_SETTERS[field].verb}`, [field]: style }) as RoomCommand,
  };
}

export const DRAW_TOOLS: Readonly<Record<DrawToolId, DrawTool>> = {
  wheel: {
    id: 'wheel',
    name: texts.displayStyleWheel,
    prizes: sectors,
    look: look('rim', 'rimStyle', WHEEL_RIM_STYLES),
  },
  dice: {
    id: 'dice',
    name: texts.displayStyleDice,
    look: look('dice', 'diceStyle', DICE_STYLE_IDS),
  },
  cards: {
    id: 'cards',
    name: texts.displayStyleCards,
    prizes: prizes(CARD_MAX_PRIZES),
    look: look('card', 'cardStyle', CARD_STYLE_IDS),
  },
  omikuji: {
    id: 'omikuji',
    name: texts.displayStyleOmikuji,
    prizes: prizes(),
    look: look('omikuji', 'omikujiStyle', OMIKUJI_STYLE_IDS),
  },
  garapon: {
    id: 'garapon',
    name: texts.displayStyleGarapon,
    prizes: prizes(),
    look: look('garapon', 'garaponStyle', GARAPON_STYLE_IDS),
  },
};

const EMPTY = emptyDrawTools();

/** One field of the tool in the live room; an older room server may leave it out. */
export function useDrawTool<Field extends keyof DrawToolState>(
  tool: DrawToolId,
  field: Field,
): DrawToolState[Field] {
  return useLiveState(({ drawTools }) => drawTools?.[tool]?.[field] ?? EMPTY[tool][field]);
}
