/*
 * Supplies the Japanese wording for the console's surroundings: navigation, connection state,
 * round controls, toasts, setup warnings and the text customizing panel. Fixed wording is stored
 * as plain strings, while wording that depends on a value is an arrow function that builds its
 * string when called and keeps nothing between calls. The FrameTexts type from the zh-TW folder
 * sets the keys and signatures, so a key renamed there has to be renamed here too. The functions
 * do no checking, rounding or escaping; whatever the caller passes appears as it is.
 */
import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join('、');

/**
 * The annotation checks this literal against FrameTexts, so a misspelled key or a wrong parameter
 * type is reported at compile time. It cannot check meaning: a message that promises behaviour,
 * such as an automatic retry or a restored backup, stays true only while the console behaves that
 * way. Button names quoted inside sentences, such as 「接続」 and 「設定へ」, are typed out again, so
 * renaming bottomBar.connect or configIssues.goToConfig means editing those sentences as well.
 */
export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: '新着コンテンツ',
  },
  catalogSpecial: {
    badge: 'スペシャル',
    accessibleLabel: 'スペシャルデザイン',
  },
  common: {
    partFailed: 'この部分は今表示できません。ほかの機能はそのまま使えます。',
    confirm: '確認',
    cancel: 'キャンセル',
    close: '閉じる',
    save: '保存',
    edit: '編集',
    add: '追加',
    loading: '読み込み中...',
    scrollTabsLeft: 'タブを左へスクロール',
    scrollTabsRight: 'タブを右へスクロール',
    removeConfirm: '削除しますか？',
    noneYet: '（まだなし）',
    // Uses full-width brackets and adds no space, so it can follow Japanese text directly: 3 gives
    // （3）. Zero is shown as （0）, and an empty string still leaves a pair of brackets, so a caller
    // with nothing to show should skip the call.
    parenSuffix: (s: string | number) => `（${s}）`,
  },
  nav: {
    mainNavigation: 'メインナビゲーション',
    home: 'ホーム',
    roster: '配信者リスト',
    scoring: 'スコアゲーム',
    interact: 'リスナーインタラクション',
    report: 'データレポート',
    copyLinks: 'ウィジェットURL',
    settings: '設定',
  },
  shell: {
    themeLabel: '配色',
    themeLight: 'スタジオ(ライト)',
    themeDark: 'コントロールルーム(ダーク)',
    themeHint: 'コンソールの見た目だけが変わります。視聴者の画面は変わりません。',
    endLive: '接続を停止',
    remaining: '残り',
    currentFocus: '現在',
    roundDiamonds: 'このラウンドのダイヤ',
    sessionDiamonds: 'この配信のダイヤ',
    connected: '接続済み',
    disconnected: '未接続',
    connectionStoppedToast:
      'データの受信を停止しました。TikTok の配信を終えるには LIVE Studio で終了してください。',
    endLiveConfirm: '接続を停止しますか？',
    // The @ is added here, so pass the handle without one or it appears twice. The text tells the
    // streamer to press 「開始」, which fits a connection after which counting has not yet begun.
    attachedToast: (handle: string) => `@${handle} の LIVE に接続しました。「開始」を押すと集計が始まります`,
    // Also adds the @ itself. Unlike attachedToast, it says counting resumes without a button
    // press, so the two are not interchangeable: this one belongs to a reconnection still under
    // way.
    autoReconnectToast: (handle: string) =>
      `@${handle} に自動で再接続しています。LIVE につながると集計が再開します`,
  },
  bottomBar: {
    recent: '最近',
    tiktokAccountPlaceholder: 'TikTok ユーザー名',
    disconnect: '切断',
    connect: '接続',
    connecting: '接続中...',
    connectPreparing: '接続の準備中...',
    connectRetryHint:
      'サービスにつながりません。自動で再試行しています。続く場合は「設定」で接続状況を確認してください',
    waitingForLive: '配信の開始を待っています',
    errorUserNotFound: 'TikTok アカウントが見つかりません。つづりを確かめて、もう一度接続してください',
    errorGeneric: '接続できませんでした。しばらくしてからもう一度お試しください。',
    hintUserOffline:
      'ゲームを準備してから TikTok で配信を始めてください。つながると自動でライブ画面に切り替わります',
    hintUserOfflineLiveMode: '配信の再開を待っています。再開すると自動でつながります',
    hintLiveEnded: 'LIVE が終了しました。次の配信を始めたら「接続」を押してください',
    hintWaitTimeout: '配信が始まる前に前回の接続が止まりました。配信を始めたら「接続」を押してください',
    cancelConnect: '接続をやめる',
  },
  connectConfirm: {
    title: '接続先の確認',
    checking: 'アカウントを確認中…',
    confirmQuestion: 'この LIVE に接続しますか？',
    notFound: 'アカウントが見つかりません。つづりが違うか、存在しない可能性があります',
    fetchFailed:
      'このアカウントのプロフィールを今は読み込めません。アカウント自体に問題がなければ、このまま接続できます',
    connect: '接続する',
    connectAnyway: 'このまま接続',
  },
  settingsRepair: {
    restored: '設定ファイルが壊れていたため、バックアップからすべて復元しました。',
    begunAnew:
      '設定ファイルが壊れていてバックアップもなかったため、カードとログインは最初からになります。壊れたファイルは残してあります。中身を復旧できる場合があるので、サポートにご連絡ください。',
  },
  license: {
    title: 'Kelvo コントロールパネル',
  },
  components: {
    settingsKit: {
      round: 'ラウンドとルール',
      appearance: '見た目',
      artStyle: 'デザイン',
      advanced: '詳細設定',
    },
    roundControl: {
      start: '開始',
      pause: '一時停止',
      resume: '再開',
      reset: 'リセット',
      resetConfirm: 'もう一度押すとリセット',
      settle: '早めに集計',
      unitMin: '分',
      unitSec: '秒',
      unlimited: '無制限',
      custom: 'カスタム',
      // The value is the setting after it was moved into range, not what was typed. It is a
      // string, so any unit has to be part of it already.
      adjustedTo: (value: string) => `設定できる範囲を超えたため ${value} に変更しました`,
    },
    pinButton: {
      pin: 'ホームに追加',
      unpin: 'ホームから外す',
    },
    controlPanel: {
      phase: {
        preparing: '準備中',
        running: '進行中',
        paused: '一時停止中',
        settling: '集計中',
        ended: '今回終了',
      },
      endRound: 'このラウンドを終了',
      endRoundConfirm: 'もう一度押すと終了',
      reset: 'リセット',
      resetConfirm: 'もう一度押すとリセット',
      // The name goes straight after a full-width colon. An empty name would leave the label with
      // nothing behind it, so a leader must be known first.
      leading: (name: string) => `リード中：${name}`,
      countdownAria: '残り時間',
    },
  },
  feedback: {
    hotkeyNotPkGame: '今のゲームは PK ではないため、ショートカットは送信されませんでした',
    hotkeyPkInProgress:
      'この PK はまだ終わっていません。リセットするか、集計が終わってから次を始めてください',
    sent: '送信しました',
    applied: '適用しました',
    saved: '保存しました',
    copyFailed: 'コピーできませんでした',
    reset: 'リセットしました',
    imported: '取り込みました',
    added: '追加しました',
    removed: '削除しました',
    updated: '更新しました',
    actionFailed: '操作できませんでした。もう一度お試しください。続く場合は接続を確認してください',
    giftCatalogFetchFailed:
      'TikTok のギフト一覧を取得できなかったため、内蔵の一覧を表示しています。あとでもう一度更新してください。',
    roomLeaseLost: '別のコンソールがこの LIVE を引き継いだため、このコンソールの接続は停止しました。',
    roomConnectSuperseded: '新しい接続に切り替わりました。現在の接続状況を確認してください。',
    secureStorageUnavailable:
      '安全に保存できませんでした。Kelvo を再起動してもう一度お試しください。続く場合はサポートにご連絡ください。',
    notConnected: '未接続のため、操作は送信されませんでした',
    cmdUncertain: '接続が切れたため、反映されたか分かりません。オーバーレイを確認してください',
    cardLoadUncertain:
      '接続が不安定で、このカードが配信に出ていない可能性があります。もう一度「配信に出す」を押してください',
    pinned: 'ホームに追加しました',
    unpinned: 'ホームから外しました',
    undo: '元に戻す',
    restored: '元に戻しました',
  },
  gameWorkbench: {
    noWorkbenchTitle: 'ワークベンチ — 専用の操作パネルはまだありません',
    noWorkbenchHint:
      'このゲームに操作は要りません。ウィジェットのリンクを TikTok LIVE Studio に貼ると、自動で画面に出ます。',
    interactOnlyHint: 'このゲームは「リスナーインタラクション」ページで操作します。',
  },
  legal: {
    openSourceNotices: 'オープンソースライセンス',
    openSourceNoticesFailed:
      'ライセンスのファイルを開けませんでした。コンソールを再インストールしてもう一度お試しください。',
  },
  homeBar: {
    save: 'ホームに保存',
    saving: '保存中…',
    savedOk: 'ホームに表示中',
    goHome: 'ホームへ戻る',
  },
  customize: {
    sectionTitle: '画面の文字と表示(カスタマイズ可)',
    blocksTitle: '表示する項目',
    restoreDefault: '戻す',
    clearButton: 'クリア',
    clearedPlaceholder: '(空欄・表示しません)',
    restoreAll: 'すべて初期設定に戻す',
    restored: '初期の文字に戻しました',
    restoredAll: 'すべての文字を初期設定に戻しました',
    // Pairs each variable with its meaning, keeping the caller's order. The outer braces are
    // literal and the inner ${name} is replaced, so { name: 'a', means: 'X' } and { name: 'b',
    // means: 'Y' } give "{a} = X、{b} = Y" before the closing sentence. The parameter takes its
    // type from FrameTexts. With an empty list the result starts at the semicolon, so call it only
    // when there are variables.
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join('、')};画面では実際の内容に自動で置き換わります。`,
    // Runs the names through markers, so ['a', 'b'] reads "{a}、{b}" in the same spelling the
    // streamer must type. The reason given is about viewers working out their odds, so it suits
    // only variables that carry those figures.
    varsRequired: (names: readonly string[]) =>
      `${markers(names)}は必ず残してください:視聴者が当選確率を自分で計算できる必要があります。`,
    docLink: 'くわしい説明',
    // The compact form of varsRequired, without the reason. It needs at least one name, or the
    // warning sign stands before an empty gap.
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} は必須`,
    // Opens by saying that nothing was saved, so it is true only when the edit was refused. Pass
    // the names that the field must keep; markers puts the braces around them.
    varsRequiredError: (names: readonly string[]) =>
      `保存していません:この欄には${markers(names)}を残してください。ないと画面に数字が出ません。`,
  },
  goal: {
    durationLabel: 'ラウンドの長さ',
    phaseEnded: '集計中',
    // Shows the seconds exactly as given, so 5 reads 集計中(5 秒). A fractional countdown must be
    // rounded before the call.
    settlingIn: (seconds: number) => `集計中(${seconds} 秒)`,
  },
  configIssues: {
    banner: '下の赤枠の項目を設定してください。',
    notReadyHome: 'このゲームはまだ設定が終わっていません。「設定へ」を押して完了してください。',
    goToConfig: '設定へ',
    duplicateGift: 'このギフトは他の箱で使われています',
    pkMissingGift: '各チームに代表ギフトが必要',
    gauntletEmptySeat: '出場枠をすべて埋めてください',
    gauntletMissingGift: '全員に代表ギフトを選んでください',
    soloQueueEmpty: '先に配信者を待機列に追加してください',
    monopolySeats: 'プレイヤーが2人以上必要です',
    gridNoMembers: '投票できるマスを1つ以上追加してください',
    gridMissingGift: 'すべてのマスにギフトを選んでください',
    noPrizes: '景品を1つ以上追加してください',
    triggerGiftMissing: '対象のギフトを選んでください',
    noTimer: '先にタイマーを追加してください',
    giftCounterNoItems: 'ギフトを1つ以上追加してください',
    blindBoxMissingGift: 'すべての箱にギフトを選んでください',
    blindBoxDuplicateGift: '箱ごとに違うギフトを選んでください',
    pkDefaultHostNames: '配信者名が初期設定のままです。配信者を選んでください',
    pkDefaultHostNamesBanner:
      '視聴者には初期設定の名前が表示されています。下の赤枠の位置に配信者を選んでください。',
    labelSep: '：',
  },
  tiktokWarning: {
    notConnected:
      'TikTok LIVE に接続していないため、今届くギフトは集計されません。下のアカウントを確認して「接続」を押してください。',
    liveEnded:
      '前回の LIVE が終了し、接続は自動で停止しました。今届くギフトは集計されません。新しい LIVE を始めたら、下のアカウントを確認してもう一度「接続」を押してください。',
    waitTimeout:
      'LIVE の開始を待つ時間が過ぎ、接続は自動で停止しました。今届くギフトは集計されません。配信を始めたら、アカウントを確認して「接続」を押してください。',
    error:
      'TikTok LIVE に接続できませんでした。今届くギフトは集計されません。下のアカウントを確認して「接続」を押してください。',
    goConnect: 'アカウントを確認',
  },
  storedHere: {
    diskFull:
      'ディスクの空き容量がないため、この変更はこのパソコンに保存されませんでした。空き容量を増やしてからやり直してください。',
    noCredential: '保存された接続用の認証情報を読み取れないため、接続しません。',
    openNewestAddress: 'ターミナルに表示された最新のアドレスを開いてください。',
    settingsNotRemembered:
      '最新のウィジェット設定をこのパソコンに保存できませんでした。テキストやリストが長すぎる可能性があります。',
    // Here n counts the streamers who could not be added, not those who were. Putting the number
    // after the colon keeps the sentence the same for every count.
    hostsNotAdded: (n: number) => `保存済みの配信者リストから、このルームに追加できなかった人数：${n}`,
  },
};
