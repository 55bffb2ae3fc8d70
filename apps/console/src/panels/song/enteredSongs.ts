import type { SongRoundEntry } from '@kelvo/protocol';
import { create } from 'zustand';

interface EnteredSong {
  title: string;
  isAdded: boolean;
}

const NOTHING: EnteredSong = { title: '', isAdded: false };

const useEnteredSongs = create<Readonly<Record<string, EnteredSong>>>(() => ({}));

/** For a new signup. */
export const forgetSongs = () => useEnteredSongs.setState({}, true);

/**
 * The song that is entered for a winner, and how to change it. It outlives the page: who comes back would have to ask the
 * winner again, or add the song a second time.
 */
export function useEnteredSong({ userId, reachedAt }: SongRoundEntry) {
  // A viewer may win again while this page is not shown.
  const signUp = `${userId} ${reachedAt}`;
  const song = useEnteredSongs((songs) => songs[signUp] ?? NOTHING);
  const enter = (change: Partial<EnteredSong>) =>
    useEnteredSongs.setState((songs) => ({ [signUp]: { ...NOTHING, ...songs[signUp], ...change } }));
  return [song, enter] as const;
}
