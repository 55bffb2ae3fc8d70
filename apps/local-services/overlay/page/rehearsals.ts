import { ownValue, type RoomState, soloCelebrateStyleOf, warmupReachFxOf } from '@kelvo/protocol';
import type { Rehearsal } from './paint';

/** What the console's test buttons play, by the first part of what they ask for. */

const HITS: Readonly<Record<string, string>> = {
  lightning: '⚡⚡⚡',
  frostbite: '❄️❄️❄️',
  charred: '♨️🔥♨️',
  blaze: '🔥🔥🔥',
  rain: '🌧️💧🌧️',
};
const SCENES: Readonly<Record<string, string>> = {
  freeze_frost: '❄️',
  freeze_frost1: '🧊',
  freeze_block1: '🧊🧊',
  prison: '⛓️🚪',
  smoke: '💨',
  chain: '⛓️',
  stun_hammer: '🔨',
};
const GOALS: Readonly<Record<string, string>> = {
  pop: '🎈',
  confetti: '🎊🎉',
  shockwave: '💥',
  firework: '🎆',
  stamp: '✅',
  bubbles: '🫧',
  rays: '🌟',
};

type Play = (room: RoomState, ...details: string[]) => Rehearsal;

const PLAYS: Readonly<Record<string, Play>> = {
  pkEffect: (_, style = '') => ({ burst: ownValue(HITS, style) ?? '💥', ms: 1500 }),
  pkPowerup: (_, kind = '') => ({ picture: `pkPowerup/${kind}`, ms: 1800 }),
  pkMvp: (_, style = '', size = '', seconds = '3') => ({
    picture: `pkMvp/${style}`,
    caption: 'MVP',
    ms: Number(seconds) * 1000,
    size: { medium: 0.5, large: 0.75 }[size] ?? 1,
  }),
  lagging({ fx }, level = '1') {
    const scene = fx?.laggingScene.levels[Number(level) - 1]?.scene ?? '';
    return { burst: ownValue(SCENES, scene) ?? '❄️', caption: scene, isBehind: true, ms: 2500 };
  },
  soloCelebrate: ({ solo }, style) => ({
    picture: `soloCelebrate/${style ?? soloCelebrateStyleOf(solo?.celebrateStyle)}`,
    ms: 2500,
  }),
  warmup: ({ warmup }) => ({ burst: GOALS[warmupReachFxOf(warmup)] ?? '🎉', ms: 1800 }),
};

/** `asked` is a variant such as "pkMvp:theatre:large:5", or the widget itself. */
export function rehearsalOf(room: RoomState, asked: string): Rehearsal {
  const [play = '', ...details] = asked.split(':');
  return ownValue<Play>(PLAYS, play)?.(room, ...details) ?? { burst: '✨', ms: 1500 };
}
