/*
 * Korean texts for managing the links of the overlay widgets and for the panel where their wording
 * is customised. `overlayLinks` covers searching, copying and resetting links. `textSlots`
 * describes what can be changed: `slots` holds the editable texts, some with a hint or an
 * explanation of their variables, and `blocks` holds parts such as a goal or a banner. `panels`
 * spreads both groups into the Korean catalogue.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * Shared by the comment, like, gift and follow captions of `warmup`, so an edit here changes the
 * hint of all four. It explains a difference that the labels don't show: the circle shows the
 * caption unless it is emptied, the panel only once one has been typed.
 */
const CAPTION_HINT =
  '숫자 아래에 표시됩니다(예: 다 채우면 무엇을 할지). 원형에는 항상 나오고(숨기려면 비우세요), 패널에는 직접 입력했을 때만 나옵니다.';

/**
 * A key such as `luckyFans.title` is one quoted name, not a path of nested objects.
 * `languages.test.ts` expects the source catalogue to name each slot and block of the protocol and
 * the other languages to have the same entries, so a new slot needs a text here too. Under `vars`
 * only the descriptions are translated. Keep `luckyFans.winnerCountLabel` ahead of the entry count
 * and threshold labels: their hints say `위와 같은 이유로` and rely on the reason given there.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 위젯 링크 관리',
    currentSectionTitle: '현재 위젯',
    currentSectionHint:
      '지금 열어 둔 게임이나 도구의 링크입니다. 게임을 바꾸면 링크도 함께 바뀝니다. 여러 위젯을 한꺼번에 띄우려면 아래 전체 목록을 쓰세요.',
    categoryAll: '전체',
    categoryScoring: '스코어링 게임',
    categoryInteract: '시청자 인터랙션',
    categoryOthers: '순위/기타',
    baseUrlLabel: '위젯 URL(고급)',
    baseUrlHint: '설정하면 아래에서 복사하는 모든 위젯 링크가 이 URL을 씁니다.',
    searchPlaceholder: '위젯 이름 검색(예: 룰렛, PK)',
    clearButton: '지우기',
    noResults: '일치하는 위젯 링크가 없습니다.',
    // The size is a finished string, so `800×600` gives `권장 800×600`; units or a separator must
    // already be in it.
    suggestedSizeLabel: (size: string) => `권장 ${size}`,
    copyButton: '복사',
    copiedCheckLabel: '복사됨 ✓',
    retryLink: '다시 시도',
    resetHint:
      '링크가 유출되었다면 초기화하세요. 기존 링크가 모두 무효가 되므로 다시 복사해 붙여넣어야 합니다.',
    resetButton: '모든 위젯 링크 초기화',
    resetConfirm: '초기화할까요? 기존 링크가 모두 끊깁니다',
    resetDone: '초기화했습니다. 링크를 다시 복사해 TikTok LIVE Studio에 붙여넣으세요.',
    resetFailed: '초기화하지 못했습니다. 잠시 후 다시 시도하세요',
    footerHint:
      '팁: TikTok LIVE Studio에서 ‘Browser Source’를 추가해 복사한 링크를 붙여넣고 권장 크기로 맞추세요.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: '당첨 인원 제목',
        hint: '시청자가 자신의 당첨 확률을 계산할 수 있어야 하므로 문구는 바꿀 수 있지만 숨길 수는 없습니다',
      },
      'luckyFans.winnerCountValue': {
        label: '당첨 인원 숫자',
        vars: {
          n: '이번 라운드의 당첨 인원',
        },
      },
      'luckyFans.entryCountLabel': {
        label: '참가 인원 제목',
        hint: '위와 같은 이유로 꼭 필요합니다',
      },
      'luckyFans.entryCountValue': {
        label: '참가 인원 숫자',
        vars: {
          n: '지금까지 참가한 인원',
        },
      },
      'luckyFans.thresholdLabel': {
        label: '참가 기준 제목',
        hint: '위와 같은 이유로 꼭 필요합니다',
      },
      'luckyFans.thresholdValue': {
        label: '참가 기준 숫자',
        vars: {
          n: '선물 1회가 참가로 인정되는 다이아 수',
        },
      },
      'luckyFans.ticketToast': {
        label: '티켓 획득 알림',
        vars: {
          name: '방금 선물한 시청자의 닉네임',
          n: '방금 받은 티켓 수',
        },
      },
      'luckyFans.lockBanner': {
        label: '참가 마감 배너',
        vars: {
          entries: '이번 라운드 참가 인원',
          tickets: '이번 라운드에 나간 티켓 수',
        },
      },
      'luckyFans.rolling': {
        label: '추첨 중',
      },
      'luckyFans.winnerPrefix': {
        label: '당첨자 앞 문구',
      },
      'luckyFans.title': {
        label: '제목',
      },
      'warmup.title': {
        label: '제목',
        hint: '‘클래식’에는 제목 띠가 없고 다른 스타일에는 표시됩니다.',
      },
      'warmup.commentLabel': {
        label: '댓글 목표 제목',
      },
      'warmup.likeLabel': {
        label: '좋아요 목표 제목',
      },
      'warmup.commentReached': {
        label: '댓글 목표 달성 배너',
      },
      'warmup.likeReached': {
        label: '좋아요 목표 달성 배너',
      },
      'warmup.giftLabel': {
        label: '선물 목표 제목',
      },
      'warmup.followLabel': {
        label: '팔로우 목표 제목',
      },
      'warmup.giftReached': {
        label: '선물 목표 달성 배너',
      },
      'warmup.followReached': {
        label: '팔로우 목표 달성 배너',
      },
      'warmup.commentCaption': {
        label: '댓글 설명',
        hint: CAPTION_HINT,
      },
      'warmup.likeCaption': {
        label: '좋아요 설명',
        hint: CAPTION_HINT,
      },
      'warmup.giftCaption': {
        label: '선물 설명',
        hint: CAPTION_HINT,
      },
      'warmup.followCaption': {
        label: '팔로우 설명',
        hint: CAPTION_HINT,
      },
      'poll.header': {
        label: '안내 문구',
        hint: '투표판에 표시되는 한 줄입니다(예: 투표 방법 안내)',
        vars: {
          total: '지금까지 모인 표 수',
        },
      },
      'omikuji.fortuneLabel': {
        label: '제비 통 글자',
        hint: '제비 통 앞면에 세로로 쓰이는 글자',
      },
      'divination.title': {
        label: '제목',
        hint: '카드 맨 위에 표시되는 한 줄',
      },
      'divination.idleHint': {
        label: '대기 문구',
        hint: '궁합을 보기 전 카드 가운데에 표시됩니다',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: '카운트다운',
      },
      'warmup.comment': {
        label: '댓글 목표',
      },
      'warmup.like': {
        label: '좋아요 목표',
      },
      'warmup.commentReached': {
        label: '댓글 목표 달성 시 배너 띄우기',
      },
      'warmup.likeReached': {
        label: '좋아요 목표 달성 시 배너 띄우기',
      },
      'warmup.gift': {
        label: '선물 목표',
      },
      'warmup.follow': {
        label: '팔로우 목표',
      },
      'warmup.giftReached': {
        label: '선물 목표 달성 시 배너 띄우기',
      },
      'warmup.followReached': {
        label: '팔로우 목표 달성 시 배너 띄우기',
      },
      'warmup.giftName': {
        label: '원형에 선물 이름 표시',
      },
    },
  },
};
