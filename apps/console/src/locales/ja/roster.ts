import type { RosterTexts } from '../zh-TW/roster';

export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'この専用ギフトを移しますか？',
    prompt: '{gift} は現在 {from} の専用ギフトです。{to} に移しますか？{from} の専用ギフトはなくなります。',
    confirm: 'ギフトを移す',
    hint: '{gift} は現在 {from} の専用ギフトです。保存するとこちらに移ります。',
    pkPrompt:
      '{gift} は現在 {from} のステッカーです。{to} に移しますか？{from} のギフトはなくなり、名簿の専用ギフトも {to} に移ります。',
    deferredPrompt:
      '{gift} は現在 {from} の専用ギフトです。{to} に移しますか？このラウンドの終了後に反映され、それまでのギフトは {from} の得点になります。',
    deferredHint:
      '{gift} は現在 {from} の専用ギフトです。保存すると、このラウンドの終了後にこちらに移ります。',
  },
};
