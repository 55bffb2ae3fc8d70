/*
 * Supplies the Indonesian prompts and hints for moving a signature gift from one host to another,
 * including moves that wait for the round to end.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * {gift}, {from} and {to} are literal text here, not template expressions, so the names must be
 * filled in by whoever uses the string. Keep their spelling, and note that {from} or {to} can
 * occur twice in one message.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'Pindahkan hadiah khas ini?',
    prompt: '{gift} saat ini hadiah khas {from}. Pindahkan ke {to}? {from} tidak akan punya hadiah khas.',
    confirm: 'Pindahkan hadiah',
    hint: '{gift} saat ini hadiah khas {from}. Setelah disimpan, hadiah pindah ke sini.',
    pkPrompt:
      '{gift} saat ini stiker {from}. Pindahkan ke {to}? {from} tidak akan punya hadiah, dan hadiah khas di daftar juga pindah ke {to}.',
    deferredPrompt:
      '{gift} saat ini hadiah khas {from}. Pindahkan ke {to}? Berlaku setelah ronde ini selesai; sampai saat itu hadiah ronde ini tetap dihitung untuk {from}.',
    deferredHint:
      '{gift} saat ini hadiah khas {from}. Setelah disimpan, hadiah pindah ke sini saat ronde ini selesai.',
  },
};
