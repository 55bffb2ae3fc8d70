import { useState } from 'react';
import { Checkbox, Hint, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { analyticsPreference, setAnalyticsPreference } from '../../services/analytics';

/** Shows the streamer's own choice; a signal of the system may forbid sending all the same. */
export function AnalyticsPreferenceSettings() {
  const { analyticsTitle, analyticsLabel, analyticsHint } = STR.settings;
  const [isAllowed, setIsAllowed] = useState(analyticsPreference);
  return (
    <Panel title={analyticsTitle}>
      <Checkbox
        label={analyticsLabel}
        checked={isAllowed}
        onChange={(isChosen) => {
          setAnalyticsPreference(isChosen);
          setIsAllowed(isChosen);
        }}
      />
      <Hint>{analyticsHint}</Hint>
    </Panel>
  );
}
