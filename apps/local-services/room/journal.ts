import {
  type ConsoleGiftLedger,
  type ConsoleVoteRow,
  GAUNTLET_GAME,
  type LegacyRaffleDraw,
  type MonopolySeat,
  type MonopolyState,
  RECENT_GIFTS_MAX,
  RECENT_VOTES_MAX,
  type RecentGift,
  type RoomState,
  settlementGraceMsOf,
  UNCLASSIFIED_BUCKET_KEY,
} from '@kelvo/protocol';
import { hasFinished, leaderOf, roundPhaseOf } from './scoring';
import { type ScoreTarget, targetsOf } from './targets';
import type { Viewer } from './viewers';

/** One gift, and whom it scored for. */
export interface GiftRecord {
  /** As the consoles' gift feed shows it. */
  row: RecentGift & { recordId: string; giftId: string };
  viewer: Viewer;
  count: number;
  game: string;
  /** None when the gift was nobody's, or came outside a round. */
  target: string | undefined;
  points: number;
  roundId: string | null;
}

export type VoteRecord = Omit<ConsoleVoteRow, 'id' | 'ts'>;

/** A round that has ended or was reset. */
export interface FinishedRound {
  id: string;
  game: string;
  roundNo: number;
  startedAt: number;
  endedAt: number;
  voided: boolean;
  winner: Pick<ScoreTarget, 'key' | 'label'> | undefined;
  sides: (ScoreTarget & { diamonds: number })[];
  /** Also what was given to nobody. */
  diamonds: number;
  /** What the seats of a finished board game have spent on property. */
  deals?: SeatDeals[];
  /** The room just before the end; a loaded board goes on from it. */
  before: RoomState | undefined;
  fromId: string | null | undefined;
}

export interface SeatDeals extends Pick<MonopolySeat, 'side' | 'name' | 'color'> {
  dealDiamonds: number;
}

/** Boards that are kept with everything needed to go on. */
const BOARDS_MAX = 30;

/** What one viewer has given, also to each host. */
export interface Donor {
  id: string;
  name: string;
  diamonds: number;
  hosts: Map<string, number>;
}

interface CurrentRound {
  id: string;
  no: number;
  startedAt: number;
  diamonds: number;
  /** Its result still shows, but nothing scores any more. */
  isOver: boolean;
  /** The board that it goes on from. */
  fromId: string | null | undefined;
  /** How long gifts still count once its clock has run out. A change of the setting waits for the next round. */
  bufferMs: number;
}

/** What a room server remembers of one live show beyond the room's state. */
export class Journal {
  readonly gifts: GiftRecord[] = [];
  readonly votes: ConsoleVoteRow[] = [];
  readonly rounds: FinishedRound[] = [];
  readonly donors = new Map<string, Donor>();
  /** The last names of all who have got gifts, by key. */
  readonly hosts = new Map<string, string>();
  raffleDraws: readonly LegacyRaffleDraw[] = [];
  private round: CurrentRound | undefined;
  sessionDiamonds = 0;
  lastActivityAt: number | null = null;
  /** When the live ended; null while it goes on. */
  endedAt: number | null = null;
  private readonly counts = new Map<string, number>();
  private revision = 0;
  private news: Required<Pick<ConsoleGiftLedger, 'upserts' | 'voteUpserts'>> | undefined;

  constructor(
    readonly sessionId: string,
    readonly startedAt: number,
  ) {}

  addGift(record: GiftRecord, now: number) {
    this.gifts.push(record);
    this.credit(record, record.row.diamonds);
    this.sessionDiamonds += record.row.diamonds;
    const round = this.openRound();
    if (round) round.diamonds += record.row.diamonds;
    this.lastActivityAt = now;
    this.tell().upserts.push(record.row);
  }

  changeGift(record: GiftRecord) {
    const index = this.gifts.findIndex(({ row }) => row.id === record.row.id);
    const before = this.gifts[index];
    if (!before) return;
    this.gifts[index] = record;
    this.credit(before, -before.row.diamonds);
    this.credit(record, record.row.diamonds);
    this.tell().upserts.push(record.row);
  }

  /** Whether its show is the live with this id, with which the session's own id begins. */
  isOfLive(roomId: string): boolean {
    return this.sessionId.startsWith(`${roomId}-`);
  }

  /** How often something has happened in this show; each family names what it wants to remember. */
  countOf(what: string): number {
    return this.counts.get(what) ?? 0;
  }

  count(what: string, amount: number) {
    this.counts.set(what, this.countOf(what) + amount);
  }

  addVote(vote: VoteRecord, now: number) {
    const row = { ...vote, id: this.votes.length + 1, ts: now };
    this.votes.push(row);
    this.tell().voteUpserts.push(row);
  }

  /** The running round, or the last one as long as its result shows. */
  get roundId(): string | null {
    return this.round?.id ?? null;
  }

  /** The round that gifts score in now. */
  openRound(): CurrentRound | undefined {
    return this.round?.isOver ? undefined : this.round;
  }

  /** The stream reaches viewers late: what they give in the last second arrives when the clock has run out. */
  get bufferMs(): number {
    return settlementGraceMsOf(this.round?.bufferMs);
  }

