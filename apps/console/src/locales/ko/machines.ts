/*
 * Holds the Korean console texts of six games: slot machine, fishing, claw machine, capsule
 * machine, bingo balls and pinball. `panels` spreads the object into the Korean catalogue, which
 * `textsOf` loads and joins with the texts needed at the start. Fixed wording is a plain string,
 * names are looked up by skin, tool or kind of miss, and lists name prizes by their position.
 * Wording that needs a value is a function that only inserts what it is given, so counting,
 * rounding and limiting are done before the call.
 */
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  '별',
  '마이크',
  '선물 상자',
  '하트',
  '트로피',
  '왕관',
  '헤드폰',
  '마스코트',
];

/**
 * The type is not `Partial`, so a required text left out here fails to compile.
 * `languages.test.ts` also compares list lengths with zh-TW and rejects empty texts, but it sees a
 * function only as a function, so its wording and arguments need checking by hand. The keys are
 * identifiers and stay untranslated. Order matters in the name lists: the hints say that later
 * prizes are rarer, and `fishNames` ends with the golden fish that its hint promises. Limits
 * inside plain strings, such as `1–10초` or `최대 8개`, are fixed words and do not follow a changed
 * setting.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: '컨트롤 — 슬롯머신',
    panelHelpHint:
      '시작 조건이 채워지면 슬롯머신이 한 번 돌고 결과가 나옵니다. 조건, 경품, 디자인은 ‘시청자 소통’ 페이지에서 정하며, 이 패널에는 현재 스킨과 당첨 기록이 표시됩니다.',
    enabledLabel: '슬롯머신 켜기',
    thresholdLabel: '시작 기준(다이아)',
    triggerModeLabel: '시작 조건',
    triggerModeDiamonds: '다이아 금액',
    triggerModeGift: '정해진 선물',
    triggerModeDiamondsHint: '선물 1회가 기준 이상이면 한 번 돌아갑니다. 더 큰 선물도 한 번만 돌아갑니다.',
    triggerModeGiftHint: '고른 선물만 인정됩니다. 가격과 상관없이 선물 하나에 한 번 돌아갑니다.',
    triggerGiftsLabel: '시작 선물',
    triggerGiftsHelpHint:
      '한 번 돌릴 수 있는 선물을 8개까지 고르세요. 선물 하나에 한 번, 5콤보면 5번이 차례로 돌아갑니다. 다이아 가격은 상관없습니다.',
    // Zero has its own wording, an invitation to choose instead of a count: 0 gives `선물 선택 ▾` and
    // 3 gives `3종 선택됨 ▾`. The counter `종` counts kinds of gift, so the number should be that of
    // the different gifts chosen, not of gifts sent.
    giftPickerToggle: (n: number) => (n > 0 ? `${n}종 선택됨 ▾` : '선물 선택 ▾'),
    removeGift: '제거',
    noTriggerGiftsWarning: '고른 선물이 없어 아무것도 돌지 않습니다.',
    // The id goes in unchanged behind a number sign, so `123` gives `#123`. It is a string, which
    // keeps leading zeros and the digits of ids too long for an exact number. An empty id would
    // leave the sign alone.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: '현재 스킨:',
    // Korean nouns and the counter `개` stay the same for one and for many, so this label and the
    // other counts here need no plural branch: 1 gives `릴 1개` and 3 gives `릴 3개`.
    skinReelsLabel: (n: number) => `릴 ${n}개`,
    skinNames: {
      casino_classic: '카지노 클래식',
      night_market_gacha: '야시장 슬롯',
      cyber_neon: '사이버 네온',
      dragon_palace_aquarium: '용궁 수족관',
      pixel_arcade: '픽셀 아케이드',
    },
    // The number is printed as given, 0 included. `prizesHint` sets the limit of eight without
    // counting ‘꽝’, so a caller that counts the miss row too would show `경품 9개` for a full list
    // and contradict that hint.
    prizeCountLabel: (n: number) => `경품 ${n}개`,
    prizesTitle: '경품 목록',
    prizesHint:
      '최대 8개(‘꽝’ 제외)이며 그림이 자동으로 정해집니다. ‘꽝’은 언제나 목록 맨 끝에 있고 가중치만 바꿀 수 있습니다.',
    colWeight: '가중치',
    decreaseWeightTitle: '가중치 낮추기',
    increaseWeightTitle: '가중치 높이기',
    distHint: '경품별 확률',
    distTotal: '합계',
    prizeLabelPlaceholder: '경품 이름',
    removePrize: '제거',
    missRowLabel: '꽝',
    addPrize: '경품 추가',
    prizesBlankLabelHint: '이름이 없는 경품이 있습니다. 채우면 변경 사항이 자동으로 저장됩니다.',
    // `넘는` means more than, so `max` must be the longest length still allowed, not the first one
    // refused. With 20 the text speaks of names over 20 characters, and a name of exactly 20 is
    // fine. The second sentence ties the limit to saving: the changes are saved once the name is
    // shortened.
    prizesLongLabelHint: (max: number) =>
      `${max}자를 넘는 경품 이름이 있습니다. 줄이면 변경 사항이 자동으로 저장됩니다.`,
    // Both arguments are numbers, so swapping them still compiles: (8, 5) says that with 8 prizes
    // about 5 characters fit, while (5, 8) would claim 8 characters for 5 prizes. `chars` appears
    // twice, first as what fits and then as what remains of a longer name. It is an estimate for
    // Hangul, hence `약`; the text itself adds that Latin letters are narrower and a few more fit.
    // The function does not work out one number from the other.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `경품이 ${prizes}개면 이름이 한글로 약 ${chars}자까지 다 보입니다. 더 길면 화면에는 앞의 약 ${chars}자만 나옵니다(영문자는 폭이 좁아 조금 더 들어갑니다).`,
    // Concerns only what the screen shows: with 5, about the first 5 Hangul characters of the name
    // appear. Unlike `prizesLongLabelHint` it says nothing of saving, so the number here is the
    // visible length and not the length limit of a name.
    clawLabelCutHint: (chars: number) => `화면에는 한글로 앞의 약 ${chars}자만 나옵니다.`,
    // Uses the same `넘다` as `prizesLongLabelHint`, so 20 again means that 20 characters are
    // allowed and 21 are too many. Both need the same `max`, or the two texts would state
    // different limits for one name.
    prizeLabelTooLongRow: (max: number) => `${max}자를 넘었습니다. 줄여 주세요.`,
    prizesZeroWeightHint:
      '가중치가 모두 0이라 아무것도 뽑을 수 없습니다. 하나 이상을 0보다 크게 해야 저장됩니다.',
    missTextLabel: '꽝 문구',
    idleTextLabel: '대기 문구',
    idleTextEnabledLabel: '표시',
    idleTextHelpHint:
      '아무도 돌리지 않을 때 슬롯머신 아래에 나와 무엇을 보내면 되는지 알려 줍니다.\n직접 입력하기 전까지는 기준이나 조건에 맞춰 자동으로 바뀌고, 입력한 뒤에는 쓴 그대로 유지됩니다. ‘표시’를 끄면 숨겨집니다.',
    historyTitle: '당첨 기록',
    historyEmpty: '아직 당첨자가 없습니다',
    historyClear: '기록 지우기',
    historyClearConfirm: '당첨 기록을 모두 지울까요?',
    historyColTime: '시간',
    historyColNickname: '닉네임',
    historyColGift: '선물',
    historyColPrize: '경품',
  },
  fishing: {
    tiersTitle: '낚시 등급',
    tiersHintDiamonds:
      '선물 1회(콤보는 끝난 뒤 합계)의 다이아 수로 등급이 정해지고 그 등급의 도구로 한 번 낚습니다. 더 큰 선물도 등급마다가 아니라 한 번만 낚습니다. 당첨 확률 = 아래 경품 목록의 확률 × 그 등급의 배율입니다.',
    tiersHintGift:
      '등급마다 선물을 고르세요(모두 합해 최대 8개). 그 선물을 보내면 그 등급의 도구로 낚습니다. 금액과 상관없이 선물 n개 = n번입니다. 선물은 한 등급에만 넣을 수 있으며 다른 등급에서 고르면 옮겨집니다. 당첨 확률 = 아래 경품 목록의 확률 × 그 등급의 배율입니다.',
    // Counts from 1, so an array index needs one added: index 0 must be passed as 1 to give `1등급`.
    // `tierMultiplierExplain` and `tierMultiplierExample` call the first tier `1등급` in fixed
    // words, so a change to this pattern has to be made in those texts too.
    tierDefaultName: (n: number) => `${n}등급`,
    tierNameLabel: '이름',
    tierToolLabel: '도구',
    tierThresholdLabel: '기준(다이아)',
    addTier: '등급 추가',
    removeTier: '이 등급 제거',
    toolNames: {
      rod: '기본 낚싯대',
      net: '뜰채',
      silver_rod: '은 낚싯대',
      golden_rod: '금 낚싯대',
      diamond_rod: '다이아 낚싯대',
      legendary_rod: '전설의 낚싯대',
    },
    tierGiftsLabel: '선물:',
    tierPickGifts: '선물 선택',
    triggerModeDiamondsHintTiers:
      '선물 1회가 등급 기준을 채우면 그 등급의 도구로 한 번 낚습니다. 더 큰 선물도 한 번만 낚습니다.',
    triggerModeGiftHintTiers:
      '등급마다 선물을 몇 개씩 고르세요. 보내면 그 등급의 도구로 낚습니다. 가격과 상관없이 선물 하나에 한 번입니다.',
    tiersBlankNameHint: '이름이 없는 등급이 있습니다. 채우면 자동으로 저장됩니다',
    tiersThresholdHint:
      '기준은 1에서 100000 사이의 정수이고 앞 등급보다 커야 합니다. 고치면 자동으로 저장됩니다',
    tierMultiplierLabel: '당첨 확률',
    tiersMultiplierHint:
      '배율은 0에서 100 사이의 수(소수 둘째 자리까지)여야 합니다. 고치면 자동으로 저장됩니다',
    tierMultiplierExplain:
      '1등급의 당첨 확률은 아래 경품 목록으로 계산한 확률(‘꽝’을 뺀 전부)입니다. 다른 등급은 그 배수이며 100%를 넘지 않습니다.',
    // Both values arrive as finished strings without a percent sign, which the text adds: ('12.5',
    // '25') gives `예: 지금 1등급이 12.5%이면 ×2는 25%입니다.` Nothing is doubled or limited here. As
    // `tierMultiplierExplain` says that no chance exceeds 100%, a base of 60 should come with a
    // `doubled` of 100, not 120.
    tierMultiplierExample: (base: string, doubled: string) =>
      `예: 지금 1등급이 ${base}%이면 ×2는 ${doubled}%입니다.`,
    // Takes the chance after the multiplier, already formatted and without a percent sign. A list
    // chance of 30% at ×1.5 is passed as '45' and gives `= 45%`. `tierRateCappedSuffix` starts
    // with a space so that it can follow directly, as in `= 100% (상한)`; trimming that space would
    // run the two together.
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (상한)',
    missesTitle: '꽝일 때 나올 것',
    hiddenFishLabelPlaceholder: '경품 이름(선택, 비워 두면 물고기만 표시)',
    hiddenFishHint:
      '모든 등급에서 낚을 수 있습니다. 방송에서 처음 낚으면 특별한 연출이 나오고, 도감의 칸은 기록을 지울 때까지 켜져 있습니다.',
    hiddenFishName: '숨은 물고기',
    hiddenFishNameBySkin: {
      shrimp_pond: '비밀의 사냥감',
    },
    hiddenFishSkinNames: {
      lakeside_dock: '메기',
      night_market_goldfish: '난주 금붕어',
      deep_sea: '아귀',
      koi_garden: '백룡 비단잉어',
      ice_fishing: '얼음 수정 물고기',
      shrimp_pond: '게',
    },
    panelTitle: '컨트롤 — 낚시',
    panelHelpHint:
      '시작 조건이 채워지면 낚싯줄을 던지고 무엇을 낚았는지 보여 줍니다. 조건, 경품, 디자인은 ‘시청자 소통’ 페이지에서 정하며, 이 패널에는 현재 스킨과 당첨 기록이 표시됩니다.',
    enabledLabel: '낚시 켜기',
    triggerModeDiamondsHint: '선물 1회가 기준 이상이면 한 번 낚습니다. 더 큰 선물도 한 번만 낚습니다.',
    triggerModeGiftHint: '고른 선물만 인정됩니다. 가격과 상관없이 선물 하나에 한 번 낚습니다.',
    triggerGiftsHelpHint:
      '한 번 낚을 수 있는 선물을 8개까지 고르세요. 선물 하나에 한 번, 5콤보면 5번을 차례로 낚습니다. 다이아 가격은 상관없습니다.',
    noTriggerGiftsWarning: '고른 선물이 없습니다. 지금은 시청자가 무엇을 보내도 낚시가 시작되지 않습니다.',
    prizesHint:
      '경품은 최대 8개(‘꽝’ 별도)이며 물고기가 하나씩 정해집니다. 뒤로 갈수록 귀하고 마지막은 황금 물고기입니다. ‘꽝’은 언제나 맨 끝이고 가중치만 바꿀 수 있습니다. 꽝일 때 나올 것은 아래에서 체크하세요.',
    idleTextHelpHint:
      '아무도 낚시하지 않을 때 화면 아래에 나와 무엇을 보내면 되는지 알려 줍니다.\n직접 입력하기 전까지는 기준이나 조건에 맞춰 자동으로 바뀝니다. ‘표시’를 끄면 숨겨집니다.',
    prizeLabelBlankPlaceholder: '경품 이름(선택, 비워 두면 물고기만 표시)',
    unnamedPrize: '(이름 없는 경품)',
    showBackgroundLabel: '배경 표시',
    showBackgroundHint:
      '끄면 물과 그것을 담은 것(대야, 연못, 얼음 구멍)만 남고 나머지에는 방송 화면이 비칩니다. 아래의 경품 줄은 남습니다.',
    castSecondsLabel: '낚시 애니메이션 시간',
    castSecondsHelp:
      '낚싯줄을 던지거나 뜰채를 담근 뒤 올라올 때까지의 시간입니다(1–10초). 다음 낚시부터 적용되고 지금 재생 중인 것은 그대로입니다.',
    revealSecondsLabel: '당첨 결과 표시 시간',
    revealSecondsHelp:
      '당첨 결과가 화면에 머무는 시간입니다(1–15초). 다음 시청자는 끝날 때까지 기다립니다. 꽝은 머무르지 않습니다.',
    secondsSuffix: '초',
    // Reports a value that has already been changed, so `value` is the new number and not what was
    // typed: an entry of 12 in a range of 1 to 10 is passed as ('10', 1, 10) and gives `10초로
    // 바꿨습니다(1–10초, 0.5초 단위)`. The limits are arguments because the ranges differ, for example 1–10
    // seconds for the cast and 1–15 for the result. The step of 0.5 is part of the wording and has
    // to be edited here if it changes.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `${value}초로 바꿨습니다(${min}–${max}초, 0.5초 단위)`,
    fishLabel: '물고기',
    missesHint:
      '꽝일 때 나올 수 있는 것을 체크하세요. 매번 체크한 것 중 하나가 무작위로 나옵니다. 오른쪽 글자는 그때 나오는 문구입니다. 하나 이상 체크해야 합니다. 장면에 따라 항목이 다릅니다(야시장 금붕어에는 ‘뜰채 찢어짐’이 있습니다).',
    missKinds: {
      boot: '낡은 장화',
      escaped: '물고기 도망',
      can: '빈 캔',
      weed: '수초',
      net_torn: '뜰채 찢어짐',
      marble: '유리구슬',
      plastic_bag: '비닐봉지',
      duck_toy: '장난감 오리',
      bottle_letter: '유리병 편지',
      shell: '소라 껍데기',
      maple_leaf: '단풍잎',
      geta: '나막신',
      coin: '소원 동전',
      ice_block: '얼음덩어리',
      glove: '잃어버린 장갑',
      fish_bone: '생선 뼈',
      noodle_cup: '컵라면 용기',
    },
    fishNames: [
      '회색 송사리',
      '은줄 물고기',
      '푸른 비늘',
      '보라 줄무늬',
      '붉은 도미',
      '주황 점박이',
      '무지개송어',
      '황금 물고기',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        '민물 새우',
        '암컷 왕새우',
        '수컷 왕새우',
        '파란 집게 새우',
        '붉은 새우',
        '바닷가재',
        '무지개 새우',
        '황금 새우',
      ],
    },
    skinNames: {
      lakeside_dock: '호숫가 선착장',
      night_market_goldfish: '야시장 금붕어',
      deep_sea: '심해',
      koi_garden: '비단잉어 정원',
      ice_fishing: '얼음낚시',
      shrimp_pond: '대만 새우 낚시터',
    },
  },
  clawMachine: {
    showPanelLabel: '아래쪽 경품과 안내 패널 표시',
    panelTitle: '컨트롤 — 인형 뽑기',
    panelHelpHint:
      '시작 조건이 채워지면 집게가 한 번 내려가고 결과가 나옵니다. 조건, 경품, 디자인은 ‘시청자 소통’ 페이지에서 정하며, 이 패널에는 현재 스킨과 당첨 기록이 표시됩니다.',
    enabledLabel: '인형 뽑기 켜기',
    triggerModeDiamondsHint: '선물 1회가 기준 이상이면 한 번 뽑습니다. 더 큰 선물도 한 번만 뽑습니다.',
    triggerModeGiftHint: '고른 선물만 인정됩니다. 가격과 상관없이 선물 하나에 한 번 뽑습니다.',
    triggerGiftsHelpHint:
      '한 번 뽑을 수 있는 선물을 8개까지 고르세요. 선물 하나에 한 번, 5콤보면 5번을 차례로 뽑습니다. 다이아 가격은 상관없습니다.',
    noTriggerGiftsWarning:
      '고른 선물이 없습니다. 지금은 시청자가 무엇을 보내도 인형 뽑기가 시작되지 않습니다.',
    prizesHint:
      '경품은 최대 8개(‘꽝’ 별도)이며 인형이 하나씩 정해집니다. 뒤로 갈수록 귀합니다. ‘꽝’은 언제나 맨 끝이고 가중치만 바꿀 수 있습니다. 꽝일 때 나올 것은 아래에서 체크하세요.',
    idleTextHelpHint:
      '아무도 뽑지 않을 때 기계 아래에 나와 무엇을 보내면 되는지 알려 줍니다.\n직접 입력하기 전까지는 기준이나 조건에 맞춰 자동으로 바뀝니다. ‘표시’를 끄면 숨겨집니다.',
    triggerModeDiamondsHintTiers:
      '선물 1회가 등급 기준을 채우면 그 등급의 집게로 한 번 뽑습니다. 더 큰 선물도 한 번만 뽑습니다.',
    triggerModeGiftHintTiers:
      '등급마다 선물을 몇 개씩 고르세요. 보내면 그 등급의 집게로 뽑습니다. 가격과 상관없이 선물 하나에 한 번입니다.',
    tiersTitle: '집게 등급',
    tiersHintDiamonds:
      '선물 1회(콤보는 끝난 뒤 합계)의 다이아 수로 등급이 정해지고 그 등급의 집게로 한 번 뽑습니다. 더 큰 선물도 등급마다가 아니라 한 번만 뽑습니다. 당첨 확률 = 아래 경품 목록의 확률 × 그 등급의 배율입니다.',
    tiersHintGift:
      '등급마다 선물을 고르세요(모두 합해 최대 8개). 그 선물을 보내면 그 등급의 집게로 뽑습니다. 금액과 상관없이 선물 n개 = n번입니다. 선물은 한 등급에만 넣을 수 있으며 다른 등급에서 고르면 옮겨집니다. 당첨 확률 = 아래 경품 목록의 확률 × 그 등급의 배율입니다.',
    toolNames: {
      basic_claw: '기본 집게',
      silver_claw: '은 집게',
      golden_claw: '금 집게',
      diamond_claw: '다이아 집게',
      legendary_claw: '전설의 집게',
    },
    prizeLabelBlankPlaceholder: '경품 이름(선택, 비워 두면 인형만 표시)',
    unnamedPrize: '(이름 없는 경품)',
    hiddenPrizeLabelPlaceholder: '경품 이름(선택, 비워 두면 인형만 표시)',
    hiddenPrizeHint: '모든 등급에서 뽑을 수 있습니다. 체크하면 추첨에 들어가며 확률은 가중치로 정해집니다.',
    hiddenPrizeName: '숨은 인형',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: '토지신',
      japan_ufo_catcher: '복고양이',
      boutique_showcase: '황금 곰',
    },
    showBackgroundHint: '끄면 기계만 남고 나머지에는 방송 화면이 비칩니다. 아래의 경품 줄은 남습니다.',
    grabSecondsLabel: '뽑기 애니메이션 시간',
    grabSecondsHelp:
      '집게가 내려가 인형을 출구까지 옮길 때까지의 시간입니다(1–10초). 다음 뽑기부터 적용되고 지금 재생 중인 것은 그대로입니다.',
    revealSecondsHelp:
      '당첨 결과가 화면에 머무는 시간입니다(1–15초). 다음 시청자는 끝날 때까지 기다립니다. 꽝은 머무르지 않습니다.',
    toyLabel: '인형',
    toyNames: ['곰 인형', '토끼', '아기 오리', '아기 고양이', '공룡', '유니콘', '무지개 곰', '황금 인형'],
    toyNamesBySkin: {
      taiwan_claw_shop: ['곰 인형', '토끼', '아기 돼지', '샤오룽바오', '펑리수', '버블티', '망고 빙수', '삵'],
      japan_ufo_catcher: [
        '삼색 고양이',
        '흰 토끼',
        '딸기 찹쌀떡',
        '시바견',
        '주먹밥',
        '연어 초밥',
        '꼬마 개구리',
        '구름 양',
      ],
      boutique_showcase: [
        '곰 인형',
        '리본 토끼',
        '판다',
        '흰 아기 고양이',
        '아기 양',
        '푸들',
        '백조',
        '유니콘',
      ],
    },
    skinNames: {
      taiwan_claw_shop: '대만 인형 뽑기방',
      japan_ufo_catcher: '일본 UFO 캐처',
      boutique_showcase: '부티크 쇼케이스',
    },
    missesHint:
      '꽝일 때 나올 수 있는 것을 체크하세요. 매번 체크한 것 중 하나가 무작위로 나옵니다. 오른쪽 글자는 그때 나오는 문구입니다. 하나 이상 체크해야 합니다.',
    missKinds: {
      dropped: '중간에 떨어짐',
      slipped: '집게 미끄러짐',
      stuck: '출구에 걸림',
      empty_grab: '헛집음',
    },
  },
  gacha: {
    showPanelLabel: '경품 목록과 안내 표시',
    panelTitle: '컨트롤 — 캡슐 뽑기',
    panelHelpHint:
      '시작 조건이 채워지면 기계가 한 번 돌고 캡슐이 나옵니다. 꽝 없이 매번 당첨입니다. 조건, 경품, 디자인은 ‘시청자 소통’ 페이지에서 정하며, 이 패널에는 현재 스킨과 당첨 기록이 표시됩니다.',
    enabledLabel: '캡슐 뽑기 켜기',
    triggerModeDiamondsHint: '선물 1회가 기준 이상이면 한 번 돌아갑니다. 더 큰 선물도 한 번만 돌아갑니다.',
    triggerModeGiftHint: '고른 선물만 인정됩니다. 가격과 상관없이 선물 하나에 한 번 돌아갑니다.',
    triggerGiftsHelpHint:
      '한 번 돌릴 수 있는 선물을 8개까지 고르세요. 선물 하나에 한 번, 5콤보면 5번이 차례로 돌아갑니다. 다이아 가격은 상관없습니다.',
    noTriggerGiftsWarning: '고른 선물이 없습니다. 지금은 시청자가 무엇을 보내도 기계가 돌지 않습니다.',
    prizesHint:
      '경품은 최대 8개이며 캡슐 토이가 하나씩 정해집니다. 뒤로 갈수록 귀합니다. 매번 당첨이고 가중치에 따라 뽑힙니다.',
    idleTextHelpHint:
      '아무도 돌리지 않을 때 기계 아래에 나와 무엇을 보내면 되는지 알려 줍니다.\n직접 입력하기 전까지는 기준이나 조건에 맞춰 자동으로 바뀝니다. ‘표시’를 끄면 숨겨집니다.',
    triggerModeDiamondsHintTiers:
      '선물 1회가 등급 기준을 채우면 그 등급의 동전으로 한 번 돌립니다. 더 큰 선물도 한 번만 돌아갑니다.',
    triggerModeGiftHintTiers:
      '등급마다 선물을 몇 개씩 고르세요. 보내면 그 등급의 동전으로 돌립니다. 가격과 상관없이 선물 하나에 한 번입니다.',
    tiersTitle: '동전 등급',
    tiersHintDiamonds:
      '선물 1회(콤보는 끝난 뒤 합계)의 다이아 수로 등급이 정해지고 그 등급의 동전으로 한 번 돌립니다. 더 큰 선물도 등급마다가 아니라 한 번만 돌아갑니다.',
    tiersHintGift:
      '등급마다 선물을 고르세요(모두 합해 최대 8개). 그 선물을 보내면 그 등급의 동전으로 돌립니다. 금액과 상관없이 선물 n개 = n번입니다. 선물은 한 등급에만 넣을 수 있으며 다른 등급에서 고르면 옮겨집니다.',
    toolNames: {
      copper_coin: '구리 동전',
      silver_coin: '은화',
      gold_coin: '금화',
      diamond_coin: '다이아 동전',
      rainbow_coin: '무지개 동전',
    },
    prizeLabelBlankPlaceholder: '경품 이름(선택, 비워 두면 토이만 표시)',
    unnamedPrize: '(이름 없는 경품)',
    hiddenPrizeLabelPlaceholder: '경품 이름(선택, 비워 두면 토이만 표시)',
    hiddenPrizeHint: '모든 등급에서 나올 수 있습니다. 체크하면 추첨에 들어가며 확률은 가중치로 정해집니다.',
    hiddenPrizeName: '숨은 캡슐',
    hiddenPrizeSkinNames: {
      comic_engine: '행운의 별',
      graffiti_creature: '행운의 별',
      japan_gashapon: '황금 복고양이',
      shrine_lucky_cat: '황금 보물선',
      space_rocket: '황금 로켓',
      potion_lab: '현자의 돌',
    },
    showBackgroundHint: '끄면 기계만 남고 나머지에는 방송 화면이 비칩니다. 경품 목록은 남습니다.',
    turnSecondsLabel: '돌리기 애니메이션 시간',
    turnSecondsHelp:
      '동전을 넣고 손잡이를 돌려 캡슐이 굴러 나올 때까지의 시간입니다(1–10초). 다음부터 적용되고 지금 재생 중인 것은 그대로입니다.',
    revealSecondsHelp: '당첨 결과가 화면에 머무는 시간입니다(1–15초). 다음 시청자는 끝날 때까지 기다립니다.',
    toyLabel: '캡슐 토이',
    toyNames: ['삼색 고양이', '시바견', '아기 펭귄', '타코야키', '붕어빵', '딸기 우유', '아기 공룡', '달마'],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        '삼색 고양이',
        '시바견',
        '아기 펭귄',
        '타코야키',
        '붕어빵',
        '딸기 우유',
        '아기 공룡',
        '달마',
      ],
      shrine_lucky_cat: [
        '달마',
        '여우 가면',
        '비단잉어',
        '꼬마 복고양이',
        '소원패',
        '방울',
        '주먹밥 요정',
        '황금 복고양이',
      ],
      space_rocket: ['우주 고양이', '외계인 젤리', 'UFO', '달', '별똥별', '로봇', '별 곰', '황금 태양'],
      potion_lab: [
        '개구리 왕자',
        '버섯',
        '마법서',
        '부엉이',
        '마녀의 검은 고양이',
        '수정 구슬',
        '맨드레이크',
        '불사조 깃털',
      ],
    },
    skinNames: {
      comic_engine: '코믹 엔진',
      graffiti_creature: '그라피티 몬스터',
      japan_gashapon: '일본 가챠폰',
      shrine_lucky_cat: '신사의 복고양이',
      space_rocket: '우주 로켓',
      potion_lab: '마법 물약',
    },
  },
  bingo: {
    panelTitle: '컨트롤 — 빙고 공',
    panelHelpHint:
      '시작 조건이 채워지면 전투기가 빙고 공을 쏘아 떨어뜨리고 번호가 나옵니다. 한 라운드 안에서는 번호가 겹치지 않으며, 다 나오면 새 라운드를 시작하세요. 조건과 번호 범위는 ‘시청자 소통’ 페이지에서 정하며, 이 패널에는 라운드와 기록이 표시됩니다.',
    enabledLabel: '빙고 공 켜기',
    triggerModeDiamondsHint: '선물 1회가 기준 이상이면 공이 하나 나옵니다. 더 큰 선물도 하나만 나옵니다.',
    triggerModeGiftHint: '고른 선물만 인정됩니다. 가격과 상관없이 선물 하나에 공 하나입니다.',
    triggerGiftsHelpHint:
      '공 하나를 뽑을 수 있는 선물을 고르세요(최대 8개). 다이아 가격과 상관없이 선물 하나에 공 하나, 5콤보면 5개가 차례로 나옵니다.',
    noTriggerGiftsWarning: '고른 선물이 없습니다. 지금은 시청자가 무엇을 보내도 공이 나오지 않습니다.',
    idleTextHelpHint: '공이 나오지 않을 때 빙고 위젯에 표시되어 무엇을 보내면 되는지 알려 줍니다.',
    resetRoundButton: '새 라운드',
    resetRoundConfirm: '나온 번호를 지우고 새로 시작할까요?',
    rangeLabel: '번호 범위',
    rangeHelp:
      '1에서 99 사이에서 시작과 끝을 고르세요(예: 20–80). 공과 판에는 숫자만 표시됩니다. 공이 나온 뒤에는 범위를 넓힐 수만 있고, 좁히려면 새 라운드를 시작하세요.',
    rangePresetUs: '1–75 미국식',
    rangePresetUk: '1–90 영국식',
    rangeStartLabel: '시작',
    rangeEndLabel: '끝',
    rangeApply: '범위 적용',
    rangeShrinkLocked:
      '이번 라운드에 이미 공이 나와 범위를 넓힐 수만 있습니다. 좁히려면 새 라운드를 시작하세요.',
    rangeInvalid: '1에서 99 사이의 정수를 쓰세요. 시작이 끝보다 크면 안 됩니다.',
    // The end comes first in the arguments although it is printed last, because the start may be
    // left out: (75) gives `번호 1–75` and (80, 20) gives `번호 20–80`. The default applies only when
    // `start` is missing or undefined; a 0 would be printed as 0.
    rangeSummary: (n: number, start = 1) => `번호 ${start}–${n}`,
    // Three numbers in a fixed order, which the compiler cannot tell apart: the round, the balls
    // drawn in it and the balls still waiting. (3, 12, 2) gives `3라운드 · 12개 나옴 · 2개 대기`. The round
    // is printed as given, so it must already count from 1, and a part that is 0 is still shown.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `${round}라운드 · ${drawn}개 나옴 · ${pending}개 대기`,
    showBoardLabel: '나온 번호 줄 표시',
    showBoardHint:
      '이번 라운드에 나온 공이 화면 위쪽에 최신순으로 흐릅니다. 꺼도 숨겨질 뿐 번호는 겹치지 않습니다.',
    showBackgroundHint: '끄면 배경이 사라지고 방송 화면이 비칩니다.',
    cruiseSecondsLabel: '발사 애니메이션 시간',
    cruiseSecondsHelp:
      '전투기가 날아와 쏘고 공이 떨어질 때까지의 시간입니다(1–8초). 다음 공부터 적용되고 지금 재생 중인 것은 그대로입니다.',
    revealSecondsLabel: '번호 표시 시간',
    revealSecondsHelp: '나온 번호가 화면에 머무는 시간입니다(1–10초). 대기 중인 공은 끝날 때까지 기다립니다.',
    historyTitle: '공 기록',
    historyEmpty: '이번 방송에 아직 나온 공이 없습니다',
    historyClearConfirm: '공 기록을 지울까요? (이번 라운드에 나온 번호는 남음)',
    historyColBall: '번호',
    skinNames: {
      retro_pixel_arcade: '레트로 픽셀 아케이드',
      space_meteor: '우주 운석',
    },
  },
  pinball: {
    panelTitle: '컨트롤 — 핀볼',
    panelHelpHint:
      '선물이 조건을 채우면 시청자 이름이 적힌 구슬이 발사됩니다. 결과는 경품 가중치로 정해지고, 구슬 애니메이션이 당첨 구멍을 보여 줍니다. 테스트 발사는 위젯에 나오지만 당첨 기록에는 남지 않습니다.',
    enabledLabel: '핀볼 켜기',
    triggerModeDiamondsHint:
      '선물 1회가 기준 이상이면 구슬을 하나 발사합니다. 더 큰 선물도 한 번만 발사합니다.',
    triggerModeGiftHint: '고른 선물 하나마다 구슬을 하나 발사합니다. 선물 가격은 상관없습니다.',
    triggerGiftsHelpHint:
      '선물을 8개까지 고를 수 있습니다. 선물 하나에 구슬 하나, 5콤보면 5개가 차례로 발사됩니다.',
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
      '아무도 플레이하지 않을 때 표시됩니다. 직접 입력하기 전까지는 기준이나 조건에 맞춰 자동으로 바뀝니다. ‘표시’를 끄면 숨겨집니다.',
    skinLabel: '보드: ',
    skinNames: {
      night_market: '야시장',
      grocery_shop: '골목 가게',
      arcade_lanes: '아케이드 레인',
    },
    // `n` appears twice, as the places on the board and as the most prizes allowed, so 5 gives 5
    // in both. It counts prize places, not lanes: `prizesHintBySkin` describes seven lanes for
    // `night_market` and `arcade_lanes`, with blank ones between the prizes, but five numbered
    // holes for `grocery_shop`.
    slotCapHint: (n: number) => `이 보드에는 경품 자리가 ${n}개 있어 경품을 ${n}개까지 둘 수 있습니다.`,
    slotOrderHint: '목록 순서가 보드의 번호입니다. 짧은 이름이 기계 위 안내판에 잘 들어갑니다.',
    // The counter `개` makes this a quantity: 5 gives `경품 구멍 5개`, five prize holes. Without it the
    // text would read like `holeLabel`, which names a single hole.
    prizeCountLabel: (n: number) => `경품 구멍 ${n}개`,
    // The number is the hole's own, not a count: 5 gives `경품 구멍 5`, the fifth hole. Numbers start
    // at 1, since the `grocery_shop` hint puts prize 1 in hole 1, so a list index needs one added.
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
