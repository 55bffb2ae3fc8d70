import { useEffect, useRef } from 'react';
import { useConsole } from '../../store/console';
import type { Navigation } from './route';

type Tool = string | null;

export type ToolSync = 'inStep' | 'pageFollowsAddress' | 'addressFollowsPage' | 'leave';

/**
 * Which of the two follows when address and interact page name different tools. `lastSynced` is the tool on which they
 * last agreed; undefined before the first time, when the address wins.
 */
export function syncInteractTool(lastSynced: Tool | undefined, inAddress: Tool, onPage: Tool): ToolSync {
  if (inAddress === onPage) return 'inStep';
  if (inAddress && inAddress !== lastSynced) return 'pageFollowsAddress';
  return onPage === lastSynced ? 'leave' : 'addressFollowsPage';
}

export function useInteractToolSync({ route: { view, tool }, navigate }: Navigation) {
  const onPage = useConsole(({ interactTool }) => interactTool);
  const lastSynced = useRef<Tool>(undefined);

  useEffect(() => {
    if (view !== 'interact') return;
    const sync = syncInteractTool(lastSynced.current, tool, onPage);
    if (sync === 'pageFollowsAddress') useConsole.getState().setInteractTool(tool);
    if (sync === 'inStep' || sync === 'addressFollowsPage') lastSynced.current = onPage;
    if (sync === 'addressFollowsPage') navigate({ view, tool: onPage });
  }, [view, tool, onPage, navigate]);
}
