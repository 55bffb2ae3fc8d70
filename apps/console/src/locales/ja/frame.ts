import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
  configIssues: {
    banner: '下の赤枠の項目を設定してください。',
    notReadyHome: 'このゲームはまだ設定が終わっていません。「設定へ」を押して完了してください。',
    goToConfig: '設定へ',
    duplicateGift: 'このギフトは他の箱で使われています',
    pkMissingGift: '各チームに代表ギフトを1つずつ選んでください',
    gauntletEmptySeat: '出場枠をすべて埋めてください',
    gauntletMissingGift: '全員に代表ギフトを選んでください',
    soloQueueEmpty: '先に配信者を待機列に追加してください',
    monopolySeats: 'プレイヤーが2人以上必要です',
    gridNoMembers: '投票できるマスを1つ以上追加してください',
    gridMissingGift: 'すべてのマスにギフトを選んでください',
    noPrizes: '賞品を1つ以上追加してください',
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
      'TikTok LIVEに接続していないため、今届くギフトは集計されません。下のアカウントを確認して「接続」を押してください。',
    liveEnded:
      '前回のLIVEが終了し、接続は自動で停止しました。今届くギフトは集計されません。新しいLIVEを始めたら、下のアカウントを確認してもう一度「接続」を押してください。',
    waitTimeout:
      'LIVEの開始を待つ時間が過ぎ、接続は自動で停止しました。今届くギフトは集計されません。配信を始めたら、アカウントを確認して「接続」を押してください。',
    error:
      'TikTok LIVEに接続できませんでした。今届くギフトは集計されません。下のアカウントを確認して「接続」を押してください。',
    goConnect: 'アカウントを確認',
  },
  storedHere: {
    diskFull:
      'ディスクの空き容量がないため、この変更はこのパソコンに保存されませんでした。空き容量を増やしてからやり直してください。',
    noCredential: '保存された接続用の認証情報を読み取れないため、接続しません。',
    settingsNotRemembered:
      '最新のウィジェット設定をこのパソコンに保存できませんでした。テキストやリストが長すぎる可能性があります。',
    hostsNotAdded: (n: number) => `保存済みのホスト名簿からこのルームに追加できなかった人数：${n}`,
  },
};
