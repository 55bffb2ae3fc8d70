import type { ReleaseHistory } from '../releaseNotes';

export const releaseNotes: ReleaseHistory = {
  '4.2.18': [
    'Konsol yangi versiyalarni ikki efir orasida yuklab oladi va siz rozi bo‘lganda o‘rnatadi.',
    'Presetlar va interaktiv sozlamalarni bulut yoki fayl orqali yangi kompyuterga ko‘chirish mumkin.',
    'Sozlamalar sahifasi ulanish muammolarini aniqlaydi va jurnallarni yordam xizmatiga yubora oladi.',
  ],
  '4.2.16': ['Adashib o‘chirilgan presetni qaytarish mumkin.'],
};
