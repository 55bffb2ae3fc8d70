/*
 * Holds the Uzbek texts for two PK tasks: arranging hosts on stage and in reserve, and correcting
 * scores by hand. The wording carries rules the user relies on, namely that a slot's score
 * survives a host swap and that a live correction leaves gifts and income alone. It is plain data,
 * typed against the zh-TW texts.
 */
import type { PkTexts } from '../zh-TW/pk';

/**
 * Partial works only on the top level: a whole section may be absent, but one that is present
 * needs every key its type requires. The amount is a whole number above 0 and the direction is
 * chosen separately, so taking 5 off means entering 5 and picking 'Ochko ayirish', not typing -5.
 * The failed text asks for a look at the score before retrying, since the outcome could not be
 * confirmed.
 */
export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: 'Shaxsiy sovgʻa',
    missingGift: 'Belgi sovgʻa tanlanmagan',
    missingBanner: 'Quyida qizil bilan belgilangan kartalar uchun sovgʻa tanlang.',
    onStage: 'Sahnada',
    bench: 'Zaxira',
    liveLocked: 'Raund vaqtida sahnadagi oʻrinlar qulflanadi. Zaxiradagilarni almashtirish mumkin.',
    swapped: 'Almashtirildi',
    replaceConfirm:
      'Bu oʻrinning shu raunddagi ochkosi saqlanadi va yangi boshlovchi shundan davom etadi. Almashtirish tasdiqlansinmi?',
    queueLiveHint:
      'Navbatdagi boshlovchilarni qayta tartiblash yoki olib tashlash mumkin. Sahnadagi boshlovchini almashtirish tasdiqni talab qiladi.',
    replace: 'Boshlovchini almashtirish',
    replaceRequiresConfirm:
      'Sahnadagi boshlovchini almashtirish tasdiqni talab qiladi. Bu oʻrinning shu raunddagi ochkosi saqlanadi va yangi boshlovchi shundan davom etadi.',
  },
  pkScoreCorrection: {
    liveTitle: 'Hisobni tuzatish',
    resultTitle: 'Oʻtgan raundni tuzatish',
    participant: 'Ishtirokchi',
    amount: 'Ochko',
    currentScore: 'Joriy hisob',
    add: 'Ochko qoʻshish',
    subtract: 'Ochko ayirish',
    cancel: 'Bekor qilish',
    pending: 'Saqlanmoqda…',
    saved: 'Hisob yangilandi',
    invalidAmount: '0 dan katta butun son kiriting.',
    expired: 'Raund yoki tarkib oʻzgardi. Bu oynani yopib, qayta oching.',
    liveHint: 'Hisobni qoʻlda tuzating. Sovgʻalar va daromad oʻzgarmaydi.',
    resultHint:
      'Oldingi raund hisobini tuzating. Gʻolib va gʻalabalar qaydi yangilanadi; keyingi raund noldan boshlanadi.',
    empty: 'Hisobni tuzatish uchun PK raundini boshlang.',
    failed: 'Oʻzgarishni tasdiqlab boʻlmadi. Qayta urinishdan oldin hisobni tekshiring.',
  },
};
