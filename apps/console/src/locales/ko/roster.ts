/*
 * Korean texts for moving a signature gift from one host to another, at once or after the round.
 */
import type { RosterTexts } from '../zh-TW/roster';

/**
 * The names in braces must stay as in zh-TW, though their order may differ; `은(는)` suits any gift
 * name.
 */
export const roster: Partial<RosterTexts> = {
  signatureGiftTransfer: {
    title: '이 전용 선물을 옮길까요?',
    prompt:
      '{gift}은(는) 현재 {from}의 전용 선물입니다. {to}에게 옮길까요? {from}에게는 전용 선물이 없어집니다.',
    confirm: '선물 옮기기',
    hint: '{gift}은(는) 현재 {from}의 전용 선물입니다. 저장하면 여기로 옮겨집니다.',
    pkPrompt:
      '{gift}은(는) 현재 {from}의 스티커입니다. {to}에게 옮길까요? {from}에게는 선물이 없어지고, 명단의 전용 선물도 {to}에게 옮겨집니다.',
    deferredPrompt:
      '{gift}은(는) 현재 {from}의 전용 선물입니다. {to}에게 옮길까요? 이번 라운드가 끝난 뒤 적용되며, 그때까지 받은 선물은 {from}의 점수가 됩니다.',
    deferredHint:
      '{gift}은(는) 현재 {from}의 전용 선물입니다. 저장하면 이번 라운드가 끝난 뒤 여기로 옮겨집니다.',
  },
};
