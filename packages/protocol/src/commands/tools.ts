import type { BlindBoxSlot, BlindBoxState } from '../audience/blindBox';
import type { FountainState } from '../audience/fountain';
import type { WarmupGiftUnit, WarmupState, WarmupTrack, WarmupTrackState } from '../audience/warmupGoals';
import type { GiftCounterItem, GiftCounterState } from '../gifts/giftCounter';
import type { LanguageCode } from '../room/languages';
import type { DivinationState } from '../room/roomState';
import type {
  DRAW_TOOL_SETTERS,
  DrawToolConfiguration,
  DrawToolId,
  DrawToolSettings,
} from '../tools/drawTools';
import type { LuckyFansState } from '../tools/luckyFans';
import type { PollChoice, PollConfiguration, PollSettings } from '../tools/poll';
import type { InteractionConfiguration, InteractionSettingsBackup } from '../tools/savedSets';
import type { TimerSettings } from '../tools/timers';
import type { CommandsOf, NoFields } from './command';

/** One tool of the family; `Fields` are the command's own. */
type ForTool<Fields = NoFields> = { tool: DrawToolId } & Fields;

interface NewPollSet {
  name: string;
  /** The set to copy; without one the new set is blank. */
  copyFrom?: number;
}

interface NewDrawToolSet extends NewPollSet {
  preset?: string;
  blank?: true;
  lang?: LanguageCode;
}

/** A deleted set comes back. */
interface RestoredSet<Configuration> {
  configuration: Configuration;
  insertAt: number;
  activate: boolean;
  activateIfPristine: true;
}

/** What the saved sets of the poll, and those of each draw tool, have in common. */
export interface SavedSetVerbs<Configuration = InteractionConfiguration, NewSet = NewDrawToolSet> {
  switchSet: { index: number };
  addSet: NewSet | RestoredSet<Configuration>;
  renameSet: { index: number; name: string };
  deleteSet: { index: number };
}

type DrawToolSetVerbs = {
  [Verb in keyof SavedSetVerbs]: ForTool<SavedSetVerbs<DrawToolConfiguration>[Verb]>;
};

type Setters = typeof DRAW_TOOL_SETTERS;

/** "drawTool.setRimStyle" with `rimStyle`, and its like. */
type DrawToolSetterVerbs = {
  [Field in keyof Setters as Setters[Field]['verb']]: Setters[Field]['namesTool'] extends true
    ? ForTool<Pick<DrawToolSettings, Field>>
    : Pick<DrawToolSettings, Field>;
};

/** Who reads the signs of two people. */
export interface DivinationPerson {
  /** "nickname": the account's own name. */
  nameMode: 'custom' | 'nickname';
  name?: string;
  handle: string;
  /** Missing when the birthday tells it. */
  sign?: string;
  month?: number;
  day?: number;
}

export type GiftCounterConfiguration = Pick<
  GiftCounterState,
  'completionAction' | 'completionStep' | 'goalEnabled' | 'durationMs' | 'display'
> & { items: Pick<GiftCounterItem, 'giftId' | 'giftName' | 'customName' | 'target' | 'visible'>[] };

