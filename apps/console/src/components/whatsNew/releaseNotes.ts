/*
 * Holds the release notes as plain data: a version leads to its languages, and a language to a
 * list of sentences. Nothing is computed here; choosing a language and a range of versions is left
 * to the code that reads the data. The order of the entries carries meaning, and JavaScript keeps
 * it, because keys such as 4.2.18 are not whole numbers and stay in the order they are written.
 * The two newer entries cover fourteen languages, the oldest only eight, so a reader must be ready
 * for a language that an entry lacks, such as ms in 3.19.0.
 */
import type { ReleaseNotesHistory } from './whatsNew';

/**
 * What each release brought, newest first. A release without notes has no entry; the newest entry is the version of
 * this build. One plain sentence a line, without markup.
 */
const changelog: ReleaseNotesHistory = {
  '4.2.18': {
    'zh-TW': [
      '中控台會在兩場直播之間自動下載新版本，等你確認後才安裝。',
      '玩法預設和互動設定可以透過雲端或檔案搬到新電腦。',
      '設定頁可以診斷連線問題，也可以把記錄傳給客服。',
    ],
    'zh-CN': [
      '中控台会在两场直播之间自动下载新版本，等你确认后才安装。',
      '玩法预设和互动设置可以通过云端或文件搬到新电脑。',
      '设置页可以诊断连接问题，也可以把日志发给客服。',
    ],
    en: [
      'The console downloads new versions between two streams and installs them when you say so.',
      'Your presets and interaction settings can move to a new computer, through the cloud or as a file.',
      'The settings page diagnoses connection problems and can send logs to support.',
    ],
    ja: [
      '配信と配信の間に新しいバージョンを自動でダウンロードし、確認後にインストールします。',
      'プリセットとインタラクション設定を、クラウドまたはファイルで新しいパソコンに移せます。',
      '設定ページで接続の問題を診断し、ログをサポートに送信できます。',
    ],
    ko: [
      '방송과 방송 사이에 새 버전을 자동으로 내려받고, 확인하면 설치합니다.',
      '프리셋과 상호작용 설정을 클라우드나 파일로 새 컴퓨터에 옮길 수 있습니다.',
      '설정 페이지에서 연결 문제를 진단하고 로그를 고객 지원에 보낼 수 있습니다.',
    ],
    id: [
      'Konsol mengunduh versi baru di antara dua siaran dan memasangnya setelah Anda setuju.',
      'Preset dan pengaturan interaksi dapat dipindahkan ke komputer baru lewat cloud atau berkas.',
      'Halaman pengaturan mendiagnosis masalah koneksi dan dapat mengirim log ke dukungan.',
    ],
    th: [
      'คอนโซลดาวน์โหลดเวอร์ชันใหม่ระหว่างไลฟ์สองครั้ง และติดตั้งเมื่อคุณยืนยัน',
      'ย้ายพรีเซ็ตและการตั้งค่าโต้ตอบไปยังคอมพิวเตอร์เครื่องใหม่ได้ผ่านคลาวด์หรือไฟล์',
      'หน้าตั้งค่าช่วยวินิจฉัยปัญหาการเชื่อมต่อ และส่งบันทึกให้ฝ่ายสนับสนุนได้',
    ],
    vi: [
      'Bảng điều khiển tải phiên bản mới giữa hai buổi phát và chỉ cài đặt khi bạn đồng ý.',
      'Có thể chuyển thiết lập sẵn và cài đặt tương tác sang máy tính mới qua đám mây hoặc tệp.',
      'Trang cài đặt chẩn đoán sự cố kết nối và có thể gửi nhật ký cho bộ phận hỗ trợ.',
    ],
    ms: [
      'Konsol memuat turun versi baharu antara dua siaran dan memasangnya apabila anda bersetuju.',
      'Praset dan tetapan interaksi boleh dipindahkan ke komputer baharu melalui awan atau fail.',
      'Halaman tetapan mendiagnosis masalah sambungan dan boleh menghantar log kepada sokongan.',
    ],
    ru: [
      'Консоль загружает новые версии между эфирами и устанавливает их с вашего согласия.',
      'Пресеты и интерактивные настройки можно перенести на новый компьютер через облако или файлом.',
      'Страница настроек находит причины проблем с подключением и отправляет журналы в поддержку.',
    ],
    kk: [
      'Консоль жаңа нұсқаларды екі эфир арасында жүктеп, сіз келіскенде орнатады.',
      'Пресеттер мен интерактивті баптауларды бұлт немесе файл арқылы жаңа компьютерге көшіруге болады.',
      'Баптаулар беті қосылу мәселесін анықтап, журналдарды қолдау қызметіне жібере алады.',
    ],
    uz: [
      'Konsol yangi versiyalarni ikki efir orasida yuklab oladi va siz rozi bo‘lganda o‘rnatadi.',
      'Presetlar va interaktiv sozlamalarni bulut yoki fayl orqali yangi kompyuterga ko‘chirish mumkin.',
      'Sozlamalar sahifasi ulanish muammolarini aniqlaydi va jurnallarni yordam xizmatiga yubora oladi.',
    ],
    ar: [
      'تنزّل وحدة التحكم الإصدارات الجديدة بين بثّين، ولا تثبّتها إلا بعد موافقتك.',
      'يمكن نقل الإعدادات المسبقة وإعدادات التفاعل إلى كمبيوتر جديد عبر السحابة أو كملف.',
      'تشخّص صفحة الإعدادات مشكلات الاتصال ويمكنها إرسال السجلات إلى الدعم.',
    ],
    es: [
      'La consola descarga las versiones nuevas entre dos directos y las instala cuando tú lo decides.',
      'Tus preajustes y ajustes interactivos pueden pasar a otro equipo por la nube o en un archivo.',
      'La página de ajustes diagnostica los problemas de conexión y puede enviar registros a soporte.',
    ],
  },
  '4.2.16': {
    'zh-TW': ['誤刪的玩法預設可以復原。'],
    'zh-CN': ['误删的玩法预设可以恢复。'],
    en: ['A preset that was deleted by mistake can be brought back.'],
    ja: ['誤って削除したプリセットを元に戻せます。'],
    ko: ['실수로 삭제한 프리셋을 되돌릴 수 있습니다.'],
    id: ['Preset yang terhapus tidak sengaja dapat dikembalikan.'],
    th: ['กู้คืนพรีเซ็ตที่ลบโดยไม่ตั้งใจได้'],
    vi: ['Có thể khôi phục thiết lập sẵn đã xóa nhầm.'],
    ms: ['Praset yang terpadam secara tidak sengaja boleh dikembalikan.'],
    ru: ['Случайно удалённый пресет можно вернуть.'],
    kk: ['Қателесіп жойылған пресетті қайтаруға болады.'],
    uz: ['Adashib o‘chirilgan presetni qaytarish mumkin.'],
    ar: ['يمكن استعادة إعداد مسبق حُذف بالخطأ.'],
    es: ['Se puede recuperar un preajuste borrado por error.'],
  },
  '3.19.0': {
    'zh-TW': ['這台電腦會記住最近連線的 TikTok 帳號。'],
    'zh-CN': ['这台电脑会记住最近连接的 TikTok 账号。'],
    en: ['This computer remembers the TikTok accounts that were connected lately.'],
    ja: ['最近接続した TikTok アカウントをこのパソコンが記憶します。'],
    ko: ['이 컴퓨터가 최근에 연결한 TikTok 계정을 기억합니다.'],
    th: ['คอมพิวเตอร์เครื่องนี้จำบัญชี TikTok ที่เชื่อมต่อล่าสุด'],
    vi: ['Máy tính này ghi nhớ các tài khoản TikTok đã kết nối gần đây.'],
    id: ['Komputer ini mengingat akun TikTok yang terakhir terhubung.'],
  },
};

/**
 * For a new release, put its entry at the top and use the same version as package.json: the test
 * beside this data expects the first key of the loaded history to be that version, and expects
 * Malay to list the same releases as zh-TW. Sentences within one list must differ from each other,
 * since the list component uses the sentence itself as its React key. With 3.19.0 as the last
 * version read and 4.2.18 running, a streamer gets the entries 4.2.18 and 4.2.16, in that order;
 * 3.19.0 is added only when the range includes its start.
 */
export default changelog;
