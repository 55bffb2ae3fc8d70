import type { RoomState } from '@kelvo/protocol';
import { numberOf } from '../accounts';
import { drawIndex } from '../chance';
import { colourAt } from '../colours';
import { GIFT_CATALOGUE, portraitOf } from '../giftCatalogue';
import type { Viewer, ViewerEvent } from '../viewers';
import { purposesOf } from './purposes';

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
const HABITS = { like: 38, comment: 27, gift: 25, follow: 4, join: 6 } as const;
const KINDS = Object.keys(HABITS) as ViewerEvent['kind'][];

/** The next thing that happens in the room; `chance` gives numbers from 0 to 1. */
export function nextEvent(room: RoomState, chance: () => number): ViewerEvent {
  return eventOf(KINDS[drawIndex(Object.values(HABITS), chance)] ?? 'like', room, chance);
}

export function eventOf(kind: ViewerEvent['kind'], room: RoomState, chance: () => number): ViewerEvent {
  // A few faithful viewers do most of it.
  const viewer = pick(VIEWERS, chance() ** 3 * VIEWERS.length);
  switch (kind) {
    case 'comment':
      return { kind, viewer, text: pick(COMMENTS, chance() * COMMENTS.length) };
    case 'gift':
      return { kind, viewer, ...giftIn(room, chance) };
    case 'like':
      return { kind, viewer, count: 1 + Math.floor(chance() * 15) };
    default:
      return { kind, viewer };
  }
}

/** Most viewers give what does something in the room. The first ones on stage have more fans. */
function giftIn(room: RoomState, chance: () => number) {
  const purposes = chance() < 0.1 ? [] : purposesOf(room);
  const { to, isServedBy } = purposes[Math.floor(chance() ** 1.2 * purposes.length)] ?? {};
  const fitting = isServedBy ? GIFT_CATALOGUE.filter(isServedBy) : [];
  const gifts = fitting.length > 0 ? fitting : GIFT_CATALOGUE;
  // Cheap gifts are given far more often than dear ones, and several at once.
  const demand = gifts.map(({ diamond }) => (diamond ?? 1) ** -0.7);
  const { id: giftId, diamond } = pick(gifts, drawIndex(demand, chance));
  const count = 1 + Math.floor((100 * chance() ** 2) / (diamond ?? 1));
  return { giftId, count, ...(to !== undefined && { to }) };
}

const pick = <Entry>(list: readonly Entry[], place: number) => list.at(Math.floor(place)) as Entry;
