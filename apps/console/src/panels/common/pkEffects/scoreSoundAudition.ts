import type { PkScoreSoundStyle } from '@kelvo/protocol';

/** Lets the streamer hear a score sound: that of one score, and that of quick repeat scores. */

/** The same files that the overlay plays. */
const FILES = import.meta.glob<string>('./sounds/*.ogg', {
  eager: true,
  query: '?url&no-inline',
  import: 'default',
});

type SoundKind = 'single' | 'combo';

export function pkScoreSoundUrl(style: PkScoreSoundStyle, kind: SoundKind): string | undefined {
  return FILES[`./sounds/pk-coin-${style}-${kind}.ogg`];
}

const GAP_MS = 250;

/** As much of an audio element as an audition needs. */
export type SoundPlayer = Pick<HTMLAudioElement, 'volume' | 'play' | 'pause' | 'onended'>;

let player: SoundPlayer | null = null;
let gap: ReturnType<typeof setTimeout> | undefined;

/** Only one audition plays at a time. `volume` is 0 to 100. */
export function playPkScoreSoundAudition(
  style: PkScoreSoundStyle,
  volume: number,
  make: (address: string) => SoundPlayer = (address) => new Audio(address),
) {
  stopPkScoreSoundAudition();

  function start(kind: SoundKind, onEnd?: () => void) {
    const address = pkScoreSoundUrl(style, kind);
    if (!address) return;
    player = make(address);
    player.volume = volume / 100;
    player.onended = onEnd ?? null;
    // A machine without a loudspeaker refuses; there is nothing to tell.
    player.play().catch(() => {});
  }

  start('single', () => {
    gap = setTimeout(() => start('combo'), GAP_MS);
  });
}

export function stopPkScoreSoundAudition() {
  clearTimeout(gap);
  if (!player) return;
  player.onended = null;
  player.pause();
  player = null;
}