  /** Follows the rounds of whatever game is played: one begins, ends, is given up or loaded again. */
  follow(before: RoomState, after: RoomState, now: number) {
    const { source, errorCode } = after.connection;
    if (errorCode === 'live_ended') this.endedAt ??= now;
    if (source === 'connected') this.endedAt = null;
    const fromId = after.boardHistoryPendingId;
    const isLoaded = Boolean(fromId) && fromId !== before.boardHistoryPendingId;
    const isOther = before.activeGame !== after.activeGame || isLoaded;
    const was = roundPhaseOf(before);
    const is = roundPhaseOf(after);
    if (was === is && !isOther) {
      if (is === 'ended' && before.pk.result !== after.pk.result) this.correctLastRound(after);
      return;
    }
    if (was === 'running') this.closeRound(before, after, isOther || !hasFinished(before, after), now);
    if (is === 'running') {
      const id = `${this.sessionId}-${this.rounds.length + 1}`;
      this.round = {
        id,
        no: 1 + this.rounds.filter((round) => round.game === after.activeGame).length,
        startedAt: now,
        diamonds: 0,
        isOver: false,
        fromId: isLoaded ? fromId : null,
        bufferMs: settlementGraceMsOf(after.settlementGraceMs),
      };
    } else if (is === 'idle' || isOther) {
      this.round = undefined;
    }
    this.tell();
  }

  /** The whole ledger, as a snapshot carries it. */
  ledger(): ConsoleGiftLedger {
    return {
      ...this.totals(),
      entries: this.gifts.slice(-RECENT_GIFTS_MAX).map(({ row }) => row),
      voteEntries: this.votes.slice(-RECENT_VOTES_MAX),
    };
  }

  /** What has changed in the ledger since the last call; nothing when nothing has. */
  takeLedgerNews(): ConsoleGiftLedger | undefined {
    const { news } = this;
    if (!news) return undefined;
    this.news = undefined;
    return { ...this.totals(), ...news };
  }

  private credit({ viewer, row }: GiftRecord, diamonds: number) {
    const { id, nickname: name } = viewer;
    const donor = this.donors.get(id) ?? { id, name, diamonds: 0, hosts: new Map() };
    const key = row.attributedHostKey ?? UNCLASSIFIED_BUCKET_KEY;
    donor.hosts.set(key, (donor.hosts.get(key) ?? 0) + diamonds);
    donor.diamonds += diamonds;
    this.donors.set(id, donor);
    this.hosts.set(key, row.attributedTo ?? '');
  }

  private closeRound(before: RoomState, after: RoomState, voided: boolean, now: number) {
    const round = this.openRound();
    if (!round) return;
    round.isOver = true;
    const inRound = this.gifts.filter((gift) => gift.roundId === round.id);
    const sides = targetsOf(before)
      .map((side) => ({
        ...side,
        diamonds: inRound.reduce(
          (sum, { row }) => sum + (row.attributedMemberId === side.key ? row.diamonds : 0),
          0,
        ),
      }))
      .filter((side) => !side.isWaiting || side.diamonds > 0);
    // The gauntlet's tie rule may name a winner where the scores name none.
    const winner =
      before.activeGame === GAUNTLET_GAME
        ? after.gauntlet?.lastRound?.winner
        : leaderOf(sides.filter((side) => !side.isWaiting))?.key;
    this.rounds.push({
      id: round.id,
      game: before.activeGame,
      roundNo: round.no,
      startedAt: round.startedAt,
      endedAt: now,
      voided,
      winner: voided ? undefined : (sides.find((side) => side.key === winner) ?? songWinners(after)),
      sides,
      diamonds: round.diamonds,
      ...(before.activeGame === 'monopoly_board' && !voided && { deals: dealsOf(before.monopoly) }),
      before,
      fromId: round.fromId,
    });
    // Older boards can be looked at, but not continued.
    const tooOld = this.rounds.at(-BOARDS_MAX - 1);
    if (tooOld) tooOld.before = undefined;
  }

  /** The streamer has corrected the scores of the last result. */
  private correctLastRound(after: RoomState) {
    const last = this.rounds.at(-1);
    if (!last) return;
    const scores = new Map(targetsOf(after).map(({ key, score }) => [key, score]));
    last.sides = last.sides.map((side) => ({ ...side, score: scores.get(side.key) ?? side.score }));
    last.winner = leaderOf(last.sides);
  }

  private totals() {
    return {
      sessionId: this.sessionId,
      revision: this.revision,
      roundId: this.roundId,
      roundStartedAt: this.round?.startedAt ?? null,
      sessionDiamonds: this.sessionDiamonds,
      roundDiamonds: this.round?.diamonds ?? 0,
      historyComplete: true,
    };
  }

  private tell() {
    this.news ??= { upserts: [], voteUpserts: [] };
    this.revision += 1;
    return this.news;
  }
}

/** All viewers who have won a song. */
function songWinners({ activeGame, songRequest }: RoomState) {
  const winners = activeGame === 'ride_song_request' ? songRequest?.round.winners : undefined;
  return winners?.length
    ? { key: 'viewers', label: winners.map(({ nickname }) => nickname).join(', ') }
    : undefined;
}

function dealsOf(game: MonopolyState | null | undefined): SeatDeals[] {
  const { seats = [], tiles = [] } = game ?? {};
  return seats.map(({ side, name, color }) => ({
    side,
    name,
    color,
    dealDiamonds: tiles.reduce(
      (sum, tile) => sum + (tile.ownerSide === side ? (tile.dealDiamonds ?? 0) : 0),
      0,
    ),
  }));
}
