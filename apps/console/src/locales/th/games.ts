/*
 * Supplies the Thai wording of the round's gift donor list, from loading to failure. Other games
 * sections may stay out because the type is Partial.
 */
import type { GamesTexts } from '../zh-TW/games';

export const games: Partial<GamesTexts> = {
  gridDonors: {
    // Given 'Host' it returns 'Host — ผู้สนับสนุนรอบนี้'.
    title: (name: string) => `${name} — ผู้สนับสนุนรอบนี้`,
    hint: 'จัดอันดับตามคะแนนของขวัญในรอบนี้ ไม่รวมการกดถูกใจและความคิดเห็น',
    empty: 'โฮสต์คนนี้ยังไม่มีของขวัญที่นับคะแนนในรอบนี้',
    loading: 'กำลังโหลดผู้สนับสนุน…',
    failed: 'อัปเดตรายชื่อไม่ได้ กำลังลองใหม่…',
    incomplete: 'ข้อมูลของขวัญบางส่วนไม่พร้อมใช้งาน อันดับนี้อาจไม่ครบถ้วน',
    score: 'คะแนนของขวัญ',
    previous: 'ก่อนหน้า',
    next: 'ถัดไป',
    close: 'ปิด',
  },
};
