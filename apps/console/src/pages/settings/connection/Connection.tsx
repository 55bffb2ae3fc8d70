/*
 * Draws the settings panel for the link to the room server, from the warning banners to the folded
 * details. The typed address and the diagnosis are held by the panel itself and passed down,
 * because the details are unmounted while folded and would lose them. Status, address and room id
 * come from the console store, which the components read for the values they show. Typing in the
 * manual fields leaves that store alone until the set-up is saved.
 */
import { ownValue } from '@kelvo/protocol';
import { useEffect, useEffectEvent, useState } from 'react';
import { Banner, Button, HelpHint, Hint, Panel, StatusDot } from '../../../components/kit';
import { UpdaterDiagnostics } from '../../../components/updates/UpdaterDiagnostics';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import styles from './connection.module.css';
import { DiagnosisSection } from './DiagnosisSection';
import { DisconnectionNotice, LastClose } from './DisconnectionNotice';
import { type Diagnosis, useDiagnosis } from './diagnosis';
import { ManualSection } from './ManualSection';
import { type ManualSetup, useManualSetup } from './manualSetup';

/** The console's link to the room server: how it is, what is wrong with it, and how to choose another one. */
export function Connection({ startsWithDiagnosis }: { startsWithDiagnosis: boolean }) {
  const [isOpen, setOpen] = useState(startsWithDiagnosis);
  const setup = useManualSetup();
  // `run` is taken out so that the notice and the details can get different versions of it around
  // the same report.
  const { run, ...diagnosis } = useDiagnosis();
  const { panelTitle, showAdvancedButton, hideAdvancedButton } = STR.connection;
  // The report is drawn inside the details, so a diagnosis started from the notice has to unfold
  // them as well.
  const openAndRun = () => {
    setOpen(true);
    return run();
  };
  // An effect event sees the current prop and `run` without being a dependency, so the effect
  // below can keep its empty list. It starts at mount; a later change of the prop starts nothing.
  const begin = useEffectEvent(() => {
    if (startsWithDiagnosis) void run();
  });
  useEffect(() => begin(), []);
  return (
    <Panel title={panelTitle}>
      <CollectorNotice />
      <DisconnectionNotice diagnosis={{ ...diagnosis, run: openAndRun }} room={setup.fields.room} />
      <div>
        <Button onClick={() => setOpen(!isOpen)}>{isOpen ? hideAdvancedButton : showAdvancedButton}</Button>
      </div>
      {isOpen && <Details diagnosis={{ ...diagnosis, run }} setup={setup} />}
    </Panel>
  );
}

/** Only while the live messages come on another way than usual. */
function CollectorNotice() {
  const status = useConsole(({ collectorStatus }) => collectorStatus);
  // A status with no text of its own gives no banner.
  const text = ownValue<string>(STR.connection.collector, status);
  return text && <Banner tone={status === 'local' ? 'info' : 'warning'}>{text}</Banner>;
}

function Details({ diagnosis, setup }: { diagnosis: Diagnosis; setup: ManualSetup }) {
  // While the console connects by itself, the address, the last close and the room id stay hidden
  // and a hint takes their place.
  const isAutomatic = useConsole(({ authMode }) => authMode === 'auto');
  const status = useConsole((console) => console.status);
  const attempt = useConsole(({ wsDiagnostics }) => wsDiagnostics?.attempt ?? 0);
  const wsUrl = useConsole((console) => console.wsUrl);
  const texts = STR.connection;
  return (
    <>
      <section className={styles.facts}>
        <StatusDot ok={status === 'open'} label={texts.statusLabel + texts.labelSep + texts.status[status]} />
        {status === 'reconnecting' && <p>{texts.reconnectingAttempt(attempt)}</p>}
        {!isAutomatic && <p className={styles.address}>{texts.currentUrlLabel + texts.labelSep + wsUrl}</p>}
        {!isAutomatic && <LastClose />}
        <LiveData showsRoomId={!isAutomatic} />
        {isAutomatic && <Hint>{texts.autoConnectedHint}</Hint>}
      </section>
      <DiagnosisSection diagnosis={diagnosis} />
      <div className={styles.section}>
        <UpdaterDiagnostics />
      </div>
      <ManualSection setup={setup} />
    </>
  );
}

function LiveData({ showsRoomId }: { showsRoomId: boolean }) {
  const source = useConsole(({ state }) => state.connection.source);
  const roomId = useConsole(({ state }) => state.connection.roomId);
  const { backendSourceLabel, backendSourceHint } = STR.connection;
  return (
    <p className={styles.liveData}>
      {backendSourceLabel + STR.sourceStatus[source]}
      <HelpHint text={backendSourceHint} />
      {showsRoomId && `\u3000room_id:${roomId ?? '—'}`}
    </p>
  );
}
