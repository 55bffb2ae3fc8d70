/*
 * Types the build plugin for TypeScript code that imports `typeface.mjs`.
 */
import type { Plugin } from 'vite';

export function usedWeights(): Plugin;
