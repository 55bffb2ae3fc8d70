import type { RosterTexts } from '../zh-TW/roster';

export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'هل تريد نقل هذه الهدية الخاصة؟',
    prompt: '{gift} هي الآن الهدية الخاصة بـ {from}. هل تريد نقلها إلى {to}؟ سيبقى {from} بلا هدية خاصة.',
    confirm: 'نقل الهدية',
    hint: '{gift} هي الآن الهدية الخاصة بـ {from}. عند الحفظ تنتقل إلى هنا.',
    pkPrompt:
      '{gift} هي الآن ملصق {from}. هل تريد نقلها إلى {to}؟ سيبقى {from} بلا هدية، وستنتقل الهدية الخاصة في القائمة أيضًا إلى {to}.',
    deferredPrompt:
      '{gift} هي الآن الهدية الخاصة بـ {from}. هل تريد نقلها إلى {to}؟ يسري التغيير بعد انتهاء هذه الجولة، وحتى ذلك الحين تُحتسب هدايا الجولة لـ {from}.',
    deferredHint: '{gift} هي الآن الهدية الخاصة بـ {from}. عند الحفظ تنتقل إلى هنا بعد انتهاء هذه الجولة.',
  },
};
