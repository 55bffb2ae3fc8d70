/*
 * Lists Malay release notes by version; loadReleaseNotes finds them by folder and by the export
 * name releaseNotes, so both must stay.
 */
import type { ReleaseHistory } from '../releaseNotes';

/**
 * Each list replaces the zh-TW list for that version whole, not line by line, so translate every
 * line of a version or omit the version to keep the zh-TW text.
 */
export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'Konsol memuat turun versi baharu antara dua siaran dan memasangnya apabila anda bersetuju.',
    'Pratetap dan tetapan interaksi boleh dipindahkan ke komputer baharu melalui awan atau fail.',
    'Halaman tetapan mendiagnosis masalah sambungan dan boleh menghantar log kepada sokongan.',
  ],
  '4.2.16': ['Pratetap yang terpadam secara tidak sengaja boleh dikembalikan.'],
  '3.19.0': ['Komputer ini mengingati akaun TikTok yang disambungkan baru-baru ini.'],
};
