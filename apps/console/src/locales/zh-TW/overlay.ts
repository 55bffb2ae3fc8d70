export const overlay = {
  widgetPreview: {
    fullPkPreview: '⟦missing⟧',
    compactPkPreview: '⟦missing⟧',
    previewTitle: (label: string) => `${label} 預覽`,
    previewingTimer: (name: string) => `正在預覽：${name}`,
    obsSizeLabel: (size: number) => `建議尺寸 ${size}`,
    transparentHint: '⟦missing⟧',
    copyLinkLabel: '⟦missing⟧',
    linkPreparing: '⟦missing⟧',
    linkRetry: '⟦missing⟧',
    copiedLabel: '⟦missing⟧',
    rehearseLabel: '▶ 試播動畫',
    previewBgLabel: '⟦missing⟧',
    previewBgDark: '⟦missing⟧',
    previewBgLight: '⟦missing⟧',
    previewBgTransparent: '⟦missing⟧',
    rehearseNotReady: '⟦missing⟧',
    stateOverrideUnsupported: '⟦missing⟧',
  },
  overlayLinkExpiry: {
    expiredTitle: (n: number, widgets: string) =>
      `${n} 條掛件連結已失效（${widgets}），請重新複製，貼回 LIVE Studio。`,
    soonTitle: (h: number, widgets: string) =>
      `掛件連結約 ${h} 小時後失效（${widgets}），開播前請重新複製，貼回 LIVE Studio。`,
    openLinks: '⟦missing⟧',
    later: '⟦missing⟧',
  },
  overlayLinks: {
    modalTitle: '🔗 掛件連結管理',
    currentSectionTitle: '⟦missing⟧',
    currentSectionHint: '⟦missing⟧',
    categoryAll: '⟦missing⟧',
    categoryScoring: '⟦missing⟧',
    categoryInteract: '⟦missing⟧',
    categoryOthers: '⟦missing⟧',
    baseUrlLabel: '⟦missing⟧',
    baseUrlHint: '⟦missing⟧',
    searchPlaceholder: '⟦missing⟧',
    clearButton: '⟦missing⟧',
    noResults: '⟦missing⟧',
    suggestedSizeLabel: (size: number) => `建議 ${size}`,
    copyButton: '⟦missing⟧',
    copiedCheckLabel: '已複製 ✓',
    linkUnavailable: '⟦missing⟧',
    retryLink: '⟦missing⟧',
    resetHint: '⟦missing⟧',
    resetButton: '⟦missing⟧',
    resetConfirm: '再按一次：重設（舊連結全部失效）',
    resetDone: '⟦missing⟧',
    resetFailed: '⟦missing⟧',
    footerHint: '⟦missing⟧',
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
    pkDuelWithCount: (n: number) => `PK 對決（${n} 人）`,
    pkDuelDefault: 'PK 對決',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'luckyFans.winnerCountValue': {
        label: '⟦missing⟧',
        vars: {
          n: '這輪會抽出幾位',
        },
      },
      'luckyFans.entryCountLabel': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'luckyFans.entryCountValue': {
        label: '⟦missing⟧',
        vars: {
          n: '目前有幾個人參加',
        },
      },
      'luckyFans.thresholdLabel': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'luckyFans.thresholdValue': {
        label: '⟦missing⟧',
        vars: {
          n: '單筆禮物要達到幾顆鑽石才算參加',
        },
      },
      'luckyFans.ticketToast': {
        label: '⟦missing⟧',
        vars: {
          name: '剛剛送禮那位觀眾的暱稱',
          n: '他這次拿到幾張券',
        },
      },
      'luckyFans.lockBanner': {
        label: '⟦missing⟧',
        vars: {
          entries: '這輪總共幾個人參加',
          tickets: '這輪總共發出幾張券',
        },
      },
      'luckyFans.rolling': {
        label: '⟦missing⟧',
      },
      'luckyFans.winnerPrefix': {
        label: '⟦missing⟧',
      },
      'luckyFans.title': {
        label: '⟦missing⟧',
      },
      'warmup.title': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'warmup.commentLabel': {
        label: '⟦missing⟧',
      },
      'warmup.likeLabel': {
        label: '⟦missing⟧',
      },
      'warmup.commentReached': {
        label: '⟦missing⟧',
      },
      'warmup.likeReached': {
        label: '⟦missing⟧',
      },
      'warmup.giftLabel': {
        label: '⟦missing⟧',
      },
      'warmup.followLabel': {
        label: '⟦missing⟧',
      },
      'warmup.giftReached': {
        label: '⟦missing⟧',
      },
      'warmup.followReached': {
        label: '⟦missing⟧',
      },
      'warmup.commentCaption': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'warmup.likeCaption': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'warmup.giftCaption': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'warmup.followCaption': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'poll.header': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
        vars: {
          total: '目前總共投了幾票',
        },
      },
      'omikuji.fortuneLabel': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'divination.title': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
      'divination.idleHint': {
        label: '⟦missing⟧',
        hint: '⟦missing⟧',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: '⟦missing⟧',
      },
      'warmup.comment': {
        label: '⟦missing⟧',
      },
      'warmup.like': {
        label: '⟦missing⟧',
      },
      'warmup.commentReached': {
        label: '⟦missing⟧',
      },
      'warmup.likeReached': {
        label: '⟦missing⟧',
      },
      'warmup.gift': {
        label: '⟦missing⟧',
      },
      'warmup.follow': {
        label: '⟦missing⟧',
      },
      'warmup.giftReached': {
        label: '⟦missing⟧',
      },
      'warmup.followReached': {
        label: '⟦missing⟧',
      },
      'warmup.giftName': {
        label: '⟦missing⟧',
      },
    },
  },
};

export type OverlayTexts = typeof overlay;
