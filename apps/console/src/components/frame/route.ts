import { isOneOf } from '@kelvo/protocol';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { usePresets } from '../../cards/presets';
import { useConsole } from '../../store/console';
import type { PinnedRef } from '../../store/consoleState';

/** The page that the window shows. It stands in the fragment of the window's address, so that "back" works. */

export const VIEW_IDS = ['home', 'roster', 'scoring', 'interact', 'report', 'settings'] as const;
export type ViewId = (typeof VIEW_IDS)[number];

export interface Route {
  view: ViewId;
  /** An interact tool; null on every other page. */
  tool: string | null;
}

export const DEFAULT_ROUTE: Route = { view: 'home', tool: null };

/** "#/interact/dice", with or without "#" and the first "/". What names no page is the home page. */
export function parseHash(fragment: string): Route {
  const [view, tool = ''] = fragment.replace(/^#/, '').replace(/^\//, '').split('/');
  if (!isOneOf(VIEW_IDS, view)) return DEFAULT_ROUTE;
  return { view, tool: view === 'interact' ? decoded(tool) : null };
}

function decoded(text: string): string | null {
  try {
    return decodeURIComponent(text) || null;
  } catch {
    return null;
  }
}

export function formatHash({ view, tool }: Route): string {
  return view === 'interact' && tool ? `#/interact/${encodeURIComponent(tool)}` : `#/${view}`;
}

export function sameRoute(a: Route, b: Route): boolean {
  return a.view === b.view && a.tool === b.tool;
}

export function currentRoute(): Route {
  return parseHash(globalThis.location?.hash ?? '');
}

function go(route: Route) {
  location.hash = formatHash(route);
}

export interface Navigation {
  route: Route;
  navigate: (next: Route) => void;
}

/** For the console's root; everything else gets the route from it. */
export function useRoute(): Navigation {
  const [route, setRoute] = useState(currentRoute);

  const follow = useEffectEvent(() => {
    const next = currentRoute();
    if (sameRoute(route, next)) return;
    // What is being typed counts, as it would after a click on another page.
    const { activeElement } = document;
    if (activeElement instanceof HTMLInputElement || activeElement instanceof HTMLTextAreaElement) {
      activeElement.blur();
    }
    setRoute(next);
  });

  useEffect(() => {
    const change = () => follow();
    window.addEventListener('hashchange', change);
    // Not a step that "back" should undo.
    if (!location.hash) history.replaceState(history.state, '', formatHash(currentRoute()));
    return () => window.removeEventListener('hashchange', change);
  }, []);

  const navigate = useCallback((next: Route) => {
    if (sameRoute(next, currentRoute())) return;
    go(next);
    setRoute(next);
  }, []);
  return { route, navigate };
}

/** Opens the page on which a pin of the home page is set up. */
export function goToConfig(pin: PinnedRef) {
  if (pin.kind === 'interact') {
    go({ view: 'interact', tool: pin.toolId });
    return;
  }
  usePresets.getState().setSelectedSlotId(pin.slotId);
  goToScoring();
}

export function goToScoring() {
  go({ view: 'scoring', tool: null });
}

/** With a tool, the home page shows its controls. */
export function goToHome(toolId?: string) {
  if (toolId) useConsole.getState().setHomeFocusToolId(toolId);
  go(DEFAULT_ROUTE);
}
