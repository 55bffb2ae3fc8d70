import { useMemo } from 'react';
import { renderSVG } from 'uqr';
import { deployment } from '../../../common/deployment';
import { Panel } from '../../components/kit';
import { SupportLogUpload } from '../../components/support/SupportLogUpload';
import { getLanguage, STR } from '../../locales';
import { getContactChannel } from './contactChannel';
import styles from './settings.module.css';

export function SupportCard() {
  const { supportTitle, supportMailHint } = STR.settings;
  const { supportMail } = deployment;
  return (
    <Panel title={supportTitle}>
      <div className={styles.support}>
        <div>
          <SupportLogUpload />
        </div>
        <SupportContact />
        <p>
          {supportMailHint}{' '}
          <a href={`mailto:${supportMail}`} target="_blank" rel="noreferrer">
            {supportMail}
          </a>
        </p>
      </div>
    </Panel>
  );
}

/** The chat with support, for the phone and for this computer. */
function SupportContact() {
  const { name, href } = getContactChannel(getLanguage());
  const code = useMemo(
    () => `data:image/svg+xml,${encodeURIComponent(renderSVG(href, { ecc: 'M', border: 1 }))}`,
    [href],
  );
  return (
    <a className={styles.contact} href={href} target="_blank" rel="noreferrer">
      <img src={code} alt={`${name} QR`} width={112} height={112} />
      {name}
    </a>
  );
}
