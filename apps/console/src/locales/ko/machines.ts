import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
  pinball: {
    label: '핀볼',
    panelTitle: '컨트롤 — 핀볼',
    panelHelpHint:
      '선물이 조건을 채우면 시청자 이름이 적힌 구슬이 발사됩니다. 결과는 경품 가중치로 정해지고, 구슬 애니메이션이 당첨 구멍을 보여 줍니다. 테스트 발사는 위젯에 나오지만 당첨 기록에는 남지 않습니다.',
    enabledLabel: '핀볼 켜기',
    triggerModeDiamondsHint:
      '정산된 선물이 기준 이상이면 구슬을 하나 발사합니다. 더 큰 선물도 한 번만 발사합니다.',
    triggerModeGiftHint: '고른 선물 하나마다 구슬을 하나 발사합니다. 선물 가격은 상관없습니다.',
    triggerGiftsHelpHint:
      '선물을 8개까지 고를 수 있습니다. 선물 하나에 구슬 하나, 5콤보면 5번이 차례로 발사됩니다.',
    noTriggerGiftsWarning: '구슬을 발사할 선물을 골라 주세요.',
    prizesTitle: '경품 구멍',
    prizesHint:
      '가중치가 각 결과의 확률을 정하며, 애니메이션은 결과를 바꾸지 않습니다. 이름이 비어 있으면 번호를 표시합니다.',
    prizesHintBySkin: {
      night_market:
        '야시장에는 레인이 7개 있습니다. 경품은 고르게 놓이고 왼쪽부터 목록 순서대로 번호가 붙으며, 사이에는 빈 레인이 있습니다. 가중치가 각 결과의 확률을 정하며, 애니메이션은 결과를 바꾸지 않습니다. 이름이 비어 있으면 번호를 표시합니다.',
      grocery_shop:
        '골목 가게에는 번호가 붙은 경품 구멍이 5개 있습니다. 경품 1은 구멍 1, 경품 2는 구멍 2에 들어가는 식입니다. 구슬이 들어간 구멍의 경품에 당첨됩니다. 가중치가 각 결과의 확률을 정하며, 애니메이션은 결과를 바꾸지 않습니다. 이름이 비어 있으면 구멍 번호를 표시합니다.',
      arcade_lanes:
        '아케이드 레인에는 램프 레인이 7개 있습니다. 경품은 고르게 놓이고 왼쪽부터 목록 순서대로 번호가 붙으며, 사이에는 빈 레인이 있습니다. 가중치가 각 결과의 확률을 정하며, 애니메이션은 결과를 바꾸지 않습니다. 이름이 비어 있으면 번호를 표시합니다.',
    },
    prizeLabelPlaceholder: '경품 이름(선택)',
    idleTextHelpHint:
      '아무도 플레이하지 않을 때 표시됩니다. 직접 입력하기 전까지는 발사 조건에 맞춰 자동으로 바뀝니다. "표시"를 끄면 숨겨집니다.',
    skinLabel: '보드: ',
    skinNames: {
      night_market: '야시장',
      grocery_shop: '골목 가게',
      arcade_lanes: '아케이드 레인',
    },
    slotCapHint: (n: number) => `이 보드에는 경품 자리가 ${n}개 있어 경품을 ${n}개까지 둘 수 있습니다.`,
    slotOrderHint: '목록 순서가 보드의 번호입니다. 짧은 이름이 기계 위 안내판에 잘 들어갑니다.',
    prizeCountLabel: (n: number) => `경품 구멍 ${n}개`,
    holeLabel: (n: number) => `경품 구멍 ${n}`,
    unnamedPrize: '이름 없는 구멍',
    launchTestButton: '테스트 발사',
    testNickname: '테스트',
    launchSecondsLabel: '구슬 이동 시간(초)',
    launchSecondsHelp: '발사부터 경품 구멍이나 옆 배출구에 닿을 때까지의 시간입니다.',
    revealSecondsLabel: '결과 표시 시간(초)',
    revealSecondsHelp: '다음 발사 전까지 결과가 화면에 머무는 시간입니다.',
  },
};