/** The tools with which the streamer plays with the audience. */
export interface ToolCommands
  extends CommandsOf<'drawTool', DrawToolSetVerbs>,
    CommandsOf<'drawTool', DrawToolSetterVerbs>,
    CommandsOf<'poll', SavedSetVerbs<PollConfiguration, NewPollSet>> {
  'drawTool.spin': ForTool;
  'drawTool.clearHistory': ForTool;
  /** `sectorIds` names the prizes that stay when some are removed. */
  'drawTool.setLabels': ForTool<{ labels: readonly string[]; sectorIds?: readonly string[] }>;
  'drawTool.setWeights': ForTool<{ weights: readonly number[] }>;
  /** Null for the default title. */
  'drawTool.setTitle': ForTool<{ title: string | null }>;
  'drawTool.loadPreset': ForTool<{ preset: string; lang?: LanguageCode }>;

  'poll.ensureSets': NoFields;
  'poll.open': Omit<PollSettings, 'sortByResult'> & { options: readonly PollChoice[] };
  'poll.pause': NoFields;
  'poll.resume': NoFields;
  'poll.close': NoFields;
  'poll.reveal': { winnerId: string };
  'poll.reset': NoFields;
  'poll.configure': Partial<Omit<PollSettings, 'sortByResult'>> & { options?: readonly PollChoice[] };

  'luckyFans.start': NoFields;
  'luckyFans.lock': NoFields;
  'luckyFans.draw': NoFields;
  'luckyFans.reveal': NoFields;
  'luckyFans.voidDraw': { drawnAt: number };
  'luckyFans.pause': NoFields;
  'luckyFans.resume': NoFields;
  'luckyFans.end': NoFields;
  'luckyFans.reset': NoFields;
  'luckyFans.setWinnerCount': { winnerCount: number };
  'luckyFans.setReverse': { reverse: boolean };
  'luckyFans.setEntries': { entries: readonly string[] };
  /** No `topN`, or 0, takes as many as the board shows. */
  'luckyFans.importRoster': { source: 'topLikers' | 'roundRank'; topN?: number; minDiamonds?: number };
  'luckyFans.configure': Partial<
    Pick<
      LuckyFansState,
      | 'revealMode'
      | 'revealDelayMs'
      | 'soundEnabled'
      | 'timed'
      | 'roundDurationMs'
      | 'giftEntry'
      | 'thresholdDiamonds'
      | 'weighted'
      | 'maxWinsPerUser'
      | 'maxTicketsPerUser'
    >
  > & { guaranteedNames?: readonly string[]; excludedNames?: readonly string[] };

  'timer.setItems': { items: readonly TimerSettings[] };
  'timer.start': { id: number };
  'timer.pause': { id: number };
  'timer.resume': { id: number };
  'timer.reset': { id: number };
  'timer.adjust': { id: number; deltaSec: number };

  /** Without `durationMs` the round has no time limit. */
  'warmup.start': { track: WarmupTrack; durationMs?: number };
  'warmup.pause': { track: WarmupTrack };
  'warmup.resume': { track: WarmupTrack };
  'warmup.end': { track: WarmupTrack };
  'warmup.reset': { track: WarmupTrack };
  'warmup.nextRound': { track: WarmupTrack };
  'warmup.adjust': { track: WarmupTrack; delta: number };
  'warmup.configure': {
    track: WarmupTrack;
    targetCount?: number | null;
    giftUnit?: WarmupGiftUnit;
  } & Pick<
    WarmupTrackState,
    'giftId' | 'giftName' | 'holdUntilReset' | 'continueCounting' | 'autoResetSec' | 'shape' | 'skin'
  >;
  'warmup.setGrouping': Required<Pick<WarmupState, 'grouping'>>;
  'warmup.setLayout': Required<Pick<WarmupState, 'layout'>>;
  'warmup.setReachFx': Required<Pick<WarmupState, 'reachFx'>>;
  'warmup.setOpacity': Required<Pick<WarmupState, 'opacity'>>;
  'warmup.setScale': { scale: number };

  /** Without `score` the room server draws one. */
  'divination.draw': { score?: number; viewer: DivinationPerson; host: DivinationPerson };
  'divination.again': NoFields;
  'divination.clear': NoFields;
  'divination.configure': Pick<DivinationState, 'minScore' | 'nameMode'>;

  'blindBox.configure': Partial<Pick<BlindBoxState, 'boxCount' | 'style'>> & {
    boxes?: readonly Pick<BlindBoxSlot, 'giftId' | 'giftName'>[];
  };
  /** Counted from 1. */
  'blindBox.open': { box: number };
  'blindBox.reset': NoFields;

  'giftCounter.applyConfiguration': { configuration: GiftCounterConfiguration };
  'fountain.configure': Partial<FountainState>;
  'interactionSettings.restore': { backup: InteractionSettingsBackup };
}
