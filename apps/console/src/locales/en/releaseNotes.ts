/*
 * Stores the English release notes by version, each version holding a list of full sentences.
 */
import type { ReleaseHistory } from '../releaseNotes';

/**
 * A single note still needs its array, as 4.2.16 shows; newer versions come first.
 */
export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'The console downloads new versions between two streams and installs them when you say so.',
    'Your presets and interaction settings can move to a new computer, through the cloud or as a file.',
    'The settings page diagnoses connection problems and can send logs to support.',
  ],
  '4.2.16': ['A preset that was deleted by mistake can be brought back.'],
  '3.19.0': ['This computer remembers the TikTok accounts that were connected lately.'],
};
