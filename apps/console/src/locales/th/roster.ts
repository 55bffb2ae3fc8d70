/*
 * Gives the Thai prompts for moving a signature gift from one host to another, at once or after
 * the round.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * {gift}, {from} and {to} are literal text here, not template expressions, so the caller has to
 * fill them. Some repeat: pkPrompt has {from} and {to} twice, so replacing just the first match
 * would leave a raw marker.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: 'ย้ายของขวัญประจำตัวนี้ไหม',
    prompt: '{gift} เป็นของขวัญประจำตัวของ {from} อยู่ ย้ายให้ {to} ไหม {from} จะไม่มีของขวัญประจำตัว',
    confirm: 'ย้ายของขวัญ',
    hint: '{gift} เป็นของขวัญประจำตัวของ {from} อยู่ เมื่อบันทึกแล้วจะย้ายมาที่นี่',
    pkPrompt:
      '{gift} เป็นสติกเกอร์ของ {from} อยู่ ย้ายให้ {to} ไหม {from} จะไม่มีของขวัญ และของขวัญประจำตัวในรายชื่อจะย้ายให้ {to} ด้วย',
    deferredPrompt:
      '{gift} เป็นของขวัญประจำตัวของ {from} อยู่ ย้ายให้ {to} ไหม จะมีผลหลังจบรอบนี้ ก่อนหน้านั้นของขวัญในรอบนี้ยังนับให้ {from}',
    deferredHint: '{gift} เป็นของขวัญประจำตัวของ {from} อยู่ เมื่อบันทึกแล้วจะย้ายมาที่นี่หลังจบรอบนี้',
  },
};
