/*
 * Turns a base address into the address of one socket: the base is parsed, then the options,
 * credentials and connection id are written into its query.
 */
import { CLIENT_CAPS, CONN_ID_PARAM } from '@kelvo/protocol';
import { parseAddress } from './address';
import type { WsClientOptions } from './options';

export interface Credentials {
  token?: string;
  exp?: number;
}

/** The address of one socket. Parameters that the base address brings along stay. Throws for what is no address. */
export function endpoint(base: string, options: WsClientOptions, auth: Credentials, connId: string): string {
  const address = parseAddress(base);
  if (!address) throw new TypeError('the room server address does not parse');
  const parameters: [string, string | undefined][] = [
    ['room', options.room],
    ['role', options.role],
    ['token', auth.token],
    ['exp', auth.exp?.toString()],
    ['lang', options.lang],
    ['client', options.clientVersion],
    ['platform', options.clientPlatform],
    ['arch', options.clientArch],
    ['widget', options.widget],
    ['preview', options.preview ? '1' : undefined],
    [CONN_ID_PARAM, connId],
    ['caps', CLIENT_CAPS.join(',')],
  ];
  for (const [name, value] of parameters) {
    // Empty values are skipped, so the base keeps its own parameter of that name; otherwise `set`
    // replaces it instead of adding a second one. An `exp` of 0 still goes out, since the text "0"
    // is not empty.
    if (value) address.searchParams.set(name, value);
  }
  return address.toString();
}
