import {
  DRAW_TOOL_IDS,
  type DrawToolConfiguration,
  type DrawToolId,
  type DrawToolSector,
  type DrawToolState,
  type DrawToolsState,
  defaultClawMachinePrizes,
  defaultGachaPrizes,
  defaultPinballPrizes,
  emptyDrawTools,
  type LanguageCode,
  ownValue,
  pickDrawToolSettings,
} from '@kelvo/protocol';
import { colourAt } from './colours';
import { defaultTitle } from './defaultTitles';

/** What a new set of a draw tool holds. The streamer replaces these texts with his own. */

/** As they stand on the sticks of a temple. */
const FORTUNES = ['大吉', '中吉', '小吉', '吉', '末吉', '凶'];
const FORTUNES_ELSEWHERE = ['Great luck', 'Good luck', 'Small luck', 'Luck', 'Luck to come', 'Bad luck'];

const PENALTIES: Readonly<Record<string, readonly string[]>> = {
  'zh-TW': ['深蹲 10 下', '鬼臉 5 秒', '學貓叫', '唱一段副歌', '轉 3 圈', '免罰'],
  en: ['10 squats', 'Funny face for 5 s', 'Meow like a cat', 'Sing a chorus', 'Spin 3 times', 'No penalty'],
};

const PRIZES: Readonly<Record<string, (lang: string) => readonly string[]>> = {
  lucky_wheel: (lang) => defaultGachaPrizes(lang).map((prize) => prize.label),
  cards_reward: (lang) => defaultClawMachinePrizes(lang).map((prize) => prize.label),
  garapon_prize: (lang) => defaultPinballPrizes(lang).map((prize) => prize.label),
  omikuji: (lang) => (/^(zh|ja)/.test(lang) ? FORTUNES : FORTUNES_ELSEWHERE),
  omikuji_lucky: (lang) => defaultGachaPrizes(lang).map((prize) => prize.label),
  penalty_wheel: (lang) => PENALTIES[lang] ?? PENALTIES.en ?? [],
};

/** The first template of each tool. Dice have no prizes. */
const FIRST_PRESET: Readonly<Partial<Record<DrawToolId, string>>> = {
  wheel: 'lucky_wheel',
  cards: 'cards_reward',
  omikuji: 'omikuji',
  garapon: 'garapon_prize',
};

export function sectorAt(index: number, label: string, weight = 1): DrawToolSector {
  return { id: `s${index + 1}`, label, weight, color: colourAt(index) };
}

/** A new set: empty, or made from a template. */
export function newConfiguration(
  tool: DrawToolId,
  name: string,
  preset: unknown,
  lang: LanguageCode,
): DrawToolConfiguration {
  const labels = ownValue(PRIZES, preset)?.(lang) ?? [];
  return {
    name,
    ...pickDrawToolSettings(emptyDrawTools()[tool]),
    ...defaultTitle(tool, lang),
    sectors: tool === 'dice' ? [] : labels.map((label, index) => sectorAt(index, label)),
    customText: {},
    hiddenBlocks: [],
  };
}

/** Every tool begins with one set. */
export function freshDrawTools(lang: LanguageCode): DrawToolsState {
  const tools = emptyDrawTools();
  return Object.fromEntries(
    DRAW_TOOL_IDS.map((tool): [DrawToolId, DrawToolState] => {
      const set = newConfiguration(tool, '', FIRST_PRESET[tool], lang);
      return [tool, { ...tools[tool], ...pickDrawToolSettings(set), savedSets: [set] }];
    }),
  ) as DrawToolsState;
}
