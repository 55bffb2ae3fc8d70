import { SingleTimer } from '@kelvo/ws-client';
import type { Clock } from '../../store/collaborators';
import type { ToldRoom } from '../../store/room/readableRoom';
import type { CardData, PresetSlot } from '../card';
import { buildPresetCmds, configSigOf } from '../commandList';
import { showsCard } from '../seenCard';
import type { TrialRoom } from './trialRoom';

/*
 * A card first gets single commands, as its room accepts them. It is tidy once the room's whole configuration has taken their
 * place: what set the same thing several times, or belongs to a former game, is gone then.
 */

/**
 * The sandbox that recorded commands went to. Its server sends an answer at once and the change in its own time, so that
 * either may come first, and the change of an earlier command between the two.
 */
export interface EditedRoom {
  /** Its configuration when the commands were sent. */
  before: string | null;
  /** Null while nobody knows it. */
  state: () => ToldRoom | null;
  /** Nothing more will be heard of it. */
  isGone: () => boolean;
  release: () => void;
}

export interface TidiedCard {
  clock: Clock;
  /** `tidyCard` of the card store, for this card. */
  tidy: (room: Pick<CardData, 'gameId' | 'cmds'> | null, hasAll: boolean) => boolean;
  card: () => PresetSlot | undefined;
  /** None while the streamer works in a sandbox. */
  openTrial: (card: PresetSlot) => TrialRoom | undefined;
}

const LOOK_EVERY_MS = 2000;
/** Commands that changed nothing are never seen in the room. */
const MAX_LOOKS = 10;

const contentOf = (state: ToldRoom) => ({ gameId: state.activeGame, cmds: buildPresetCmds(state) });

/** Looks at the room until it has changed since the commands were sent, and stays as it is. The result ends it. */
export function tidyWhenSettled(room: EditedRoom, tidied: TidiedCard): () => void {
  const { tidy } = tidied;
  const configNow = () => {
    const state = room.state();
    return state && configSigOf(state);
  };
  let lastSeen = configNow();

  const look = (isLastLook: boolean) => {
    if (room.isGone()) return 'gone';
    const state = room.state();
    const config = configNow();
    const isAtRest = config !== null && config === lastSeen && config !== room.before;
    // A line that stands still looks like a room at rest.
    const hasAll = isAtRest && state !== null && showsCard(state, tidied.card() ?? { cmds: null });
    if (state) tidy(contentOf(state), hasAll);
    lastSeen = config;
    return (hasAll || isLastLook) && tidy(null, true) ? 'done' : 'waiting';
  };

  let endTrial: (() => void) | undefined;
  const endLooks = lookNowAndThen(tidied.clock, (isLastLook) => {
    const found = look(isLastLook);
    if (found === 'waiting') return false;
    room.release();
    if (found === 'gone') endTrial = tidyByTrial(tidied);
    return true;
  });
  return () => {
    endLooks();
    endTrial?.();
    room.release();
  };
}

/**
 * For a card whose edits went into the live room, which others change too, or into a sandbox that is gone: a room made
 * from the card has all of the card's settings and nobody else's.
 */
export function tidyByTrial({ clock, tidy, card, openTrial }: TidiedCard): () => void {
  let trial: (TrialRoom & { of: PresetSlot }) | undefined;
  const endTrial = () => {
    trial?.close();
    trial = undefined;
  };
  const look = (isLastLook: boolean) => {
    const present = card();
    const isOutdated = trial && (trial.hasFailed() || trial.of.cmds !== present?.cmds);
    if (isOutdated) endTrial();
    const opened = present?.cmds && !trial && openTrial(present);
    if (opened) trial = { ...opened, of: present };
    const state = trial?.state();
    const isOver = isLastLook || !present?.cmds || (state && tidy(contentOf(state), true));
    if (isOver) endTrial();
    return Boolean(isOver);
  };
  const endLooks = lookNowAndThen(clock, look, () => trial !== undefined);
  return () => {
    endLooks();
    endTrial();
  };
}

/** Until `look` has found what it looks for, or has looked at a room too often. The result ends it. */
function lookNowAndThen(
  clock: Clock,
  look: (isLastLook: boolean) => boolean,
  hasRoom = () => true,
): () => void {
  const timer = new SingleTimer(clock);
  let looks = 0;
  const lookAgain = () => {
    if (hasRoom()) looks += 1;
    if (!look(looks >= MAX_LOOKS)) timer.start(LOOK_EVERY_MS, lookAgain);
  };
  timer.start(LOOK_EVERY_MS, lookAgain);
  return () => timer.stop();
}
