import { type LocalizedText, localized } from '@kelvo/protocol';
import { LOADED_LANG } from '../../locales';
import { toast } from '../toasts';

/** What the streamer is told when the copy of a room's settings on this machine is not what it should be. */

const DURATION_MS = 5000;

const NOT_REMEMBERED: LocalizedText = {
  'zh-TW': '最新的掛件設定無法存到這台電腦，可能是文字或名單太長。',
  'zh-CN': '最新的挂件设置无法保存到这台电脑，可能是文字或名单太长。',
  en: 'Your latest widget settings could not be saved on this computer. A text or list may be too long.',
  ja: '最新のウィジェット設定をこのパソコンに保存できませんでした。テキストやリストが長すぎる可能性があります。',
  ko: '최신 위젯 설정을 이 컴퓨터에 저장하지 못했습니다. 텍스트나 목록이 너무 길 수 있습니다.',
  id: 'Pengaturan widget terbaru tidak dapat disimpan di komputer ini. Mungkin ada teks atau daftar yang terlalu panjang.',
  th: 'บันทึกการตั้งค่าวิดเจ็ตล่าสุดลงในคอมพิวเตอร์นี้ไม่ได้ ข้อความหรือรายการอาจยาวเกินไป',
  vi: 'Không thể lưu cài đặt tiện ích mới nhất trên máy tính này. Có thể văn bản hoặc danh sách quá dài.',
  ms: 'Tetapan widget terkini tidak dapat disimpan pada komputer ini. Mungkin ada teks atau senarai yang terlalu panjang.',
  ru: 'Не удалось сохранить последние настройки виджетов на этом компьютере. Возможно, текст или список слишком длинный.',
  kk: 'Виджеттердің соңғы баптаулары бұл компьютерде сақталмады. Мәтін не тізім тым ұзын болуы мүмкін.',
  uz: 'Vidjetlarning so‘nggi sozlamalari bu kompyuterda saqlanmadi. Matn yoki ro‘yxat juda uzun bo‘lishi mumkin.',
  ar: 'تعذّر حفظ أحدث إعدادات الودجات على هذا الكمبيوتر. ربما يكون أحد النصوص أو إحدى القوائم طويلًا جدًا.',
  es: 'No se pudo guardar en este equipo la última configuración de los widgets. Puede que un texto o una lista sea demasiado larga.',
};

const HOSTS_NOT_ADDED: LocalizedText = {
  'zh-TW': '已存主播名單中無法加入這個房間的人數：{n}',
  'zh-CN': '已保存主播名单中无法加入这个房间的人数：{n}',
  en: 'Hosts of your saved roster that could not be added to this room: {n}',
  ja: '保存済みのホスト名簿からこのルームに追加できなかった人数：{n}',
  ko: '저장된 호스트 명단에서 이 방에 추가하지 못한 인원: {n}',
  id: 'Host dari daftar tersimpan yang tidak dapat ditambahkan ke ruang ini: {n}',
  th: 'จำนวนโฮสต์จากรายชื่อที่บันทึกไว้ซึ่งเพิ่มในห้องนี้ไม่ได้: {n}',
  vi: 'Số host trong danh sách đã lưu không thêm được vào phòng này: {n}',
  ms: 'Hos daripada senarai tersimpan yang tidak dapat ditambah ke bilik ini: {n}',
  ru: 'Ведущие из сохранённого списка, которых не удалось добавить в эту комнату: {n}',
  kk: 'Сақталған тізімнен бұл бөлмеге қосылмаған жүргізушілер саны: {n}',
  uz: 'Saqlangan ro‘yxatdan bu xonaga qo‘shilmagan boshlovchilar soni: {n}',
  ar: 'عدد المضيفين من القائمة المحفوظة الذين تعذّرت إضافتهم إلى هذه الغرفة: {n}',
  es: 'Anfitriones de la lista guardada que no se pudieron añadir a esta sala: {n}',
};

export function tellSettingsNotRemembered() {
  toast(localized(NOT_REMEMBERED, LOADED_LANG), { tone: 'error', durationMs: DURATION_MS });
}

export function tellHostsNotAdded(count: number) {
  const text = localized(HOSTS_NOT_ADDED, LOADED_LANG).replace('{n}', String(count));
  toast(text, { tone: 'error', durationMs: DURATION_MS });
}
