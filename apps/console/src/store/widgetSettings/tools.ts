import {
  isOneOf,
  ownValue,
  type RoomCommand,
  type RoomState,
  TIMER_STYLES_BY_TYPE,
  type TimerItem,
  type TimerSettings,
  type TimerStyleId,
  WARMUP_TRACKS,
  type WarmupState,
  type WarmupTrack,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { isEmptyRecord, presentFields } from './changedFields';

/** The tools with which the streamer plays with the audience. */

export function luckyFansCmds({ luckyFans }: Pick<RoomState, 'luckyFans'>): RoomCommand[] {
  if (!luckyFans) return [];
  const { excludedNames, winnerCount, reverse } = luckyFans;
  return [
    {
      cmd: 'luckyFans.configure',
      ...presentFields(luckyFans, [
        'soundEnabled',
        'revealMode',
        'revealDelayMs',
        'guaranteedNames',
        'timed',
        'giftEntry',
        'roundDurationMs',
        'thresholdDiamonds',
        'weighted',
        'maxTicketsPerUser',
        'maxWinsPerUser',
      ]),
      ...(Array.isArray(excludedNames) && { excludedNames }),
    },
    { cmd: 'luckyFans.setWinnerCount', winnerCount },
    { cmd: 'luckyFans.setReverse', reverse },
  ];
}

export function warmupCmds({ warmup }: Pick<RoomState, 'warmup'>): RoomCommand[] {
  if (!warmup) return [];
  const { layout, grouping, reachFx, opacity } = warmup;
  return roomCommands([
    ...WARMUP_TRACKS.flatMap((track) => warmupTrackCmds(warmup, track)),
    layout !== undefined && { cmd: 'warmup.setLayout', layout },
    grouping !== undefined && { cmd: 'warmup.setGrouping', grouping },
    reachFx !== undefined && { cmd: 'warmup.setReachFx', reachFx },
    opacity !== undefined && { cmd: 'warmup.setOpacity', opacity },
  ]);
}

function warmupTrackCmds(warmup: WarmupState, track: WarmupTrack): RoomCommand[] {
  const settings = warmup[track];
  if (!settings) return [];
  const { target, giftName } = settings;
  return [
    {
      cmd: 'warmup.configure',
      track,
      targetCount: target,
      ...presentFields(settings, ['continueCounting', 'holdUntilReset', 'autoResetSec', 'shape', 'skin']),
      ...(track === 'gift' && {
        ...presentFields(warmup, ['giftUnit']),
        ...presentFields(settings, ['giftId']),
        ...(giftName != null && { giftName }),
      }),
    },
  ];
}

export function timerCmds({ timer }: Pick<RoomState, 'timer'>): RoomCommand[] {
  if (!timer) return [];
  const items = (timer.items ?? []).map((item) => ({
    ...presentFields(item, ['id', 'name', 'type', 'color', 'bgOpacity', 'fontSize', 'config']),
    style: timerStyleOf(item),
  }));
  return [{ cmd: 'timer.setItems', items: items as TimerSettings[] }];
}

/** What a type does not offer is drawn as the simple style. */
export function timerStyleOf({ type, style }: Pick<TimerItem, 'type' | 'style'>): TimerStyleId {
  return isOneOf(ownValue(TIMER_STYLES_BY_TYPE, type) ?? [], style) ? style : 'simple';
}

export function divinationCmds({ divination }: Pick<RoomState, 'divination'>): RoomCommand[] {
  const settings = presentFields(divination, ['minScore', 'nameMode']);
  return isEmptyRecord(settings) ? [] : [{ cmd: 'divination.configure', ...settings }];
}

export function blindBoxCmds({ blindBox }: Pick<RoomState, 'blindBox'>): RoomCommand[] {
  if (!blindBox) return [];
  const boxes = (blindBox.boxes ?? []).map(({ giftId, giftName }) => ({ giftId, giftName }));
  return [{ cmd: 'blindBox.configure', ...presentFields(blindBox, ['style', 'boxCount']), boxes }];
}
