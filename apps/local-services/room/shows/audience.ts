import { numberOf } from '../accounts';
import { drawIndex } from '../chance';
import { colourAt } from '../colours';
import { GIFT_CATALOGUE, portraitOf } from '../giftCatalogue';
import type { Viewer, ViewerEvent } from '../viewers';

/** The people who watch the local shows, and what they do. */

const NAMES = [
  'Ann',
  '小魚乾',
  '🌻 Sunny 🌻',
  'Александр Невский-Петербургский',
  'たこ焼き大好き',
  'محمد العربي',
  'Nguyễn Thị Minh Khai',
  'x_X_darkknight_X_x',
  '민지',
  'The one who always arrives late but stays until the very end',
  'ก้อนเมฆ',
  '阿嬤的鐵粉👵💕',
  'Zoë',
  '𝓢𝓽𝓪𝓻𝓵𝓲𝓰𝓱𝓽',
  'Bek',
  '👨‍👩‍👧‍👦',
  'José María',
  '晚安瑪卡巴卡',
];

const COMMENTS = [
  'a',
  'b',
  '1',
  '2',
  '🔥🔥🔥',
  '加油！',
  'Hello from Berlin',
  '唱歌唱歌',
  'GO LUNA',
  '哈哈哈哈',
  '❤️',
  'かわいい',
];

/** What people put behind a name that is taken. */
const ENDINGS = [
  '',
  ' 🌙',
  '_official',
  ' 88',
  ' ✨',
  '的小跟班',
  '.tw',
  ' 🐻',
  ' 2.0',
  ' ♪',
  '_live',
  ' (◕‿◕)',
];

const VIEWERS: readonly Viewer[] = ENDINGS.flatMap((ending) => NAMES.map((name) => name + ending)).map(
  (nickname, index) => ({
    id: String(7_000_000_000 + numberOf(nickname)),
    handle: `viewer.${index + 1}`,
    nickname,
    // Some viewers have no picture.
    avatarUrl: index % 3 === 0 ? null : portraitOf(String.fromCharCode(65 + (index % 26)), colourAt(index)),
  }),
);

/** How often viewers do what, in a hundred events. */
const HABITS = { like: 45, comment: 30, gift: 15, follow: 4, join: 6 } as const;
const KINDS = Object.keys(HABITS) as ViewerEvent['kind'][];

/** Cheap gifts are given far more often than dear ones. */
const DEMAND = GIFT_CATALOGUE.map(({ diamond }) => (diamond ?? 1) ** -0.7);

/** The next thing that happens; `chance` gives numbers from 0 to 1. */
export function nextEvent(chance: () => number): ViewerEvent {
  return eventOf(KINDS[drawIndex(Object.values(HABITS), chance)] ?? 'like', chance);
}

export function eventOf(kind: ViewerEvent['kind'], chance: () => number): ViewerEvent {
  // A few faithful viewers do most of it.
  const viewer = pick(VIEWERS, chance() ** 3 * VIEWERS.length);
  switch (kind) {
    case 'comment':
      return { kind, viewer, text: pick(COMMENTS, chance() * COMMENTS.length) };
    case 'gift': {
      const { id, diamond } = pick(GIFT_CATALOGUE, drawIndex(DEMAND, chance));
      return {
        kind,
        viewer,
        giftId: id,
        count: (diamond ?? 1) < 100 ? 1 + Math.floor(chance() ** 6 * 20) : 1,
      };
    }
    case 'like':
      return { kind, viewer, count: 1 + Math.floor(chance() * 15) };
    default:
      return { kind, viewer };
  }
}

const pick = <Entry>(list: readonly Entry[], place: number) => list.at(Math.floor(place)) as Entry;
