/*
 * Provides the Thai texts for two parts of the overlay settings: the dialog that lists widget
 * links, and the editor for the words and blocks a widget shows. The editor half is keyed by
 * dotted ids, a widget name followed by a slot or block name, so the ids are lookup keys and stay
 * untranslated. The object is typed as the full OverlayTexts and not as a Partial, so dropping a
 * key that the type requires fails to compile. Apart from one function that inserts a size, the
 * values are plain strings.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * The same id can stand in both maps with different meanings: under slots, 'warmup.commentReached'
 * names the banner's text, while under blocks it names the switch that makes the banner pop up.
 * Inside vars, the keys n, name, entries, tickets and total are identifiers and only their
 * descriptions are Thai. The hints for entryCountLabel and thresholdLabel say "same as above", so
 * they make sense only when read after winnerCountLabel, whose hint explains that viewers must be
 * able to work out their odds and that the wording may change but not be hidden.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 จัดการลิงก์วิดเจ็ต',
    currentSectionTitle: 'วิดเจ็ตปัจจุบัน',
    currentSectionHint:
      'ลิงก์ของสิ่งที่คุณเปิดอยู่ตอนนี้ สลับเกมแล้วลิงก์จะเปลี่ยนตาม ส่วนรายการเต็มด้านล่างไว้ใช้เมื่ออยากวางหลายวิดเจ็ตพร้อมกัน',
    categoryAll: 'ทั้งหมด',
    categoryScoring: 'เกมเก็บคะแนน',
    categoryInteract: 'โต้ตอบกับผู้ชม',
    categoryOthers: 'อันดับ/อื่นๆ',
    baseUrlLabel: 'URL วิดเจ็ต (ขั้นสูง)',
    baseUrlHint: 'เมื่อตั้งแล้ว ลิงก์วิดเจ็ตที่คัดลอกด้านล่างจะใช้ URL นี้ทั้งหมด',
    searchPlaceholder: 'ค้นหาชื่อวิดเจ็ต (เช่น วงล้อ, PK)',
    clearButton: 'ล้าง',
    noResults: 'ไม่พบลิงก์วิดเจ็ตที่ตรงกัน',
    // The size arrives as finished text and is not parsed or given a unit: '800 × 600' becomes
    // 'แนะนำ 800 × 600'. The footer hint tells the streamer to set the source to this suggested
    // size, so the two texts should keep using the same word for it.
    suggestedSizeLabel: (size: string) => `แนะนำ ${size}`,
    copyButton: 'คัดลอก',
    copiedCheckLabel: 'คัดลอกแล้ว ✓',
    retryLink: 'ลองอีกครั้ง',
    resetHint: 'ถ้าลิงก์หลุดออกไป ให้รีเซ็ตเพื่อยกเลิกลิงก์เดิมทั้งหมด แล้วคัดลอกไปวางใหม่ทุกอัน',
    resetButton: 'รีเซ็ตลิงก์วิดเจ็ตทั้งหมด',
    resetConfirm: 'รีเซ็ต? ลิงก์เดิมจะใช้ไม่ได้ทั้งหมด',
    resetDone: 'รีเซ็ตแล้ว คัดลอกลิงก์ใหม่ไปวางใน TikTok LIVE Studio อีกครั้ง',
    resetFailed: 'รีเซ็ตไม่สำเร็จ กรุณาลองใหม่ภายหลัง',
    footerHint: 'เคล็ดลับ: เพิ่ม "Browser Source" ใน TikTok LIVE Studio วางลิงก์ที่คัดลอก แล้วตั้งขนาดตามที่แนะนำ',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'หัวข้อช่องจำนวนรางวัล',
        hint: 'ผู้ชมต้องคำนวณโอกาสของตัวเองได้ ช่องนี้จึงเปลี่ยนคำได้แต่ซ่อนไม่ได้',
      },
      'luckyFans.winnerCountValue': {
        label: 'ตัวเลขช่องจำนวนรางวัล',
        vars: {
          n: 'จำนวนผู้ชนะของรอบนี้',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'หัวข้อช่องผู้เข้าร่วม',
        hint: 'เหมือนข้างบน ต้องแสดงตามข้อกำหนด',
      },
      'luckyFans.entryCountValue': {
        label: 'ตัวเลขช่องผู้เข้าร่วม',
        vars: {
          n: 'จำนวนคนที่เข้าร่วมแล้ว',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'หัวข้อช่องเกณฑ์',
        hint: 'เหมือนข้างบน ต้องแสดงตามข้อกำหนด',
      },
      'luckyFans.thresholdValue': {
        label: 'ตัวเลขช่องเกณฑ์',
        vars: {
          n: 'จำนวนเพชรที่ของขวัญหนึ่งครั้งต้องถึงจึงจะได้เข้าร่วม',
        },
      },
      'luckyFans.ticketToast': {
        label: 'ป๊อปอัปแลกของขวัญเป็นสิทธิ์',
        vars: {
          name: 'ชื่อเล่นของผู้ชมที่เพิ่งส่งของขวัญ',
          n: 'จำนวนสิทธิ์ที่เพิ่งได้',
        },
      },
      'luckyFans.lockBanner': {
        label: 'แบนเนอร์ปิดรับ',
        vars: {
          entries: 'จำนวนคนที่เข้าร่วมรอบนี้',
          tickets: 'จำนวนสิทธิ์ที่แจกในรอบนี้',
        },
      },
      'luckyFans.rolling': {
        label: 'กำลังจับรางวัล',
      },
      'luckyFans.winnerPrefix': {
        label: 'คำนำหน้าชื่อผู้ชนะ',
      },
      'luckyFans.title': {
        label: 'หัวข้อ',
      },
      'warmup.title': {
        label: 'หัวข้อ',
        hint: 'สไตล์คลาสสิกไม่มีแถบหัวข้อ สไตล์อื่นจะแสดง',
      },
      'warmup.commentLabel': {
        label: 'หัวข้อแทร็กคอมเมนต์',
      },
      'warmup.likeLabel': {
        label: 'หัวข้อแทร็กไลก์',
      },
      'warmup.commentReached': {
        label: 'แบนเนอร์คอมเมนต์ถึงเป้า',
      },
      'warmup.likeReached': {
        label: 'แบนเนอร์ไลก์ถึงเป้า',
      },
      'warmup.giftLabel': {
        label: 'หัวข้อแทร็กของขวัญ',
      },
      'warmup.followLabel': {
        label: 'หัวข้อแทร็กผู้ติดตาม',
      },
      'warmup.giftReached': {
        label: 'แบนเนอร์ของขวัญถึงเป้า',
      },
      'warmup.followReached': {
        label: 'แบนเนอร์ผู้ติดตามถึงเป้า',
      },
      'warmup.commentCaption': {
        label: 'คำบรรยายความคิดเห็น',
        hint: 'แสดงใต้ตัวเลข เช่น เต็มแล้วผู้ชมจะได้ดูอะไร แบบวงกลมแสดงเสมอ (ล้างข้อความเพื่อซ่อน) แบบแผงแสดงเมื่อคุณพิมพ์ไว้เท่านั้น',
      },
      'warmup.likeCaption': {
        label: 'คำบรรยายยอดไลก์',
        hint: 'แสดงใต้ตัวเลข เช่น เต็มแล้วผู้ชมจะได้ดูอะไร แบบวงกลมแสดงเสมอ (ล้างข้อความเพื่อซ่อน) แบบแผงแสดงเมื่อคุณพิมพ์ไว้เท่านั้น',
      },
      'warmup.giftCaption': {
        label: 'คำบรรยายของขวัญ',
        hint: 'แสดงใต้ตัวเลข เช่น เต็มแล้วผู้ชมจะได้ดูอะไร แบบวงกลมแสดงเสมอ (ล้างข้อความเพื่อซ่อน) แบบแผงแสดงเมื่อคุณพิมพ์ไว้เท่านั้น',
      },
      'warmup.followCaption': {
        label: 'คำบรรยายผู้ติดตาม',
        hint: 'แสดงใต้ตัวเลข เช่น เต็มแล้วผู้ชมจะได้ดูอะไร แบบวงกลมแสดงเสมอ (ล้างข้อความเพื่อซ่อน) แบบแผงแสดงเมื่อคุณพิมพ์ไว้เท่านั้น',
      },
      'poll.header': {
        label: 'คำอธิบาย',
        hint: 'ข้อความหนึ่งบรรทัดบนกระดานโพล (เช่น บอกผู้ชมว่าโหวตอย่างไร)',
        vars: {
          total: 'จำนวนโหวตทั้งหมดในตอนนี้',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'ป้ายเซียมซี',
        hint: 'ตัวอักษรแนวตั้งบนหน้ากระบอกเซียมซี',
      },
      'divination.title': {
        label: 'หัวข้อ',
        hint: 'บรรทัดบนสุดของการ์ด',
      },
      'divination.idleHint': {
        label: 'ข้อความรอ',
        hint: 'แสดงกลางการ์ดก่อนเริ่มดูดวง',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'นับถอยหลัง',
      },
      'warmup.comment': {
        label: 'แทร็กจำนวนคอมเมนต์',
      },
      'warmup.like': {
        label: 'แทร็กจำนวนไลก์',
      },
      'warmup.commentReached': {
        label: 'เด้งแบนเนอร์เมื่อคอมเมนต์ถึงเป้า',
      },
      'warmup.likeReached': {
        label: 'เด้งแบนเนอร์เมื่อไลก์ถึงเป้า',
      },
      'warmup.gift': {
        label: 'แทร็กจำนวนของขวัญ',
      },
      'warmup.follow': {
        label: 'แทร็กจำนวนผู้ติดตาม',
      },
      'warmup.giftReached': {
        label: 'เด้งแบนเนอร์เมื่อของขวัญถึงเป้า',
      },
      'warmup.followReached': {
        label: 'เด้งแบนเนอร์เมื่อผู้ติดตามถึงเป้า',
      },
      'warmup.giftName': {
        label: 'แสดงชื่อของขวัญบนวงกลม',
      },
    },
  },
};
