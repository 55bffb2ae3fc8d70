import {
  type FrameAperture,
  formatCountdown,
  type GiftDrawKind,
  type GiftDrawPrize,
  localized,
  ownValue,
  type RoomState,
  TEXT_SLOT_DEFAULTS,
  type TextSlotKey,
  textMapOf,
} from '@kelvo/protocol';

/** What a page shows beside the room: its address, and what the console's preview has asked for. */
export interface View {
  widget: string;
  lang: string;
  query: URLSearchParams;
  now: number;
  /** The preview's choice of one track, timer or metric. */
  chosen: { track?: string | null; id?: number | null; metric?: string | null };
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
}

export interface Wheel {
  sectors: { label: string; weight: number; colour: string }[];
  /** In degrees: how far it has turned, and where its pointer stands. */
  turn: number;
  pointer: number;
}

/** Any widget, simply: a title, perhaps a clock or a figure, and rows. Pictures are those of the console's pickers. */
export interface Drawing {
  title?: string;
  clock?: string;
  rows?: Row[];
  /** The picture of its style. */
  look?: string;
  /** One row below the other unless it says so. */
  columns?: number;
  shape?: 'line' | 'card' | 'circle';
  figure?: Wheel | (string | undefined)[];
  /** Beneath all else. */
  note?: string;
  /** What a setting says in the language of style sheets. */
  css?: Record<string, string>;
  /** Has to be drawn again with every frame. */
  isMoving?: boolean;
}

export type Draw = (room: RoomState, view: View) => Drawing | undefined;

// ---------------------------------------------------------------- for all widgets

export const countdown = (endsAt: number | null | undefined, now: number) =>
  endsAt == null ? undefined : formatCountdown(endsAt - now);

export const shareOf = (part: number, whole: number | null | undefined) =>
  whole ? Math.min(1, part / whole) : 0;

/** An overlay text: the streamer's own, else the language's. */
export function textOf(room: RoomState, { lang }: View, key: TextSlotKey): string {
  return textMapOf(room.customText)[key] ?? localized(TEXT_SLOT_DEFAULTS, lang)[key];
}

export const isHidden = (room: RoomState, block: string) =>
  room.hiddenBlocks?.includes(block as never) === true;

/** The picture of a widget's style. */
export const styleOf = ({ widgetStyles }: RoomState, widget: string) =>
  `widget/${widget}_${ownValue<string>({ ...widgetStyles }, widget) ?? 'classic'}`;
