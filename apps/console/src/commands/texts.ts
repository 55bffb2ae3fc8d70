import { type MessageCatalogue, STR } from '../locales';

/** The texts that commands and panels share, under the names they are known by. */

export const configIssueCopy = (): MessageCatalogue['configIssues'] => STR.configIssues;

/** What the lineups of the PK duel and the gauntlet say about hosts, seats and their gifts. */
export const lineupCopy = (): MessageCatalogue['lineup'] => STR.lineup;

/** What the dialog that corrects a PK score says. */
export const pkScoreCorrectionCopy = (): MessageCatalogue['pkScoreCorrection'] => STR.pkScoreCorrection;

/** What the picker of a tool's saved sets says. */
export const configurationStrings = (): MessageCatalogue['savedSets'] => STR.savedSets;

export const tiktokNotConnectedCopy = (): MessageCatalogue['tiktokWarning'] => STR.tiktokWarning;
