/*
 * Gives the Vietnamese messages for when a backup of interaction settings cannot be restored:
 * invalid file, activity still running, or no connection.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'Bản sao lưu không hợp lệ hoặc không tương thích.',
    locked: 'Kết thúc bình chọn và đợi hoạt ảnh rút thăm xong trước khi khôi phục.',
    notConnected: 'Hãy kết nối trước khi khôi phục cài đặt tương tác.',
  },
};
