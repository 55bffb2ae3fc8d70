import { useState } from 'react';
import { playVipEntranceFromConsole } from '../../store/tools/vipEntrance';

/** Plays a fan's video, for a button that is busy meanwhile. */
export function useEntrancePlay(handle: string) {
  const [isPlaying, setPlaying] = useState(false);

  async function play() {
    setPlaying(true);
    await playVipEntranceFromConsole(handle);
    setPlaying(false);
  }

  return { isPlaying, play: () => void play() };
}
