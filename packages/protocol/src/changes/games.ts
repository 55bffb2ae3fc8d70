import { gauntletLineup, gauntletSeatCount, seatedLineup } from '../games/gauntletSeats';
import type { GridSlot } from '../games/grid';
import type { RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import { type Change, type Changes, storedIn, withEntry } from './change';

export const gameChanges = {
  'gauntlet.configure'({ gauntlet }, { cmd: _cmd, tieRule, revive, ...fields }) {
    if (!gauntlet) return undefined;
    const { enabled, streakThreshold, durationMs, targetDiamonds, extensions } = revive ?? {};
    return {
      gauntlet: defined({
        ...fields,
        judge: tieRule,
        reviveEnabled: enabled,
        streakThreshold,
        reviveDurationMs: durationMs,
        reviveTargetDiamonds: targetDiamonds,
        reviveExtensions: extensions,
        ...(fields.playerCount !== undefined && seatedLineup(gauntletLineup(gauntlet), fields.playerCount)),
      }),
    };
  },
  'gauntlet.setQueue'({ gauntlet }, { members }) {
    if (!gauntlet) return undefined;
    const known = gauntletLineup(gauntlet);
    const lineup = members.map((member) => ({
      winStreak: known.find(({ memberId }) => memberId === member.memberId)?.winStreak ?? 0,
      ...member,
    }));
    return { gauntlet: seatedLineup(lineup, gauntletSeatCount(gauntlet)) };
  },

  'monopoly.config': storedIn('monopoly'),
  'monopoly.setStyle': storedIn('monopoly'),
  'monopoly.setDiceStyle': storedIn('monopoly'),
  'monopoly.setPlaceSet': storedIn('monopoly'),
  'monopoly.setSeats'({ monopoly }, { sides, names = {} }) {
    if (!monopoly) return undefined;
    const seats = sides.map((side) => {
      const known = monopoly.seats?.find((seat) => seat.side === side);
      return { position: 0, ...known, side, name: names[side] ?? side };
    });
    return { monopoly: { seats } } as RoomStatePatch;
  },

  'grid.setSlots': changeSlots((before, { slots }) =>
    slots.map((slot) => {
      const known = before.find(({ slotId }) => slotId === slot.slotId);
      return { votes: known?.votes ?? 0, flipped: known?.flipped ?? false, ...slot };
    }),
  ),
  'grid.reorderSlots': changeSlots((before, { slotIds }) =>
    before.toSorted((one, other) => slotIds.indexOf(one.slotId) - slotIds.indexOf(other.slotId)),
  ),
  'grid.setSlotFlip': changeSlots((before, { slotId, flipped }) =>
    withEntry(before, (slot) => slot.slotId === slotId, { flipped }),
  ),
  'grid.setSlotText': changeSlots((before, { slotId, text }) =>
    withEntry(before, (slot) => slot.slotId === slotId, { text }),
  ),
  'grid.configure'({ grid }, { cmd: _cmd, carouselSec, ...fields }) {
    if (!grid) return undefined;
    const pages = grid.pages?.map((page) => ({ ...page, carouselSec: carouselSec ?? page.carouselSec }));
    return { grid: { ...fields, ...(carouselSec !== undefined && { pages }) } };
  },

  'solo.setQueue': ({ solo }, { members }) => (solo ? { solo: { queue: [...members] } } : undefined),
  'solo.config': storedIn('solo'),

  'song.remove': ({ songRequest }, { id }) => ({
    songRequest: { queue: (songRequest?.queue ?? []).filter((song) => song.id !== id) },
  }),
} satisfies Changes;

/** On which page a slot stands the room decides. */
function changeSlots<
  Name extends 'grid.setSlots' | 'grid.reorderSlots' | 'grid.setSlotFlip' | 'grid.setSlotText',
>(
  slotsAfter: (
    before: readonly GridSlot[],
    command: Parameters<Change<Name>>[1],
  ) => readonly Partial<GridSlot>[],
): Change<Name> {
  return ({ grid }: RoomState, command) => {
    if (!grid) return undefined;
    const slots = slotsAfter(grid.slots ?? [], command).map(({ page: _page, ...slot }) => slot);
    return { grid: { slots } } as RoomStatePatch;
  };
}

function defined<Fields extends object>(fields: Fields): Fields {
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as Fields;
}
