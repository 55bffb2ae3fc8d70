import { useEffect, useRef } from 'react';

/** For who comes back with an answer: tells whether the component is still on the page. */
export function useStillShown(): () => boolean {
  const isShown = useRef(false);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  return () => isShown.current;
}
