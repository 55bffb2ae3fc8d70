import { type CommandPayload, GAME_IDS, type GameId, isPkDuelGame, PK_CARD_GAME } from '@kelvo/protocol';
import { INTERACT_TOOL_IDS, isOfferedTool } from '../catalogue/interactTools';
import { useCardLocal } from '../commands/targetContext';
import type { PanelMode } from '../panels/panelProps';
import { gamePanelFor, toolPanelFor } from '../panels/registry';
import { GameWorkbench } from '../panels/workbench/GameWorkbench';
import { InteractToolPanel } from '../panels/workbench/InteractToolPanel';
import { airCard, EditedCard } from './cards/airedCard';
import type { PlayedPanel } from './randomStreamer';

/** For tests that go through all panels. */
export interface EachPanel extends PlayedPanel {
  load: () => Promise<void> | undefined;
}

function GamePanel({ game, mode }: { game: GameId; mode: PanelMode }) {
  const { durationSec, setDurationSec } = useCardLocal();
  return (
    <GameWorkbench gameId={game} mode={mode} durationSec={durationSec} onDurationChange={setDurationSec} />
  );
}

export const panelsIn = (mode: PanelMode): EachPanel[] => [
  // All duels have the same panel.
  ...GAME_IDS.filter((game) => game === PK_CARD_GAME || !isPkDuelGame(game)).map(
    (game): EachPanel => ({
      name: `${game} (${mode})`,
      panel: <GamePanel game={game} mode={mode} />,
      game,
      target: mode === 'config' ? 'sandbox' : 'live',
      load: () => gamePanelFor(game)?.load(),
    }),
  ),
  ...INTERACT_TOOL_IDS.filter(isOfferedTool).map(
    (tool): EachPanel => ({
      name: `${tool} (${mode})`,
      panel: <InteractToolPanel tool={tool} mode={mode} />,
      target: 'live',
      load: () => toolPanelFor(tool)?.load(),
    }),
  ),
];

/** Nobody puts a show on air without people. So many that no evening removes them all: an empty stage is filled anew. */
const members = Array.from('abcdefgh', (memberId) => ({ memberId, name: `Guest ${memberId}` }));
const PEOPLE: readonly CommandPayload[] = [
  { cmd: 'gauntlet.setQueue', members },
  { cmd: 'solo.setQueue', members },
  { cmd: 'monopoly.setSeats', sides: ['A', 'B'], names: { A: 'Ann', B: 'Bob' } },
];

/** The editors of the card on air: viewers see every change, and the card gets it too. */
export const cardsOnAir = (): EachPanel[] =>
  panelsIn('config').flatMap(({ game, load }) =>
    game
      ? {
          name: `${game} (on air)`,
          panel: (
            <EditedCard game={game}>
              {({ durationSec, setDurationSec }) => (
                <GameWorkbench
                  gameId={game}
                  mode="config"
                  slotId={1}
                  durationSec={durationSec}
                  onDurationChange={setDurationSec}
                />
              )}
            </EditedCard>
          ),
          game,
          target: 'live' as const,
          setup: PEOPLE,
          airCard,
          load,
        }
      : [],
  );
