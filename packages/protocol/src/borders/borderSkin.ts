import type { BorderNameplates } from './borderNameplates';
import type { FrameAperture } from './profileBorder';

export type BorderSkinCategory = 'stellar' | 'verdant' | 'flame' | 'festive' | 'cyber' | 'aqua';

interface Particles {
  count: number;
  keyframes?: 'frame-twinkle' | 'frame-fall' | 'frame-snow';
  /** Shortest and longest life. */
  durationSec: readonly [number, number];
  /** Smallest and largest, as fractions of the picture. */
  sizeRatio: readonly [number, number];
  glow?: boolean;
}

export interface BorderSkin {
  id: string;
  /** For a language that has no name of its own for it. */
  name: string;
  image: string;
  /** A still preview of a picture that moves. */
  thumbnail?: string;
  /** The size of a picture that moves, in pixels. */
  canvas?: { width: number; height: number };
  nativeAnimation?: { frames: number; durationMs: number; loop: number };
  aperture: FrameAperture;
  /** The band around the hole, in fractions like its radius. */
  ring?: { inner: number; outer: number };
  category: BorderSkinCategory;
  accent: string;
  /** Names of the effects that decorate it. */
  fx: readonly string[];
  parts?: readonly { part: string; anim: string }[];
  /** The part on which an effect plays. */
  zones?: Readonly<Record<string, string>>;
  /** Pictures for each kind of particle. */
  photos?: Readonly<Record<string, readonly string[]>>;
  pspec?: Readonly<Record<string, Particles>>;
  nameplates?: BorderNameplates;
  bakedMotion?: { image: string; frames: number; durationMs: number };
  /** False for a skin that is shown where it is worn, but not offered. */
  selectable?: boolean;
}
