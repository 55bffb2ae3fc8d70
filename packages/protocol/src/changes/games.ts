/*
 * Foresees what commands about the games will change in a room: loading a game, seating players,
 * arranging the gift wall and removing songs. Lists are rebuilt from what the command sends, and
 * each entry is matched with the one known before, so that streaks, votes and flags the command
 * doesn't carry survive. Helpers below the table do the shared work: `seated` fills a lineup,
 * `onWall` gives slots their pages, and `isUnlinked` judges the tie to the roster. `defined`
 * strips unset fields so that they don't enter the patch.
 */
import { freshGrid, freshRecordsFor } from '../games/freshGames';
import { isPkDuelGame, PK_SIDE_LETTERS, sidesOf, TEAMS_GAME } from '../games/games';
import type { GauntletFighter } from '../games/gauntlet';
import { gauntletLineup, gauntletSeatCount, seatedLineup } from '../games/gauntletSeats';
import type { GridSlot } from '../games/grid';
import type { MonopolySeat } from '../games/monopoly';
import { findCatalogGift } from '../gifts/gifts';
import { accountKey, type HostRosterEntry } from '../room/hosts';
import type { CommandPayload, RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import { type Changes, storedIn, withEntry } from './change';

export const gameChanges = {
  'game.load': (room, command: CommandPayload) => loaded(room, String(command.game), command.lang),

  'gauntlet.configure'({ gauntlet }, { cmd: _cmd, tieRule, revive, ...fields }) {
    // Without `revive` these are all undefined, and `defined` below drops them.
    const { enabled, streakThreshold, durationMs, targetDiamonds, extensions } = revive ?? {};
    // The command's names differ from the record's, for instance `tieRule` becomes `judge`. The
    // present lineup is seated anew only when the command brings a player count.
    return {
      gauntlet: defined({
        ...fields,
        judge: tieRule,
        reviveEnabled: enabled,
        streakThreshold,
        reviveDurationMs: durationMs,
        reviveTargetDiamonds: targetDiamonds,
        reviveExtensions: extensions,
        ...(fields.playerCount !== undefined && seated(gauntletLineup(gauntlet), fields.playerCount)),
      }),
    };
  },
  'gauntlet.setQueue'({ gauntlet, hostLibrary }, { members }) {
    const before = gauntletLineup(gauntlet);
    const lineup = members.map((member) => {
      // Matched by memberId, not by place, so a streak follows its owner when the queue is
      // reordered.
      const known = before.find(({ memberId }) => memberId === member.memberId);
      return {
        ...member,
        winStreak: known?.winStreak ?? 0,
        rosterUnlinked: isUnlinked(hostLibrary, member, known),
      };
    });
    // The count of removed hosts goes back to 0 with a new queue; where it is 0 or missing
    // already, the patch leaves it out.
    return {
      gauntlet: {
        ...seated(lineup, gauntletSeatCount(gauntlet)),
        ...(gauntlet?.rosterRemovedCount && { rosterRemovedCount: 0 }),
      },
    };
  },

  'monopoly.config': storedIn('monopoly'),
  'monopoly.setStyle': storedIn('monopoly'),
  'monopoly.setDiceStyle': storedIn('monopoly'),
  'monopoly.setPlaceSet': storedIn('monopoly'),
  'monopoly.setSeats'({ monopoly }, { sides, names = {} }) {
    const seats = sides.map((side): MonopolySeat => {
      const name = names[side] ?? side;
      // Side and name must both match. A renamed seat counts as new and loses its colour.
      const known = monopoly?.seats.find((seat) => seat.side === side && seat.name === name);
      // The order matters: the empty colour yields to the known one, while position, laps and jail
      // come after it and are reset for everybody.
      return { color: '', ...known, side, name, position: 0, laps: 0, inJail: false };
    });
    return { monopoly: { seats } };
  },

  'grid.setSlots': ({ grid, giftCatalog, hostLibrary }, { slots }) =>
    onWall(
      grid,
      slots.map((slot): GridSlot => {
        const known = grid?.slots?.find(({ slotId }) => slotId === slot.slotId);
        const isSameGift = known?.giftId === slot.giftId;
        // Votes stay with the slotId even if its gift changes. The gift's name is kept for the
        // same gift, otherwise looked up in the catalogue, and empty if it isn't found there.
        return {
          ...slot,
          votes: known?.votes ?? 0,
          flipped: slot.flipped ?? known?.flipped ?? false,
          giftName: isSameGift
            ? known?.giftName
            : (findCatalogGift(giftCatalog?.items, slot.giftId)?.name ?? ''),
          rosterUnlinked: isUnlinked(hostLibrary, slot, known),
        };
      }),
    ),
  'grid.reorderSlots': ({ grid }, { slotIds }) =>
    onWall(
      grid,
      (grid?.slots ?? []).toSorted(
        (one, other) => slotIds.indexOf(one.slotId) - slotIds.indexOf(other.slotId),
      ),
    ),
  'grid.setSlotFlip': ({ grid }, { slotId, flipped }) =>
    onWall(
      grid,
      withEntry(grid?.slots, (slot) => slot.slotId === slotId, { flipped }),
    ),
  'grid.setSlotText': ({ grid }, { slotId, text }) =>
    onWall(
      grid,
      withEntry(grid?.slots, (slot) => slot.slotId === slotId, { text }),
    ),
  'grid.configure'({ grid }, { cmd: _cmd, carouselSec, ...fields }) {
    // The interval belongs to the pages, not to the grid, so it is written into every page. A room
    // without a grid takes its pages from a fresh one.
    const pages = (grid ?? freshGrid()).pages?.map((page) => ({
      ...page,
      carouselSec: carouselSec ?? page.carouselSec,
    }));
    return { grid: { ...fields, ...(carouselSec !== undefined && pages && { pages }) } };
  },

  'solo.setQueue': (_room, { members }) => ({ solo: { queue: [...members] } }),
  'solo.config': storedIn('solo'),

  'song.remove': ({ songRequest }, { id }) => ({
    songRequest: { queue: (songRequest?.queue ?? []).filter((song) => song.id !== id) },
  }),
} satisfies Changes;

function loaded(room: RoomState, game: string, lang: unknown): RoomStatePatch {
  const patch = { ...freshRecordsFor(game, room, lang ?? room.overlayLocale), activeGame: game };
  const sides = PK_SIDE_LETTERS.slice(0, sidesOf(game));
  // Only an existing but empty list of teams is filled; a missing record doesn't pass this test,
  // and teams already set up are kept.
  if (game === TEAMS_GAME && room.teams?.teams.length === 0)
    return { ...patch, teams: { teams: sides.map((side) => ({ side, name: side, color: '', roster: [] })) } };
  // Compares letters and order. When the sides already fit, the scores are not rebuilt here, so
  // loading the game again doesn't zero them at this step.
  const hasSides = room.pk.scores.map(({ side }) => side).join() === sides.join();
  return isPkDuelGame(game) && !hasSides
    ? { ...patch, pk: { scores: sides.map((side) => ({ side, label: side, score: 0 })) } }
    : patch;
}

/** A patch keeps what it leaves out: a guest would take over the account and the face of who had the seat before. */
const NOTHING_KNOWN = {
  hostId: null,
  handle: null,
  tiktokUserId: null,
  avatarUrl: null,
  giftId: null,
  winStreak: 0,
  rosterUnlinked: false,
};

/**
 * The blanks go first, so a fighter's own fields win over them.
 */
const seated = (lineup: readonly GauntletFighter[], seats: number) =>
  seatedLineup(
    lineup.map((fighter) => ({ ...NOTHING_KNOWN, ...fighter })),
    seats,
  );

type Participant = Pick<GauntletFighter, 'hostId' | 'handle' | 'tiktokUserId' | 'rosterUnlinked'>;

/** Whether somebody plays as a host who is not in the roster. Of the same person it stays as the room server has told. */
function isUnlinked(roster: RoomState['hostLibrary'], person: Participant, known?: Participant) {
  const { hostId, handle, tiktokUserId } = person;
  // Joining turns null and undefined alike into an empty text, so a field that is missing equals
  // one that is null. The line break keeps neighbouring fields apart.
  const traces = ({ hostId, handle, tiktokUserId }: Participant) => [hostId, handle, tiktokUserId].join('\n');
  if (known && traces(known) === traces(person)) return known.rosterUnlinked;
  // One matching trace is enough. The checks for an empty id or handle keep two missing values
  // from passing as a match.
  const isHost = (entry: HostRosterEntry) =>
    entry.id === hostId ||
    (tiktokUserId && entry.tiktokUserId === tiktokUserId) ||
    (handle && accountKey(entry.handle) === accountKey(handle));
  // Somebody without a hostId is a guest and never unlinked. With a hostId but no roster in the
  // room, the answer is true.
  return Boolean(hostId) && !roster?.entries.some(isHost);
}

/** The pages of the wall stay: what has moved stands on the page of its new place. */
function onWall(grid: RoomState['grid'], slots: readonly GridSlot[]): RoomStatePatch {
  const before = grid?.slots ?? [];
  // The page comes from the place, not from the slot: with pages 0, 0, 1, a slot moved from third
  // to first gets page 0. Places beyond the former end keep the page that the slot brings.
  return { grid: { slots: slots.map((slot, at) => ({ ...slot, page: before[at]?.page ?? slot.page })) } };
}

function defined<Fields extends object>(fields: Fields): Fields {
  // Looks at the top level only; null, 0 and false stay, since they are values to set.
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as Fields;
}
