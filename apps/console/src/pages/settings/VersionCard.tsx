import { useEffect, useState } from 'react';
import type { DesktopBridge } from '../../../common/channels';
import { Button, Panel } from '../../components/kit';
import { UpdateNetworkHint } from '../../components/updates/UpdateNetworkHint';
import { STR } from '../../locales';
import { useUpdate } from '../../store/machine/update';
import styles from './settings.module.css';

type CheckState = 'idle' | 'checking' | 'latest' | 'failed';

export function VersionCard({ host }: { host: DesktopBridge }) {
  const [version, setVersion] = useState('');
  const { versionTitle, currentVersion } = STR.settings;
  useEffect(() => {
    host.appVersion().then(setVersion, (error) => console.warn('The version is unknown', error));
  }, [host]);
  return (
    <Panel title={versionTitle}>
      <p>
        {currentVersion + STR.connection.labelSep}
        <strong>{version ? `v${version}` : '—'}</strong>
      </p>
      <UpdateCheck host={host} version={version} />
    </Panel>
  );
}

function UpdateCheck({ host, version }: { host: DesktopBridge; version: string }) {
  const [state, setState] = useState<CheckState>('idle');
  const [hasNoticesFailed, setNoticesFailed] = useState(false);
  const isOffline = useUpdate(({ lastErrorKind }) => lastErrorKind === 'network');
  const { checking, alreadyLatest, checkFailed } = STR.update;

  async function check() {
    setState('checking');
    const offered = await host.update.check().catch(() => null);
    if (!offered) return setState('failed');
    if (offered === version) return setState('latest');
    setState('idle');
    useUpdate.getState().openDialog();
  }

  async function openNotices() {
    setNoticesFailed(false);
    const failure = await host.legal.openThirdPartyNotices().catch(String);
    setNoticesFailed(failure !== '');
  }

  const texts: Record<CheckState, string> = {
    idle: '—',
    checking,
    latest: alreadyLatest,
    failed: checkFailed,
  };
  return (
    <>
      <div className={styles.buttons}>
        <Button disabled={state === 'checking'} onClick={() => void check()}>
          {STR.settings.checkLatestVersion}
        </Button>
        <Button tone="ghost" onClick={() => void openNotices()}>
          {STR.legal.openSourceNotices}
        </Button>
      </div>
      {hasNoticesFailed && (
        <p role="alert" className={styles.failure}>
          {STR.legal.openSourceNoticesFailed}
        </p>
      )}
      <div role="status" className={styles.hint}>
        {state === 'failed' && isOffline ? <UpdateNetworkHint /> : texts[state]}
      </div>
    </>
  );
}
