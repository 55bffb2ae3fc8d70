/*
 * Korean texts for changing the hosts of a PK lineup and for correcting scores, in the running
 * round or in the last one.
 */
import type { PkTexts } from '../zh-TW/pk';

/**
 * A replaced host's score stays with the place and passes to the new host. `replaceConfirm` and
 * `replaceRequiresConfirm` both state this rule, so they have to change together.
 */
export const pk: Partial<PkTexts> = {
  lineup: {
    signatureGift: '전용 선물',
    missingGift: '대표 선물 없음',
    missingBanner: '아래 빨간색으로 표시된 카드의 선물을 선택하세요.',
    onStage: '출전',
    bench: '대기',
    liveLocked: '라운드 중에는 출전 자리가 고정됩니다. 대기 멤버만 바꿀 수 있습니다.',
    swapped: '교체했습니다',
    replaceConfirm: '이 자리의 이번 라운드 점수는 유지되고 새 호스트가 이어받습니다. 교체할까요?',
    queueLiveHint:
      '대기열의 순서를 바꾸거나 호스트를 뺄 수 있습니다. 출전 중인 호스트를 교체하려면 확인이 필요합니다.',
    replace: '호스트 교체',
    replaceRequiresConfirm:
      '출전 중인 호스트를 교체하려면 확인이 필요합니다. 이 자리의 이번 라운드 점수는 유지되고 새 호스트가 이어받습니다.',
  },
  pkScoreCorrection: {
    liveTitle: '점수 조정',
    resultTitle: '지난 라운드 수정',
    participant: '참가자',
    amount: '점수',
    currentScore: '현재 점수',
    add: '점수 추가',
    subtract: '점수 차감',
    cancel: '취소',
    pending: '저장 중…',
    saved: '점수를 수정했습니다',
    invalidAmount: '1 이상의 정수를 입력하세요.',
    expired: '라운드 또는 출전 명단이 바뀌었습니다. 이 창을 닫고 다시 여세요.',
    liveHint: '점수를 직접 조정합니다. 선물과 수익은 그대로입니다.',
    resultHint:
      '지난 라운드의 점수를 수정합니다. 승자와 전적도 함께 바뀌며, 다음 라운드는 0점부터 시작합니다.',
    empty: 'PK 라운드를 시작하면 점수를 조정할 수 있습니다.',
    failed: '변경되었는지 확인할 수 없습니다. 점수를 확인한 뒤 다시 시도하세요.',
  },
};
