/*
 * Pins the exact sources, in order, that `serverSources` derives from an address: secure names
 * also admit their parent domain's hosts, an IPv6 host becomes `*`, unreadable text gives none.
 */
import { expect, test } from 'vitest';
import { serverSources } from './contentPolicy';

test.each([
  [
    'wss://Room.kelvo.test/live',
    'wss://room.kelvo.test https://room.kelvo.test wss://*.kelvo.test https://*.kelvo.test',
  ],
  ['ws://192.168.1.20:8080', 'ws://192.168.1.20:8080 http://192.168.1.20:8080'],
  ['https://10.0.0.1', 'wss://10.0.0.1 https://10.0.0.1'],
  ['wss://[2001:db8::1]:8443', 'wss://*:8443 https://*:8443'],
  ['no address', ''],
])('for the room server %j the page may talk to %j', (address, sources) => {
  expect(serverSources(address).join(' ')).toBe(sources);
});
