/*
 * Supplies the Uzbek wording of the round's gift donor list, with its loading, empty and failure
 * states. Partial allows the other games sections to stay out.
 */
import type { GamesTexts } from '../zh-TW/games';

export const games: Partial<GamesTexts> = {
  gridDonors: {
    // Given 'Host' it returns 'Host — Raund homiylari'.
    title: (name: string) => `${name} — Raund homiylari`,
    hint: 'Shu raunddagi sovgʻa ochkolari boʻyicha. Layk va izohlar hisobga olinmaydi.',
    empty: 'Bu boshlovchida shu raundda hisoblangan sovgʻa hali yoʻq.',
    loading: 'Homiylar yuklanmoqda…',
    failed: 'Roʻyxatni yangilab boʻlmadi. Qayta urinilmoqda…',
    incomplete: 'Ayrim sovgʻa maʼlumotlari mavjud emas. Reyting toʻliq boʻlmasligi mumkin.',
    score: 'Sovgʻa ochkolari',
    previous: 'Oldingi',
    next: 'Keyingi',
    close: 'Yopish',
  },
};
