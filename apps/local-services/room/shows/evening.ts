import { type LanguageCode, type LegacyRaffleDraw, PK_CARD_GAME } from '@kelvo/protocol';
import { rosterMemberIdForEntry } from '../../../console/src/store/hosts/stageMembers';
import { accountOf } from '../accounts';
import { seeded } from '../chance';
import type { Room } from '../liveRoom';
import roster from './roster.json' with { type: 'json' };
import { setStage } from './script';
import { TimeLapse } from './timeLapse';

const MINUTE = 60_000;

export interface EveningOptions {
  room?: string;
  lang?: LanguageCode;
  /** Everybody's clock: the evening has just ended by it, and the room goes on with it. */
  now?: () => number;
  /** The same seed gives the same evening. */
  seed?: number;
}

/**
 * A room behind which lie three hours of show with 5,000 gifts, so that rankings, reports and boards look as after a
 * real evening. Its live still goes on, between two rounds.
 */
export function playedEvening({ room = 'demo', lang, now = Date.now, seed = 7 }: EveningOptions = {}): Room {
  const evening = new TimeLapse({
    key: room,
    ...(lang && { lang }),
    now,
    random: seeded(seed),
    minutes: 180,
    crowd: { gift: 5000, like: 1200, comment: 800, follow: 80 },
  });
  setStage(evening.room);
  for (const host of HOSTS) evening.say({ cmd: 'hostLibrary.upsert', ...host });
  evening.say({ cmd: 'game.load', game: PK_CARD_GAME });
  evening.pass(1);
  goals(evening, () => {
    evening.pass(9);
    duels(evening, 3);
  });
  givenUpDuel(evening);
  wall(evening);
  luckyFans(evening);
  soloStage(evening);
  gauntlet(evening);
  boardGame(evening);
  firstBoardAgain(evening);
  goals(evening, () => duels(evening, Math.floor(evening.minutesLeft / DUEL_MINUTES)));
  evening.end();
  evening.room.journal.raffleDraws = [OLD_DRAW];
  return evening.room;
}

/** What the audience fills together while `show` goes on. */
function goals(evening: TimeLapse, show: () => void) {
  const targets = { like: 1500, comment: 250, gift: 900 };
  const tracks = Object.keys(targets) as (keyof typeof targets)[];
  for (const track of tracks) {
    evening.say({ cmd: 'warmup.configure', track, targetCount: targets[track] });
    evening.say({ cmd: 'warmup.start', track });
  }
  show();
  for (const track of tracks) evening.say({ cmd: 'warmup.end', track });
}

const DUEL_MINUTES = 6;

function duels(evening: TimeLapse, rounds: number) {
  for (let round = 0; round < rounds; round++) {
    evening.say({ cmd: 'pk.start', durationMs: (DUEL_MINUTES - 1) * MINUTE });
    evening.pass(DUEL_MINUTES);
  }
}

function givenUpDuel(evening: TimeLapse) {
  evening.say({ cmd: 'pk.start', durationMs: 5 * MINUTE });
  evening.pass(2);
  evening.say({ cmd: 'pk.reset' });
}

const HOSTS = [
  ...roster.entries,
  { handle: 'dj.koko', nickname: 'DJ コーコー' },
  { handle: 'sam_the_drummer', nickname: 'Sam' },
  { handle: 'big.tree', nickname: '大樹' },
  { handle: 'ivan.plays', nickname: 'Иван' },
  { handle: 'noor', nickname: 'Noor' },
  { handle: 'bao.bao', nickname: 'Bao' },
  { handle: 'kira_live', nickname: 'Kira' },
  { handle: 'rice.rice', nickname: '米米' },
  { handle: 'leo.laughs', nickname: 'Leo' },
];

const hosts = (count: number) =>
  HOSTS.slice(0, count).map(({ handle, nickname: name }) => {
    const { avatarUrl } = accountOf(handle);
    return { memberId: rosterMemberIdForEntry({ id: '', handle }), handle, name, avatarUrl };
  });

function wall(evening: TimeLapse) {
  evening.say({ cmd: 'game.load', game: 'cheer_grid' });
  const slots = hosts(12).map(({ memberId: slotId, ...host }) => ({
    ...host,
    slotId,
    type: 'member' as const,
    page: 'A',
    giftId: '',
  }));
  evening.say({ cmd: 'grid.setSlots', slots });
  for (let round = 0; round < 2; round++) {
    evening.say({ cmd: 'grid.start' });
    evening.pass(6);
  }
}

function luckyFans(evening: TimeLapse) {
  evening.say({ cmd: 'luckyFans.configure', giftEntry: true, thresholdDiamonds: 20 });
  evening.say({ cmd: 'luckyFans.start' });
  evening.pass(5);
  evening.say({ cmd: 'luckyFans.lock' });
  evening.say({ cmd: 'luckyFans.draw' });
  evening.pass(1);
}

function soloStage(evening: TimeLapse) {
  evening.say({ cmd: 'game.load', game: 'solo_spotlight' });
  evening.say({ cmd: 'solo.setQueue', members: hosts(5) });
  for (let turn = 0; turn < 4; turn++) {
    evening.say({ cmd: 'solo.start', durationMs: 4 * MINUTE });
    evening.pass(5);
  }
}

function gauntlet(evening: TimeLapse) {
  evening.say({ cmd: 'game.load', game: 'arena_gauntlet' });
  evening.say({ cmd: 'gauntlet.setQueue', members: hosts(6) });
  for (let round = 0; round < 4; round++) {
    evening.say({ cmd: 'gauntlet.start', durationMs: 4 * MINUTE });
    evening.pass(5);
  }
}

function boardGame(evening: TimeLapse) {
  evening.say({ cmd: 'game.load', game: 'monopoly_board' });
  const names = { A: 'Luna 🌙', B: '阿瑞', C: 'Mina' };
  evening.say({ cmd: 'monopoly.setSeats', sides: ['A', 'B', 'C'], names });
  evening.say({ cmd: 'monopoly.start' });
  const game = () => evening.room.state.monopoly;
  for (let turn = 0; turn < 15; turn++) {
    if (game()?.phase === 'awaitingRoll') evening.say({ cmd: 'monopoly.roll' });
    evening.pass(0.2);
    if (game()?.wheel) evening.say({ cmd: 'monopoly.spin' });
    if (game()?.funding?.propertyChoice) {
      evening.say({ cmd: 'monopoly.propertyChoice', choice: 'acquisition' });
    }
    if (game()?.funding) evening.say({ cmd: 'monopoly.fundingStart' });
    evening.pass(1.3);
    evening.say({ cmd: 'monopoly.next' });
  }
  evening.say({ cmd: 'monopoly.finish' });
}

/** The first duel of the evening is loaded again and goes on for a minute. */
function firstBoardAgain(evening: TimeLapse) {
  const [first] = evening.room.journal.rounds;
  evening.say({ cmd: 'boardHistory.load', id: first?.id ?? '' });
  evening.pass(1);
  evening.say({ cmd: 'boardHistory.resume' });
  evening.pass(2);
}

/** A record of an earlier show. */
const OLD_DRAW: LegacyRaffleDraw = {
  roundIndex: 1,
  drawnAt: Date.UTC(2025, 10, 8, 13, 40),
  thresholdDiamonds: 99,
  winnerCount: 2,
  totalDiamonds: 4158,
  entryCount: 17,
  totalTickets: 42,
  winners: [
    { nickname: '小魚乾', userId: '7000000001', tickets: 6 },
    { nickname: 'Zoë', userId: '7000000002', tickets: 1 },
  ],
};
