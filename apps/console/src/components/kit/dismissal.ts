import { type RefObject, useEffect, useEffectEvent } from 'react';

/**
 * Closes an open box at Escape, at a press or the focus beside its owner, and at further events that make its place
 * or content outdated. Whatever happens inside the owner leaves it open.
 */
export function useDismissal(
  isOpen: boolean,
  owner: RefObject<HTMLElement | null>,
  onDismiss: () => void,
  furtherEvents = '',
) {
  const dismiss = useEffectEvent(onDismiss);
  useEffect(() => {
    if (!isOpen) return;
    const watched = new AbortController();
    const options = { capture: true, signal: watched.signal };
    for (const name of `mousedown focusin ${furtherEvents}`.trim().split(' ')) {
      const onEvent = ({ target }: Event) => {
        if (!(target instanceof Node && owner.current?.contains(target))) dismiss();
      };
      window.addEventListener(name, onEvent, options);
    }
    const onKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape') return;
      // A dialog around the box stays open.
      event.stopPropagation();
      dismiss();
    };
    window.addEventListener('keydown', onKey, options);
    return () => watched.abort();
  }, [isOpen, owner, furtherEvents]);
}
