import { type ReactNode, useEffect } from 'react';
import { type CardEditor, useCardEditor } from '../../cards/editor/useCardEditor';
import { usePresets } from '../../cards/presets';
import { PinButton } from '../../components/blocks/PinButton';
import { TiktokNotConnectedBanner } from '../../components/blocks/TiktokNotConnectedBanner';
import { EditConfigButton } from '../../components/frame/EditConfigButton';
import { goToScoring } from '../../components/frame/route';
import { Banner, Button, CollapsibleSection, Panel } from '../../components/kit';
import { STR } from '../../locales/first';
import { codeOf } from '../../panels/registry';
import { InteractToolPanel } from '../../panels/workbench/InteractToolPanel';
import { PanelHost } from '../../panels/workbench/PanelHost';
import { useConsole } from '../../store/console';
import type { PinnedRef } from '../../store/consoleState';
import { roundPhaseOf } from '../../store/room/round';
import { GiftLedger } from '../live/GiftLedger';
import { CardPreview } from './CardPreview';
import { HomeVipEntrance } from './entrance/HomeVipEntrance';
import styles from './HomePage.module.css';
import type { HomeView } from './homeView';
import { LiveControls } from './LiveControls';
import { LiveRoundStrip } from './LiveRoundStrip';
import { PinChips } from './pins/PinChips';
import { type PinActivation, usePinActivation } from './pins/pinActivation';
import { useHomeStage, useHomeView, usePanelsOfPins, useReadMark, useRememberedRound } from './useHomeView';

/** It stands below what the show needs at once. */
const liveDataPanel = codeOf(async () => (await import('../live/LiveDataPanel')).LiveDataPanel);

/** Where the streamer runs the show. */
export default function HomePage() {
  const view = useHomeView();
  // A card that is looked at before it goes on air has a room of its own.
  const editor = useCardEditor({
    slotId: view.viewed?.id ?? null,
    gameId: view.workbenchGameId,
    enabled: view.viewed !== null,
  });
  const activation = usePinActivation(view);
  useEffect(() => void usePresets.getState().init(), []);
  useHomeStage(view);
  useRememberedRound(view);
  usePanelsOfPins();
  useReadMark(view, view.viewed !== null && editor.loading);

  const { pins, focused, hasEntranceFocus } = view;
  const entranceActions = hasEntranceFocus && focused && <ToolActions pin={focused} />;
  return (
    <div className={styles.page}>
      <TiktokNotConnectedBanner />
      {view.needsWayBack && <LiveRoundStrip />}
      {pins.length > 0 && <PinChips view={view} activation={activation} />}
      <div className={styles.columns} data-entrance={hasEntranceFocus || undefined}>
        <div className={styles.main}>
          <Controls view={view} editor={editor} activation={activation} />
          {pins.length > 0 && <LiveData />}
        </div>
        <div className={styles.side}>
          <HomeVipEntrance placement={hasEntranceFocus ? 'main' : 'side'} actions={entranceActions} />
          <div className={styles.ledger}>
            <GiftLedger />
          </div>
        </div>
      </div>
    </div>
  );
}

interface ControlsProps {
  view: HomeView;
  editor: CardEditor;
  activation: PinActivation;
}

/** What the page is about: a tool, a card before it goes on air, or the game that viewers see. */
function Controls({ view, editor, activation: { activate } }: ControlsProps) {
  const { pins, focused, viewed, hasEntranceFocus } = view;
  const loaded = usePresets((cards) => cards.loaded);
  const loadError = usePresets((cards) => cards.loadError);
  const hasRound = useConsole(({ state }) => roundPhaseOf(state) !== 'idle');
  if (hasEntranceFocus) return null;
  if (loadError) {
    return (
      <>
        <UnreadableCards />
        <LiveControls view={view} activate={activate} />
      </>
    );
  }
  if (pins.length === 0) {
    return (
      <>
        {hasRound && <LiveControls view={view} activate={activate} />}
        {loaded && <EmptyPinState onGoScoring={goToScoring} />}
      </>
    );
  }
  if (focused?.kind === 'interact') {
    return <InteractToolPanel tool={focused.toolId} pin={<ToolActions pin={focused} />} />;
  }
  if (viewed) {
    return <CardPreview view={view} card={viewed} editor={editor} activate={activate} />;
  }
  return <LiveControls view={view} activate={activate} />;
}

/** During a show the streamer looks at it now and then. */
function LiveData() {
  const isLive = useConsole(({ liveMode }) => liveMode);
  const panel = <PanelHost code={liveDataPanel} subject="liveData" props={{}} />;
  if (!isLive) return panel;
  return (
    <CollapsibleSection title={STR.liveData.titleSuffix} defaultOpen={false}>
      {panel}
    </CollapsibleSection>
  );
}

function ToolActions({ pin }: { pin: PinnedRef }): ReactNode {
  if (pin.kind !== 'interact') return null;
  const { togglePinnedInteractTool } = usePresets.getState();
  return (
    <>
      <EditConfigButton target={pin} />
      <PinButton pinned onToggle={() => void togglePinnedInteractTool(pin.toolId)} />
    </>
  );
}

function EmptyPinState({ onGoScoring }: { onGoScoring: () => void }) {
  const { emptyPinsTitle, emptyPinsHint, emptyPinsCta } = STR.home;
  return (
    <Panel title={emptyPinsTitle}>
      <p className={styles.hint}>{emptyPinsHint}</p>
      <div>
        <Button tone="primary" onClick={onGoScoring}>
          {emptyPinsCta}
        </Button>
      </div>
    </Panel>
  );
}

/** The show goes on without the cards. */
function UnreadableCards() {
  return (
    <Banner
      tone="danger"
      role="alert"
      action={<Button onClick={() => void usePresets.getState().init()}>{STR.reportOverview.retry}</Button>}
    >
      {STR.settingsTransfer.errorPresetsUnreadable}
    </Banner>
  );
}
