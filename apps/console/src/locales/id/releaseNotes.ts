/*
 * Maps version numbers to short Indonesian release notes, each version holding a list with one
 * string per change.
 */
import type { ReleaseHistory } from '../releaseNotes';

/**
 * Entries run from newest to oldest. Dotted keys are not integer-like, so JavaScript keeps this
 * written order when enumerating them.
 */
export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'Konsol mengunduh versi baru di antara dua siaran dan memasangnya setelah Anda setuju.',
    'Preset dan pengaturan interaksi dapat dipindahkan ke komputer baru lewat cloud atau file.',
    'Halaman pengaturan mendiagnosis masalah koneksi dan dapat mengirim log ke dukungan.',
  ],
  '4.2.16': ['Preset yang terhapus tidak sengaja dapat dikembalikan.'],
  '3.19.0': ['Komputer ini mengingat akun TikTok yang terakhir terhubung.'],
};
