import type { FrameTexts } from '../zh-TW/frame';

/** Variable names as the streamer types them into a text: {name}. */
const markers = (names: readonly string[]) => names.map((name) => `{${name}}`).join(', ');

export const frame: FrameTexts = {
  catalogNew: {
    badge: 'NEW',
    accessibleLabel: '새 콘텐츠',
  },
  catalogSpecial: {
    badge: '특별',
    accessibleLabel: '특별 디자인',
  },
  common: {
    partFailed: '이 부분을 지금 표시할 수 없습니다. 나머지는 그대로 작동합니다.',
    confirm: '확인',
    cancel: '취소',
    close: '닫기',
    save: '저장',
    edit: '편집',
    add: '추가',
    loading: '로딩 중...',
    scrollTabsLeft: '탭을 왼쪽으로 넘기기',
    scrollTabsRight: '탭을 오른쪽으로 넘기기',
    removeConfirm: '제거하시겠습니까?',
    noneYet: '(아직 없음)',
    parenSuffix: (s: string | number) => ` (${s})`,
  },
  nav: {
    mainNavigation: '주 메뉴',
    home: '홈',
    roster: '방송인 명단',
    scoring: '점수 게임',
    interact: '시청자 소통',
    report: '데이터 리포트',
    copyLinks: '위젯 링크',
    settings: '설정',
  },
  shell: {
    themeLabel: '색상 테마',
    themeLight: '스튜디오(라이트)',
    themeDark: '조정실(다크)',
    themeHint: '컨트롤러의 모습만 바뀝니다. 시청자 화면은 그대로입니다.',
    endLive: '연결 중지',
    remaining: '남은 시간',
    currentFocus: '현재 게임 / 도구',
    roundDiamonds: '이번 라운드 다이아',
    sessionDiamonds: '이번 방송 다이아',
    connected: '연결됨',
    disconnected: '연결 안 됨',
    connectionStoppedToast: '데이터 수신을 중지했어요. TikTok 방송을 종료하려면 LIVE Studio로 이동하세요.',
    endLiveConfirm: '연결을 중지할까요?',
    attachedToast: (handle: string) =>
      `@${handle}의 라이브 방에 연결되었습니다. ‘시작’을 누르면 점수 집계가 시작됩니다`,
    autoReconnectToast: (handle: string) =>
      `@${handle}에 자동으로 다시 연결하는 중입니다. 라이브 방에 연결되면 점수 집계가 이어집니다`,
  },
  bottomBar: {
    recent: '최근',
    tiktokAccountPlaceholder: 'TikTok 아이디',
    disconnect: '연결 끊기',
    connect: '연결',
    connecting: '연결 중...',
    connectPreparing: '연결 준비 중...',
    connectRetryHint:
      '지금 서비스에 연결할 수 없어 자동으로 다시 시도하고 있습니다. 계속 실패하면 ‘설정’에서 연결 상태를 확인하세요',
    waitingForLive: '방송 시작 대기 중',
    errorUserNotFound: 'TikTok 계정을 찾을 수 없습니다. 철자를 확인하고 다시 연결하세요',
    errorGeneric: '연결에 실패했습니다. 잠시 후 다시 시도해 주세요',
    hintUserOffline:
      '게임을 설정한 뒤 TikTok에서 방송을 시작하세요. 연결되면 라이브 모드가 자동으로 열립니다',
    hintUserOfflineLiveMode: '방송이 다시 시작되기를 기다리는 중입니다. 시작하면 자동으로 다시 연결됩니다',
    hintLiveEnded: '방송이 끝났습니다. 다시 방송을 시작한 뒤 ‘연결’을 누르세요',
    hintWaitTimeout: '방송을 시작하기 전에 지난 연결이 중지되었습니다. 방송을 시작한 뒤 ‘연결’을 누르세요',
    cancelConnect: '연결 취소',
  },
  connectConfirm: {
    title: '연결 확인',
    checking: '계정 확인 중…',
    confirmQuestion: '이 라이브 방에 연결할까요?',
    notFound: '계정을 찾을 수 없습니다. 철자가 틀렸거나 없는 계정일 수 있습니다',
    fetchFailed:
      '지금 이 계정의 프로필을 불러올 수 없습니다. 계정에는 문제가 없을 수 있으니 그대로 연결해도 됩니다',
    connect: '연결',
    connectAnyway: '그대로 연결',
  },
  settingsRepair: {
    restored: '설정 파일이 손상되어 사본으로 모두 복구했습니다.',
    begunAnew:
      '설정 파일이 손상되었고 사본도 없어 카드와 로그인이 처음 상태로 돌아갔습니다. 손상된 파일은 보관되어 있으니 고객 지원에서 복구를 시도할 수 있습니다.',
  },
  license: {
    title: 'Kelvo 컨트롤러',
  },
  components: {
    settingsKit: {
      round: '라운드·규칙',
      appearance: '디자인',
      artStyle: '아트 스타일',
      advanced: '고급 설정',
    },
    roundControl: {
      start: '시작',
      pause: '일시정지',
      resume: '계속',
      reset: '초기화',
      resetConfirm: '초기화할까요? 다시 누르세요',
      settle: '조기 정산',
      unitMin: '분',
      unitSec: '초',
      unlimited: '제한 없음',
      custom: '직접 입력',
      adjustedTo: (value: string) => `범위를 벗어나 ${value}(으)로 조정했습니다`,
    },
    pinButton: {
      pin: '홈에 추가',
      unpin: '홈에서 제거',
    },
    controlPanel: {
      phase: {
        preparing: '준비 중',
        running: '진행 중',
        paused: '일시정지',
        settling: '정산 중',
        ended: '라운드 종료',
      },
      endRound: '이번 라운드 종료',
      endRoundConfirm: '종료할까요? 다시 누르세요',
      reset: '초기화',
      resetConfirm: '초기화할까요? 다시 누르세요',
      leading: (name: string) => `선두: ${name}`,
      countdownAria: '남은 시간',
    },
  },
  feedback: {
    hotkeyNotPkGame: '지금 게임이 PK가 아니어서 단축키를 보내지 않았습니다',
    hotkeyPkInProgress:
      '이번 PK 라운드가 아직 끝나지 않았습니다. 초기화하거나 정산이 끝난 뒤 새로 시작하세요',
    sent: '보냄',
    applied: '적용됨',
    saved: '저장됨',
    copyFailed: '복사 실패',
    reset: '초기화됨',
    imported: '가져옴',
    added: '추가됨',
    removed: '제거됨',
    updated: '업데이트됨',
    actionFailed: '작업에 실패했습니다. 다시 시도하고, 계속 실패하면 연결을 확인하세요',
    giftCatalogFetchFailed:
      'TikTok 선물 목록을 가져오지 못해 기본 목록을 표시합니다. 잠시 후 다시 새로 고치세요.',
    roomLeaseLost: '다른 컨트롤러가 이 라이브 방을 넘겨받아 이 컨트롤러의 연결이 중지되었습니다.',
    roomConnectSuperseded: '더 새로운 연결이 이 연결을 대신했습니다. 현재 연결 상태를 확인하세요.',
    secureStorageUnavailable:
      '안전하게 저장하지 못했습니다. Kelvo를 다시 시작한 뒤 시도하세요. 계속 실패하면 고객 지원에 문의하세요.',
    notConnected: '연결되지 않아 명령을 보내지 않았습니다',
    cmdUncertain: '연결이 끊겨 적용되었는지 알 수 없습니다. 오버레이를 확인하세요',
    cardLoadUncertain:
      '연결이 불안정해 이 카드가 방송에 나오지 않았을 수 있습니다. ‘방송에 띄우기’를 다시 누르세요',
    pinned: '홈에 추가했습니다',
    unpinned: '홈에서 제거했습니다',
    undo: '실행 취소',
    restored: '복원했습니다',
  },
  gameWorkbench: {
    noWorkbenchTitle: '작업대 — 전용 컨트롤 패널 없음',
    noWorkbenchHint:
      '이 게임은 따로 조작할 것이 없습니다. 위젯 링크를 TikTok LIVE Studio에 붙여넣으면 화면이 자동으로 나타납니다.',
    interactOnlyHint: '이 게임은 ‘시청자 소통’ 페이지에서 조작합니다.',
  },
  legal: {
    openSourceNotices: '오픈소스 고지',
    openSourceNoticesFailed: '고지 파일을 열지 못했습니다. 컨트롤러를 다시 설치한 뒤 시도하세요.',
  },
  homeBar: {
    save: '홈에 저장',
    saving: '저장 중…',
    savedOk: '홈에 저장됨',
    goHome: '홈으로 돌아가기',
  },
  customize: {
    sectionTitle: '화면 문구와 표시 항목(직접 변경 가능)',
    blocksTitle: '표시할 항목',
    restoreDefault: '기본값',
    clearButton: '비우기',
    clearedPlaceholder: '(비움, 표시 안 함)',
    restoreAll: '모두 기본값으로 되돌리기',
    restored: '기본 문구로 되돌렸습니다',
    restoredAll: '모든 문구를 기본값으로 되돌렸습니다',
    varsHint: (vars) =>
      `${vars.map(({ name, means }) => `{${name}} = ${means}`).join(', ')}. 화면에서는 실제 값으로 바뀝니다.`,
    varsRequired: (names: readonly string[]) =>
      `${markers(names)}은(는) 꼭 있어야 합니다. 시청자가 자신의 당첨 확률을 계산할 수 있어야 합니다.`,
    docLink: '전체 안내',
    varsRequiredShort: (names: readonly string[]) => `⚠ ${markers(names)} 필수`,
    varsRequiredError: (names: readonly string[]) =>
      `저장하지 않았습니다. ${markers(names)}이(가) 없으면 화면에서 숫자가 사라집니다.`,
  },
  goal: {
    durationLabel: '라운드 시간',
    phaseEnded: '정산 중',
    settlingIn: (seconds: number) => `정산 중(${seconds}초)`,
  },
  configIssues: {
    banner: '아래 빨간색으로 표시된 설정을 완료하세요.',
    notReadyHome: '이 게임은 아직 설정이 끝나지 않았습니다. ‘설정으로 이동’을 눌러 완료하세요.',
    goToConfig: '설정으로 이동',
    duplicateGift: '다른 상자에서 이미 쓰는 선물입니다',
    pkMissingGift: '팀마다 대표 선물을 고르세요',
    gauntletEmptySeat: '출전 자리를 모두 채우세요',
    gauntletMissingGift: '모든 멤버의 대표 선물을 선택하세요',
    soloQueueEmpty: '대기열에 호스트를 추가하세요',
    monopolySeats: '플레이어가 2명 이상 필요합니다',
    gridNoMembers: '투표 칸을 하나 이상 추가하세요',
    gridMissingGift: '모든 칸의 선물을 선택하세요',
    noPrizes: '경품을 하나 이상 추가하세요',
    triggerGiftMissing: '대상 선물을 선택하세요',
    noTimer: '먼저 타이머를 추가하세요',
    giftCounterNoItems: '선물을 하나 이상 추가하세요',
    blindBoxMissingGift: '모든 상자의 선물을 선택하세요',
    blindBoxDuplicateGift: '상자마다 다른 선물을 선택하세요',
    pkDefaultHostNames: '호스트 이름이 아직 기본값입니다. 호스트를 선택하세요',
    pkDefaultHostNamesBanner:
      '시청자에게 아직 기본 이름이 보입니다. 아래 빨간색으로 표시된 자리마다 호스트를 선택하세요.',
    labelSep: ': ',
  },
  tiktokWarning: {
    notConnected:
      'TikTok LIVE에 연결되지 않아 지금 받는 선물은 집계되지 않습니다. 아래 계정을 확인한 뒤 ‘연결’을 누르세요.',
    liveEnded:
      '지난 LIVE가 끝나 연결이 자동으로 중지되었습니다. 지금 받는 선물은 집계되지 않습니다. 새 LIVE를 시작하면 아래 계정을 확인하고 다시 ‘연결’을 누르세요.',
    waitTimeout:
      'LIVE 시작을 너무 오래 기다려 연결이 자동으로 중지되었습니다. 지금 받는 선물은 집계되지 않습니다. 방송을 시작한 뒤 계정을 확인하고 ‘연결’을 누르세요.',
    error:
      'TikTok LIVE에 연결하지 못했습니다. 지금 받는 선물은 집계되지 않습니다. 아래 계정을 확인한 뒤 ‘연결’을 누르세요.',
    goConnect: '계정 확인',
  },
  storedHere: {
    diskFull:
      '디스크가 가득 차서 이 변경 사항을 이 컴퓨터에 저장하지 못했습니다. 공간을 확보한 뒤 다시 시도하세요.',
    noCredential: '저장된 연결 자격 증명을 읽을 수 없어 연결하지 않습니다.',
    openNewestAddress: '터미널에 표시된 최신 주소를 여세요.',
    settingsNotRemembered:
      '최신 위젯 설정을 이 컴퓨터에 저장하지 못했습니다. 텍스트나 목록이 너무 길 수 있습니다.',
    hostsNotAdded: (n: number) => `저장된 방송인 명단에서 이 방에 추가하지 못한 인원: ${n}`,
  },
};
