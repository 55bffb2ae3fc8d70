/*
 * Keeps a list of picture frames, each with the account it shows. An edit is stored at once, and a
 * new account is marked as loading until the delayed `resolved` step brings its name and picture.
 * Every patch carries the whole list of slots.
 */
import type { ProfileBorderSlot, RoomState } from '@kelvo/protocol';
import { accountOf, handleIn, lookUpLater } from '../accounts';
import { type Change, type CommandFamily, fieldsOf, newId } from '../commands';

/** Framed pictures of people on the stage. */
export const profileBorder: CommandFamily<'profileBorder'> = {
  commands: {
    addSlot: (room, _command, context) =>
      changed([...slotsOf(room), { id: newId(context, 'border-'), enabled: true, handle: null }]),
    configureSlot(room, command, { journal }) {
      const { slotId, ...fields } = fieldsOf(command) as Partial<ProfileBorderSlot> & { slotId?: string };
      if (!slotId) return { error: 'invalid_slot' };
      const known = slotsOf(room).find((slot) => slot.id === slotId);
      // An unknown id is refused if the journal counts its removal; otherwise the slot is added
      // below.
      if (!known && journal.countOf(removalOf(slotId)) > 0) return unknownSlot;
      const handle = handleIn(fields.handle);
      // Sending the same handle again starts no new search, unless the last one failed.
      const isNewAccount =
        fields.handle !== undefined && (fields.handle !== known?.handle || known?.status === 'error');
      const account = { status: handle ? ('loading' as const) : undefined, nickname: null, avatarUrl: null };
      // The account's fields come after the sent ones, so the old name and picture don't stay
      // beside a new handle.
      const slot = { ...known, ...fields, ...(isNewAccount && account), id: slotId };
      // Remembered settings name slots that a fresh room does not have yet.
      const slots = known
        ? slotsOf(room).map((each) => (each === known ? slot : each))
        : [...slotsOf(room), slot];
      const later =
        isNewAccount && handle ? lookUpLater(handle, { cmd: 'profileBorder.resolved', slotId, handle }) : [];
      return { ...changed(slots), later };
    },
    removeSlot(room, { slotId }) {
      // An equal length means that no slot had this id.
      const left = slotsOf(room).filter((slot) => slot.id !== slotId);
      if (left.length === slotsOf(room).length) return unknownSlot;
      return { ...changed(left), counts: { [removalOf(String(slotId))]: 1 } };
    },
  },
  steps: {
    // The handle must match as well as the slot: if the slot was given another account during the
    // search, the late answer changes nothing.
    resolved(room, command) {
      const { status, nickname, avatarUrl } = accountOf(String(command.handle));
      return changed(
        slotsOf(room).map((slot) =>
          slot.id === command.slotId && handleIn(slot.handle) === command.handle
            ? { ...slot, status, nickname, avatarUrl }
            : slot,
        ),
      );
    },
  },
};

const unknownSlot = { error: 'profile_border_unknown_slot' };
/** An edit that was on its way when its slot was removed must not bring it back. */
const removalOf = (slotId: string) => `border removed:${slotId}`;
const slotsOf = (room: RoomState) => room.profileBorder?.slots ?? [];
const changed = (slots: ProfileBorderSlot[]): Change => ({ patch: { profileBorder: { slots } } });
