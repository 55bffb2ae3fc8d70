/*
 * Gives the Arabic texts for the list of a round's donors; `Partial` lets other groups be left
 * out.
 */
import type { GamesTexts } from '../zh-TW/games';

export const games: Partial<GamesTexts> = {
  gridDonors: {
    // A function, so the translation decides where the name stands: here before the dash.
    title: (name: string) => `${name} — داعمو هذه الجولة`,
    hint: 'الترتيب حسب نقاط الهدايا في هذه الجولة، دون الإعجابات والتعليقات.',
    empty: 'لا توجد هدايا محتسبة لهذا المضيف في هذه الجولة بعد.',
    loading: 'جارٍ تحميل الداعمين…',
    failed: 'تعذّر تحديث القائمة. تجري إعادة المحاولة…',
    incomplete: 'بعض بيانات الهدايا غير متاحة، وقد يكون هذا الترتيب غير مكتمل.',
    score: 'نقاط الهدايا',
    previous: 'السابق',
    next: 'التالي',
    close: 'إغلاق',
  },
};
