import {
  type GauntletFighter,
  type GauntletState,
  gauntletBoardDisplayOf,
  gauntletLineup,
  gauntletSeatCount,
  identityDisplayOf,
  pkBarColorsOf,
  type RoomCommand,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { given } from './fields';

/** The arena's seats, people and rules. Its effects are the duels' and stand beside it. */
export function gauntletCmds(gauntlet: GauntletState): RoomCommand[] {
  const members = gauntletLineup(gauntlet).map(memberOf);
  const { boardDisplay } = gauntlet;
  return roomCommands([
    {
      cmd: 'gauntlet.configure',
      playerCount: gauntletSeatCount(gauntlet),
      ...given({ rotation: gauntlet.rotation, tieRule: gauntlet.judge, durationMs: gauntlet.durationMs }),
    },
    members.length > 0 && { cmd: 'gauntlet.setQueue', members },
    {
      cmd: 'gauntlet.configure',
      revive: {
        enabled: gauntlet.reviveEnabled,
        streakThreshold: gauntlet.streakThreshold,
        ...given({
          durationMs: gauntlet.reviveDurationMs,
          targetDiamonds: gauntlet.reviveTargetDiamonds,
          extensions: gauntlet.reviveExtensions?.map(({ reachPct, addSec }) => ({ reachPct, addSec })),
        }),
      },
      identityDisplay: identityDisplayOf(gauntlet.identityDisplay),
      // The streak bonus is switched off for everyone; a card says so, for the room may still have it on.
      streakBonus: { ...gauntlet.streakBonus, enabled: false },
      ...(boardDisplay && {
        boardDisplay: {
          ...gauntletBoardDisplayOf(boardDisplay),
          barColors: pkBarColorsOf(boardDisplay.barColors),
        },
      }),
    },
  ]);
}

function memberOf({ memberId, name, hostId, avatarUrl, giftId, handle, tiktokUserId }: GauntletFighter) {
  return {
    memberId,
    name,
    ...given({ hostId: hostId || null, avatarUrl: avatarUrl || null, giftId: giftId || null }),
    ...(hostId && given({ handle: handle || null, tiktokUserId: tiktokUserId || null })),
  };
}
