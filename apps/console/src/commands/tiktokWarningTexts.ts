/*
 * Holds the wording of the warning that gifts are not being counted, in fourteen languages, and
 * hands out the set for the loaded one. The English set comes first because the type of a set is
 * derived from it, and the table of languages is in turn typed by that. Four of the keys are
 * spelled like the cases of TiktokWarning in tiktokWarning.ts, so a case can be used directly as
 * the index of its message; the fifth key is the label of a button. Nothing here keeps state, so
 * the function may be called at any time and in any order.
 */
import { type Localized, localized } from '@kelvo/protocol';
import { LOADED_LANG } from '../locales';

/**
 * The English set, and the pattern for the others. Without `as const` TypeScript types each value
 * as plain string; literal types would admit only the English words and turn every translation
 * into a type error. The messages differ in the cause they give: `liveEnded` and `waitTimeout` say
 * that the connection stopped automatically, `error` that connecting failed. All four say that
 * gifts are not counted now and name the button to press. If that button is renamed, or the
 * account field is moved from the bottom, the sentences must be changed in each language, as they
 * are not built from the button's own label.
 */
const en = {
  notConnected:
    'Not connected to the TikTok LIVE. Gifts sent now are not counted. Check the account at the bottom, then press Connect.',
  liveEnded:
    'The previous TikTok LIVE ended and the connection stopped automatically. Gifts sent now are not counted. For a new LIVE, press Connect again and make sure the account is the one going live.',
  waitTimeout:
    'Waiting for the LIVE took too long and the connection stopped automatically. Gifts sent now are not counted. After going live, check the account and press Connect.',
  error:
    'Connecting to the TikTok LIVE failed. Gifts sent now are not counted. Check the account at the bottom, then press Connect.',
  goConnect: 'Check account',
};

/**
 * Derived from `en` instead of being written by hand, so a key that is added or renamed there
 * changes this type as well. The values are plain strings: the compiler checks which keys a set
 * has, but cannot tell whether a text is translated or still English. Readonly keeps callers from
 * assigning to a text at compile time; it does not freeze the object at run time.
 */
export type TiktokWarningTexts = Readonly<typeof en>;

/**
 * Keyed by language code; codes with a hyphen need quotes. `en` is the constant above, so the
 * English words stand in one place only. Each message is a whole sentence or more, not assembled
 * from parts, because word order and the quotation marks around the button's name differ: 「連線」 in
 * zh-TW, “连接” in zh-CN, «Подключить» in ru. Keep the typographic apostrophes in words such as the
 * Uzbek `LIVE’ga` and `sovgʻalar`: a straight one would end the single-quoted string.
 */
