/*
 * Turns the state of the audience widgets into the commands that would set them up again in
 * another room. Each exported command builder gives an empty list when its record is missing, and
 * picks settings by name, so counts and other passing values stay behind. A setting whose
 * condition doesn't hold stands as a falsy entry in the list given to roomCommands.
 */
import {
  AUDIENCE_BADGE_METRICS,
  type RoomCommand,
  type RoomState,
  type VipEntranceFan,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { isEmptyRecord, presentFields } from './changedFields';

/** The widgets that show the audience itself. */

export function audienceBadgeSettings({ audienceBadge }: Pick<RoomState, 'audienceBadge'>): unknown[] {
  // The first value tells a missing badge from one whose settings are all undefined.
  const { looks, viewersMode, grouping, layout, shown } = audienceBadge ?? {};
  return [Boolean(audienceBadge), looks, viewersMode, grouping, layout, shown];
}

export function audienceBadgeCmds({ audienceBadge }: Pick<RoomState, 'audienceBadge'>): RoomCommand[] {
  if (!audienceBadge) return [];
  // Every metric gets a command, even one without a look of its own; that command then carries the
  // metric alone.
  const { looks, viewersMode } = audienceBadge;
  const grouping = presentFields(audienceBadge, ['grouping', 'layout', 'shown']);
  return roomCommands([
    ...AUDIENCE_BADGE_METRICS.map(
      (metric): RoomCommand => ({
        cmd: 'audienceBadge.configure',
        metric,
        ...presentFields(looks?.[metric], ['style', 'background']),
      }),
    ),
    !isEmptyRecord(grouping) && { cmd: 'audienceBadge.setGrouping', ...grouping },
    viewersMode === 'online' && { cmd: 'audienceBadge.setViewersMode', mode: viewersMode },
  ]);
}

export function fansBubbleCmds({ fansBubble }: Pick<RoomState, 'fansBubble'>): RoomCommand[] {
  if (!fansBubble) return [];
  const settings = presentFields(fansBubble, [
    'enabled',
    'density',
    'join',
    'comment',
    'like',
    'gift',
    'follow',
    'share',
  ]);
  return [{ cmd: 'fansBubble.configure', ...settings }];
}

/**
 * Only the mode auto and a mute that is true are sent. Other values give no command, so replaying
 * the list leaves the receiving room's own as they are.
 */
export function vipEntranceCmds({ vipEntrance }: Pick<RoomState, 'vipEntrance'>): RoomCommand[] {
  if (!vipEntrance) return [];
  const { fans, mode, muted } = vipEntrance;
  return roomCommands([
    ...(fans ?? []).flatMap(vipFanCmds),
    mode === 'auto' && { cmd: 'vipEntrance.setMode', mode },
    muted === true && { cmd: 'vipEntrance.setMuted', muted },
  ]);
}

/** Of a video only the id lasts: its address expires. */
function vipFanCmds(fan: VipEntranceFan): RoomCommand[] {
  // The fan is added before the video is set, as the second command only names the handle. An
  // empty nickname or avatar address is left out, while displayName and note go along even when
  // null.
  const { handle, displayName, note, nickname, avatarUrl, video } = fan;
  return roomCommands([
    {
      cmd: 'vipEntrance.add',
      handle,
      displayName,
      note,
      ...(nickname && { nickname }),
      ...(avatarUrl && { avatarUrl }),
    },
    video?.id && { cmd: 'vipEntrance.setVideo', handle, video: { id: video.id } },
  ]);
}

/**
 * One command per slot; a field that is null is still sent, for only undefined ones are dropped.
 */
export function profileBorderCmds({ profileBorder }: Pick<RoomState, 'profileBorder'>): RoomCommand[] {
  return (profileBorder?.slots ?? []).map((slot) => ({
    cmd: 'profileBorder.configureSlot',
    slotId: slot.id,
    ...presentFields(slot, [
      'enabled',
      'styleId',
      'orientation',
      'labelText',
      'handle',
      'position',
      'labelStyle',
      'labelScale',
      'labelWidth',
      'labelHeight',
      'frameScale',
      'labelColor',
      'labelTextColor',
      'labelPosition',
      'titleText',
      'titleStyle',
      'titleColor',
      'titleTextColor',
      'customFrame',
    ]),
  }));
}
