/*
 * Keeps a list of fans by handle, each with optional notes and a video, and reacts when one of
 * them shows up. Showing up means any viewer event, not just joining: the first one adds an entry
 * and emits a greeting effect. A count in the journal then marks that fan as entered, so later
 * events stay silent. The video plays by itself in 'auto' mode or through the play command.
 */
import {
  emptyVipEntrance,
  isRecord,
  normalizeVipEntranceHandle,
  type RoomState,
  VIP_ENTRANCE_MAX_FANS,
  type VipEntranceFan,
  type VipEntranceState,
  type VipEntranceVideo,
  vipEntrancePlayableVideo,
} from '@kelvo/protocol';
import { type Change, type CommandFamily, pickFields, type Refusal, storeIn } from '../commands';

/** Fans whom the streamer greets when they come in. */
export const vipEntrance: CommandFamily<'vipEntrance'> = {
  commands: {
    setMode: storeIn('vipEntrance', ['mode']),
    setMuted: storeIn('vipEntrance', ['muted']),
    add(room, command) {
      const handle = normalizeVipEntranceHandle(String(command.handle ?? ''));
      const { fans } = entranceOf(room);
      if (!handle) return { error: 'invalid_handle' };
      if (fans.some((fan) => fan.handle === handle)) return { error: 'vip_entrance_known' };
      if (fans.length >= VIP_ENTRANCE_MAX_FANS) return { error: 'vip_entrance_full' };
      const known = pickFields(command, ['displayName', 'note', 'nickname', 'avatarUrl']);
      // The nulls are defaults that given fields replace; the normalized handle comes last.
      return changed({ fans: [...fans, { displayName: null, note: null, ...known, handle }] });
    },
    update: (room, command) => ofFan(room, command.handle, pickFields(command, ['displayName', 'note'])),
    remove(room, { handle }) {
      const { fans } = entranceOf(room);
      // An unchanged length shows that no fan had this handle.
      const left = fans.filter((fan) => fan.handle !== handle);
      return left.length < fans.length ? changed({ fans: left }) : unknownFan;
    },
    setVideo: (room, { handle, video }) =>
      isRecord(video)
        ? ofFan(room, handle, { video: video as unknown as VipEntranceVideo })
        : { error: 'invalid_video' },
    clearVideo: (room, { handle }) => ofFan(room, handle, { video: null }),
    play(room, { handle }, { now }) {
      const fan = entranceOf(room).fans.find((each) => each.handle === handle);
      // Covers an unknown fan as well, whose video is undefined.
      if (!vipEntrancePlayableVideo(fan?.video, now)) return { error: 'vip_entrance_no_video' };
      return { effects: [{ kind: 'vipEntrance.play', handle }] };
    },
  },
  onViewerEvent(room, event, { now, journal }) {
    const { fans, entries, mode } = entranceOf(room);
    const { handle, nickname, avatarUrl = null } = event.viewer;
    // Stored handles are compared in lower case, so the viewer's handle is lowered first.
    const fan = fans.find((each) => each.handle === handle.toLowerCase());
    // For a viewer who is not on the list this text is meaningless, but the next line returns
    // before looking it up.
    const fact = `entered:${fan?.handle}`;
    if (!fan || journal.countOf(fact) > 0) return undefined;
    // Whether the video can play depends on the present time, so it is worked out at the entrance
    // and not stored with the fan.
    const hasVideo = vipEntrancePlayableVideo(fan.video, now) !== undefined;
    return {
      ...changed({
        entries: [...entries, { handle: fan.handle, nickname, avatarUrl, via: event.kind, at: now }],
      }),
      effects: [
        {
          kind: 'vipEntrance',
          handle: fan.handle,
          displayName: fan.displayName ?? '',
          nickname,
          avatarUrl,
          note: fan.note ?? '',
          hasVideo,
        },
        ...(hasVideo && mode === 'auto' ? [{ kind: 'vipEntrance.play', handle: fan.handle }] : []),
      ],
      counts: { [fact]: 1 },
    };
  },
};

const unknownFan: Refusal = { error: 'vip_entrance_unknown' };
const entranceOf = (room: RoomState) => room.vipEntrance ?? emptyVipEntrance();
const changed = (fields: Partial<VipEntranceState>): Change => ({ patch: { vipEntrance: fields } });

/**
 * Lays the fields over the one fan with exactly this handle and leaves the others as they are;
 * without such a fan nothing changes and the command is refused.
 */
function ofFan(room: RoomState, handle: unknown, fields: Partial<VipEntranceFan>): Change | Refusal {
  const { fans } = entranceOf(room);
  if (!fans.some((fan) => fan.handle === handle)) return unknownFan;
  return changed({ fans: fans.map((fan) => (fan.handle === handle ? { ...fan, ...fields } : fan)) });
}
