/*
 * Holds the message for a console that stays unconnected because its stored credentials could not
 * be read, with one wording per language.
 */
import type { LocalizedText } from '@kelvo/protocol';

/**
 * Each wording gives both the cause, unreadable credentials, and the result, no connection. When
 * the meaning changes in one language, the others have to follow, since nothing here derives one
 * text from another.
 */
export const NO_CREDENTIAL_NOTICE: LocalizedText = {
  'zh-TW': '讀不到已儲存的連線憑證，目前不會連線。',
  'zh-CN': '读不到已保存的连接凭证，目前不会连接。',
  en: 'No stored credentials could be read, so the console is not connecting.',
  ja: '保存された接続用の認証情報を読み取れないため、接続しません。',
  ko: '저장된 연결 자격 증명을 읽을 수 없어 연결하지 않습니다.',
  id: 'Kredensial koneksi yang tersimpan tidak dapat dibaca, jadi konsol tidak terhubung.',
  th: 'อ่านข้อมูลรับรองการเชื่อมต่อที่บันทึกไว้ไม่ได้ คอนโซลจึงไม่เชื่อมต่อ',
  vi: 'Không đọc được thông tin xác thực đã lưu nên bảng điều khiển không kết nối.',
  ms: 'Kelayakan sambungan yang disimpan tidak dapat dibaca, jadi konsol tidak menyambung.',
  ru: 'Не удалось прочитать сохранённые данные для подключения, поэтому консоль не подключается.',
  kk: 'Сақталған қосылу деректері оқылмады, сондықтан консоль қосылмайды.',
  uz: 'Saqlangan ulanish maʼlumotlari oʻqilmadi, shuning uchun konsol ulanmaydi.',
  ar: 'تعذّرت قراءة بيانات الاتصال المحفوظة، لذلك لن تتصل وحدة التحكم.',
  es: 'No se pudieron leer las credenciales guardadas, así que la consola no se conecta.',
};
