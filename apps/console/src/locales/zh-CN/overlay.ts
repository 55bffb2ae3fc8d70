/*
 * Supplies the Simplified Chinese wording for the widget link dialog and for the editor of widget
 * texts and parts. The first group follows the dialog from finding a link, through copying it, to
 * resetting all links. The second describes editable wordings under slots and widget parts under
 * blocks, keyed by the same dotted names as the other languages. Nothing here acts on a link or a
 * widget; the code that reads the object does that.
 */
import type { OverlayTexts } from '../zh-TW/overlay';
/**
 * The type is derived from the Traditional Chinese object, so a key added or removed there must be
 * added or removed here too before this compiles. Only keys are checked, not meaning: the texts
 * are all of type string, so an outdated translation passes unnoticed. Wording may differ between
 * languages, as in the divination.idleHint hint, which gives two sample lines here and one in
 * Traditional Chinese.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 挂件链接管理',
    currentSectionTitle: '当前的挂件',
    currentSectionHint:
      '这是你现在开着的挂件的链接，换玩法时会跟着变。想同时叠放好几个挂件，请用下面的完整列表。',
    categoryAll: '全部',
    categoryScoring: '计分玩法',
    categoryInteract: '观众互动',
    categoryOthers: '榜单/其他',
    baseUrlLabel: '挂件网址（高级）',
    baseUrlHint: '设置后，下面复制的挂件链接都会用这个网址。',
    searchPlaceholder: '搜索挂件名称（例如：转盘、PK）',
    clearButton: '清除',
    noResults: '找不到符合的挂件链接。',
    // Puts the given size after the word for "suggested": '800x600' becomes '建议 800x600'. The
    // reset texts below belong together: the confirm text asks for a second press and warns that
    // old links stop working, and the done text tells the streamer to copy and paste the links
    // again. A change to how resetting works has to be reflected in all of them.
    suggestedSizeLabel: (size: string) => `建议 ${size}`,
    copyButton: '复制',
    copiedCheckLabel: '已复制 ✓',
    retryLink: '再试一次',
    resetHint: '链接泄露时可以重置，旧链接会全部失效，需要重新复制粘贴。',
    resetButton: '重置全部挂件链接',
    resetConfirm: '再按一次：重置（旧链接全部失效）',
    resetDone: '已重置。请重新复制链接并粘贴到 TikTok LIVE Studio。',
    resetFailed: '重置失败，请稍后再试',
    footerHint: '在 TikTok LIVE Studio 添加「浏览器源」，粘贴复制的链接，再填建议尺寸。',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: '名额标题',
        hint: '可以改文字，但不能隐藏，观众才能自己算中奖概率',
      },
      'luckyFans.winnerCountValue': {
        label: '名额数值',
        vars: {
          n: '这轮会抽出几位',
        },
      },
      'luckyFans.entryCountLabel': {
        label: '参加人数标题',
        hint: '可以改文字，但不能隐藏，观众才能自己算中奖概率',
      },
      'luckyFans.entryCountValue': {
        label: '参加人数数值',
        vars: {
          n: '当前有几个人参加',
        },
      },
      'luckyFans.thresholdLabel': {
        label: '门槛标题',
        hint: '可以改文字，但不能隐藏，观众才能自己算中奖概率',
      },
      'luckyFans.thresholdValue': {
        label: '门槛数值',
        vars: {
          n: '单笔礼物要达到多少钻石才算参加',
        },
      },
      'luckyFans.ticketToast': {
        label: '送礼换券提示',
        vars: {
          name: '刚刚送礼的那位观众的昵称',
          n: '他这次拿到几张券',
        },
      },
      'luckyFans.lockBanner': {
        label: '截止横幅',
        vars: {
          entries: '这轮总共几个人参加',
          tickets: '这轮总共发出几张券',
        },
      },
      'luckyFans.rolling': {
        label: '抽奖时的文字',
      },
      'luckyFans.winnerPrefix': {
        label: '中奖名字前的符号',
      },
      'luckyFans.title': {
        label: '标题',
      },
      'warmup.title': {
        label: '标题',
        hint: '「经典」没有标题栏，其他款式才会显示。',
      },
      'warmup.commentLabel': {
        label: '评论标题',
      },
      'warmup.likeLabel': {
        label: '点赞标题',
      },
      'warmup.commentReached': {
        label: '评论达标横幅',
      },
      'warmup.likeReached': {
        label: '点赞达标横幅',
      },
      'warmup.giftLabel': {
        label: '送礼标题',
      },
      'warmup.followLabel': {
        label: '关注标题',
      },
      'warmup.giftReached': {
        label: '送礼达标横幅',
      },
      'warmup.followReached': {
        label: '关注达标横幅',
      },
      'warmup.commentCaption': {
        label: '评论下方文字',
        hint: '显示在数字下方，例如集满会送什么。圆形一定会显示（清空才会隐藏），面板填了才会显示。',
      },
      'warmup.likeCaption': {
        label: '点赞下方文字',
        hint: '显示在数字下方，例如集满会送什么。圆形一定会显示（清空才会隐藏），面板填了才会显示。',
      },
      'warmup.giftCaption': {
        label: '送礼下方文字',
        hint: '显示在数字下方，例如集满会送什么。圆形一定会显示（清空才会隐藏），面板填了才会显示。',
      },
      'warmup.followCaption': {
        label: '关注下方文字',
        hint: '显示在数字下方，例如集满会送什么。圆形一定会显示（清空才会隐藏），面板填了才会显示。',
      },
      'poll.header': {
        label: '说明文字',
        hint: '投票看板上的那一行字（例如告诉观众怎么投票）',
        vars: {
          total: '当前总共投了几票',
        },
      },
      'omikuji.fortuneLabel': {
        label: '签筒上的文字',
        hint: '印在签筒正面的竖排文字',
      },
      'divination.title': {
        label: '标题',
        hint: '卡片最上面那一行文字',
      },
      'divination.idleHint': {
        label: '待机文字',
        hint: '占卜开始前显示在卡片中间（例如「评论报名，下一个就是你」「扣 1 测默契」）',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: '倒计时',
      },
      'warmup.comment': {
        label: '评论目标',
      },
      'warmup.like': {
        label: '点赞目标',
      },
      'warmup.commentReached': {
        label: '评论达标时弹出横幅',
      },
      'warmup.likeReached': {
        label: '点赞达标时弹出横幅',
      },
      'warmup.gift': {
        label: '送礼目标',
      },
      'warmup.follow': {
        label: '关注目标',
      },
      'warmup.giftReached': {
        label: '送礼达标时弹出横幅',
      },
      'warmup.followReached': {
        label: '关注达标时弹出横幅',
      },
      'warmup.giftName': {
        label: '圆形上显示礼物名称',
      },
    },
  },
};
