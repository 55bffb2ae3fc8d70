import { isOneOf } from '@kelvo/protocol';
import { type ReactNode, Suspense } from 'react';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { type GamePanelProps, panelFor } from '../registry';
import styles from './GameWorkbench.module.css';

// Every family makes itself known.
import.meta.glob('../*/register.ts', { eager: true });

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
  if (isOneOf(INTERACT_ONLY_GAMES, gameId)) return <Hint>{interactOnlyHint}</Hint>;
  const GamePanel = panelFor(gameId);
  if (!GamePanel) {
    return (
      <Panel title={noWorkbenchTitle}>
        <Hint>{noWorkbenchHint}</Hint>
      </Panel>
    );
  }
  return (
    <Suspense fallback={<Hint>{STR.common.loading}</Hint>}>
      <GamePanel
        {...duration}
        mode={mode}
        slotId={slotId}
        configGameId={mode === 'config' ? gameId : undefined}
        onSelectSides={onSelectPkSides}
        lineup={pkLineup}
      />
    </Suspense>
  );
}

function Hint({ children }: { children: ReactNode }) {
  return <p className={styles.hint}>{children}</p>;
}
