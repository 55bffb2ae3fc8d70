import type { PkTexts } from '../zh-TW/pk';

export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: '専用ギフト',
    missingGift: '代表ギフトが未設定',
    missingBanner: '下の赤枠のカードにギフトを選んでください。',
    onStage: '出場中',
    bench: '控え',
    liveLocked: 'ラウンド中は出場枠が固定されます。控えのメンバーは入れ替えられます。',
    swapped: '入れ替えました',
    replaceConfirm: 'この枠の今回の得点は引き継がれ、次の配信者がその続きから始めます。交代しますか？',
    queueLiveHint: '待機列の並べ替えと削除ができます。出場中の配信者の交代には確認が必要です。',
    replace: '配信者を交代',
    replaceRequiresConfirm:
      '出場中の配信者の交代には確認が必要です。この枠の今回の得点は残り、次の配信者がその続きから始めます。',
  },
  pkScoreCorrection: {
    liveTitle: '得点を調整',
    resultTitle: '前のラウンドを修正',
    participant: '参加者',
    amount: '点数',
    currentScore: '現在の得点',
    add: '加点',
    subtract: '減点',
    cancel: 'キャンセル',
    pending: '保存中…',
    saved: '得点を更新しました',
    invalidAmount: '1以上の整数を入力してください。',
    expired: 'ラウンドまたは出場者が変わりました。この画面を閉じて開き直してください。',
    liveHint: '得点を手動で調整します。ギフトと収益は変わりません。',
    resultHint: '前のラウンドの得点を修正します。勝者と戦績も更新され、次のラウンドは0から始まります。',
    empty: 'PKのラウンドを始めると得点を調整できます。',
    failed: '変更できたか確認できませんでした。得点を確かめてからもう一度お試しください。',
  },
};
