import {
  type LaggingSceneId,
  ownValue,
  pkMvpLookOf,
  type RoomState,
  soloCelebrateStyleOf,
  warmupReachFxOf,
} from '@kelvo/protocol';
import { battleOf } from './battle';
import { cover } from './battlePaint';
import { element, picture } from './paint';

/** What plays once: for viewers when its moment has come, in the preview when a test button asks for it. */

interface Play {
  picture?: string;
  burst?: string;
  caption?: string;
  /** Covers the side that is behind. */
  scene?: LaggingSceneId;
  ms: number;
  /** Share of the largest size. */
  size?: number;
}

const HITS: Readonly<Record<string, string>> = {
  lightning: '⚡⚡⚡',
  frostbite: '❄️❄️❄️',
  charred: '♨️🔥♨️',
  blaze: '🔥🔥🔥',
  rain: '🌧️💧🌧️',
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

const PLAYS: Readonly<Record<string, (room: RoomState, ...details: string[]) => Play>> = {
  pkEffect: (_, style = '') => ({ burst: ownValue(HITS, style) ?? '💥', ms: 1500 }),
  pkPowerup: (_, kind = '') => ({ picture: `pkPowerup/${kind}`, ms: 1800 }),
  pkMvp: (_, style = '', size = '', seconds = '3') => ({
    picture: `pkMvp/${style}`,
    caption: 'MVP',
    ms: Number(seconds) * 1000,
    size: { medium: 0.5, large: 0.75 }[size] ?? 1,
  }),
  lagging: ({ fx }, level = '1') => ({
    scene: fx?.laggingScene.levels[Number(level) - 1]?.scene ?? 'freeze_frost',
    ms: 2500,
  }),
  soloCelebrate: ({ solo }, style) => ({
    picture: `soloCelebrate/${style ?? soloCelebrateStyleOf(solo?.celebrateStyle)}`,
    ms: 2500,
  }),
  warmup: ({ warmup }) => ({ burst: GOALS[warmupReachFxOf(warmup)] ?? '🎉', ms: 1800 }),
};

/** `asked` is a variant such as "pkMvp:theatre:large:5", or a widget. */
export function play(room: RoomState, asked: string) {
  const [name = '', ...details] = asked.split(':');
  const shown = ownValue(PLAYS, name)?.(room, ...details) ?? { burst: '✨', ms: 1500 };
  const { picture: still, burst, caption, scene, ms, size = 1 } = shown;
  const played = element(
    `rehearsal${scene ? ' still' : ''}`,
    [
      picture(still),
      !!burst && element('burst', [burst]),
      caption,
      scene && cover(scene, 1, battleOf(room, 0).scenesTop),
    ],
    { '--time': `${ms}ms`, zoom: String(size) },
  );
  document.body.append(played);
  setTimeout(() => played.remove(), ms);
}

// ---------------------------------------------------------------- moments

/** Without a choice of the streamer, gifts count as big from here on. */
const BIG_GIFT_DIAMONDS = 100;

/** What a gift sets off in a battle. */
export function giftMoment({ pk }: RoomState, diamonds: number): string | undefined {
  const { criticalEffectEnabled, effectThresholds, effectStyle = 'lightning' } = pk;
  const isBig = diamonds >= (effectThresholds?.criticalGiftDiamonds ?? BIG_GIFT_DIAMONDS);
  return isBig && criticalEffectEnabled !== false && pk.phase === 'running'
    ? `pkEffect:${effectStyle}`
    : undefined;
}

/** What has just come to a good end and is celebrated on this widget. */
export function momentOf(widget: string, before: RoomState, after: RoomState): string | undefined {
  if (widget === 'warmup') {
    const reached = ({ warmup }: RoomState) =>
      [warmup?.comment, warmup?.like, warmup?.gift, warmup?.follow].filter((track) => track?.reached).length;
    return reached(after) > reached(before) ? 'warmup' : undefined;
  }
  if (widget === 'solo') {
    const wins = ({ solo }: RoomState) => solo?.hallOfFame?.filter(({ passed }) => passed).length ?? 0;
    return wins(after) > wins(before) ? 'soloCelebrate' : undefined;
  }
  const { pk } = after;
  const best = Math.max(...pk.scores.map(({ score }) => score));
  const isWon = pk.phase === 'ended' && before.pk.phase !== 'ended' && pk.winner !== null;
  if (!isWon || !pk.mvpEffectEnabled || best < (pk.celebrateMinScore ?? 0)) return undefined;
  const { style, size, durationSec } = pkMvpLookOf(pk);
  return `pkMvp:${style}:${size}:${durationSec}`;
}
