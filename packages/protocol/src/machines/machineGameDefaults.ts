import { type LocalizedText, localized } from '../room/languages';
import { ownValue } from '../room/values';
import {
  DEFAULT_SLOT_MACHINE_TRIGGER_MODE,
  type GiftDrawPrize,
  type GiftDrawState,
  SLOT_MACHINE_DEFAULT_THRESHOLD,
} from './machineGames';
import { GOLDEN_PRIZE } from './speciesGames';

/** Building stones of the six default records. Records start with the trigger fields and end with the play fields. */

export function defaultTrigger(): Pick<
  GiftDrawState,
  'enabled' | 'triggerMode' | 'thresholdDiamonds' | 'triggerGifts'
> {
  return {
    enabled: false,
    triggerMode: DEFAULT_SLOT_MACHINE_TRIGGER_MODE,
    thresholdDiamonds: SLOT_MACHINE_DEFAULT_THRESHOLD,
    triggerGifts: [],
  };
}

export function nothingPlayed(): Pick<GiftDrawState, 'current' | 'queueLength' | 'droppedSpins' | 'history'> {
  return { current: null, queueLength: 0, droppedSpins: 0, history: [] };
}

/** The idle prompt of a game in a language, with the diamond threshold in place of "{n}". */
export function idlePrompts(
  templates: { readonly 'zh-TW': string; readonly en: string },
  fallback: 'zh-TW' | 'en' = 'zh-TW',
): (lang?: string, threshold?: number) => string {
  return (lang = fallback, threshold = SLOT_MACHINE_DEFAULT_THRESHOLD) =>
    (ownValue(templates, lang) ?? templates[fallback]).replace('{n}', String(threshold));
}

export type SixPrizeLabels = Readonly<Record<'p1' | 'p2' | 'p3' | 'p4' | 'p5' | 'p6', LocalizedText>>;

/** The default prizes of claw machine and gacha, the rarest with the golden picture. */
export function sixPrizes(labels: SixPrizeLabels, lang: string): GiftDrawPrize[] {
  return [
    { id: 'p1', label: localized(labels.p1, lang), weight: 1, symbol: GOLDEN_PRIZE },
    { id: 'p2', label: localized(labels.p2, lang), weight: 2, symbol: 5 },
    { id: 'p3', label: localized(labels.p3, lang), weight: 3, symbol: 4 },
    { id: 'p4', label: localized(labels.p4, lang), weight: 4, symbol: 3 },
    { id: 'p5', label: localized(labels.p5, lang), weight: 4, symbol: 2 },
    { id: 'p6', label: localized(labels.p6, lang), weight: 6, symbol: 1 },
  ];
}
