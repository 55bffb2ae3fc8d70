import { getLanguage, STR } from '../../locales/first';
import { downloadPageUrl } from '../../services/documentation';

/** The way out when the console can't update itself. */
export function DownloadPageLink() {
  return (
    <a href={downloadPageUrl(getLanguage())} target="_blank" rel="noreferrer">
      {STR.update.manualDownload} ↗
    </a>
  );
}
