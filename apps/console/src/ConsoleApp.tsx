import { useEffect } from 'react';
import styles from './ConsoleApp.module.css';
import { ToastHost } from './components/blocks/Toasts';
import { VipEntranceVideoSync } from './components/blocks/VipEntranceVideoSync';
import { BottomBar } from './components/frame/BottomBar';
import { useInteractToolSync } from './components/frame/interactToolSync';
import { LanguagePickerGate } from './components/frame/LanguagePicker';
import { PageBoundary } from './components/frame/PageBoundary';
import { useRecentHostSync } from './components/frame/recentHostSync';
import { useRoute, type ViewId } from './components/frame/route';
import { StatusStrip } from './components/frame/StatusStrip';
import { usePkHotkeys, useRoomServer, useStoredRecords } from './components/frame/startup';
import { TopNav } from './components/frame/TopNav';
import { useUsageEvents } from './components/frame/usageEvents';
import { ReadMarksContext } from './components/kit';
import { usePage } from './pages/pages';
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

/** These pages have nothing on the stage; the others choose it themselves. */
const VIEWS_WITHOUT_STAGE: readonly ViewId[] = ['roster', 'report', 'settings'];

export function ConsoleApp() {
  const navigation = useRoute();
  const { route, navigate } = navigation;
  const { view } = route;
  const roomKey = useConsole(roomKeyOf);
  const page = usePage(view);

  useStoredRecords();
  useEffect(() => {
    if (VIEWS_WITHOUT_STAGE.includes(view)) useConsole.getState().setStageWidget(null);
  }, [view]);
  useInteractToolSync(navigation);
  useRecentHostSync();
  useRoomServer();
  usePkHotkeys();
  useUsageEvents(route);

  return (
    <ReadMarksContext value={catalogReadStore}>
      <div className={styles.window}>
        <TopNav
          view={view}
          onChange={(next) => navigate({ view: next, tool: next === 'interact' ? route.tool : null })}
        />
        <StatusStrip />
        <div className={styles.workspace}>
          <main className={styles.page}>
            {page && (
              // Nothing typed for one room may reach another. The settings are about the room itself.
              <PageBoundary key={page.view === 'settings' ? page.view : page.view + roomKey}>
                <page.Page />
              </PageBoundary>
            )}
          </main>
        </div>
        <BottomBar />
      </div>
      <ToastHost />
      <VipEntranceVideoSync />
    </ReadMarksContext>
  );
}
