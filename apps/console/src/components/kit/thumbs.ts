import { ownValue } from '@kelvo/protocol';

/** The address of a file that is packaged with the console, as its page sees it. */
export function publicAsset(path: string): string {
  return `./${path.replace(/^\//, '')}`;
}

interface ThumbFormat {
  extension: 'png' | 'webp';
  /** Width for each px of height. */
  aspect: number;
  /** Lies behind the clear parts of a picture. */
  backdrop?: string;
}

const DARK_BACKDROP = '#15151f';
/** For pictures that show a whole widget. */
const WIDGET_BACKDROP = '#1a1c22';

const DEFAULT_FORMAT: ThumbFormat = { extension: 'png', aspect: 1 };
const AXIS_THUMB: Readonly<Record<string, ThumbFormat>> = {
  pinball: { extension: 'webp', aspect: 1, backdrop: DARK_BACKDROP },
  pkMvp: { extension: 'webp', aspect: 1, backdrop: DARK_BACKDROP },
  soloCelebrate: { extension: 'png', aspect: 2, backdrop: WIDGET_BACKDROP },
};

/** The axes on which some pictures show a whole widget, and how the names of those begin. */
const WIDGET_PICTURES: Readonly<Record<string, string>> = { grid: 'grid_', gridTop1: 'card_' };

/** How the pictures of an axis are made. An axis is a family of styles, and the folder of their pictures. */
export function thumbFormat(axis: string): ThumbFormat {
  return ownValue(AXIS_THUMB, axis) ?? DEFAULT_FORMAT;
}

export function thumbSrc(axis: string, id: string): string {
  return publicAsset(`styles/${axis}/${id}.${thumbFormat(axis).extension}`);
}

export function backdropOf(axis: string, id: string): string {
  const start = ownValue(WIDGET_PICTURES, axis);
  const showsWidget = start !== undefined && id.startsWith(start);
  return thumbFormat(axis).backdrop ?? (showsWidget ? WIDGET_BACKDROP : DARK_BACKDROP);
}
