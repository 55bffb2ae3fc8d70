/*
 * Gives the Arabic texts for two places: the dialog that manages overlay links, and the editor's
 * names for texts and blocks that can be changed. The type is the full `OverlayTexts` and not a
 * `Partial`, so a required key that is missing here fails the type check. The second group is
 * looked up by dotted keys such as 'warmup.title', which are identifiers and stay untranslated,
 * while labels, hints and descriptions of variables are translated.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * In `slots`, the names under `vars` are identifiers as well, and only their descriptions are
 * Arabic. The same `n` has a different meaning from slot to slot: winners, entries, diamonds or
 * tickets, so a description can't be copied from one to another. Four keys, such as
 * 'warmup.giftReached', stand in both `slots` and `blocks` with a label of their own in each, so a
 * change to one doesn't reach the other. Two 'luckyFans' hints begin with "as above" and lean on
 * the hint of 'luckyFans.winnerCountLabel', so they make sense only in this order.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 إدارة روابط الأدوات',
    currentSectionTitle: 'الأداة الحالية',
    currentSectionHint:
      'هذا رابط ما تفتحه الآن. إذا بدّلت اللعبة تبدّل الرابط معها. القائمة الكاملة أدناه لعرض عدة أدوات معًا.',
    categoryAll: 'الكل',
    categoryScoring: 'ألعاب التنقيط',
    categoryInteract: 'تفاعل المشاهدين',
    categoryOthers: 'الترتيب وغيره',
    baseUrlLabel: 'عنوان الأدوات (متقدم)',
    baseUrlHint: 'بعد تحديده تستخدمه كل الروابط المنسوخة أدناه.',
    searchPlaceholder: 'ابحث عن أداة (مثل العجلة أو PK)',
    clearButton: 'مسح',
    noResults: 'لا توجد روابط مطابقة.',
    // Takes the size as ready text and puts the Arabic word in front: '800 × 600' becomes 'المقترح
    // 800 × 600'. As a function it leaves the order of word and size to each language.
    suggestedSizeLabel: (size: string) => `المقترح ${size}`,
    copyButton: 'نسخ',
    copiedCheckLabel: 'تم النسخ ✓',
    retryLink: 'إعادة المحاولة',
    resetHint: 'إذا تسرّب رابط، فإعادة الضبط تلغي كل الروابط الحالية، وعليك نسخها ولصقها من جديد.',
    resetButton: 'إعادة ضبط كل الروابط',
    resetConfirm: 'هل تريد إعادة الضبط؟ ستتوقف كل الروابط الحالية',
    resetDone: 'تمت إعادة الضبط. انسخ الروابط من جديد والصقها في TikTok LIVE Studio.',
    resetFailed: 'فشلت إعادة الضبط. حاول لاحقًا',
    footerHint: 'نصيحة: أضف «مصدر متصفح» في TikTok LIVE Studio، والصق الرابط المنسوخ، واضبط الحجم المقترح.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'عنوان عدد الفائزين',
        hint: 'يجب أن يتمكن المشاهدون من حساب فرصهم، لذلك يمكنك تغيير الصياغة دون إخفاء النص',
      },
      'luckyFans.winnerCountValue': {
        label: 'رقم عدد الفائزين',
        vars: {
          n: 'عدد الفائزين في هذه الجولة',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'عنوان عدد المشاركين',
        hint: 'كما سبق، إلزامي للشفافية',
      },
      'luckyFans.entryCountValue': {
        label: 'رقم عدد المشاركين',
        vars: {
          n: 'عدد المشاركين حتى الآن',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'عنوان الحد',
        hint: 'كما سبق، إلزامي للشفافية',
      },
      'luckyFans.thresholdValue': {
        label: 'رقم الحد',
        vars: {
          n: 'كم ماسة يجب أن تبلغ الهدية الواحدة لتُحتسب مشاركة',
        },
      },
      'luckyFans.ticketToast': {
        label: 'تنبيه الهدية والتذاكر',
        vars: {
          name: 'اسم المشاهد الذي أرسل الهدية للتو',
          n: 'عدد التذاكر التي حصل عليها للتو',
        },
      },
      'luckyFans.lockBanner': {
        label: 'شريط إغلاق المشاركة',
        vars: {
          entries: 'عدد المشاركين في هذه الجولة',
          tickets: 'عدد التذاكر الموزعة في هذه الجولة',
        },
      },
      'luckyFans.rolling': {
        label: 'أثناء السحب',
      },
      'luckyFans.winnerPrefix': {
        label: 'الرمز قبل اسم الفائز',
      },
      'luckyFans.title': {
        label: 'العنوان',
      },
      'warmup.title': {
        label: 'العنوان',
        hint: 'النمط الكلاسيكي بلا شريط عنوان، وبقية الأنماط تعرضه.',
      },
      'warmup.commentLabel': {
        label: 'عنوان التعليقات',
      },
      'warmup.likeLabel': {
        label: 'عنوان الإعجابات',
      },
      'warmup.commentReached': {
        label: 'شريط بلوغ هدف التعليقات',
      },
      'warmup.likeReached': {
        label: 'شريط بلوغ هدف الإعجابات',
      },
      'warmup.giftLabel': {
        label: 'عنوان الهدايا',
      },
      'warmup.followLabel': {
        label: 'عنوان المتابعات',
      },
      'warmup.giftReached': {
        label: 'شريط بلوغ هدف الهدايا',
      },
      'warmup.followReached': {
        label: 'شريط بلوغ هدف المتابعات',
      },
      'warmup.commentCaption': {
        label: 'النص تحت التعليقات',
        hint: 'يظهر تحت العدد، مثل ما يحصل عليه المشاهدون عند بلوغ الهدف. تعرضه الدوائر دائمًا (امسحه لإخفائه)، وتعرضه اللوحات فقط إذا كتبت نصًا.',
      },
      'warmup.likeCaption': {
        label: 'النص تحت الإعجابات',
        hint: 'يظهر تحت العدد، مثل ما يحصل عليه المشاهدون عند بلوغ الهدف. تعرضه الدوائر دائمًا (امسحه لإخفائه)، وتعرضه اللوحات فقط إذا كتبت نصًا.',
      },
      'warmup.giftCaption': {
        label: 'النص تحت الهدايا',
        hint: 'يظهر تحت العدد، مثل ما يحصل عليه المشاهدون عند بلوغ الهدف. تعرضه الدوائر دائمًا (امسحه لإخفائه)، وتعرضه اللوحات فقط إذا كتبت نصًا.',
      },
      'warmup.followCaption': {
        label: 'النص تحت المتابعات',
        hint: 'يظهر تحت العدد، مثل ما يحصل عليه المشاهدون عند بلوغ الهدف. تعرضه الدوائر دائمًا (امسحه لإخفائه)، وتعرضه اللوحات فقط إذا كتبت نصًا.',
      },
      'poll.header': {
        label: 'الشرح',
        hint: 'سطر النص على لوحة التصويت (مثل شرح طريقة التصويت للمشاهدين)',
        vars: {
          total: 'عدد الأصوات حتى الآن',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'نص علبة الأعواد',
        hint: 'النص الرأسي على واجهة علبة أعواد الحظ',
      },
      'divination.title': {
        label: 'العنوان',
        hint: 'السطر في أعلى البطاقة',
      },
      'divination.idleHint': {
        label: 'رسالة الانتظار',
        hint: 'تظهر في وسط البطاقة قبل بدء القراءة',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'العد التنازلي',
      },
      'warmup.comment': {
        label: 'التعليقات',
      },
      'warmup.like': {
        label: 'الإعجابات',
      },
      'warmup.commentReached': {
        label: 'شريط عند بلوغ هدف التعليقات',
      },
      'warmup.likeReached': {
        label: 'شريط عند بلوغ هدف الإعجابات',
      },
      'warmup.gift': {
        label: 'الهدايا',
      },
      'warmup.follow': {
        label: 'المتابعات',
      },
      'warmup.giftReached': {
        label: 'شريط عند بلوغ هدف الهدايا',
      },
      'warmup.followReached': {
        label: 'شريط عند بلوغ هدف المتابعات',
      },
      'warmup.giftName': {
        label: 'إظهار اسم الهدية على الدائرة',
      },
    },
  },
};
