/*
 * Lists the Uzbek release notes as data, with each version number mapped to its lines of text.
 */
import type { ReleaseHistory } from '../releaseNotes';

/**
 * Versions need quotes because 4.2.18 is no valid bare key. String keys like these iterate in
 * written order, here newest first; a single note still sits in an array.
 */
export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'Boshqaruv paneli yangi versiyalarni ikki efir orasida yuklab oladi va siz rozi boʻlganda oʻrnatadi.',
    'Presetlar va interaktiv sozlamalarni bulut yoki fayl orqali yangi kompyuterga koʻchirish mumkin.',
    'Sozlamalar sahifasi ulanish muammolarini aniqlaydi va jurnallarni yordam xizmatiga yubora oladi.',
  ],
  '4.2.16': ['Adashib oʻchirilgan presetni qaytarish mumkin.'],
  '3.19.0': ['Bu kompyuter yaqinda ulangan TikTok hisoblarini eslab qoladi.'],
};
