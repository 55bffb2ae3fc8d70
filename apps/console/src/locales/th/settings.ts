/*
 * Gives the Thai messages shown when interaction settings cannot be restored, including while a
 * poll or draw runs.
 */
import type { SettingsTexts } from '../zh-TW/settings';

export const settings: Partial<SettingsTexts> = {
  interactionTransfer: {
    error: 'ข้อมูลสำรองไม่ถูกต้องหรือไม่รองรับ',
    locked: 'จบการโหวตและรอให้แอนิเมชันจับรางวัลจบก่อนคืนค่า',
    notConnected: 'เชื่อมต่อก่อนคืนค่าการตั้งค่าโต้ตอบ',
  },
};
