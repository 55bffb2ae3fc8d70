import type { PresetSlot } from '../../cards/card';
import { gamePin } from '../../cards/cardFile';
import type { CardEditor } from '../../cards/editor/useCardEditor';
import { gameLabel } from '../../catalogue/scoringGames';
import { useLiveRoundLocked } from '../../commands/liveRound';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { Banner, Button } from '../../components/kit';
import { STR } from '../../locales/first';
import { GameWorkbench } from '../../panels/workbench/GameWorkbench';
import { PanelToCome } from '../../panels/workbench/PanelHost';
import { useConsole } from '../../store/console';
import { ControlsCard } from './ControlsCard';
import styles from './controls.module.css';
import type { HomeView } from './homeView';
import type { PinActivation } from './pins/pinActivation';

interface CardPreviewProps extends Pick<PinActivation, 'activate'> {
  view: HomeView;
  card: PresetSlot;
  editor: CardEditor;
}

/** How a card's controls will look once it is on air. Nothing in it can be used before. */
export function CardPreview({ view, card, editor, activate }: CardPreviewProps) {
  const { workbenchGameId, isAiring } = view;
  const { sandboxStatus, loading, target, local, onUserCommand } = editor;
  return (
    <ControlsCard title={STR.widgetPreview.previewTitle(gameLabel(workbenchGameId))} view={view}>
      <NotOnAir card={card} isAiring={isAiring} activate={activate} />
      {sandboxStatus === 'unavailable' && (
        <Banner tone="warning">{STR.scoringPage.sandboxUnavailable}</Banner>
      )}
      {loading ? (
        <PanelToCome />
      ) : (
        <fieldset className={styles.preview} disabled inert>
          <GameConfigTargetProvider key={card.id} target={target} local={local} onUserCommand={onUserCommand}>
            <GameWorkbench
              gameId={workbenchGameId}
              slotId={card.id}
              durationSec={local.durationSec}
              onDurationChange={local.setDurationSec}
            />
          </GameConfigTargetProvider>
        </fieldset>
      )}
    </ControlsCard>
  );
}

type NotOnAirProps = Pick<CardPreviewProps, 'card' | 'activate'> & Pick<HomeView, 'isAiring'>;

function NotOnAir({ card, isAiring, activate }: NotOnAirProps) {
  const isLocked = useLiveRoundLocked();
  const isOpen = useConsole(({ status }) => status === 'open');
  const liveLabel = useConsole(({ state }) => gameLabel(state.activeGame));
  const { previewLocked, viewingNotLive, viewingApply } = STR.home;
  if (isLocked) return <p className={styles.hint}>{previewLocked(liveLabel)}</p>;
  return (
    <Banner
      tone="warning"
      action={
        <Button
          tone="primary"
          pending={isAiring}
          disabled={!isOpen}
          onClick={() => void activate(gamePin(card.id))}
        >
          {viewingApply}
        </Button>
      }
    >
      {viewingNotLive}
    </Banner>
  );
}
