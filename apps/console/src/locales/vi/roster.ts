/*
 * Holds the Vietnamese texts shown when a signature gift moves from one host to another, at once
 * or after the current round.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * The braces are plain characters here, so the reader of these strings must fill them in. {from}
 * occurs twice in each prompt, so every occurrence needs replacing.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'Chuyển quà riêng này?',
    prompt: '{gift} hiện là quà riêng của {from}. Chuyển cho {to}? {from} sẽ không còn quà riêng.',
    confirm: 'Chuyển quà',
    hint: '{gift} hiện là quà riêng của {from}. Khi lưu, quà sẽ chuyển sang đây.',
    pkPrompt:
      '{gift} hiện là nhãn dán của {from}. Chuyển cho {to}? {from} sẽ không còn quà, và quà riêng trong danh sách cũng chuyển cho {to}.',
    deferredPrompt:
      '{gift} hiện là quà riêng của {from}. Chuyển cho {to}? Thay đổi có hiệu lực sau khi vòng này kết thúc; cho đến lúc đó, quà trong vòng vẫn tính cho {from}.',
    deferredHint:
      '{gift} hiện là quà riêng của {from}. Khi lưu, quà sẽ chuyển sang đây sau khi vòng này kết thúc.',
  },
};
