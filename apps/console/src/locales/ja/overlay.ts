import type { OverlayTexts } from '../zh-TW/overlay';

export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 ウィジェットのリンク',
    currentSectionTitle: '現在のウィジェット',
    currentSectionHint:
      '今開いているウィジェットのリンクです。ゲームを切り替えると、ここも変わります。いくつも重ねて使うときは、下の一覧からどうぞ。',
    categoryAll: 'すべて',
    categoryScoring: 'スコアゲーム',
    categoryInteract: 'リスナーインタラクション',
    categoryOthers: 'ランキング・その他',
    baseUrlLabel: 'ウィジェットURL(詳細)',
    baseUrlHint: '設定すると、下でコピーするすべてのウィジェットのリンクにこの URL が使われます。',
    searchPlaceholder: 'ウィジェット名で検索(例:ホイール、PK)',
    clearButton: 'クリア',
    noResults: '合うウィジェットがありません。',
    suggestedSizeLabel: (size: string) => `推奨 ${size}`,
    copyButton: 'コピー',
    copiedCheckLabel: 'コピー済み ✓',
    retryLink: '再試行',
    resetHint:
      'リンクが漏れたときはリセットしてください。今のリンクはすべて使えなくなるので、コピーして貼り直す必要があります。',
    resetButton: 'すべてのリンクをリセット',
    resetConfirm: 'リセットしますか？今のリンクはすべて使えなくなります',
    resetDone: 'リセットしました。リンクをコピーして、TikTok LIVE Studio に貼り直してください。',
    resetFailed: 'リセットできませんでした。しばらくしてからもう一度お試しください',
    footerHint:
      'ヒント：TikTok LIVE Studio で「Browser Source」を追加し、コピーしたリンクを貼って、推奨サイズに設定してください。',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: '当選枠の見出し',
        hint: '視聴者が当選確率を計算できるよう、文字は変えられますが非表示にはできません',
      },
      'luckyFans.winnerCountValue': {
        label: '当選枠の数',
        vars: {
          n: 'このラウンドで当選する人数',
        },
      },
      'luckyFans.entryCountLabel': {
        label: '参加者数の見出し',
        hint: 'こちらも文字は変えられますが、非表示にはできません',
      },
      'luckyFans.entryCountValue': {
        label: '参加者数',
        vars: {
          n: '今までに参加した人数',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'しきい値の見出し',
        hint: 'こちらも文字は変えられますが、非表示にはできません',
      },
      'luckyFans.thresholdValue': {
        label: 'しきい値の数',
        vars: {
          n: '参加になるギフト1回のダイヤ数',
        },
      },
      'luckyFans.ticketToast': {
        label: '抽選券獲得のお知らせ',
        vars: {
          name: 'ギフトを送った視聴者のニックネーム',
          n: '今回獲得した抽選券の口数',
        },
      },
      'luckyFans.lockBanner': {
        label: '受付終了のバナー',
        vars: {
          entries: 'このラウンドの参加人数',
          tickets: 'このラウンドの抽選券の合計',
        },
      },
      'luckyFans.rolling': {
        label: '抽選中の文字',
      },
      'luckyFans.winnerPrefix': {
        label: '当選者名の前の記号',
      },
      'luckyFans.title': {
        label: 'タイトル',
      },
      'warmup.title': {
        label: 'タイトル',
        hint: '「クラシック」にはタイトルの帯がありません。ほかのデザインでは表示されます。',
      },
      'warmup.commentLabel': {
        label: 'コメントの見出し',
      },
      'warmup.likeLabel': {
        label: 'いいねの見出し',
      },
      'warmup.commentReached': {
        label: 'コメント達成のバナー',
      },
      'warmup.likeReached': {
        label: 'いいね達成のバナー',
      },
      'warmup.giftLabel': {
        label: 'ギフトの見出し',
      },
      'warmup.followLabel': {
        label: 'フォローの見出し',
      },
      'warmup.giftReached': {
        label: 'ギフト達成のバナー',
      },
      'warmup.followReached': {
        label: 'フォロー達成のバナー',
      },
      'warmup.commentCaption': {
        label: 'コメントの下の文字',
        hint: '数字の下に出ます。達成したら何をするかを書くのがおすすめです。サークルではいつも表示され(消すと非表示)、パネルでは入力したときだけ表示されます。',
      },
      'warmup.likeCaption': {
        label: 'いいねの下の文字',
        hint: '数字の下に出ます。達成したら何をするかを書くのがおすすめです。サークルではいつも表示され(消すと非表示)、パネルでは入力したときだけ表示されます。',
      },
      'warmup.giftCaption': {
        label: 'ギフトの下の文字',
        hint: '数字の下に出ます。達成したら何をするかを書くのがおすすめです。サークルではいつも表示され(消すと非表示)、パネルでは入力したときだけ表示されます。',
      },
      'warmup.followCaption': {
        label: 'フォローの下の文字',
        hint: '数字の下に出ます。達成したら何をするかを書くのがおすすめです。サークルではいつも表示され(消すと非表示)、パネルでは入力したときだけ表示されます。',
      },
      'poll.header': {
        label: '説明文',
        hint: '投票ボードに出る1行です(投票のしかたなど)',
        vars: {
          total: '今までの投票数',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'おみくじの文字',
        hint: 'おみくじ筒の正面に縦書きで入る文字です',
      },
      'divination.title': {
        label: 'タイトル',
        hint: 'カードのいちばん上に出る文字です',
      },
      'divination.idleHint': {
        label: '待機中の文字',
        hint: '占いを始めるまで、カードの中央に出ます',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'カウントダウン',
      },
      'warmup.comment': {
        label: 'コメントの目標',
      },
      'warmup.like': {
        label: 'いいねの目標',
      },
      'warmup.commentReached': {
        label: 'コメント達成でバナーを出す',
      },
      'warmup.likeReached': {
        label: 'いいね達成でバナーを出す',
      },
      'warmup.gift': {
        label: 'ギフトの目標',
      },
      'warmup.follow': {
        label: 'フォローの目標',
      },
      'warmup.giftReached': {
        label: 'ギフト達成でバナーを出す',
      },
      'warmup.followReached': {
        label: 'フォロー達成でバナーを出す',
      },
      'warmup.giftName': {
        label: 'サークルにギフト名を表示',
      },
    },
  },
};
