import { type ReactNode, type SyntheticEvent, useMemo } from 'react';
import { isEditorClosing } from '../services/closing';

/** The phase of an event whose handlers have all run. */
const EVENT_PHASE_NONE = 0;

/**
 * Whether the streamer's input is being handled right now. Commands sent meanwhile are the streamer's own; those that
 * a panel sends by itself, when it appears or the room changes, are not.
 */
export class UserInput {
  private event: Event | null = null;

  get isGoingOn(): boolean {
    return this.event !== null || isEditorClosing();
  }

  /** To be called before any handler of the panels sees the event. */
  begin(event: Event) {
    this.event = event;
    // A handler may keep the event from bubbling back here. The microtask may run between two handlers, the timer not.
    queueMicrotask(() => {
      if (event.eventPhase === EVENT_PHASE_NONE) this.endOf(event);
    });
    setTimeout(() => this.endOf(event), 0);
  }

  end() {
    this.event = null;
  }

  private endOf(event: Event) {
    if (this.event === event) this.end();
  }
}

const WATCHED_EVENTS = [
  'Click',
  'Input',
  'Change',
  'Blur',
  'KeyDown',
  'KeyUp',
  'PointerDown',
  'PointerUp',
  'PointerCancel',
  'LostPointerCapture',
  'DragStart',
  'Drop',
] as const;

interface InputWatchProps {
  userInput: UserInput;
  children: ReactNode;
}

/** Follows the input to everything inside it, also to dialogs: React's events pass here on their way from those too. */
export function InputWatch({ userInput, children }: InputWatchProps) {
  const handlers = useMemo(() => {
    const begin = ({ nativeEvent }: SyntheticEvent) => userInput.begin(nativeEvent);
    const end = () => userInput.end();
    return Object.fromEntries(
      WATCHED_EVENTS.flatMap((name) => [
        [`on${name}Capture`, begin],
        [`on${name}`, end],
      ]),
    );
  }, [userInput]);
  return (
    <div style={{ display: 'contents' }} {...handlers}>
      {children}
    </div>
  );
}
