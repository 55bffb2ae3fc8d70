import { useState } from 'react';
import { Checkbox, Panel } from '../../components/kit';
import { STR } from '../../locales';
import { analyticsPreference, setAnalyticsPreference } from '../../services/analytics';
import styles from './settings.module.css';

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
      <p className={styles.hint}>{analyticsHint}</p>
    </Panel>
  );
}
