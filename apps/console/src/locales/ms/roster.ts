/*
 * Supplies the Malay wording for moving a signature gift from one host to another, with separate
 * texts for a PK sticker and for a move that waits until the round ends.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * The braces are literal characters in ordinary strings, so the code showing them must fill in
 * {gift}, {from} and {to}. Replace every occurrence: prompt uses {from} twice, and pkPrompt
 * repeats both {from} and {to}.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'Pindahkan hadiah khas ini?',
    prompt: '{gift} kini hadiah khas {from}. Pindahkan kepada {to}? {from} tidak akan mempunyai hadiah khas.',
    confirm: 'Pindahkan hadiah',
    hint: '{gift} kini hadiah khas {from}. Selepas disimpan, hadiah berpindah ke sini.',
    pkPrompt:
      '{gift} kini pelekat {from}. Pindahkan kepada {to}? {from} tidak akan mempunyai hadiah, dan hadiah khas dalam senarai turut berpindah kepada {to}.',
    deferredPrompt:
      '{gift} kini hadiah khas {from}. Pindahkan kepada {to}? Ia berkuat kuasa selepas pusingan ini tamat; sehingga itu hadiah pusingan ini masih dikira untuk {from}.',
    deferredHint:
      '{gift} kini hadiah khas {from}. Selepas disimpan, hadiah berpindah ke sini apabila pusingan ini tamat.',
  },
};
