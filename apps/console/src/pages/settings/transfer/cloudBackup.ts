import { isRecord, type JsonRecord } from '@kelvo/protocol';
import { isSaved } from '../../../cards/card';
import { readPresetTransfer } from '../../../cards/transfer/transferFile';
import { askAccountService } from '../../../services/accountHttp';
import { getStoredAccountToken } from '../../../services/credentials';
import { parseJson } from '../../../services/jsonText';
import { orNone } from '../../../store/connection/credentialRecovery';
import { currentInteraction, currentPresets, joinBackup } from './backupFile';

/** The backup that the account service keeps for the account of this console. */

/** The account service does not know the account, or the console holds none that it can read. */
export class AccountRefused extends Error {}

type Change = Record<'snapshot' | 'updatedAt' | 'interaction', unknown>;

/** It may take as long as it does: the backup can be large, and the line slow. */
async function cloud(action: 'read'): Promise<JsonRecord>;
async function cloud(action: 'write', change: Change): Promise<JsonRecord>;
async function cloud(action: 'read' | 'write', change?: Change): Promise<JsonRecord> {
  const token = await orNone(getStoredAccountToken());
  if (!token) throw new AccountRefused();
  const { ok, status, text } = await askAccountService('/api/license/presets', {
    token,
    action,
    ...change,
  }).catch((cause) => {
    throw new Error('cloud_failed', { cause });
  });
  if (status === 401) throw new AccountRefused();
  if (status === 409) throw new Error('cloud_conflict');
  const reply = parseJson(text);
  if (!ok || reply === undefined) throw new Error('cloud_rejected');
  return isRecord(reply) ? reply : {};
}

/** Asks the streamer whether cards that only the cloud has may go; gets their names, as far as they can be read. */
type ConfirmLoss = (cards: readonly string[]) => Promise<boolean>;

export async function saveToCloud(confirm: ConfirmLoss) {
  const snapshot: unknown = JSON.parse(await currentPresets());
  const namesHere = namesOfCards(snapshot) ?? [];
  const write = async () => {
    const { snapshot: stored, updatedAt, interaction } = await cloud('read');
    // On a new computer this button stands beside the one that would fetch them.
    const lost = stored ? namesOfCards(stored)?.filter((name) => !namesHere.includes(name)) : [];
    if (lost?.length !== 0 && !(await confirm(lost ?? []))) throw new Error('cancelled');
    // Without the room, what the cloud has of its settings stays.
    const kept = currentInteraction() ?? interaction ?? undefined;
    await cloud('write', { snapshot, updatedAt, interaction: kept });
  };
  try {
    await write();
  } catch (error) {
    // Another computer was faster; the next try reads what it wrote.
    if (!(error instanceof Error) || error.message !== 'cloud_conflict') throw error;
    await write();
  }
}

/** Nothing when this console can't read the cards, such as those of a newer one. */
function namesOfCards(snapshot: unknown): string[] | undefined {
  try {
    const { presets } = readPresetTransfer(JSON.stringify(snapshot));
    return presets.filter(isSaved).map(({ name }) => name);
  } catch {
    return undefined;
  }
}

/** The backup as a text that can be restored. */
export async function readFromCloud(): Promise<string> {
  const { snapshot, interaction } = await cloud('read');
  if (!snapshot) throw new Error('missing_backup');
  return joinBackup(Object(snapshot), interaction);
}
