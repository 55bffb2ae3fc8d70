import {
  identityDisplayOf,
  isIntegerWithin,
  isOneOf,
  LAGGING_SCENE_DEFAULT,
  type LaggingSceneConfig,
  normalizeLaggingSceneId,
  normalizeLaggingSceneLevels,
  PK_CLIMAX_STYLE_IDS,
  PK_EFFECT_STYLE_IDS,
  type PkState,
  pkArtIdentityLayoutOf,
  pkBarColorsOf,
  pkDividerOf,
  pkMvpLookOf,
  pkPowerupsConfigOf,
  pkPushSkinOf,
  pkRecordDisplayOf,
  pkScoreDisplayOf,
  pkScoreSoundStyleOf,
  type RoomCommand,
  type RoomState,
  supportsPkOfficialMatch,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { given } from './fields';

const SCORE_SOUND_VOLUME = 70;

export function pkCmds(room: RoomState): RoomCommand[] {
  const { activeGame, pk } = room;
  const isOfficial = supportsPkOfficialMatch(activeGame) && pk.playMode === 'official';
  return [
    dividerCmd(room),
    { cmd: 'pk.setPlayMode', playMode: isOfficial ? 'official' : 'sticker' },
    powerupsCmd(room),
    ...effectCmds(room),
    {
      cmd: 'pk.setScoreSound',
      enabled: pk.scoreSoundEnabled === true,
      volume: isIntegerWithin(pk.scoreSoundVolume, 0, 100) ? pk.scoreSoundVolume : SCORE_SOUND_VOLUME,
      style: pkScoreSoundStyleOf(pk.scoreSoundStyle),
    },
    { cmd: 'pk.setIdentityDisplay', identityDisplay: identityDisplayOf(pk.identityDisplay) },
    { cmd: 'pk.setRecordDisplay', recordDisplay: pkRecordDisplayOf(pk.recordDisplay) },
    { cmd: 'pk.setScoreDisplay', scoreDisplay: scoreDisplayOf(pk) },
  ];
}

function scoreDisplayOf(pk: PkState) {
  const { pushSkin, artIdentityLayout, barColors, ...display } = pkScoreDisplayOf(pk.scoreDisplay);
  const isPush = display.identityLayout === 'push';
  return {
    ...display,
    ...given({ pushSkin: isPush ? pkPushSkinOf(pushSkin) : pushSkin }),
    artIdentityLayout: pkArtIdentityLayoutOf(artIdentityLayout),
    barColors: pkBarColorsOf(barColors),
  };
}

/** The line between hosts, in duels and in the arena. */
export const dividerCmd = ({ pk }: RoomState): RoomCommand => ({
  cmd: 'pk.setDivider',
  ...pkDividerOf(pk.divider),
});

/** The power-ups as a card keeps them, whatever the room still has of an older form. */
export function powerupsCmd({ pk }: RoomState): RoomCommand {
  return { cmd: 'pk.configurePowerups', config: pkPowerupsConfigOf(pk?.powerups?.config) };
}

/** The effects of duels and arena, which the room keeps with the duel's record for both. */
export function effectCmds({ pk, fx }: RoomState): RoomCommand[] {
  const { climaxStyle, effectThresholds, celebrateMinScore } = pk;
  const mvp = pkMvpLookOf(pk);
  const lagging = given({
    freezeTopPercent: fx?.freezeTopPercent,
    laggingScene: laggingSceneOf(fx?.laggingScene),
  });
  return roomCommands([
    {
      cmd: 'pk.setEffectStyle',
      effectStyle: isOneOf(PK_EFFECT_STYLE_IDS, pk.effectStyle) ? pk.effectStyle : PK_EFFECT_STYLE_IDS[0],
    },
    isOneOf(PK_CLIMAX_STYLE_IDS, climaxStyle) && { cmd: 'pk.setClimaxStyle', climaxStyle },
    {
      cmd: 'pk.setEffectsEnabled',
      criticalEffectEnabled: pk.criticalEffectEnabled !== false,
      climaxEffectEnabled: pk.climaxEffectEnabled !== false,
    },
    // On its own: a room server that does not know it refuses no more than this one.
    { cmd: 'pk.setEffectsEnabled', mvpEffectEnabled: pk.mvpEffectEnabled === true },
    {
      cmd: 'pk.setMvpStyle',
      mvpStyle: mvp.style,
      mvpSize: mvp.size,
      mvpDurationSec: mvp.durationSec,
      celebrateMinScore: isIntegerWithin(celebrateMinScore, 0, Number.MAX_SAFE_INTEGER)
        ? celebrateMinScore
        : 0,
    },
    effectThresholds && { cmd: 'pk.setEffectThresholds', thresholds: effectThresholds },
    Object.keys(lagging).length > 0 && { cmd: 'fx.configure', ...lagging },
  ]);
}

function laggingSceneOf(scene: Partial<LaggingSceneConfig> | undefined) {
  if (!scene) return null;
  const { levels = [] } = scene;
  return {
    ...scene,
    levels:
      levels.length === 3
        ? normalizeLaggingSceneLevels(levels)
        : levels.map((level) => ({
            ...level,
            scene: normalizeLaggingSceneId(level.scene) ?? LAGGING_SCENE_DEFAULT,
          })),
  };
}
