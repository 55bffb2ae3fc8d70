/*
 * Korean messages for when a backup of the interaction settings can't be restored.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: '잘못되었거나 호환되지 않는 백업입니다.',
    locked: '투표를 종료하고 추첨 애니메이션이 끝난 뒤 복원하세요.',
    notConnected: '연결한 뒤 상호작용 설정을 복원하세요.',
  },
};
