import type { CommandPayload, HostCandidate } from '@kelvo/protocol';
import { numberOf } from './accounts';
import { colourAt } from './colours';
import type { Viewer, ViewerEvent } from './commands';
import { GIFT_CATALOGUE, portraitOf } from './giftCatalogue';
import type { Room } from './liveRoom';

/** A live show that plays itself, so that a first look at the console finds something going on. */

const SETTING: readonly CommandPayload[] = [
  { cmd: 'room.connect', uniqueId: 'luna.nightshow' },
  { cmd: 'hostLibrary.upsert', handle: 'luna.nightshow', nickname: 'Luna 🌙', signatureGiftId: '1001' },
  { cmd: 'hostLibrary.upsert', handle: 'ray_on_air', nickname: '阿瑞', signatureGiftId: '1004' },
  { cmd: 'hostLibrary.upsert', handle: 'mina.sings', nickname: 'Mina', signatureGiftId: '1006' },
  { cmd: 'hostProfile.setHandle', slot: 'A', handle: 'luna.nightshow' },
  { cmd: 'hostProfile.setHandle', slot: 'B', handle: 'ray_on_air' },
  { cmd: 'attribution.giftReplace', bindings: { 1001: 'A', 1004: 'B' } },
];

/** Guests of the live who have got gifts but are not in the roster. */
const GUESTS: HostCandidate[] = [
  { userId: '9001', handle: 'dj.koko', nickname: 'DJ コーコー' },
  { userId: '9002', handle: 'sam_the_drummer' },
];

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
] as const;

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

const VIEWERS: readonly Viewer[] = NAMES.map((nickname, index) => ({
  id: String(7_000_000_000 + numberOf(nickname)),
  handle: `viewer.${index + 1}`,
  nickname,
  // Some viewers have no picture.
  avatarUrl: index % 3 === 0 ? null : portraitOf(String.fromCharCode(65 + index), colourAt(index)),
}));

/** How often viewers do what, in a hundred events. Cheap gifts are given far more often than dear ones. */
const HABITS = { like: 45, comment: 30, gift: 15, follow: 4, join: 6 } as const;

/** The next thing that happens; `chance` gives numbers from 0 to 1. */
export function nextEvent(chance: () => number): ViewerEvent {
  const pick = <Entry>(list: readonly Entry[], leaning = 1): Entry =>
    list[Math.floor(chance() ** leaning * list.length)] ?? (list[0] as Entry);
  const viewer = pick(VIEWERS);
  let left = chance() * 100;
  const kind = (Object.keys(HABITS) as (keyof typeof HABITS)[]).find((each) => {
    left -= HABITS[each];
    return left < 0;
  });
  switch (kind) {
    case 'comment':
      return { kind, viewer, text: pick(COMMENTS) };
    case 'gift':
      return { kind, viewer, giftId: pick(GIFT_CATALOGUE, 4).id, count: 1 + Math.floor(chance() ** 6 * 20) };
    case 'follow':
    case 'join':
      return { kind, viewer };
    default:
      return { kind: 'like', viewer, count: 1 + Math.floor(chance() * 15) };
  }
}

/** Numbers that look random and are the same in every show. */
export function seeded(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}

/** Plays the show until it is stopped. While the room has no link to a live, the viewers are away. */
export function playShow(room: Room, chance = seeded(20)): () => void {
  for (const command of SETTING) room.carryOut(command);
  // Nothing of this was the streamer's choice: remembered settings may still come back.
  room.apply({ patch: { settingsRestorable: true, hostLibrary: { candidates: GUESTS } } });
  let timer: NodeJS.Timeout;
  const next = () => {
    if (room.state.connection.source === 'connected') room.experience(nextEvent(chance));
    timer = setTimeout(next, 150 + chance() * 1200);
  };
  next();
  return () => clearTimeout(timer);
}
