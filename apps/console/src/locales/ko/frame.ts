import type { FrameTexts } from '../zh-TW/frame';

export const frame: Partial<FrameTexts> = {
  configIssues: {
    banner: '아래 빨간색으로 표시된 설정을 완료하세요.',
    notReadyHome: '이 게임은 아직 설정이 끝나지 않았습니다. ‘설정으로 이동’을 눌러 완료하세요.',
    goToConfig: '설정으로 이동',
    duplicateGift: '다른 상자에서 이미 쓰는 선물입니다',
    pkMissingGift: '팀마다 대표 선물을 하나씩 선택하세요',
    gauntletEmptySeat: '출전 자리를 모두 채우세요',
    gauntletMissingGift: '모든 멤버의 대표 선물을 선택하세요',
    soloQueueEmpty: '먼저 대기열에 호스트를 추가하세요',
    monopolySeats: '플레이어가 2명 이상 필요합니다',
    gridNoMembers: '투표 칸을 하나 이상 추가하세요',
    gridMissingGift: '모든 칸의 선물을 선택하세요',
    noPrizes: '상품을 하나 이상 추가하세요',
    triggerGiftMissing: '시작 선물을 선택하세요',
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
    settingsNotRemembered:
      '최신 위젯 설정을 이 컴퓨터에 저장하지 못했습니다. 텍스트나 목록이 너무 길 수 있습니다.',
    hostsNotAdded: (n: number) => `저장된 호스트 명단에서 이 방에 추가하지 못한 인원: ${n}`,
  },
};
