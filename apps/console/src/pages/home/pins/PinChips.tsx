import { isRetiredGame } from '@kelvo/protocol';
import { type DragEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { cardAiring } from '../../../cards/airing/airing';
import { findSlot } from '../../../cards/card';
import { gamePin, pinIndex, refKey } from '../../../cards/cardFile';
import { useOnAir } from '../../../cards/onAir';
import { usePresets } from '../../../cards/presets';
import { configIssueText } from '../../../commands/issues/configIssues';
import { useLiveRoundLocked } from '../../../commands/liveRound';
import { configIssueCopy } from '../../../commands/texts';
import { goToConfig, goToScoring } from '../../../components/frame/route';
import { Banner, Button, NewBadge } from '../../../components/kit';
import { stepOfArrow } from '../../../components/kit/roving';
import { STR } from '../../../locales/first';
import { useConsole } from '../../../store/console';
import type { PinnedRef } from '../../../store/consoleState';
import { gameEntryId, toolEntryId } from '../../../store/room/catalogRead';
import { type HomeView, isSamePin } from '../homeView';
import styles from './PinChips.module.css';
import type { PinActivation } from './pinActivation';
import { usePinIssue } from './pinIssues';
import { chipLabels, pinLabel } from './pinLabel';

interface PinChipsProps {
  view: HomeView;
  activation: PinActivation;
}

/** The streamer's cards and tools in a row: one press, and viewers see the card. */
export function PinChips({ view, activation }: PinChipsProps) {
  const { pins, shown } = view;
  const file = usePresets((cards) => cards.file);
  const [dragged, setDragged] = useState<PinnedRef | null>(null);
  const labels = chipLabels(pins, file);
  const chips = useRef<HTMLDivElement>(null);
  const shownKey = shown && refKey(shown);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each pin is brought into sight once
  useLayoutEffect(() => revealPressed(chips.current), [shownKey]);

  function move(pin: PinnedRef | null, target: PinnedRef | undefined) {
    setDragged(null);
    if (!pin || !target) return;
    const { pinnedOrder } = file;
    void usePresets.getState().reorderPinned(pinIndex(pinnedOrder, pin), pinIndex(pinnedOrder, target));
  }

  return (
    <div className={styles.pins}>
      <div ref={chips} className={styles.chips}>
        {pins.map((pin, index) => (
          <PinChip
            key={refKey(pin)}
            pin={pin}
            label={labels[index] ?? ''}
            isShown={isSamePin(pin, shown)}
            isDragged={isSamePin(pin, dragged)}
            onPress={() => void activation.activate(pin)}
            onDrag={setDragged}
            onDrop={() => move(dragged, pin)}
            onStep={(step) => move(pin, pins[index + step])}
          />
        ))}
        <button type="button" className={styles.add} onClick={addGame}>
          {STR.home.addPinChip}
        </button>
      </div>
      <BelowChips view={view} activation={activation} />
    </div>
  );
}

/** Moves only the chips, never the page. */
function revealPressed(chips: HTMLElement | null) {
  const chip = chips?.querySelector<HTMLElement>('[aria-pressed="true"]');
  if (!chips || !chip) return;
  const top = chip.offsetTop - chips.offsetTop;
  const isInSight = top >= chips.scrollTop && top + chip.offsetHeight <= chips.scrollTop + chips.clientHeight;
  if (!isInSight) chips.scrollTop = top;
}

interface PinChipProps {
  pin: PinnedRef;
  label: string;
  isShown: boolean;
  isDragged: boolean;
  onPress: () => void;
  onDrag: (pin: PinnedRef | null) => void;
  onDrop: () => void;
  /** Moves it on by a place, or back by -1. */
  onStep: (step: number) => void;
}

function PinChip({ pin, label, isShown, isDragged, onPress, onDrag, onDrop, onStep }: PinChipProps) {
  const isCard = pin.kind === 'game';
  const isOffline = useConsole(({ status }) => status !== 'open');
  const isUnderWay = useOnAir(({ underWay }) => isCard && underWay === pin.slotId);
  const issue = usePinIssue(pin);
  const entryId = useCatalogEntry(pin);
  return (
    <button
      type="button"
      className={styles.chip}
      data-pin
      title={issue && configIssueText(issue)}
      aria-pressed={isShown}
      aria-busy={isUnderWay || undefined}
      data-issue={issue !== undefined || undefined}
      data-dragged={isDragged || undefined}
      disabled={isCard && isOffline}
      onClick={onPress}
      aria-keyshortcuts="ArrowLeft ArrowRight"
      onKeyDown={(event) => {
        const step = stepOfArrow(event);
        if (!step) return;
        event.preventDefault();
        onStep(step);
      }}
      draggable
      onDragStart={(event: DragEvent) => {
        event.dataTransfer.effectAllowed = 'move';
        event.dataTransfer.setData('text/plain', label);
        onDrag(pin);
      }}
      onDragOver={(event) => event.preventDefault()}
      onDrop={(event) => {
        event.preventDefault();
        onDrop();
      }}
      onDragEnd={() => onDrag(null)}
    >
      <bdi className={styles.label}>{label}</bdi>
      {entryId && <NewBadge entryId={entryId} />}
    </button>
  );
}

function useCatalogEntry(pin: PinnedRef): string | null {
  const gameId = usePresets(({ file }) => pin.kind === 'game' && findSlot(file.presets, pin.slotId)?.gameId);
  if (pin.kind === 'interact') return toolEntryId(pin.toolId);
  return gameId ? gameEntryId(gameId) : null;
}

/** The page opens a free place, and leaves the card that was played last alone. */
function addGame() {
  usePresets.getState().setSelectedSlotId(null);
  goToScoring();
}

/** What there is to say about the pins, and what the streamer can do about it. */
function BelowChips({ view, activation }: PinChipsProps) {
  const isLocked = useLiveRoundLocked();
  const { focused } = view;
  const isRetired = usePresets(
    ({ file }) =>
      focused?.kind === 'game' && isRetiredGame(findSlot(file.presets, focused.slotId)?.gameId ?? ''),
  );
  return (
    <>
      <div className={styles.line} data-silent={isLocked || undefined}>
        <p className={styles.hint}>{STR.home.switchHint}</p>
        {!isLocked && <AgainButton view={view} activation={activation} />}
      </div>
      {activation.blocked && <BlockedPin pin={activation.blocked} />}
      {isRetired && <Banner tone="warning">{STR.scoringPage.retiredGameBanner}</Banner>}
    </>
  );
}

/** Goes by itself once the set-up is complete. */
function BlockedPin({ pin }: { pin: PinnedRef }) {
  const issue = usePinIssue(pin);
  const label = usePresets(({ file }) => pinLabel(pin, file));
  const { labelSep, goToConfig: goToSettings } = configIssueCopy();
  if (!issue) return null;
  return (
    <div role="alert" className={styles.alert}>
      <span>
        <bdi>{label}</bdi>
        {labelSep}
        {configIssueText(issue)}
      </span>
      <Button tone="ghost" onClick={() => goToConfig(pin)}>
        {goToSettings}
      </Button>
    </div>
  );
}

/** For a card of which nobody can tell whether viewers see it as it is now. */
function AgainButton({ view, activation }: Pick<PinChipsProps, 'view' | 'activation'>) {
  const { focused, viewed, drifted } = view;
  const offered = useOnAir((airing) => airing.offered);
  const isOpen = useConsole(({ status }) => status === 'open');
  const hasGame = usePresets(({ file }) => Boolean(findSlot(file.presets, offered)?.gameId));
  const isStale = offered !== null && !(hasGame && isSamePin(focused, gamePin(offered)));
  useEffect(() => {
    if (isStale) cardAiring.offer(null);
  }, [isStale]);
  // The card's own notice has the same button.
  if (offered === null || isStale || viewed || drifted) return null;
  return (
    <Button
      tone="ghost"
      disabled={!isOpen}
      onClick={() => void activation.activate(gamePin(offered), { apply: true })}
    >
      {STR.home.viewingApply}
    </Button>
  );
}
