import type { PresetSlot } from '../../cards/card';
import { gamePin } from '../../cards/cardFile';
import { slotDurationSec } from '../../cards/editor/pendingSave';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { isBehindCard } from '../../cards/seenCard';
import { observeShow } from '../../cards/showEdits';
import { gameLabel } from '../../catalogue/scoringGames';
import { useLiveRoundLocked } from '../../commands/liveRound';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { Banner, Button, ControlGroup, SettingsAdvanced } from '../../components/kit';
import { STR } from '../../locales/first';
import { GameWorkbench } from '../../panels/workbench/GameWorkbench';
import { PanelToCome } from '../../panels/workbench/PanelHost';
import { useConsole } from '../../store/console';
import { ControlsCard } from './ControlsCard';
import styles from './controls.module.css';
import { type HomeView, isSamePin } from './homeView';
import { PkLineup } from './lineup/PkLineup';
import type { PinActivation } from './pins/pinActivation';
import { pinLabel } from './pins/pinLabel';

interface LiveControlsProps extends Pick<PinActivation, 'activate'> {
  view: HomeView;
}

/** Runs the game that viewers see. */
export function LiveControls({ view, activate }: LiveControlsProps) {
  const { drifted, workbenchGameId, showsLineup, isAiring, arriving } = view;
  const isOpen = useConsole(({ status }) => status === 'open');
  const presentSec = useConsole((console) => console.roundDurationSec);
  const { setRoundDurationSec } = useConsole.getState();
  if (!view.isRoomKnown || view.isToCome) {
    return (
      <ControlsCard title={STR.scoringPage.workbenchTitle} view={view}>
        <PanelToCome />
      </ControlsCard>
    );
  }
  const lineup = (
    <SettingsAdvanced title={STR.hostLineup.panelTitle}>
      <PkLineup />
    </SettingsAdvanced>
  );
  return (
    <ControlsCard title={STR.scoringPage.workbenchTitle} view={view}>
      {drifted && <DriftedCard card={drifted} activate={activate} />}
      <CardBehindLive view={view} activate={activate} />
      <ControlGroup className={styles.panels} disabled={!isOpen || isAiring}>
        <GameConfigTargetProvider onUserCommand={observeShow}>
          <GameWorkbench
            gameId={workbenchGameId}
            durationSec={arriving ? slotDurationSec(arriving) : presentSec}
            onDurationChange={(sec) => setRoundDurationSec(sec)}
            pkLineup={showsLineup && lineup}
          />
        </GameConfigTargetProvider>
      </ControlGroup>
    </ControlsCard>
  );
}

/** The card on air has got another game, and viewers still see the one before. */
function DriftedCard({ card, activate }: Pick<PinActivation, 'activate'> & { card: PresetSlot }) {
  const isOpen = useConsole(({ status }) => status === 'open');
  const liveLabel = useConsole(({ state }) => gameLabel(state.activeGame));
  const isLocked = useLiveRoundLocked();
  const canApply = isOpen && !isLocked;
  const isSettled = usePresets((cards) => cards.settledCard(card.id) !== undefined);
  if (!isSettled) return null;
  const { liveCardChanged, liveCardChangedLocked, viewingApply } = STR.home;
  const lockedText = isLocked ? liveCardChangedLocked(liveLabel) : undefined;
  return (
    <Banner
      tone="warning"
      action={
        <Button
          tone="primary"
          disabled={!canApply}
          title={lockedText}
          onClick={() => void activate(gamePin(card.id))}
        >
          {viewingApply}
        </Button>
      }
    >
      {liveCardChanged(gameLabel(card.gameId ?? ''), liveLabel, canApply)}
      {lockedText && <div>{lockedText}</div>}
    </Banner>
  );
}

/** The card on air was changed since, and viewers see it as it was. */
function CardBehindLive({ view: { focused }, activate }: LiveControlsProps) {
  const isOpen = useConsole(({ status }) => status === 'open');
  const isLocked = useLiveRoundLocked();
  const onAir = useOnAir();
  const file = usePresets((cards) => cards.file);
  const card = usePresets((cards) => cards.settledCard(onAir.record?.slotId ?? null));
  const isBehind = useConsole((console) => isBehindCard(onAir, card, console));
  if (!card || !isBehind || !isOpen || (focused && !isSamePin(focused, gamePin(card.id)))) return null;
  const pin = gamePin(card.id);
  const { savedNotLive, viewingApply } = STR.home;
  return (
    <Banner
      tone="warning"
      action={
        <Button tone="primary" disabled={isLocked} onClick={() => void activate(pin, { apply: true })}>
          {viewingApply}
        </Button>
      }
    >
      {savedNotLive(pinLabel(pin, file))}
    </Banner>
  );
}
