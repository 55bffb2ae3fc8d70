/**
 * Supplies the Traditional Chinese wording for the widget link dialog and for the editor of widget
 * texts and parts, and also defines the shape that the other languages follow. The type exported
 * at the end is read off this object, so adding, renaming or removing a key here changes what the
 * Vietnamese and Simplified Chinese objects must contain. In the second group, a slot has a label,
 * sometimes a hint, and sometimes vars, which explain the values its wording can use, while a
 * block has just a label.
 */
export const overlay = {
  overlayLinks: {
    modalTitle: '🔗 掛件連結管理',
    currentSectionTitle: '目前的掛件',
    currentSectionHint:
      '這是你現在開著的掛件的連結，換玩法時會跟著換。想同時疊好幾個掛件，請用下面的完整清單。',
    categoryAll: '全部',
    categoryScoring: '計分玩法',
    categoryInteract: '觀眾互動',
    categoryOthers: '榜單/其他',
    baseUrlLabel: '掛件網址（進階）',
    baseUrlHint: '設定後，下面複製的掛件連結都會用這個網址。',
    searchPlaceholder: '搜尋掛件名稱（例如：轉盤、PK）',
    clearButton: '清除',
    noResults: '找不到符合的掛件連結。',
    // The parameter is annotated because nothing else gives it a type here, and that signature
    // becomes part of the shared type. Each language can therefore place the size where its
    // grammar needs it: '800x600' gives '建議 800x600' here.
    suggestedSizeLabel: (size: string) => `建議 ${size}`,
    copyButton: '複製',
    copiedCheckLabel: '已複製 ✓',
    retryLink: '再試一次',
    resetHint: '連結外流時可以重設，舊連結會全部失效，要重新複製貼上。',
    resetButton: '重設全部掛件連結',
    resetConfirm: '再按一次：重設（舊連結全部失效）',
    resetDone: '已重設。請重新複製連結，貼回 TikTok LIVE Studio。',
    resetFailed: '重設失敗，請稍後再試',
    footerHint: '在 TikTok LIVE Studio 新增「瀏覽器來源」，貼上複製的連結，再填建議尺寸。',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: '名額標題',
        hint: '可以改字，但不能隱藏，觀眾才能自己算中獎機率',
      },
      'luckyFans.winnerCountValue': {
        label: '名額數值',
        vars: {
          n: '這輪會抽出幾位',
        },
      },
      'luckyFans.entryCountLabel': {
        label: '參加人數標題',
        hint: '可以改字，但不能隱藏，觀眾才能自己算中獎機率',
      },
      'luckyFans.entryCountValue': {
        label: '參加人數數值',
        vars: {
          n: '目前有幾個人參加',
        },
      },
      'luckyFans.thresholdLabel': {
        label: '門檻標題',
        hint: '可以改字，但不能隱藏，觀眾才能自己算中獎機率',
      },
      'luckyFans.thresholdValue': {
        label: '門檻數值',
        vars: {
          n: '單筆禮物要達到幾顆鑽石才算參加',
        },
      },
      'luckyFans.ticketToast': {
        label: '送禮換券提示',
        vars: {
          name: '剛剛送禮那位觀眾的暱稱',
          n: '他這次拿到幾張券',
        },
      },
      'luckyFans.lockBanner': {
        label: '收單橫幅',
        vars: {
          entries: '這輪總共幾個人參加',
          tickets: '這輪總共發出幾張券',
        },
      },
      'luckyFans.rolling': {
        label: '抽選中的字',
      },
      'luckyFans.winnerPrefix': {
        label: '中獎名字前的符號',
      },
      'luckyFans.title': {
        label: '標題',
      },
      'warmup.title': {
        label: '標題',
        hint: '「經典」沒有標題列，其他款式才會顯示。',
      },
      'warmup.commentLabel': {
        label: '留言標題',
      },
      'warmup.likeLabel': {
        label: '按讚標題',
      },
      'warmup.commentReached': {
        label: '留言達標橫幅',
      },
      'warmup.likeReached': {
        label: '按讚達標橫幅',
      },
      'warmup.giftLabel': {
        label: '送禮標題',
      },
      'warmup.followLabel': {
        label: '關注標題',
      },
      'warmup.giftReached': {
        label: '送禮達標橫幅',
      },
      'warmup.followReached': {
        label: '關注達標橫幅',
      },
      'warmup.commentCaption': {
        label: '留言下方文字',
        hint: '顯示在數字下方，例如集滿會送什麼。圓形一定會顯示（清空才會隱藏），面板有填才會顯示。',
      },
      'warmup.likeCaption': {
        label: '按讚下方文字',
        hint: '顯示在數字下方，例如集滿會送什麼。圓形一定會顯示（清空才會隱藏），面板有填才會顯示。',
      },
      'warmup.giftCaption': {
        label: '送禮下方文字',
        hint: '顯示在數字下方，例如集滿會送什麼。圓形一定會顯示（清空才會隱藏），面板有填才會顯示。',
      },
      'warmup.followCaption': {
        label: '關注下方文字',
        hint: '顯示在數字下方，例如集滿會送什麼。圓形一定會顯示（清空才會隱藏），面板有填才會顯示。',
      },
      'poll.header': {
        label: '說明文字',
        hint: '投票看板上的那一行字（例如告訴觀眾怎麼投票）',
        vars: {
          total: '目前總共投了幾票',
        },
      },
      'omikuji.fortuneLabel': {
        label: '籤筒上的字',
        hint: '印在籤筒正面的直排文字',
      },
      'divination.title': {
        label: '標題',
        hint: '卡片最上面那一行字',
      },
      'divination.idleHint': {
        label: '待機文字',
        hint: '占卜開始前顯示在卡片中間（例如「留言報名，下一個就是你」）',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: '倒數',
      },
      'warmup.comment': {
        label: '留言這一軌',
      },
      'warmup.like': {
        label: '按讚這一軌',
      },
      'warmup.commentReached': {
        label: '留言達標時彈出橫幅',
      },
      'warmup.likeReached': {
        label: '按讚達標時彈出橫幅',
      },
      'warmup.gift': {
        label: '送禮這一軌',
      },
      'warmup.follow': {
        label: '關注這一軌',
      },
      'warmup.giftReached': {
        label: '送禮達標時彈出橫幅',
      },
      'warmup.followReached': {
        label: '關注達標時彈出橫幅',
      },
      'warmup.giftName': {
        label: '圓形上顯示禮物名稱',
      },
    },
  },
};

/**
 * Derived rather than written by hand, so it cannot drift from the object. The object has no "as
 * const", so its texts widen to string; with it, the type would demand these exact Chinese
 * sentences and no translation would compile. Slots that lack hint or vars here lack them in the
 * type as well.
 */
export type OverlayTexts = typeof overlay;
