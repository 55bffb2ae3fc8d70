/*
 * Keeps a wall of voting cells: its slots, the pages they stand on, the round clock and the
 * resetting of votes. Handlers answer with a patch of the grid or with an error code. On a timed
 * wall start and resume arrange grid.timeUp, which arranges grid.settled after the journal's
 * buffer, and that step ends the round. A change to the list or order of slots goes through
 * pagedSlots, so that the page written on a slot agrees with the list of pages. wallAfter compares
 * two states of the room and renews the marks for hosts outside the roster.
 */
import {
  findCatalogGift,
  freshGrid,
  GRID_CAROUSEL_SEC_DEFAULT,
  GRID_MAX_PAGES,
  type GridPage,
  type GridSlot,
  type GridState,
  gridSlotsPerPage,
  isOneOf,
  isSameJson,
  type RoomState,
  type RoomStatePatch,
} from '@kelvo/protocol';
import { atEndOf, hasRunOut, pauseClock, resumeClock, startClock } from '../clock';
import { type CommandFamily, changerOf, fieldsOf, type Handler, rowsOf, textsOf } from '../commands';
import { hostKeyOf } from '../hostNames';
import { isUnlinked } from './hosts';

/**
 * Page names count up from this letter, so it must stay a single character.
 */
const FIRST_PAGE = 'A';

/** The wall of cells that viewers vote for with gifts. */
export const grid: CommandFamily<'grid'> = {
  commands: {
    // Takes the whole new list: a cell that is not in the command is gone. Votes carry over only
    // if the same slotId still has the same host, while the flipped state carries over by slotId
    // alone.
    setSlots(room, command) {
      const before = gridOf(room).slots ?? [];
      const slots = rowsOf<GridSlot>(command.slots).map((slot) => {
        const cell = before.find((each) => each.slotId === slot.slotId);
        // Another wall may have other people in the same cells.
        const known = cell && hostKeyOf(room, cell) === hostKeyOf(room, slot) ? cell : undefined;
        // The order of the fields decides who wins: votes and flipped are defaults that the
        // command may override, giftName and rosterUnlinked come after the spread and are worked
        // out here whatever the command says.
        return {
          votes: known?.votes ?? 0,
          flipped: cell?.flipped ?? false,
          ...slot,
          giftName: findCatalogGift(room.giftCatalog?.items, slot.giftId)?.name ?? '',
          rosterUnlinked: isUnlinked(room, slot),
        };
      });
      return changed(room, pagedSlots(gridOf(room), slots));
    },
    // A slot that the order does not name gets index -1 and so comes first: slots a, b, c with the
    // order b, a become c, b, a.
    reorderSlots(room, { slotIds }) {
      const order = textsOf(slotIds);
      // sort works in place, so it needs a copy; otherwise it would alter the array of the current
      // room.
      const slots = [...(gridOf(room).slots ?? [])];
      slots.sort((a, b) => order.indexOf(a.slotId) - order.indexOf(b.slotId));
      return changed(room, pagedSlots(gridOf(room), slots));
    },
    setSlotFlip: changeSlot('flipped'),
    setSlotText: changeSlot('text'),
    configure(room, command) {
      // carouselSec belongs to the pages, not to the grid, and must not reach the patch as a field
      // of its own.
      const { carouselSec, ...fields } = fieldsOf(command) as Partial<GridState> & { carouselSec?: number };
      const before = gridOf(room);
      // A paused round counts as running here. Together with the timed mode a new duration is
      // allowed, because that puts a running wall back to idle anyway.
      if (fields.durationMs !== undefined && fields.timerMode !== 'timed' && isRunning(room))
        return { error: 'grid_running' };
      const pages = (fields.pages ?? before.pages ?? []).map((page) => ({
        ...page,
        ...(carouselSec !== undefined && { carouselSec }),
      }));
      const after = { ...before, ...fields, pages };
      // Without a timerMode the phase, the clock and the votes stay as they are. The result of
      // pagedSlots is spread last, so its pages replace those of the command.
      if (fields.timerMode === undefined) {
        return changed(room, { ...fields, ...pagedSlots(after, before.slots ?? []) });
      }
      // An untimed wall has no start: it always counts.
      const phase = fields.timerMode === 'untimed' ? 'running' : 'idle';
      // The votes of a round stay with it.
      const goesOn = before.phase === phase && before.timerMode === fields.timerMode;
      // Setting a running untimed wall to untimed again keeps its votes; setting a running timed
      // wall to timed makes it idle, so its votes go.
      const slots = (goesOn ? before : noVotes(room)).slots ?? [];
      return changed(room, { ...fields, ...pagedSlots(after, slots), phase, endsAt: null });
    },
    // Each start is a new round: it raises roundNo, the first being 1, and sets the votes to zero.
    // A paused round has to be resumed, ended or reset first.
    start(room, _command, { now }) {
      const { durationMs, roundNo } = gridOf(room);
      if (isRunning(room)) return { error: 'grid_running' };
      const clock = startClock(durationMs, now);
      return {
        ...changed(room, { phase: 'running', ...clock, roundNo: (roundNo ?? 0) + 1, ...noVotes(room) }),
        later: atEndOf(clock, now, { cmd: 'grid.timeUp' }),
      };
    },
    pause: (room, _command, { now }) =>
      room.grid?.phase === 'running'
        ? changed(room, { phase: 'paused', ...pauseClock(room.grid, now) })
        : { error: 'grid_not_running' },
    resume(room, _command, { now }) {
      if (room.grid?.phase !== 'paused') return { error: 'grid_not_paused' };
      const clock = resumeClock(room.grid, now);
      return {
        ...changed(room, { phase: 'running', ...clock }),
        later: atEndOf(clock, now, { cmd: 'grid.timeUp' }),
      };
    },
    // An untimed wall passes through ended and gets a fresh round from the step nextRound, which
    // clears the votes.
    end: (room) => ({
      ...changed(room, { phase: 'ended', endsAt: null, pausedRemainingMs: null }),
      // A wall without a clock begins its next round at once.
      later: gridOf(room).timerMode === 'untimed' ? [{ afterMs: 0, step: { cmd: 'grid.nextRound' } }] : [],
    }),
    // Unlike start and nextRound this leaves roundNo alone.
    reset: (room) =>
      changed(room, {
        phase: gridOf(room).timerMode === 'untimed' ? 'running' : 'idle',
        endsAt: null,
        pausedRemainingMs: null,
        ...noVotes(room),
      }),
    resetVotes: (room) => changed(room, noVotes(room)),
  },
  steps: {
    // Changes no state itself. The phase and the clock are checked again, so a step arranged
    // before a pause or for an earlier end does nothing.
    timeUp: (room, _command, { now, journal }) =>
      room.grid?.phase === 'running' && hasRunOut(room.grid, now)
        ? { later: [{ afterMs: journal.bufferMs, step: { cmd: 'grid.settled' } }] }
        : undefined,
    /** A wall has no phase for the last gifts: until they are in, its clock stands at zero. */
    settled(room, _command, { now, journal }) {
      const { phase, endsAt } = gridOf(room);
      // With endsAt 60000 and a buffer of 2000 the clock is tested against 62000. The phase is
      // still running in between.
      const isOver = phase === 'running' && endsAt && hasRunOut({ endsAt: endsAt + journal.bufferMs }, now);
      return isOver ? changed(room, { phase: 'ended', endsAt: null }) : undefined;
    },
    nextRound: (room) =>
      changed(room, { phase: 'running', roundNo: (gridOf(room).roundNo ?? 0) + 1, ...noVotes(room) }),
  },
  onViewerEvent(room, event) {
    // Counts gifts that belong to no round, while this game is the active one.
    if (event.kind !== 'gift' || room.activeGame !== 'cheer_grid' || event.roundId !== null) return undefined;
    return changed(room, { outsideDiamonds: (gridOf(room).outsideDiamonds ?? 0) + event.row.diamonds });
  },
};

