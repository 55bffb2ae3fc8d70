import { useState } from 'react';
import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { analyticsPreference, setAnalyticsPreference } from '../../services/analytics';
import styles from './settings.module.css';

/** Shows the streamer's own choice; a signal of the system may forbid sending all the same. */
export function AnalyticsPreferenceSettings() {
  const { analyticsTitle, analyticsLabel, analyticsHint } = STR.settings;
  const [isAllowed, setIsAllowed] = useState(analyticsPreference);
  return (
    <Panel title={analyticsTitle}>
      <label className={styles.choice}>
        <input
          type="checkbox"
          checked={isAllowed}
          onChange={({ target }) => {
            setAnalyticsPreference(target.checked);
            setIsAllowed(target.checked);
          }}
        />
        {analyticsLabel}
      </label>
      <p className={styles.hint}>{analyticsHint}</p>
    </Panel>
  );
}
