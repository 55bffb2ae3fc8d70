/*
 * Says that the connection failed and offers the download page beside it, for the banner and the
 * dialog alike.
 */
import { STR } from '../../locales/first';
import { DownloadPageLink } from './DownloadPageLink';
import styles from './updates.module.css';

export function UpdateNetworkHint({ align = 'start' }: { align?: 'start' | 'center' }) {
  return (
    <div className={styles.networkHint} data-align={align}>
      <span>{STR.update.networkFailed}</span>
      <DownloadPageLink />
    </div>
  );
}
