import { isOneOf } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { Panel } from '../../components/kit';
import { STR } from '../../locales/first';
import type { GamePanelProps } from '../panelProps';
import { gamePanelFor } from '../registry';
import { PanelHint, PanelHost } from './PanelHost';

/** Old ids of games that have become tools of the interact page. */
const INTERACT_ONLY_GAMES = ['lucky_wheel', 'penalty_wheel', 'poll', 'omikuji'] as const;

interface GameWorkbenchProps extends Pick<GamePanelProps, 'durationSec' | 'onDurationChange'> {
  gameId: string;
  mode?: GamePanelProps['mode'];
  slotId?: number | null;
  onSelectPkSides?: GamePanelProps['onSelectSides'];
  pkLineup?: ReactNode;
}

/** The control panel of a game, whichever family it belongs to. */
export function GameWorkbench({
  gameId,
  mode = 'live',
  slotId = null,
  onSelectPkSides,
  pkLineup,
  ...duration
}: GameWorkbenchProps) {
  const { interactOnlyHint, noWorkbenchTitle, noWorkbenchHint } = STR.gameWorkbench;
  if (isOneOf(INTERACT_ONLY_GAMES, gameId)) return <PanelHint>{interactOnlyHint}</PanelHint>;
  const code = gamePanelFor(gameId);
  if (!code) {
    return (
      <Panel title={noWorkbenchTitle}>
        <PanelHint>{noWorkbenchHint}</PanelHint>
      </Panel>
    );
  }
  return (
    <PanelHost
      isHigh
      subject={`${mode} ${slotId}`}
      code={code}
      props={{
        ...duration,
        mode,
        slotId,
        configGameId: mode === 'config' ? gameId : undefined,
        onSelectSides: onSelectPkSides,
        lineup: pkLineup,
      }}
    />
  );
}