const TIKTOK_WARNING_TEXTS: Localized<TiktokWarningTexts> = {
  'zh-TW': {
    notConnected: '還沒連上 TikTok，禮物不會計分。請確認下方帳號，再按「連線」。',
    liveEnded: '上一場直播已結束，禮物暫停計分。開播後確認下方帳號，再按「連線」。',
    waitTimeout: '上次沒等到開播，已停止連線，禮物不會計分。開播後確認下方帳號，再按「連線」。',
    error: '連不上 TikTok，禮物不會計分。請確認下方帳號，再按「連線」。',
    goConnect: '檢查帳號',
  },
  'zh-CN': {
    notConnected: '还没连上 TikTok，礼物不会计分。请确认下方账号，再按“连接”。',
    liveEnded: '上一场直播已结束，礼物暂停计分。开播后确认下方账号，再按“连接”。',
    waitTimeout: '上次没等到开播，已停止连接，礼物不会计分。开播后确认下方账号，再按“连接”。',
    error: '连不上 TikTok，礼物不会计分。请确认下方账号，再按“连接”。',
    goConnect: '检查账号',
  },
  en,
  ja: {
    notConnected:
      'TikTok LIVEに接続していないため、今届くギフトは集計されません。下のアカウントを確認して「接続」を押してください。',
    liveEnded:
      '前回のLIVEが終了し、接続は自動で停止しました。今届くギフトは集計されません。新しいLIVEを始めたら、下のアカウントを確認してもう一度「接続」を押してください。',
    waitTimeout:
      'LIVEの開始を待つ時間が過ぎ、接続は自動で停止しました。今届くギフトは集計されません。配信を始めたら、アカウントを確認して「接続」を押してください。',
    error:
      'TikTok LIVEに接続できませんでした。今届くギフトは集計されません。下のアカウントを確認して「接続」を押してください。',
    goConnect: 'アカウントを確認',
  },
  ko: {
    notConnected:
      'TikTok LIVE에 연결되지 않아 지금 받는 선물은 집계되지 않습니다. 아래 계정을 확인한 뒤 ‘연결’을 누르세요.',
    liveEnded:
      '지난 LIVE가 끝나 연결이 자동으로 중지되었습니다. 지금 받는 선물은 집계되지 않습니다. 새 LIVE를 시작하면 아래 계정을 확인하고 다시 ‘연결’을 누르세요.',
    waitTimeout:
      'LIVE 시작을 너무 오래 기다려 연결이 자동으로 중지되었습니다. 지금 받는 선물은 집계되지 않습니다. 방송을 시작한 뒤 계정을 확인하고 ‘연결’을 누르세요.',
    error:
      'TikTok LIVE에 연결하지 못했습니다. 지금 받는 선물은 집계되지 않습니다. 아래 계정을 확인한 뒤 ‘연결’을 누르세요.',
    goConnect: '계정 확인',
  },
  id: {
    notConnected:
      'Belum terhubung ke TikTok LIVE. Hadiah yang dikirim sekarang tidak dihitung. Periksa akun di bawah, lalu tekan Hubungkan.',
    liveEnded:
      'TikTok LIVE sebelumnya sudah berakhir dan koneksi berhenti otomatis. Hadiah yang dikirim sekarang tidak dihitung. Untuk LIVE baru, pastikan akunnya benar lalu tekan Hubungkan lagi.',
    waitTimeout:
      'Menunggu LIVE terlalu lama sehingga koneksi berhenti otomatis. Hadiah yang dikirim sekarang tidak dihitung. Setelah mulai siaran, periksa akun lalu tekan Hubungkan.',
    error:
      'Gagal terhubung ke TikTok LIVE. Hadiah yang dikirim sekarang tidak dihitung. Periksa akun di bawah, lalu tekan Hubungkan.',
    goConnect: 'Periksa akun',
  },
  th: {
    notConnected: 'ยังไม่ได้เชื่อมต่อกับ TikTok LIVE ของขวัญที่ส่งตอนนี้จะไม่ถูกนับ ตรวจบัญชีด้านล่าง แล้วกด “เชื่อมต่อ”',
    liveEnded:
      'TikTok LIVE ครั้งก่อนจบแล้วและการเชื่อมต่อหยุดอัตโนมัติ ของขวัญที่ส่งตอนนี้จะไม่ถูกนับ เมื่อเริ่ม LIVE ใหม่ ให้ตรวจว่าเป็นบัญชีที่ไลฟ์อยู่ แล้วกด “เชื่อมต่อ” อีกครั้ง',
    waitTimeout:
      'รอ LIVE นานเกินไป การเชื่อมต่อจึงหยุดอัตโนมัติ ของขวัญที่ส่งตอนนี้จะไม่ถูกนับ เมื่อเริ่มไลฟ์แล้ว ตรวจบัญชีแล้วกด “เชื่อมต่อ”',
    error: 'เชื่อมต่อกับ TikTok LIVE ไม่สำเร็จ ของขวัญที่ส่งตอนนี้จะไม่ถูกนับ ตรวจบัญชีด้านล่าง แล้วกด “เชื่อมต่อ”',
    goConnect: 'ตรวจบัญชี',
  },
  vi: {
    notConnected:
      'Chưa kết nối với TikTok LIVE. Quà gửi lúc này không được tính. Hãy kiểm tra tài khoản bên dưới rồi nhấn Kết nối.',
    liveEnded:
      'Buổi TikTok LIVE trước đã kết thúc và kết nối tự động dừng. Quà gửi lúc này không được tính. Khi có buổi LIVE mới, hãy kiểm tra đúng tài khoản đang live rồi nhấn Kết nối lại.',
    waitTimeout:
      'Chờ LIVE quá lâu nên kết nối tự động dừng. Quà gửi lúc này không được tính. Sau khi lên live, hãy kiểm tra tài khoản rồi nhấn Kết nối.',
    error:
      'Không kết nối được với TikTok LIVE. Quà gửi lúc này không được tính. Hãy kiểm tra tài khoản bên dưới rồi nhấn Kết nối.',
    goConnect: 'Kiểm tra tài khoản',
  },
  ms: {
    notConnected:
      'Belum disambungkan ke TikTok LIVE. Hadiah yang dihantar sekarang tidak dikira. Semak akaun di bawah, kemudian tekan Sambung.',
    liveEnded:
      'TikTok LIVE sebelumnya telah tamat dan sambungan berhenti secara automatik. Hadiah yang dihantar sekarang tidak dikira. Untuk LIVE baharu, pastikan akaun yang bersiaran betul dan tekan Sambung sekali lagi.',
    waitTimeout:
      'Menunggu LIVE terlalu lama dan sambungan berhenti secara automatik. Hadiah yang dihantar sekarang tidak dikira. Selepas mula bersiaran, semak akaun dan tekan Sambung.',
    error:
      'Gagal menyambung ke TikTok LIVE. Hadiah yang dihantar sekarang tidak dikira. Semak akaun di bawah, kemudian tekan Sambung.',
    goConnect: 'Semak akaun',
  },
  ru: {
    notConnected:
      'Нет подключения к TikTok LIVE. Подарки сейчас не засчитываются. Проверьте аккаунт внизу и нажмите «Подключить».',
    liveEnded:
      'Прошлый эфир TikTok LIVE закончился, подключение остановлено автоматически. Подарки сейчас не засчитываются. Для нового эфира проверьте, что указан нужный аккаунт, и снова нажмите «Подключить».',
    waitTimeout:
      'Ожидание эфира затянулось, подключение остановлено автоматически. Подарки сейчас не засчитываются. Начав эфир, проверьте аккаунт и нажмите «Подключить».',
    error:
      'Не удалось подключиться к TikTok LIVE. Подарки сейчас не засчитываются. Проверьте аккаунт внизу и нажмите «Подключить».',
    goConnect: 'Проверить аккаунт',
  },
  kk: {
    notConnected:
      'TikTok LIVE-ға қосылмаған. Қазір жіберілген сыйлықтар есептелмейді. Төмендегі аккаунтты тексеріп, «Қосылу» түймесін басыңыз.',
    liveEnded:
      'Алдыңғы TikTok LIVE аяқталды, қосылым автоматты түрде тоқтады. Қазір жіберілген сыйлықтар есептелмейді. Жаңа LIVE үшін эфирдегі аккаунттың дұрыстығын тексеріп, «Қосылу» түймесін қайта басыңыз.',
    waitTimeout:
      'LIVE тым ұзақ күтілді, қосылым автоматты түрде тоқтады. Қазір жіберілген сыйлықтар есептелмейді. Эфирді бастағаннан кейін аккаунтты тексеріп, «Қосылу» түймесін басыңыз.',
    error:
      'TikTok LIVE-ға қосылу мүмкін болмады. Қазір жіберілген сыйлықтар есептелмейді. Төмендегі аккаунтты тексеріп, «Қосылу» түймесін басыңыз.',
    goConnect: 'Аккаунтты тексеру',
  },
  uz: {
    notConnected:
      'TikTok LIVE’ga ulanmagan. Hozir yuborilgan sovgʻalar hisoblanmaydi. Pastdagi hisobni tekshiring va «Ulanish» tugmasini bosing.',
    liveEnded:
      'Oldingi TikTok LIVE tugadi va ulanish avtomatik toʻxtadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Yangi LIVE uchun efirdagi hisob toʻgʻriligini tekshirib, «Ulanish» tugmasini qayta bosing.',
    waitTimeout:
      'LIVE juda uzoq kutildi va ulanish avtomatik toʻxtadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Efirni boshlagach, hisobni tekshiring va «Ulanish» tugmasini bosing.',
    error:
      'TikTok LIVE’ga ulanib boʻlmadi. Hozir yuborilgan sovgʻalar hisoblanmaydi. Pastdagi hisobni tekshiring va «Ulanish» tugmasini bosing.',
    goConnect: 'Hisobni tekshirish',
  },
  ar: {
    notConnected:
      'لا يوجد اتصال ببث TikTok LIVE. الهدايا المرسلة الآن لا تُحتسب. تحقق من الحساب في الأسفل، ثم اضغط «اتصال».',
    liveEnded:
      'انتهى بث TikTok LIVE السابق وتوقف الاتصال تلقائيًا. الهدايا المرسلة الآن لا تُحتسب. لبث جديد، تأكد من أن الحساب هو الحساب الذي يبث، ثم اضغط «اتصال» من جديد.',
    waitTimeout:
      'طال انتظار البث فتوقف الاتصال تلقائيًا. الهدايا المرسلة الآن لا تُحتسب. بعد بدء البث، تحقق من الحساب واضغط «اتصال».',
    error:
      'فشل الاتصال ببث TikTok LIVE. الهدايا المرسلة الآن لا تُحتسب. تحقق من الحساب في الأسفل، ثم اضغط «اتصال».',
    goConnect: 'التحقق من الحساب',
  },
  es: {
    notConnected:
      'Sin conexión con el TikTok LIVE. Los regalos enviados ahora no se cuentan. Comprueba la cuenta de abajo y pulsa Conectar.',
    liveEnded:
      'El TikTok LIVE anterior terminó y la conexión se detuvo automáticamente. Los regalos enviados ahora no se cuentan. Para un nuevo LIVE, asegúrate de que la cuenta sea la que va a transmitir y pulsa Conectar otra vez.',
    waitTimeout:
      'La espera del LIVE duró demasiado y la conexión se detuvo automáticamente. Los regalos enviados ahora no se cuentan. Cuando estés en directo, comprueba la cuenta y pulsa Conectar.',
    error:
      'No se pudo conectar con el TikTok LIVE. Los regalos enviados ahora no se cuentan. Comprueba la cuenta de abajo y pulsa Conectar.',
    goConnect: 'Comprobar cuenta',
  },
};

/**
 * Returns the whole set and leaves the choice of the message to the caller: index it with a
 * warning such as 'waitTimeout' for the sentence, or read `goConnect` for the button. When the
 * loaded language is 'ko', for instance, `goConnect` is '계정 확인'. texts.ts exports a function of
 * the same name that reads STR.tiktokWarning, so the import path decides which texts a caller
 * gets.
 */
export function tiktokNotConnectedCopy(): TiktokWarningTexts {
  // The lookup is made at each call and nothing is cached here. textSlotPlaceholder in
  // textSlots.ts passes the same LOADED_LANG to the same helper, so the warning and the default
  // slot texts follow one choice of language.
  return localized(TIKTOK_WARNING_TEXTS, LOADED_LANG);
}
