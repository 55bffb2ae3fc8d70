import type { MachinesTexts } from '../zh-TW/machines';

export const machines: Partial<MachinesTexts> = {
  pinball: {
    label: 'ピンボール',
    panelTitle: 'コントロール — ピンボール',
    panelHelpHint:
      'ギフトが条件を満たすと、視聴者の名前が入った玉が発射されます。結果は賞品の重みで決まり、玉のアニメーションで当たりの穴が明かされます。テスト発射はウィジェットに表示されますが、当選履歴には残りません。',
    enabledLabel: 'ピンボールを有効にする',
    triggerModeDiamondsHint: '確定したギフトがしきい値以上なら玉を1球発射します。大きなギフトでも1球です。',
    triggerModeGiftHint: '選んだギフト1つにつき玉を1球発射します。ギフトの価格は関係ありません。',
    triggerGiftsHelpHint: 'ギフトは8種類まで選べます。1つにつき1球、5連続なら5球が順番に発射されます。',
    noTriggerGiftsWarning: '玉を発射するギフトを選んでください。',
    prizesTitle: '賞品の穴',
    prizesHint:
      '重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら番号を表示します。',
    prizesHintBySkin: {
      night_market:
        '「夜市」には7本のレーンがあります。賞品は均等に並び、左からリスト順に番号が付き、間は空きレーンになります。重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら番号を表示します。',
      grocery_shop:
        '「街角の店」には番号付きの穴が5つあります。賞品1は穴1、賞品2は穴2というように入ります。玉が入った穴の賞品が当たります。重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら穴の番号を表示します。',
      arcade_lanes:
        '「アーケードレーン」には7本のランプレーンがあります。賞品は均等に並び、左からリスト順に番号が付き、間は空きレーンになります。重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら番号を表示します。',
    },
    prizeLabelPlaceholder: '賞品名（任意）',
    idleTextHelpHint:
      '誰も遊んでいない間に表示されます。自分で入力するまでは、発射条件に合わせて自動で変わります。「表示」を外すと隠れます。',
    skinLabel: '台：',
    skinNames: {
      night_market: '夜市',
      grocery_shop: '街角の店',
      arcade_lanes: 'アーケードレーン',
    },
    slotCapHint: (n: number) => `この台の賞品枠は${n}個なので、賞品は${n}個までです。`,
    slotOrderHint: 'リストの順番が台の番号になります。短い名前のほうが台の上の一覧に収まります。',
    prizeCountLabel: (n: number) => `賞品の穴${n}個`,
    holeLabel: (n: number) => `賞品の穴${n}`,
    unnamedPrize: '名前のない穴',
    launchTestButton: 'テスト発射',
    testNickname: 'テスト',
    launchSecondsLabel: '玉の移動時間（秒）',
    launchSecondsHelp: '発射から穴または脇の出口に入るまでの時間です。',
    revealSecondsLabel: '結果の表示時間（秒）',
    revealSecondsHelp: '次の発射までに結果を画面に残す時間です。',
  },
};