/** The wall says whose host is not in the roster any more, or is in it again. */
export function wallAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  // Comparing the references first saves the work on changes that don't touch the roster. Below,
  // equal marks give no patch at all.
  if (before.hostLibrary?.entries === room.hostLibrary?.entries) return undefined;
  const slots = room.grid?.slots ?? [];
  const linked = slots.map((slot) => ({ ...slot, rosterUnlinked: isUnlinked(room, slot) }));
  return isSameJson(slots, linked) ? undefined : { grid: { slots: linked } };
}

const gridOf = (room: RoomState) => room.grid ?? freshGrid();
/**
 * Paused counts too: the round still has its votes and its remaining time.
 */
const isRunning = (room: RoomState) => isOneOf(['running', 'paused'], gridOf(room).phase);
const changed = changerOf('grid', freshGrid);

/**
 * Both counts go back together; text, flipped state and gift of a slot stay.
 */
function noVotes(room: RoomState) {
  return { outsideDiamonds: 0, slots: (gridOf(room).slots ?? []).map((slot) => ({ ...slot, votes: 0 })) };
}

/**
 * Makes the handler for one field of one slot. An unknown slotId changes no slot, and as the
 * number and order stay, the pages need no new layout.
 */
function changeSlot<Field extends 'flipped' | 'text'>(
  field: Field,
): Handler<Readonly<Record<Field | 'slotId', unknown>>> {
  return (room, command) =>
    changed(room, {
      slots: (gridOf(room).slots ?? []).map((slot) =>
        slot.slotId === command.slotId ? { ...slot, [field]: command[field] } : slot,
      ),
    });
}

/** Slots fill one page after another; the surplus crowds the last one. */
function pagedSlots({ arrangement, pageSize, pages = [] }: GridState, slots: readonly GridSlot[]) {
  const size = pageSize ?? gridSlotsPerPage(arrangement);
  // An empty wall still has one page. Ten slots at a size of 4 need 3 pages, and the slot at index
  // 9 goes to page index 2. If GRID_MAX_PAGES allowed just two, it would go to index 1.
  const count = Math.max(1, Math.ceil(slots.length / size));
  // The seconds of the first page hold for the whole wall.
  const carouselSec = pages[0]?.carouselSec ?? GRID_CAROUSEL_SEC_DEFAULT;
  const names = Array.from({ length: Math.min(GRID_MAX_PAGES, count) }, (_, index) => pageName(pages, index));
  return {
    pages: names.map((name): GridPage => ({ name, carouselSec })),
    slots: slots.map((slot, index) => ({
      ...slot,
      page: names[Math.min(Math.floor(index / size), names.length - 1)] ?? FIRST_PAGE,
    })),
  };
}

/**
 * A page keeps the name it has; a new one gets the letter of its position, so index 2 becomes C.
 */
function pageName(pages: readonly GridPage[], index: number): string {
  return pages[index]?.name ?? String.fromCharCode(FIRST_PAGE.charCodeAt(0) + index);
}
