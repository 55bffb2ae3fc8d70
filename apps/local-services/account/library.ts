import type { JsonRecord } from '@kelvo/protocol';
import type { Answer } from '../http';

/** What the account's pictures and videos have in common. */

export interface MediaFile {
  id: string;
  mime: string;
  content: Buffer;
  createdAt: string;
}

/**
 * Where uploads go and files lie. The console takes https addresses only; a browser test sends what goes there to
 * `/media` of this service.
 */
export const MEDIA_BASE = 'https://media.kelvo.example';

export type Call = (body: JsonRecord) => Answer;

export const FULL: Answer = { status: 409, body: { error: 'limit_reached' } };

export function removeFrom(files: Map<string, MediaFile>): Call {
  return ({ id }) =>
    files.delete(String(id)) ? { body: { ok: true } } : { status: 404, body: { error: 'not_found' } };
}
