import type { MessageCatalogue } from '../locales';
import { STR } from '../locales/first';
import { fill, type SignatureGiftNames } from '../store/hosts/hostRoster';

/** The texts that commands and panels share, under the names they are known by. */

export const configIssueCopy = (): MessageCatalogue['configIssues'] => STR.configIssues;

/** What the lineups of the PK duel and the gauntlet say about hosts, seats and their gifts. */
export const lineupCopy = (): MessageCatalogue['lineup'] => STR.lineup;

/** What the dialog that corrects a PK score says. */
export const pkScoreCorrectionCopy = (): MessageCatalogue['pkScoreCorrection'] => STR.pkScoreCorrection;

/** What the picker of a tool's saved sets says. */
export const configurationStrings = (): MessageCatalogue['savedSets'] => STR.savedSets;

export const tiktokNotConnectedCopy = (): MessageCatalogue['tiktokWarning'] => STR.tiktokWarning;

/** The start button's name once a round is over. */
export const roundRestartLabel = (): string => STR.roundControls.startAgain;

type TransferTexts = MessageCatalogue['signatureGiftTransfer'];

/** What the streamer reads before a signature gift passes from one host to another. */
export function signatureGiftTransferCopy(
  names: SignatureGiftNames,
  { deferred = false } = {},
): Pick<TransferTexts, 'title' | 'prompt' | 'confirm' | 'hint' | 'pkPrompt'> {
  const { title, prompt, confirm, hint, pkPrompt, deferredPrompt, deferredHint } = STR.signatureGiftTransfer;
  return {
    title: fill(title, names),
    prompt: fill(deferred ? deferredPrompt : prompt, names),
    confirm: fill(confirm, names),
    hint: fill(deferred ? deferredHint : hint, names),
    pkPrompt: fill(pkPrompt, names),
  };
}
