import { useMemo, useState } from 'react';
import { ROUND_DEFAULT_SEC, roundLengthSec } from '../store/room/round';
import { emptySongDraft, type SongDraft } from '../store/tools/songDraft';

/** What a card holds beside its room. */
export interface CardLocalState {
  /** Length of a round. */
  durationSec: number;
  setDurationSec: (sec: number) => void;
  songDraft: SongDraft;
  setSongDraft: (change: Partial<SongDraft>) => void;
}

export type InitialCardLocal = Partial<Pick<CardLocalState, 'durationSec' | 'songDraft'>>;

/** The values of a card whose page keeps none. */
export function useOwnCardLocal(initial: InitialCardLocal = {}): CardLocalState {
  const [durationSec, setDurationSec] = useState(initial.durationSec ?? ROUND_DEFAULT_SEC);
  const [songDraft, setSongDraft] = useState(() => initial.songDraft ?? emptySongDraft());
  return useMemo(
    () => ({
      durationSec,
      setDurationSec: (sec) => setDurationSec(roundLengthSec(sec)),
      songDraft,
      setSongDraft: (change) => setSongDraft((draft) => ({ ...draft, ...change })),
    }),
    [durationSec, songDraft],
  );
}
