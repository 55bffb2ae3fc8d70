/*
 * Foresees what commands about the audience and the framed avatars will change in a room. Each
 * entry takes the room and a command and returns a patch; undefined means the outcome can't be
 * told, an empty patch that nothing changes. Plain settings go through the shared helpers, while
 * lists are rebuilt whole from the room's present entries. The entries must give the same result
 * when applied to a room that already has the change, so they look up what is known instead of
 * adding blindly.
 */
import type { MemberBoardMember } from '../audience/memberBoard';
import {
  normalizeVipEntranceHandle,
  type VipEntranceFan,
  type VipEntranceVideo,
} from '../audience/vipEntrance';
import type { ProfileBorderSlot } from '../borders/profileBorder';
import { accountKey } from '../room/hosts';
import type { RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import { type Changes, renamedIn, storedIn, withEntry } from './change';

export const audienceChanges = {
  'topLikers.configure': storedIn('topLikers'),
  'topLikers.setCounting': storedIn('topLikers'),
  'roundRank.configure': storedIn('roundRank'),
  'roundRank.setCounting': storedIn('roundRank'),

  'memberBoard.setMembers': ({ memberBoard }, { members }) => ({
    memberBoard: {
      members: members
        .map(({ memberId, name, avatarUrl, hostId }): MemberBoardMember => {
          // A member who stays keeps the score; a new one starts at 0.
          const known = memberBoard?.members.find(({ id }) => id === memberId);
          // A hostId of null and a missing one both store null, but only an explicit null switches
          // the roster link off.
          return {
            id: memberId,
            name,
            avatar: avatarUrl ?? null,
            score: known?.score ?? 0,
            hostId: hostId ?? null,
            rosterLinkDisabled: hostId === null,
          };
        })
        // Best first; equals as the streamer has listed them.
        .sort((a, b) => b.score - a.score),
    },
  }),
  'memberBoard.setCurrent': renamedIn('memberBoard', { memberId: 'currentMemberId' }),
  'memberBoard.setTitle': (_room, { title }) =>
    title ? { memberBoard: { title, titleCustom: true } } : undefined,
  'memberBoard.setSource': storedIn('memberBoard'),
  'memberBoard.setStyle': storedIn('memberBoard'),
  'memberBoard.setLayout': storedIn('memberBoard', 'layout'),
  'memberBoard.setEliminationLine': storedIn('memberBoard', 'eliminationLine'),

  'audienceBadge.configure': (_room, { cmd: _cmd, metric, ...look }) => ({
    audienceBadge: { looks: { [metric]: look } },
  }),
  'audienceBadge.setGrouping': storedIn('audienceBadge'),
  'audienceBadge.setViewersMode': renamedIn('audienceBadge', { mode: 'viewersMode' }),

  'vipEntrance.setMode': storedIn('vipEntrance'),
  'vipEntrance.setMuted': storedIn('vipEntrance'),
  'vipEntrance.add'({ vipEntrance }, { cmd: _cmd, ...fan }) {
    // Fans are stored and compared by the normalised handle, so two spellings that normalise alike
    // count as one fan. A handle with nothing left gives no forecast.
    const handle = normalizeVipEntranceHandle(fan.handle);
    const fans = vipEntrance?.fans ?? [];
    if (!handle) return undefined;
    // Already there, perhaps from this very command: adding again would double the fan.
    if (fans.some((known) => known.handle === handle)) return {};
    return { vipEntrance: { fans: [...fans, { ...fan, handle }] } } as RoomStatePatch;
  },
  'vipEntrance.update': (room, { cmd: _cmd, handle, ...fields }) => ofFan(room, handle, fields),
  // Any console may replace the address, which runs out.
  'vipEntrance.setVideo': (room, { handle, video: { id } }) =>
    ofFan(room, handle, { video: { id } as VipEntranceVideo }),
  'vipEntrance.clearVideo': (room, { handle }) => ofFan(room, handle, { video: null }),
  'vipEntrance.remove': ({ vipEntrance }, { handle }) => ({
    vipEntrance: { fans: (vipEntrance?.fans ?? []).filter((fan) => fan.handle !== handle) },
  }),

  // A slot that another console has removed stays away.
  'profileBorder.configureSlot'({ profileBorder }, { cmd: _cmd, slotId, ...fields }) {
    const { handle } = fields;
    const known = profileBorder?.slots.find(({ id }) => id === slotId);
    // A command without a handle leaves the account alone. On a second run the slot already has
    // the new handle, so a status told since then is not set back to loading.
    const isSame = handle === undefined || accountKey(handle) === accountKey(known?.handle);
    // The room server looks the account up; nothing of the one before may stand for it.
    const account = { status: handle ? 'loading' : undefined, nickname: null, avatarUrl: null };
    // The order matters: the reset comes last so that it wins over the old account's details. With
    // the handle cleared to null, the status becomes undefined and not loading.
    const slot = { ...known, ...fields, ...(!isSame && account) } as ProfileBorderSlot;
    // Only an existing entry is replaced; for an unknown slotId the slot built above is dropped.
    return slots(withEntry(profileBorder?.slots, ({ id }) => id === slotId, slot));
  },
  'profileBorder.removeSlot': ({ profileBorder }, { slotId }) =>
    slots((profileBorder?.slots ?? []).filter(({ id }) => id !== slotId)),

  'fansBubble.configure': storedIn('fansBubble'),
  'interactionFeed.configure': storedIn('interactionFeed'),
} satisfies Changes;

const slots = (all: NonNullable<RoomState['profileBorder']>['slots']): RoomStatePatch => ({
  profileBorder: { slots: all },
});

/**
 * The handle is compared exactly, so it must have the form that `vipEntrance.add` stored. If no
 * fan matches, the list comes out with the same entries.
 */
const ofFan = (
  { vipEntrance }: RoomState,
  handle: string,
  fields: Partial<VipEntranceFan>,
): RoomStatePatch => ({
  vipEntrance: { fans: withEntry(vipEntrance?.fans, (fan) => fan.handle === handle, fields) },
});
