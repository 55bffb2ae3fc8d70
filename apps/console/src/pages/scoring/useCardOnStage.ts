import { freezeTopPercentOf, supportsPkOfficialMatch } from '@kelvo/protocol';
import { useEffect } from 'react';
import { widgetForGame } from '../../catalogue/scoringGames';
import { useConsole } from '../../store/console';
import type { ScoringCard } from './useScoringCard';

/** The stage beside the page shows the card's game. */
export function useCardOnStage({ gameId, editor }: ScoringCard) {
  const matchBarPct = useConsole((console) => {
    const { pk, fx } = editor.selectTarget(console) ?? console.state;
    const isOfficial = supportsPkOfficialMatch(gameId) && pk.playMode === 'official';
    return isOfficial ? freezeTopPercentOf(fx?.freezeTopPercent) : null;
  });
  const widget = widgetForGame(gameId);
  useEffect(() => {
    useConsole.getState().setStageWidget(widget, null, { officialMatchBarPct: matchBarPct });
  }, [widget, matchBarPct]);
}
