import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { servicesFolder } from './paths.mjs';

const DAY_MS = 24 * 60 * 60 * 1000;

/** What a console has stored, by key, if the streamer of the local show was connected on it yesterday. */
export function firstRecords() {
  const roster = readFileSync(join(servicesFolder, 'room', 'shows', 'roster.json'), 'utf8');
  const [{ handle, nickname }] = JSON.parse(roster).entries;
  return {
    'kelvo.hostRoster': roster,
    'moonrail.lastConnectHandle': handle,
    'moonrail.recentAccounts': [{ handle, nickname, lastConnectedAt: Date.now() - DAY_MS }],
  };
}

/** A plain browser has no host process that could give this to the page: a script in the page does. */
export function pageSeed(accountToken) {
  const records = Object.entries(firstRecords()).map(([key, value]) => [
    key,
    typeof value === 'string' ? value : JSON.stringify(value),
  ]);
  return [
    `globalThis.kelvoAccountToken=${JSON.stringify(accountToken)}`,
    `for(const [key,value] of ${JSON.stringify(records)})localStorage[key]??=value`,
  ].join(';');
}
