import type { ReleaseHistory } from '../releaseNotes';

export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'Konsol memuat turun versi baharu antara dua siaran dan memasangnya apabila anda bersetuju.',
    'Praset dan tetapan interaksi boleh dipindahkan ke komputer baharu melalui awan atau fail.',
    'Halaman tetapan mendiagnosis masalah sambungan dan boleh menghantar log kepada sokongan.',
  ],
  '4.2.16': ['Praset yang terpadam secara tidak sengaja boleh dikembalikan.'],
};
