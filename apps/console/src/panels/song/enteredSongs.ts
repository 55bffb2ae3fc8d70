import type { SongRoundEntry } from '@kelvo/protocol';
import { create } from 'zustand';

const useEnteredSongs = create<ReadonlyMap<string, string>>(() => new Map());

/** For a new signup. */
export const forgetSongs = () => useEnteredSongs.setState(new Map(), true);

/**
 * The song that was entered for a winner, and how to enter or take it back. It outlives the page: who comes back would
 * add it a second time.
 */
export function useEnteredSong({ userId, reachedAt }: SongRoundEntry) {
  // A viewer may win again while this page is not shown.
  const signUp = `${userId} ${reachedAt}`;
  const song = useEnteredSongs((songs) => songs.get(signUp));
  const setSong = (title: string | undefined) => {
    const songs = new Map(useEnteredSongs.getState());
    if (title === undefined) songs.delete(signUp);
    else songs.set(signUp, title);
    useEnteredSongs.setState(songs, true);
  };
  return [song, setSong] as const;
}
