import type { AudienceBadgeMetric } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import {
  AUDIENCE_BADGE_METRIC_EVENT,
  announceAudienceBadgeMetric,
  onStageEvent,
} from '../../commands/stageEvents';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { useAnnouncement } from '../common/announcement';
import type { ToolPanelProps } from '../panelProps';
import { AudienceBadgeLive } from './AudienceBadgeLive';
import { AudienceBadgeSetup } from './AudienceBadgeSetup';

/** How many have watched, given and been given, for viewers to see. */
export function AudienceBadgeControl({ mode, pin }: ToolPanelProps) {
  const [metric, setMetric] = usePreviewedMetric();
  return (
    <Panel title={STR.interactTools.labels.audienceBadge} helpHint={STR.audienceBadge.intro} action={pin}>
      {mode === 'config' ? (
        <AudienceBadgeSetup metric={metric} onMetric={setMetric} />
      ) : (
        <AudienceBadgeLive />
      )}
    </Panel>
  );
}

/** The stage preview has tabs for the same choice. */
function usePreviewedMetric() {
  const [metric, setMetric] = useState<AudienceBadgeMetric>('viewersTotal');
  useAnnouncement(announceAudienceBadgeMetric, metric);
  useEffect(() => onStageEvent(AUDIENCE_BADGE_METRIC_EVENT, (chosen) => chosen && setMetric(chosen)), []);
  return [metric, setMetric] as const;
}
