/**
 * Types the search for Electron; undefined means there is none.
 */
export function electronVersion(): string;
export function findElectron(): string | undefined;
export function ensureElectron(): string | undefined;
