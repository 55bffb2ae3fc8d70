import { useEffect } from 'react';
import { announceForceIdle } from '../../commands/stageEvents';
import { textSlotByKey } from '../../commands/textSlots';
import { TextSlotField } from '../../components/blocks/textSlots/TextSlotField';
import { Panel, SettingsAdvanced, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { DivinationLive } from './DivinationLive';
import styles from './divination.module.css';

const { divination: texts, components } = STR;

/** Reads from their signs how well a viewer and the host match. */
export function DivinationControl({ mode, pin }: ToolPanelProps) {
  const isSetUp = mode === 'config';
  const help = isSetUp ? `${texts.intro}\n\n${texts.previewIdleNote}` : texts.intro;
  return (
    <Panel title={texts.panelTitle} helpHint={help} action={pin}>
      {isSetUp ? <DivinationSetup /> : <DivinationLive />}
    </Panel>
  );
}

const SLOTS = [textSlotByKey('divination.title'), textSlotByKey('divination.idleHint')];

/** Both texts stand on the widget while it waits, so the stage preview is kept waiting. */
function DivinationSetup() {
  useEffect(() => {
    announceForceIdle({ kind: 'divination', idle: true });
    return () => announceForceIdle({ kind: 'divination', idle: false });
  }, []);
  return (
    <>
      <SettingsGroup title={components.settingsKit.appearance}>
        {SLOTS.map((slot) => (
          <TextSlotField key={slot.key} slot={slot} />
        ))}
      </SettingsGroup>
      <SettingsAdvanced title={texts.stepsTitle}>
        <ol className={styles.steps}>
          {texts.steps.map((step) => (
            <li key={step}>{step}</li>
          ))}
        </ol>
      </SettingsAdvanced>
    </>
  );
}
