/*
 * Types for the two functions that TypeScript code can import from `plugin.mjs`.
 */
import type { Plugin } from 'vite';

export function drawnPictures(): Plugin;
export function drawnPicture(path: string): Promise<Buffer | undefined>;
