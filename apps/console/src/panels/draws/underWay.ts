import { useState } from 'react';
import { usePendingFlash } from '../../components/kit/flash';

/** For a button that is busy until the room has answered its press, and long enough that a double press is one. */
export function useUnderWay(): [isBusy: boolean, start: (work: Promise<unknown>) => Promise<void>] {
  const [isFlashing, flash] = usePendingFlash();
  const [isUnderWay, setUnderWay] = useState(false);

  async function start(work: Promise<unknown>) {
    flash();
    setUnderWay(true);
    await work;
    setUnderWay(false);
  }

  return [isFlashing || isUnderWay, start];
}
