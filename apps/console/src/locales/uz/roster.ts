/*
 * Provides the Uzbek prompts for moving a signature gift from one host to another, with variants
 * for an immediate move, a PK sticker and a move that waits for the round to end.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * {gift}, {from} and {to} are literal text in ordinary strings, so they must keep these spellings
 * for whatever fills them in. Case endings are attached directly: with {from} as Ali, '{from}ning'
 * reads 'Alining'. Some prompts repeat a placeholder, so filling must cover each occurrence.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'Bu shaxsiy sovgʻa koʻchirilsinmi?',
    prompt:
      '{gift} hozir {from}ning shaxsiy sovgʻasi. U {to}ga oʻtkazilsinmi? {from} shaxsiy sovgʻasiz qoladi.',
    confirm: 'Sovgʻani koʻchirish',
    hint: '{gift} hozir {from}ning shaxsiy sovgʻasi. Saqlansa, u shu yerga koʻchadi.',
    pkPrompt:
      '{gift} hozir {from}ning stikeri. U {to}ga oʻtkazilsinmi? {from} sovgʻasiz qoladi, roʻyxatdagi shaxsiy sovgʻa ham {to}ga oʻtadi.',
    deferredPrompt:
      '{gift} hozir {from}ning shaxsiy sovgʻasi. U {to}ga oʻtkazilsinmi? Oʻzgarish shu raund tugagach kuchga kiradi; ungacha raund sovgʻalari {from} hisobiga yoziladi.',
    deferredHint:
      '{gift} hozir {from}ning shaxsiy sovgʻasi. Saqlansa, u shu raund tugagach shu yerga koʻchadi.',
  },
};
