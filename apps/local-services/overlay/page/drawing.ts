import {
  type FrameAperture,
  formatCountdown,
  type GiftDrawKind,
  type GiftDrawPrize,
  localized,
  type RoomState,
  TEXT_SLOT_DEFAULTS,
  type TextSlotKey,
  textMapOf,
} from '@kelvo/protocol';
import type { Look } from './looks';

/** What a page shows beside the room: its address, and what the console's preview has asked for. */
export interface View {
  widget: string;
  lang: string;
  query: URLSearchParams;
  now: number;
  /** The preview's choice of one track, timer or metric. */
  chosen: { track?: string | null; id?: number | null; metric?: string | null };
  /** The goal that is being worked on lights up for a moment. */
  highlighted?: string;
  /** Machine prizes that are being edited. */
  draft?: { kind: GiftDrawKind; draft: { prizes: GiftDrawPrize[] } | null };
  /** The fan whose entrance video plays now. */
  entering?: string;
  /** Widgets that are held in their idle look. */
  idle: ReadonlySet<string>;
  /** Until then a draw tool plays a rehearsal. */
  rehearsingUntil?: number;
}

export interface Row {
  label: string;
  value?: string | number;
  /** How full the row's bar is, 0 to 1. */
  share?: number;
  colour?: string;
  picture?: string | null;
  /** Around the picture, which shows through its round hole. */
  frame?: { picture: string; aperture: FrameAperture };
  isMarked?: boolean;
  isMirrored?: boolean;
  /** Its emblem lies around the picture. */
  ring?: Look;
}

export interface Wheel {
  /** The picture that runs around it. */
  rim: string;
  sectors: { label: string; weight: number; colour: string }[];
  /** In degrees: how far it has turned, and where its pointer stands. */
  turn: number;
  pointer: number;
}

/** A board game: its tiles run clockwise around the middle, from the corner at the top left. */
export interface Track {
  tiles: { mark: string; colour: string | undefined; pawns: string[] }[];
  middle: string[];
}

export interface Dial {
  /** In degrees: hours, minutes, and seconds where they are shown. */
  hands: number[];
}

/** Any widget, simply. Pictures are those of the console's pickers. */
export interface Drawing {
  title?: string;
  /** Beside the title. */
  clock?: string | undefined;
  /** Its colours, and the emblem beside its title. */
  look?: Look;
  figure?: Wheel | Track | Dial | (string | undefined)[];
  /** What chance has decided; it leaps out. */
  result?: string | undefined;
  /** When it was decided: the same result may come twice. */
  decidedAt?: number | undefined;
  /** The large time of a timer. */
  time?: string;
  rows?: Row[];
  /** One row below the other unless it says so. */
  columns?: number;
  shape?: 'line' | 'card' | 'circle';
  /** Beneath all else. */
  note?: string;
  /** Names of rules in the style sheet: "bare" for a widget without a surface of its own. */
  kind?: string;
  /** What a setting says in the language of style sheets. */
  css?: Record<string, string>;
  /** Has to be drawn again with every frame. */
  isMoving?: boolean;
}

export type Draw = (room: RoomState, view: View) => Drawing | undefined;

// ---------------------------------------------------------------- for all widgets

export const isRehearsing = ({ now, rehearsingUntil = 0 }: View) => rehearsingUntil > now;

export const countdown = (endsAt: number | null | undefined, now: number) =>
  endsAt == null ? undefined : formatCountdown(endsAt - now);

export const shareOf = (part: number, whole: number | null | undefined) =>
  whole ? Math.min(1, part / whole) : 0;

/** An overlay text: the streamer's own, else the language's; empty while it is hidden. */
export function textOf(room: RoomState, { lang }: View, key: TextSlotKey): string {
  if (isHidden(room, key)) return '';
  return textMapOf(room.customText)[key] ?? localized(TEXT_SLOT_DEFAULTS, lang)[key];
}

export const isHidden = (room: RoomState, block: string) =>
  room.hiddenBlocks?.includes(block as never) === true;

export const sideName = (name: string) => name.replace(/ 隊$/, '');
