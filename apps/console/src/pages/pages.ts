import { type ComponentType, useEffect, useLayoutEffect, useState } from 'react';
import type { ViewId } from '../components/frame/route';
import { STR } from '../locales/first';
import { codeOf, PANEL_CODES, type PanelCode } from '../panels/registry';
import { loadAhead } from '../panels/workbench/loadAhead';
import { toast } from '../store/toasts';

/** Each page is loaded when it is first opened, or before. */
const PAGES: Readonly<Record<ViewId, PanelCode<object>>> = {
  home: codeOf(async () => (await import('./home/HomePage')).default),
  roster: codeOf(async () => (await import('./RosterPage')).default),
  scoring: codeOf(async () => (await import('./scoring/ScoringPage')).default),
  interact: codeOf(async () => (await import('./interact/InteractPage')).default),
  report: codeOf(async () => (await import('./report/ReportPage')).default),
  settings: codeOf(async () => (await import('./settings/SettingsPage')).default),
};

interface LoadedPage {
  view: ViewId;
  Page: ComponentType;
}

/** The page of the view, or the one before while it is being loaded: switching shows no gap. */
export function usePage(view: ViewId): LoadedPage | undefined {
  const [loaded, setLoaded] = useState<LoadedPage>();
  // A page that is there comes with the next frame, after what follows the address has followed it.
  useLayoutEffect(() => {
    const page = PAGES[view];
    const show = () => page.component && setLoaded({ view, Page: page.component });
    if (page.component) {
      show();
      return;
    }
    let isWanted = true;
    page.load().then(
      () => isWanted && show(),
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
  useEffect(() => (mayBegin ? loadAhead([...Object.values(PAGES), ...PANEL_CODES]) : undefined), [mayBegin]);
}
