import type { RoomState } from '@kelvo/protocol';
import { createContext, type ReactNode, use, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useConsole } from '../store/console';
import { type CardLocalState, type InitialCardLocal, useOwnCardLocal } from './cardLocal';
import { type ConfigSender, createConfigSender } from './configSender';
import type { EditWatch } from './sendEdit';
import { type ConfigTarget, LIVE_TARGET, pickConfirmed, pickState } from './target';
import { InputWatch, UserInput } from './userInput';

interface TargetContext extends EditWatch {
  target: ConfigTarget;
  /** The card's own values; absent for the live room, whose values are in the store. */
  local?: CardLocalState | undefined;
}

export const GameConfigTargetContext = createContext<TargetContext>({ target: LIVE_TARGET });

interface GameConfigTargetProviderProps
  extends Pick<EditWatch, 'onUserCommand' | 'keepWithoutRoom' | 'onEdit'> {
  target?: ConfigTarget;
  /** Where the provider's own card values begin when the page keeps none. */
  initialLocal?: InitialCardLocal;
  local?: CardLocalState;
  children: ReactNode;
}

/** Points every panel inside it to a room. Panels outside any provider work on the live room. */
export function GameConfigTargetProvider({
  target = LIVE_TARGET,
  initialLocal,
  local,
  onUserCommand,
  keepWithoutRoom,
  onEdit,
  children,
}: GameConfigTargetProviderProps) {
  const [userInput] = useState(() => new UserInput());
  const ownLocal = useOwnCardLocal(initialLocal);
  const sandboxId = target.kind === 'sandbox' ? target.id : null;
  const steadyTarget = useMemo<ConfigTarget>(
    () => (sandboxId === null ? LIVE_TARGET : { kind: 'sandbox', id: sandboxId }),
    [sandboxId],
  );
  const cardLocal = sandboxId === null ? undefined : (local ?? ownLocal);
  const context = useMemo(
    () => ({ target: steadyTarget, local: cardLocal, userInput, onUserCommand, keepWithoutRoom, onEdit }),
    [steadyTarget, cardLocal, userInput, onUserCommand, keepWithoutRoom, onEdit],
  );
  const isWatched = onUserCommand || onEdit;
  return (
    <GameConfigTargetContext value={context}>
      {isWatched ? <InputWatch userInput={userInput}>{children}</InputWatch> : children}
    </GameConfigTargetContext>
  );
}

export function useGameConfigTarget(): ConfigTarget {
  return use(GameConfigTargetContext).target;
}

/**
 * A value of the target's room. The view is drawn again when the value is another one; a selector that builds a new
 * list or record each time needs `isEqual`.
 */
export function useConfigState<Value>(
  selector: (state: RoomState) => Value,
  isEqual?: (last: Value, next: Value) => boolean,
): Value {
  const target = useGameConfigTarget();
  const last = useRef<{ value: Value } | null>(null);
  return useConsole((console) => {
    const value = selector(pickState(console, target));
    if (!isEqual) return value;
    if (!last.current || !isEqual(last.current.value, value)) last.current = { value };
    return last.current.value;
  });
}

/**
 * A value of the target's room as its server last told it: for what answers the room, such as a correction that the panel
 * makes by itself, or an effect that plays once the overlay has it.
 */
export function useConfirmedState<Value>(selector: (state: RoomState) => Value): Value {
  const target = useGameConfigTarget();
  return useConsole((console) => selector(pickConfirmed(console, target)));
}

/** The live room at this moment, with all edits under way applied. */
export function liveRoom(): RoomState {
  return pickState(useConsole.getState(), LIVE_TARGET);
}

/** A value of the live room, whatever the panel edits. */
export function useLiveState<Value>(selector: (state: RoomState) => Value): Value {
  return useConsole((console) => selector(pickState(console, LIVE_TARGET)));
}

export function useConfigSend(): ConfigSender {
  const { target, userInput, onUserCommand, keepWithoutRoom, onEdit } = use(GameConfigTargetContext);
  // Ends the input after every drawing, so that a panel's own corrections don't count as the streamer's.
  useLayoutEffect(() => userInput?.end());
  return useMemo(
    () => createConfigSender(target, { userInput, onUserCommand, keepWithoutRoom, onEdit }),
    [target, userInput, onUserCommand, keepWithoutRoom, onEdit],
  );
}

/** The card's own values, or the live room's. */
export function useCardLocal(): CardLocalState {
  const { local } = use(GameConfigTargetContext);
  const durationSec = useConsole((console) => console.roundDurationSec);
  const songDraft = useConsole((console) => console.songDraft);
  const { setRoundDurationSec, setSongDraft } = useConsole.getState();
  return local ?? { durationSec, setDurationSec: (sec) => setRoundDurationSec(sec), songDraft, setSongDraft };
}
