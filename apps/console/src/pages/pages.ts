import { type ComponentType, useEffect, useState } from 'react';
import type { ViewId } from '../components/frame/route';
import { STR } from '../locales/first';
import { panelCodes } from '../panels/registry';
import { loadAhead } from '../panels/workbench/loadAhead';
import { toast } from '../store/toasts';

/** Each page is loaded when it is first opened, or before. */
const PAGES: Readonly<Record<ViewId, () => Promise<{ default: ComponentType }>>> = {
  home: () => import('./home/HomePage'),
  roster: () => import('./RosterPage'),
  scoring: () => import('./scoring/ScoringPage'),
  interact: () => import('./interact/InteractPage'),
  report: () => import('./report/ReportPage'),
  settings: () => import('./settings/SettingsPage'),
};

interface LoadedPage {
  view: ViewId;
  Page: ComponentType;
}

/** The page of the view, or the one before while it is being loaded: switching shows no gap. */
export function usePage(view: ViewId): LoadedPage | undefined {
  const [loaded, setLoaded] = useState<LoadedPage>();
  useEffect(() => {
    let isWanted = true;
    PAGES[view]().then(
      ({ default: Page }) => {
        if (isWanted) setLoaded({ view, Page });
      },
      (error) => {
        console.error('The page could not be loaded', error);
        toast(STR.feedback.actionFailed, { tone: 'error' });
      },
    );
    return () => {
      isWanted = false;
    };
  }, [view]);
  return loaded;
}

/** Loads all that a press may open. */
export function useLoadingAhead(mayBegin: boolean) {
  useEffect(() => (mayBegin ? loadAhead(pagesAndPanels()) : undefined), [mayBegin]);
}

function* pagesAndPanels() {
  for (const load of Object.values(PAGES)) yield { load };
  // The pages make them known.
  yield* panelCodes();
}
