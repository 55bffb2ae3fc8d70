export const overlay = {
  widgetPreview: {
    fullPkPreview: '完整畫面',
    compactPkPreview: '精簡畫面',
    previewTitle: (label: string) => `${label} 預覽`,
    previewingTimer: (name: string) => `正在預覽：${name}`,
    obsSizeLabel: (size: string) => `建議尺寸 ${size}`,
    transparentHint: '預覽的底色在直播上是透明的，觀眾只會看到掛件本身。',
    copyLinkLabel: '複製連結',
    linkPreparing: '永久連結準備中…',
    linkRetry: '重新產生連結',
    copiedLabel: '已複製',
    rehearseLabel: '▶ 試播動畫',
    previewBgLabel: '預覽背景',
    previewBgDark: '深色',
    previewBgLight: '淺色',
    previewBgTransparent: '透明',
    rehearseNotReady: '預覽還在載入，請稍後再試',
    stateOverrideUnsupported: '預覽還不能顯示這張卡的設定，先顯示觀眾現在看到的畫面',
  },
  overlayLinkExpiry: {
    expiredTitle: (n: number, widgets: string) =>
      `${n} 條掛件連結已失效（${widgets}），請重新複製，貼回 LIVE Studio。`,
    soonTitle: (h: number, widgets: string) =>
      `掛件連結約 ${h} 小時後失效（${widgets}），開播前請重新複製，貼回 LIVE Studio。`,
    openLinks: '開啟掛件連結',
    later: '稍後',
  },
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
    suggestedSizeLabel: (size: string) => `建議 ${size}`,
    copyButton: '複製',
    copiedCheckLabel: '已複製 ✓',
    linkUnavailable: '沒拿到永久連結，所以沒有複製任何連結。請檢查網路再試一次。',
    retryLink: '再試一次',
    resetHint: '連結外流時可以重設，舊連結會全部失效，要重新複製貼上。',
    resetButton: '重設全部掛件連結',
    resetConfirm: '再按一次：重設（舊連結全部失效）',
    resetDone: '已重設。請重新複製連結，貼回 TikTok LIVE Studio。',
    resetFailed: '重設失敗，請稍後再試',
    footerHint: '在 TikTok LIVE Studio 新增「瀏覽器來源」，貼上複製的連結，再填建議尺寸。',
  },
  widgetMeta: {
    labels: {
      pk: 'PK 對決條',
      song: '點歌台',
      teams: '隊伍計分',
      wheel: '幸運轉盤',
      dice: '幸運骰子',
      cards: '翻牌抽獎',
      omikuji: '籤筒抽籤',
      garapon: '幸運獎球機',
      poll: '投票看板',
      warmup: '互動目標',
      hostFrame: '主播頭像框',
      luckyFans: '幸運粉絲',
      slotMachine: '拉霸機',
      fishing: '釣魚',
      clawMachine: '夾娃娃機',
      gacha: '扭蛋機',
      bingo: '賓果球',
      divination: '緣分占卜',
      blindBox: '盲盒',
      giftCounter: '禮物計數器',
      fountain: '互動噴泉',
      timer: '計時器',
      audienceBadge: '觀眾數徽章',
      fansBubble: '粉絲泡泡',
      textBanner: '自訂文字',
      vipEntrance: '進場轉場影片',
      mergeRank: '合併個人榜',
      mergeRankTeam: '合併團隊榜',
      profileBorder: '頭像框（展示）',
      gauntlet: '擂主爭霸',
      monopoly: '大富翁棋盤',
      grid: '禮物應援牆',
      solo: '自由舞台',
      roundRank: '貢獻榜',
      topLikers: '愛心榜',
      memberBoard: '團員個人榜',
      pkfx: 'PK 特效層',
    },
    gameNames: {
      pk_duel_giftbind: 'PK 對決',
      ride_song_request: '點歌台',
      audience_teams: '觀眾組隊',
      arena_gauntlet: '擂主爭霸',
      cheer_grid: '禮物應援牆',
      solo_spotlight: '自由舞台',
      monopoly_board: '大富翁',
      lucky_wheel: '幸運轉盤',
      penalty_wheel: '懲罰轉盤',
      omikuji: '籤筒抽籤',
      omikuji_lucky: '幸運籤筒',
      poll: '投票',
      wheel_dare: '才藝挑戰轉盤',
      wheel_dance: '舞蹈挑戰轉盤',
      wheel_emoji: '表情挑戰轉盤',
      wheel_truth: '真心話轉盤',
      wheel_voice: '配音挑戰轉盤',
      wheel_song: '歌單轉盤',
      wheel_language: '外語挑戰轉盤',
      wheel_photo: '定格挑戰轉盤',
      wheel_gift: '感謝答禮轉盤',
      wheel_fortune: '心情運勢轉盤',
      dice_challenge: '幸運骰子',
      cards_reward: '幸運翻牌',
      garapon_prize: '幸運獎球機',
    },
    pkDuelWithCount: (n: string) => `PK 對決（${n} 人）`,
    pkDuelDefault: 'PK 對決',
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

export type OverlayTexts = typeof overlay;
