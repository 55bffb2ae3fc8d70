import {
  AUDIENCE_BADGE_GROUPINGS,
  AUDIENCE_BADGE_LAYOUTS,
  AUDIENCE_BADGE_METRICS,
  AUDIENCE_BADGE_STYLES,
  AUDIENCE_BADGE_VIEWERS_MODES,
  type AudienceBadgeLook,
  type AudienceBadgeMetric,
  type RoomCommand,
} from '@kelvo/protocol';
import type { MouseEvent } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import {
  FieldGrid,
  Hint,
  NewBadge,
  Segmented,
  SettingsField,
  SettingsGroup,
  Switch,
} from '../../components/kit';
import { SegmentedField, SwitchField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { catalogReadStore, skinEntryId } from '../../store/room/catalogRead';
import styles from './audienceBadge.module.css';
import { badgeOf, shownMetricsOf } from './badge';

const { audienceBadge: texts, components, connection } = STR;

const send = (command: RoomCommand) => void sendCmdChecked(command);

const optionsOf = <Value extends string>(values: readonly Value[], labels: Readonly<Record<Value, string>>) =>
  values.map((value) => ({ value, label: labels[value] }));

const GROUPINGS = optionsOf(AUDIENCE_BADGE_GROUPINGS, texts.groupings);
const LAYOUTS = optionsOf(AUDIENCE_BADGE_LAYOUTS, texts.layouts);
const METRICS = optionsOf(AUDIENCE_BADGE_METRICS, texts.metrics);
const VIEWERS_MODES = optionsOf(AUDIENCE_BADGE_VIEWERS_MODES, texts.viewersModes);
const STYLES = optionsOf(AUDIENCE_BADGE_STYLES, texts.styles);

interface AudienceBadgeSetupProps {
  /** The badge that is worked on, where each stands by itself. */
  metric: AudienceBadgeMetric;
  onMetric: (metric: AudienceBadgeMetric) => void;
}

export function AudienceBadgeSetup({ metric, onMetric }: AudienceBadgeSetupProps) {
  const { grouping, layout, viewersMode } = useLiveState(badgeOf);
  const shown = useLiveState(shownMetricsOf);
  const isCombined = grouping === 'combined';
  const hasViewers = isCombined ? shown.includes('viewersTotal') : metric === 'viewersTotal';
  return (
    <>
      <FieldGrid columns={2}>
        <SegmentedField
          label={texts.groupingLabel}
          help={texts.groupingHint}
          value={grouping}
          options={GROUPINGS}
          onChange={(next) => send({ cmd: 'audienceBadge.setGrouping', grouping: next })}
        />
        {isCombined && (
          <SegmentedField
            label={texts.layoutLabel}
            value={layout}
            options={LAYOUTS}
            onChange={(next) => send({ cmd: 'audienceBadge.setGrouping', layout: next })}
          />
        )}
        {isCombined && <ShownMetrics shown={shown} />}
        {!isCombined && (
          <SettingsField label={texts.metricLabel} help={texts.metricHints[metric]} wide>
            <Segmented ariaLabel={texts.metricLabel} value={metric} options={METRICS} onChange={onMetric} />
          </SettingsField>
        )}
      </FieldGrid>
      {hasViewers && (
        <div className={styles.viewers}>
          <SegmentedField
            label={texts.viewersModeLabel}
            value={viewersMode}
            options={VIEWERS_MODES}
            onChange={(mode) => send({ cmd: 'audienceBadge.setViewersMode', mode })}
          />
          <Hint>{texts.viewersModeHint}</Hint>
        </div>
      )}
      <Look
        // Viewers see those on one link in the look of the first.
        metric={isCombined ? (shown[0] ?? metric) : metric}
        changed={isCombined ? AUDIENCE_BADGE_METRICS : [metric]}
      />
    </>
  );
}

/** At least one is always shown. */
function ShownMetrics({ shown }: { shown: readonly AudienceBadgeMetric[] }) {
  return (
    <SettingsField label={texts.shownLabel} help={texts.shownHint} wide>
      <div className={styles.shown}>
        {METRICS.map(({ value, label }) => (
          <ShownMetric
            key={value}
            label={label}
            value={shown.includes(value)}
            disabled={shown.length === 1 && shown.includes(value)}
            onChange={(isShown) => send({ cmd: 'audienceBadge.setGrouping', shown: { [value]: isShown } })}
          />
        ))}
      </div>
    </SettingsField>
  );
}

function ShownMetric({ label, value, ...control }: Parameters<typeof SwitchField>[0]) {
  return (
    <div className={styles.metric}>
      {label}
      <Switch {...control} label={[texts.shownLabel, label].join(connection.labelSep)} checked={value} />
    </div>
  );
}

interface LookProps {
  metric: AudienceBadgeMetric;
  /** The badges that a change is for. */
  changed: readonly AudienceBadgeMetric[];
}

/** Badges on one link look alike. */
function Look({ metric, changed }: LookProps) {
  const look = useLiveState((room) => badgeOf(room).looks[metric]);
  const change = (next: Partial<AudienceBadgeLook>) => {
    for (const each of changed) send({ cmd: 'audienceBadge.configure', metric: each, ...next });
  };
  return (
    <SettingsGroup title={components.settingsKit.appearance}>
      <SettingsField label={components.settingsKit.artStyle}>
        <StyleChoice key={metric} value={look.style} onChange={(style) => change({ style })} />
      </SettingsField>
      <SwitchField
        key={`${metric} background`}
        label={texts.background}
        help={texts.backgroundHint}
        value={look.background}
        onChange={(background) => change({ background })}
      />
    </SettingsGroup>
  );
}

interface StyleChoiceProps {
  value: AudienceBadgeLook['style'];
  onChange: (style: AudienceBadgeLook['style']) => void;
}

function StyleChoice({ value, onChange }: StyleChoiceProps) {
  const entryOf = (style: string) => skinEntryId('audienceBadge', style);

  /** A press on the style that is chosen already changes nothing, but it has been looked at. */
  function notePress({ target }: MouseEvent) {
    const isChosen = (target as Element).closest('[aria-checked="true"]') !== null;
    if (isChosen) catalogReadStore.markRead(entryOf(value));
  }

  return (
    <div onClickCapture={notePress}>
      <Segmented
        ariaLabel={components.settingsKit.artStyle}
        value={value}
        options={STYLES}
        onChange={(style) => {
          catalogReadStore.markRead(entryOf(style));
          onChange(style);
        }}
        renderBadge={(style) => <NewBadge entryId={entryOf(style)} />}
      />
    </div>
  );
}
