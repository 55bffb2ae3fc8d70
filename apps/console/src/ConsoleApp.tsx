import { lazy, Suspense, useEffect, useLayoutEffect, useState } from 'react';
import styles from './ConsoleApp.module.css';
import { Announcements } from './components/blocks/Announcements';
import { ToastHost } from './components/blocks/Toasts';
import { LanguagePickerGate } from './components/firstStart/LanguagePicker';
import { BottomBar } from './components/frame/BottomBar';
import { useInteractToolSync } from './components/frame/interactToolSync';
import { PartBoundary } from './components/frame/PartBoundary';
import { useRecentHostSync } from './components/frame/recentHostSync';
import { type Navigation, useRoute, type ViewId } from './components/frame/route';
import { SettingsRepairBanner } from './components/frame/SettingsRepairBanner';
import { StatusStrip } from './components/frame/StatusStrip';
import { shareHeight } from './components/frame/sharedHeight';
import {
  useHasRested,
  usePageReload,
  usePkHotkeys,
  useRoomServer,
  useStoredRecords,
} from './components/frame/startup';
import { TopNav } from './components/frame/TopNav';
import { useUsageEvents } from './components/frame/usageEvents';
import { ReadMarksContext, Unseen } from './components/kit';
import { OverlayLinkBanner } from './components/stage/links/OverlayLinkBanner';
import { StagePreview } from './components/stage/StagePreview';
import { ClientUpdateBanner } from './components/updates/ClientUpdateBanner';
import { UpdateBanner } from './components/updates/UpdateBanner';
import { STR } from './locales/first';
import { useLoadingAhead, usePage } from './pages/pages';
import { PanelMemory } from './panels/common/panelMemory';
import { chooseAddresses } from './services/ownAddresses';
import { useConsole } from './store/console';
import { roomKeyOf } from './store/context';
import { catalogReadStore } from './store/room/catalogRead';

export function App() {
  return (
    <LanguagePickerGate>
      <ConsoleApp />
    </LanguagePickerGate>
  );
}

const LaterParts = lazy(() => import('./components/frame/LaterParts'));

/** These pages have nothing on the stage; the others choose it themselves. */
const VIEWS_WITHOUT_STAGE: readonly ViewId[] = ['roster', 'report', 'settings'];

export function ConsoleApp() {
  const navigation = useRoute();
  const { route, navigate } = navigation;
  const { view } = route;
  const roomKey = useConsole(roomKeyOf);
  const page = usePage(view);
  const [isLinksOpen, setIsLinksOpen] = useState(false);
  const openLinks = () => setIsLinksOpen(true);
  const openView = (next: ViewId) => {
    // The page shows the tool of last time: the address has to say so after a reload.
    const { interactTool } = useConsole.getState();
    navigate({ view: next, tool: next === 'interact' ? (route.tool ?? interactTool) : null });
  };
  const closeLinks = () => {
    setIsLinksOpen(false);
    // The streamer may have entered another address for the overlay pages.
    chooseAddresses(useConsole.getState())?.();
  };

  const hasRested = useHasRested();
  useLoadingAhead(hasRested);
  useStoredRecords();
  usePageReload();
  useEffect(() => {
    if (VIEWS_WITHOUT_STAGE.includes(view)) useConsole.getState().setStageWidget(null);
  }, [view]);
  useRoomServer();
  usePkHotkeys();

  return (
    <ReadMarksContext value={catalogReadStore}>
      <div className={styles.window}>
        <PartBoundary>
          <TopNav view={view} onChange={openView} onOpenLinks={openLinks} />
        </PartBoundary>
        <section ref={shareHeadHeight} className={styles.head} aria-label={STR.liveData.titleSuffix}>
          <PartBoundary>
            <ClientUpdateBanner />
            <UpdateBanner />
            <SettingsRepairBanner />
            <OverlayLinkBanner onOpenLinks={openLinks} />
          </PartBoundary>
          <PartBoundary>
            <StatusStrip />
          </PartBoundary>
        </section>
        <div className={styles.workspace}>
          <PartBoundary>
            <StagePreview compactPk={view === 'home'} muteEntrance={view === 'home'} />
          </PartBoundary>
          <main tabIndex={-1} className={styles.page}>
            <PanelMemory subject={roomKey}>
              {page && (
                // Nothing typed for one room may reach another. The settings are about the room itself.
                <PartBoundary key={page.view === 'settings' ? page.view : page.view + roomKey} notice="page">
                  <StartAtTop />
                  <Unseen>
                    <h1>{STR.nav[page.view]}</h1>
                  </Unseen>
                  <page.Page />
                </PartBoundary>
              )}
            </PanelMemory>
          </main>
        </div>
        <PartBoundary>
          <BottomBar />
        </PartBoundary>
      </div>
      <ToastHost />
      <Announcements />
      <PartBoundary notice="none">
        <Suspense>
          {(hasRested || isLinksOpen) && <LaterParts isLinksOpen={isLinksOpen} onCloseLinks={closeLinks} />}
        </Suspense>
      </PartBoundary>
      <PartBoundary notice="none">
        <Followers {...navigation} />
      </PartBoundary>
    </ReadMarksContext>
  );
}

/** The window scrolls, and would keep the place of the page before. Stands before the page, which may choose another. */
function StartAtTop() {
  useLayoutEffect(() => {
    // Newer browsers answer with a promise, which React would take for a cleanup.
    window.scrollTo(0, 0);
  }, []);
  return null;
}

/** What follows the page and the room without showing anything. */
function Followers(navigation: Navigation) {
  useInteractToolSync(navigation);
  useRecentHostSync();
  useUsageEvents(navigation.route);
  return null;
}

const shareHeadHeight = shareHeight('--head-height');
