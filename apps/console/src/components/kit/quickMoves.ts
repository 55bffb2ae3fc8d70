import type { MouseEvent } from 'react';

/** The row that the last press has moved. */
let moving: string | undefined;

/**
 * The row that a press on one of its arrows is for. A row that moves leaves the pointer behind: presses that follow at once
 * in the same place go on with it, and not with the row that has taken its place.
 */
export function movedRow({ detail }: MouseEvent, pressed: string): string {
  if (detail <= 1 || moving === undefined) moving = pressed;
  return moving;
}
