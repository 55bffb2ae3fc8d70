/*
 * Supplies the Malay wording for the widget link manager and for the screen that lets a streamer
 * edit or hide what a widget displays. Everything is one constant object: link manager texts come
 * first, followed by descriptions of editable texts and of parts that can be switched on or off.
 * The import is type-only, so the zh-TW module lends its shape here without being loaded at run
 * time. That shape is required in full, so an entry it demands but this object lacks fails type
 * checking instead of leaving a gap on screen.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * Keys such as 'luckyFans.winnerCountLabel' are single flat strings, not nested paths, so look
 * them up whole and never translate them. The same key may stand in both maps:
 * 'warmup.giftReached' under slots names the banner's wording, under blocks the switch that shows
 * the banner. In vars the key is the marker name and only the explanation is translated. A
 * marker's meaning belongs to its slot: n counts winners, entrants, diamonds or tickets depending
 * on the entry. Two luckyFans hints say "Seperti di atas" (as above), so they make sense only when
 * shown after winnerCountLabel.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Pengurus Pautan Widget',
    currentSectionTitle: 'Widget semasa',
    currentSectionHint:
      'Ini pautan untuk widget yang sedang anda buka. Tukar permainan dan pautan ini turut bertukar. Senarai penuh di bawah untuk memaparkan beberapa widget serentak.',
    categoryAll: 'Semua',
    categoryScoring: 'Permainan Skor',
    categoryInteract: 'Interaksi Penonton',
    categoryOthers: 'Kedudukan/Lain-lain',
    baseUrlLabel: 'URL widget (lanjutan)',
    baseUrlHint: 'Selepas ditetapkan, semua pautan widget yang disalin di bawah menggunakan URL ini.',
    searchPlaceholder: 'Cari nama widget (cth. wheel, pk)...',
    clearButton: 'Kosongkan',
    noResults: 'Tiada pautan widget yang sepadan.',
    // The one entry here that is a function; the others are plain strings or objects of strings.
    // It puts the size after the Malay word unchanged, so '400x300' gives 'Disyorkan 400x300', and
    // an empty string would leave the word with a trailing space. Units and separators must
    // therefore already be in the argument. Because of this function the object can't be passed
    // through JSON, which would silently drop the entry, or through structured cloning, which
    // throws on functions. Callers must invoke it rather than render it as text.
    suggestedSizeLabel: (size: string) => `Disyorkan ${size}`,
    copyButton: 'Salin',
    copiedCheckLabel: 'Disalin ✓',
    retryLink: 'Cuba lagi',
    resetHint:
      'Jika pautan bocor, set semula untuk membatalkan semua pautan sedia ada — anda perlu menyalin dan menampalnya sekali lagi.',
    resetButton: 'Set semula semua pautan widget',
    resetConfirm: 'Set semula? Semua pautan lama tidak berfungsi lagi',
    resetDone: 'Sudah diset semula. Salin semula pautan dan tampal ke TikTok LIVE Studio.',
    resetFailed: 'Gagal diset semula, cuba lagi nanti',
    footerHint:
      'Petua: tambah "Browser Source" di TikTok LIVE Studio, tampal pautan yang disalin dan tetapkan saiz yang disyorkan.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Tajuk bilangan pemenang',
        hint: 'Penonton mesti dapat mengira peluang mereka, jadi anda boleh menukar teks ini tetapi tidak boleh menyembunyikannya',
      },
      'luckyFans.winnerCountValue': {
        label: 'Bilangan pemenang',
        vars: {
          n: 'bilangan pemenang yang dicabut pusingan ini',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Tajuk bilangan peserta',
        hint: 'Seperti di atas, teks ini tidak boleh disembunyikan',
      },
      'luckyFans.entryCountValue': {
        label: 'Bilangan peserta',
        vars: {
          n: 'bilangan orang yang sudah menyertai',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Tajuk ambang',
        hint: 'Seperti di atas, teks ini tidak boleh disembunyikan',
      },
      'luckyFans.thresholdValue': {
        label: 'Nombor ambang',
        vars: {
          n: 'berlian yang mesti dicapai oleh satu hadiah untuk dikira sebagai penyertaan',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Makluman tiket hadiah',
        vars: {
          name: 'nama panggilan penonton yang baru menghantar hadiah',
          n: 'bilangan tiket yang baru diperoleh',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Sepanduk penyertaan ditutup',
        vars: {
          entries: 'bilangan orang yang menyertai pusingan ini',
          tickets: 'bilangan tiket yang diberikan pusingan ini',
        },
      },
      'luckyFans.rolling': {
        label: 'Sedang mencabut',
      },
      'luckyFans.winnerPrefix': {
        label: 'Awalan pemenang',
      },
      'luckyFans.title': {
        label: 'Tajuk',
      },
      'warmup.title': {
        label: 'Tajuk',
        hint: '"Klasik" tiada jalur tajuk; gaya lain memaparkannya.',
      },
      'warmup.commentLabel': {
        label: 'Tajuk komen',
      },
      'warmup.likeLabel': {
        label: 'Tajuk suka',
      },
      'warmup.commentReached': {
        label: 'Sepanduk sasaran komen',
      },
      'warmup.likeReached': {
        label: 'Sepanduk sasaran suka',
      },
      'warmup.giftLabel': {
        label: 'Tajuk hadiah',
      },
      'warmup.followLabel': {
        label: 'Tajuk pengikut',
      },
      'warmup.giftReached': {
        label: 'Sepanduk sasaran hadiah',
      },
      'warmup.followReached': {
        label: 'Sepanduk sasaran pengikut',
      },
      'warmup.commentCaption': {
        label: 'Kapsyen komen',
        hint: 'Dipaparkan di bawah nombor, cth. ganjaran penonton apabila sasaran penuh. Bulatan sentiasa memaparkannya (kosongkan untuk menyembunyikan); panel hanya memaparkannya jika anda mengisinya.',
      },
      'warmup.likeCaption': {
        label: 'Kapsyen suka',
        hint: 'Dipaparkan di bawah nombor, cth. ganjaran penonton apabila sasaran penuh. Bulatan sentiasa memaparkannya (kosongkan untuk menyembunyikan); panel hanya memaparkannya jika anda mengisinya.',
      },
      'warmup.giftCaption': {
        label: 'Kapsyen hadiah',
        hint: 'Dipaparkan di bawah nombor, cth. ganjaran penonton apabila sasaran penuh. Bulatan sentiasa memaparkannya (kosongkan untuk menyembunyikan); panel hanya memaparkannya jika anda mengisinya.',
      },
      'warmup.followCaption': {
        label: 'Kapsyen pengikut',
        hint: 'Dipaparkan di bawah nombor, cth. ganjaran penonton apabila sasaran penuh. Bulatan sentiasa memaparkannya (kosongkan untuk menyembunyikan); panel hanya memaparkannya jika anda mengisinya.',
      },
      'poll.header': {
        label: 'Kapsyen',
        hint: 'Sebaris teks pada papan undian (contohnya, cara penonton mengundi)',
        vars: {
          total: 'jumlah undi setakat ini',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Teks omikuji',
        hint: 'Teks menegak di hadapan bekas omikuji',
      },
      'divination.title': {
        label: 'Tajuk',
        hint: 'Baris paling atas pada kad',
      },
      'divination.idleHint': {
        label: 'Teks menunggu',
        hint: 'Dipaparkan di tengah kad sebelum ramalan bermula',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Kiraan detik',
      },
      'warmup.comment': {
        label: 'Sasaran komen',
      },
      'warmup.like': {
        label: 'Sasaran suka',
      },
      'warmup.commentReached': {
        label: 'Papar sepanduk apabila sasaran komen tercapai',
      },
      'warmup.likeReached': {
        label: 'Papar sepanduk apabila sasaran suka tercapai',
      },
      'warmup.gift': {
        label: 'Sasaran hadiah',
      },
      'warmup.follow': {
        label: 'Sasaran pengikut',
      },
      'warmup.giftReached': {
        label: 'Papar sepanduk apabila sasaran hadiah tercapai',
      },
      'warmup.followReached': {
        label: 'Papar sepanduk apabila sasaran pengikut tercapai',
      },
      'warmup.giftName': {
        label: 'Papar nama hadiah pada bulatan',
      },
    },
  },
};
