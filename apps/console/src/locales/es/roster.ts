/*
 * Gives Spanish texts for moving a signature gift from one host to another, with separate wording
 * for an ordinary move, a PK round and a move that waits for the round's end. `Partial` lets the
 * other roster texts be absent.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * The words in braces are literal markers in plain strings, not template slots, so {gift}, {from}
 * and {to} must keep their exact spelling.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: '¿Mover este regalo propio?',
    prompt:
      '{gift} es ahora el regalo propio de {from}. ¿Pasarlo a {to}? {from} se quedará sin regalo propio.',
    confirm: 'Mover regalo',
    hint: '{gift} es ahora el regalo propio de {from}. Al guardar pasa aquí.',
    pkPrompt:
      '{gift} es ahora el sticker de {from}. ¿Pasarlo a {to}? {from} se quedará sin regalo, y el regalo propio de la lista también pasará a {to}.',
    deferredPrompt:
      '{gift} es ahora el regalo propio de {from}. ¿Pasarlo a {to}? El cambio vale cuando termine esta ronda; hasta entonces, los regalos de la ronda siguen contando para {from}.',
    deferredHint:
      '{gift} es ahora el regalo propio de {from}. Al guardar pasa aquí cuando termine esta ronda.',
  },
};
