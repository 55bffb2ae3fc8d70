/*
 * Supplies the Russian wording of one games section, the list of gift donors for a round. Partial
 * lets the other games sections stay out of this object.
 */
import type { GamesTexts } from '../zh-TW/games';

export const games: Partial<GamesTexts> = {
  gridDonors: {
    // Given 'Host' it returns 'Host — Дарители раунда'; an empty name leaves the dash standing
    // first.
    title: (name: string) => `${name} — Дарители раунда`,
    hint: 'По очкам за подарки в этом раунде. Лайки и комментарии не учитываются.',
    empty: 'В этом раунде у ведущего ещё нет засчитанных подарков.',
    loading: 'Загрузка дарителей…',
    failed: 'Не удалось обновить список. Повторяем…',
    incomplete: 'Данные о некоторых подарках недоступны. Рейтинг может быть неполным.',
    score: 'Очки за подарки',
    previous: 'Назад',
    next: 'Далее',
    close: 'Закрыть',
  },
};
