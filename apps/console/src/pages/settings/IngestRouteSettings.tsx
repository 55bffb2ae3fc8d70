import { CLIENT_UPDATE_REQUIRED_CODE, ownValue } from '@kelvo/protocol';
import { useEffect, useRef, useState } from 'react';
import { Banner, Hint, Panel, Segmented } from '../../components/kit';
import { STR } from '../../locales';
import { desktop } from '../../services/desktop';
import {
  COLLECTOR_LOCAL_REQUIRES_CLOUD_FAILURE,
  type CollectorRoute,
} from '../../store/connection/collectorBridge';
import { useConsole } from '../../store/console';
import { roomKeyOf } from '../../store/context';

/** Who collects the live room's messages: the room server, or this computer. */
export function IngestRouteSettings() {
  const isOpen = useConsole(({ status }) => status === 'open');
  const roomKey = useConsole(roomKeyOf);
  // A request ends with the connection and the room that it was made for.
  return desktop?.collector ? <RouteCard key={`${isOpen} ${roomKey}`} isOpen={isOpen} /> : null;
}

function RouteCard({ isOpen }: { isOpen: boolean }) {
  const status = useConsole(({ collectorStatus }) => collectorStatus);
  const reported = useConsole(({ collectorRoute }) => collectorRoute);
  const { requested, error, request } = useRouteRequest();

  const texts = STR.ingestRoute;
  const hasChoice = isOpen && reported.route !== null;
  const present = hasChoice ? (ownValue<string>(texts.actual, status) ?? texts.unknown) : texts.unknown;
  const stage = ownValue<string>(texts.stages, reported.failureStage);
  return (
    <Panel title={texts.title}>
      <Segmented<CollectorRoute>
        ariaLabel={texts.title}
        value={requested ?? reported.route ?? 'auto'}
        options={[
          { value: 'auto', label: texts.auto },
          { value: 'cloud', label: texts.cloud },
          { value: 'local', label: texts.local },
        ]}
        disabled={!hasChoice || requested !== null}
        onChange={(route) => void request(route)}
      />
      <p role="status">
        {texts.current}
        <strong>{isOpen ? present : texts.offline}</strong>
        {(requested !== null || reported.switching) && ` · ${texts.switching}`}
      </p>
      {!hasChoice && <Banner tone="warning">{isOpen ? texts.unavailable : texts.offlineHint}</Banner>}
      {(error || reported.error) && <Banner tone="warning">{errorText(reported.error, error)}</Banner>}
      {stage && <Banner tone="warning">{texts.failureStage(stage)}</Banner>}
      <Hint>{texts.hint}</Hint>
    </Panel>
  );
}

/** One request at a time; it ends with the card. */
function useRouteRequest() {
  const [requested, setRequested] = useState<CollectorRoute | null>(null);
  const [error, setError] = useState<string | null>(null);
  const abort = useRef<AbortController>(null);
  useEffect(() => () => abort.current?.abort(), []);

  async function request(route: CollectorRoute) {
    abort.current = new AbortController();
    const { signal } = abort.current;
    setRequested(route);
    setError(null);
    try {
      await useConsole.getState().setCollectorRoute(route, signal);
    } catch (failure) {
      if (!signal.aborted) setError((failure instanceof Error && failure.message) || 'route_rejected');
    }
    if (!signal.aborted) setRequested(null);
  }

  return { requested, error, request };
}

function errorText(routeError: string | null, requestError: string | null): string {
  const { cloudUnavailable, localRequiresCloudFailure, timeout, failed } = STR.ingestRoute;
  if (routeError === 'cloud_unavailable') return cloudUnavailable;
  const texts = {
    [COLLECTOR_LOCAL_REQUIRES_CLOUD_FAILURE]: localRequiresCloudFailure,
    route_timeout: timeout,
    [CLIENT_UPDATE_REQUIRED_CODE]: STR.update.serverRequiredNotice,
  };
  return ownValue<string>(texts, requestError) ?? failed;
}
