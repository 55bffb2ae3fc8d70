/*
 * Supplies the Japanese wording for six gift-triggered games: slot machine, fishing, claw machine,
 * capsule toys, bingo balls and pinball. Each game has its own section, where fixed texts are
 * strings and texts with a number, name or id are arrow functions that insert what the caller
 * passes. Names of skins, tools and misses are looked up by id, whereas fish and toy names are
 * lists in which the position counts. Some lists have a variant per skin beside the general one.
 * Nothing here clamps, rounds or computes odds, so callers must pass finished values.
 */
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  '星',
  'マイク',
  'ギフトボックス',
  'ハート',
  'トロフィー',
  '王冠',
  'ヘッドホン',
  'マスコット',
];

/**
 * Limits such as 8 prizes, 8 gift kinds, 1〜10 seconds or 1〜100000 diamonds are typed into the
 * sentences, so changing a rule elsewhere means editing them by hand. Each fish and toy list has
 * eight entries to match the eight-prize limit, and later entries are described as rarer;
 * reordering one would give prizes other names. Two gacha skins point to the same
 * approvedGachaToys array, so an edit there changes both. That array must stay declared above this
 * object, because it is read while the object is being built.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'コントロール — スロットマシン',
    panelHelpHint:
      '条件を満たすとスロットが1回まわり、結果が出ます。条件、景品、デザインは「リスナーインタラクション」ページで設定します。ここでは今の台と当選履歴が見られます。',
    enabledLabel: 'スロットマシンを使う',
    thresholdLabel: '発動ライン(ダイヤ)',
    triggerModeLabel: '発動の条件',
    triggerModeDiamonds: 'ダイヤの数',
    triggerModeGift: '指定ギフト',
    triggerModeDiamondsHint: '1回のギフトがライン以上なら1回まわります。大きなギフトでも1回です。',
    triggerModeGiftHint: '選んだギフトだけが対象です。価格に関係なく、1個で1回まわります。',
    triggerGiftsLabel: '発動ギフト',
    triggerGiftsHelpHint:
      '1回分の券になるギフトを8種類まで選べます。1個で1回、5連のコンボなら5回まわります。ダイヤの数は関係ありません。',
    // Chooses between a count and a prompt: 3 gives "3 種類を選択中 ▾", while 0 gives "ギフトを選ぶ ▾". The
    // number is how many different gifts are selected, not how many were sent.
    giftPickerToggle: (n: number) => (n > 0 ? `${n} 種類を選択中 ▾` : 'ギフトを選ぶ ▾'),
    removeGift: '削除',
    noTriggerGiftsWarning: 'ギフトがまだ選ばれていないため、このままではまわりません。',
    // Stands in for a gift whose name is not known, so the entry can still be told apart by its
    // id: '12' becomes "#12". It contains no Japanese words.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: '今の台：',
    // The number is the reel count of a skin, so 3 reads "3 リール". Japanese needs no separate
    // plural, which is why one form covers every value.
    skinReelsLabel: (n: number) => `${n} リール`,
    skinNames: {
      casino_classic: 'カジノクラシック',
      night_market_gacha: '夜市スロット',
      cyber_neon: 'サイバーネオン',
      dragon_palace_aquarium: '龍宮水族館',
      pixel_arcade: 'ピクセルアーケード',
    },
    // Shows the count as passed, with 0 reading "景品 0 個". It does not say whether the miss row is
    // included; prizesHint counts prizes without it, so a caller should do the same to agree with
    // that text.
    prizeCountLabel: (n: number) => `景品 ${n} 個`,
    prizesTitle: '景品リスト',
    prizesHint:
      '8個まで(「はずれ」を除く)。絵柄は自動で付きます。「はずれ」はいつも最後で、変えられるのは重みだけです。',
    colWeight: '重み',
    decreaseWeightTitle: '重みを下げる',
    increaseWeightTitle: '重みを上げる',
    distHint: '景品ごとの当選確率',
    distTotal: '合計',
    prizeLabelPlaceholder: '景品の名前',
    removePrize: '削除',
    missRowLabel: 'はずれ',
    addPrize: '景品を追加',
    prizesBlankLabelHint: '名前のない景品があります。入力すると自動で保存されます。',
    // Here max is the longest length still accepted, since the text speaks of names over it: with
    // a max of 20, a name of 20 characters fits and one of 21 brings up the hint. It speaks for
    // the list as a whole and says saving resumes once the name is shortened, so it belongs to a
    // state where saving is held back.
    prizesLongLabelHint: (max: number) =>
      `${max} 文字を超える景品名があります。短くすると自動で保存されます。`,
    // The same chars value appears twice, as the length that fits in full and as the length kept
    // when a name is cut. For 8 prizes and 5 characters it says that about 5 are visible and that
    // longer names show only their first 5 or so. The caller has to work out chars for the current
    // number of prizes. The wording stays approximate because letters and digits are narrower than
    // Japanese characters.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `景品が ${prizes} 個のとき、全部見えるのは約 ${chars} 文字までです。それより長い名前は、最初の約 ${chars} 文字だけ表示されます(英数字は幅が狭いので、もう少し入ります)。`,
    // The short form of clawLabelFitHint for a name that will be cut. It only describes what
    // viewers will see and asks for no change, unlike prizeLabelTooLongRow.
    clawLabelCutHint: (chars: number) => `画面に出るのは最初の約 ${chars} 文字だけです。`,
    // Marks a single row that is over the limit, while prizesLongLabelHint covers the list. Both
    // should receive the same max, or the two messages would contradict each other.
    prizeLabelTooLongRow: (max: number) => `${max} 文字を超えています。短くしてください。`,
    prizesZeroWeightHint: 'すべての重みが0のため、何も当たりません。1つ以上を0より大きくすると保存されます。',
    missTextLabel: 'はずれの文字',
    idleTextLabel: '待機中の案内',
    idleTextEnabledLabel: '表示',
    idleTextHelpHint:
      '誰もまわしていない間、台の下に出て、何を送ればよいかを伝えます。\n自分で入力するまでは、ラインや条件に合わせて自動で変わります。入力したあとは、その文字のままです。「表示」を外すと隠れます。',
    historyTitle: '当選履歴',
    historyEmpty: '当選者はまだいません',
    historyClear: '履歴を消す',
    historyClearConfirm: '当選履歴を消しますか？すべてなくなります',
    historyColTime: '時刻',
    historyColNickname: 'ニックネーム',
    historyColGift: 'ギフト',
    historyColPrize: '景品',
  },
  fishing: {
    tiersTitle: '釣りのランク',
    tiersHintDiamonds:
      '1回のギフト(コンボは合計)のダイヤ数でランクが決まり、そのランクの道具で1回釣ります。大きなギフトでも1回です。当たる確率 = 下の景品リストの確率 × ランクの倍率です。',
    tiersHintGift:
      'ランクごとにギフトを選びます(全部で8種類まで)。送られるとそのランクの道具で釣り、金額に関係なくn個でn回です。ギフトが入るのは1つのランクだけで、別のランクで選ぶと移ります。当たる確率 = 下の景品リストの確率 × ランクの倍率です。',
    // Prints the number unchanged, so pass a position that starts at 1: the first tier reads "ランク
    // 1". An array index would give "ランク 0" and clash with the multiplier texts, which call the
    // base tier ランク1.
    tierDefaultName: (n: number) => `ランク ${n}`,
    tierNameLabel: '名前',
    tierToolLabel: '道具',
    tierThresholdLabel: 'ライン(ダイヤ)',
    addTier: 'ランクを追加',
    removeTier: 'このランクを削除',
    toolNames: {
      rod: 'ふつうの竿',
      net: '網',
      silver_rod: '白銀の竿',
      golden_rod: '黄金の竿',
      diamond_rod: 'ダイヤの竿',
      legendary_rod: '伝説の竿',
    },
    tierGiftsLabel: 'ギフト：',
    tierPickGifts: 'ギフトを選ぶ',
    triggerModeDiamondsHintTiers:
      '1回のギフトがランクのラインに届くと、その道具で1回釣ります。大きなギフトでも1回です。',
    triggerModeGiftHintTiers:
      'ランクごとにギフトを選びます。送られるとその道具で釣り、価格に関係なく1個で1回です。',
    tiersBlankNameHint: '名前のないランクがあります。入力すると自動で保存されます',
    tiersThresholdHint:
      'ラインは1〜100000の整数で、前のランクより大きくしてください。直すと自動で保存されます',
    tierMultiplierLabel: '当たりやすさ',
    tiersMultiplierHint: '倍率は0〜100の数字にしてください(小数は2桁まで)。直すと自動で保存されます',
    tierMultiplierExplain:
      'ランク1の当たる確率は、下の景品リストの確率(「はずれ」以外の合計)です。ほかのランクはその何倍かになり、100%が上限です。',
    // Both values are percentages already formatted as strings, without the % sign that is added
    // here. The doubling is the caller's work: '12.5' goes with '25'. tierMultiplierExplain puts
    // the ceiling at 100%, so a base of '60' goes with '100' rather than '120'; nothing in this
    // function enforces that.
    tierMultiplierExample: (base: string, doubled: string) =>
      `例：今のランク1は ${base}% なので、2倍なら ${doubled}% です。`,
    // Expects the final chance after multiplier and ceiling, formatted without a % sign, so '25'
    // reads "= 25%". It does not tell whether the ceiling was reached. That note is the separate
    // tierRateCappedSuffix, which can follow directly to give "= 100%(上限)".
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: '(上限)',
    missesTitle: 'はずれの結果',
    hiddenFishLabelPlaceholder: '景品の名前(任意。空欄なら魚だけ表示)',
    hiddenFishHint:
      'どのランクでも釣れます。配信で初めて釣れると特別な演出が出て、図鑑の枠は履歴を消すまで光ります。',
    hiddenFishName: '隠し魚',
    hiddenFishNameBySkin: {
      shrimp_pond: 'シークレット',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'ナマズ',
      night_market_goldfish: 'らんちゅう',
      deep_sea: 'チョウチンアンコウ',
      koi_garden: '白龍錦鯉',
      ice_fishing: '氷晶魚',
      shrimp_pond: 'カニ',
    },
    panelTitle: 'コントロール — 釣り',
    panelHelpHint:
      '条件を満たすと竿を振り、釣れたものが出ます。条件、景品、デザインは「リスナーインタラクション」ページで設定します。ここでは今の釣り場と当選履歴が見られます。',
    enabledLabel: '釣りを使う',
    triggerModeDiamondsHint: '1回のギフトがライン以上なら1回釣ります。大きなギフトでも1回です。',
    triggerModeGiftHint: '選んだギフトだけが対象です。価格に関係なく、1個で1回釣ります。',
    triggerGiftsHelpHint:
      '1回分の券になるギフトを8種類まで選べます。1個で1回、5連のコンボなら5回釣ります。ダイヤの数は関係ありません。',
    noTriggerGiftsWarning: 'ギフトがまだ選ばれていないため、このままでは何を送っても釣れません。',
    prizesHint:
      '8個まで(「はずれ」を除く)。景品ごとに魚が決まり、後ろほどレアで、最後は黄金の魚です。「はずれ」はいつも最後で、変えられるのは重みだけです。はずれの結果は下で選びます。',
    idleTextHelpHint:
      '誰も釣っていない間、画面の下に出て、何を送ればよいかを伝えます。\n自分で入力するまでは、ラインや条件に合わせて自動で変わります。「表示」を外すと隠れます。',
    prizeLabelBlankPlaceholder: '景品の名前(任意：空欄なら魚だけ表示)',
    unnamedPrize: '(名前のない景品)',
    showBackgroundLabel: '背景を表示',
    showBackgroundHint:
      '外すと、水と入れ物(たらい、池、氷の穴)だけが残り、ほかは配信の映像が見えます。下の景品の列は残ります。',
    castSecondsLabel: '釣るアニメーションの長さ',
    castSecondsHelp:
      '竿を振って(網を入れて)から釣れるまでの時間で、1〜10秒です。次の回から反映され、再生中のものは変わりません。',
    revealSecondsLabel: '当たりの表示時間',
    revealSecondsHelp:
      '当たりを画面に出しておく時間で、1〜15秒です。次の視聴者は終わるまで待ちます。はずれは待ちません。',
    secondsSuffix: '秒',
    // Reports the value after correction, together with the allowed range. The bounds are
    // parameters because the timings differ: casting runs 1〜10 seconds and the winning display
    // 1〜15. For '2.5', 1 and 10 it reads "2.5 秒に変更しました(1〜10 秒、0.5秒きざみ)". The half-second step is
    // fixed in the text, so a control with another step needs different wording.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `${value} 秒に変更しました(${min}〜${max} 秒、0.5秒きざみ)`,
    fishLabel: '魚',
    missesHint:
      'はずれたときに起きることを選びます。1回ごとに、選んだ中からランダムで1つ出ます。右の文字は、そのときに表示されます。1つ以上選んでください。選べるものは釣り場で変わります(「夜店の金魚すくい」には「網が破れた」があります)。',
    missKinds: {
      boot: '古い長靴',
      escaped: '魚に逃げられた',
      can: '空き缶',
      weed: '水草',
      net_torn: '網が破れた',
      marble: 'ビー玉',
      plastic_bag: 'ビニール袋',
      duck_toy: 'アヒルのおもちゃ',
      bottle_letter: 'ボトルメール',
      shell: '貝殻',
      maple_leaf: 'もみじ',
      geta: '下駄',
      coin: 'お賽銭',
      ice_block: '氷のかたまり',
      glove: '片方の手袋',
      fish_bone: '魚の骨',
      noodle_cup: 'カップ麺の容器',
    },
    fishNames: ['灰色の小魚', '銀帯魚', '青うろこ魚', '紫縞魚', '真鯛', '橙斑魚', '虹鱒', '黄金の魚'],
    fishNamesBySkin: {
      shrimp_pond: [
        '小エビ',
        'メスのオニテナガエビ',
        'オスのオニテナガエビ',
        '青ハサミエビ',
        '赤エビ',
        'ロブスター',
        '虹エビ',
        '黄金エビ',
      ],
    },
    skinNames: {
      lakeside_dock: '湖畔の桟橋',
      night_market_goldfish: '夜店の金魚すくい',
      deep_sea: '深海',
      koi_garden: '錦鯉の池',
      ice_fishing: '氷上釣り',
      shrimp_pond: '台湾エビ釣り場',
    },
  },
  clawMachine: {
    showPanelLabel: '下の景品と案内を表示',
    panelTitle: 'コントロール — クレーンゲーム',
    panelHelpHint:
      '条件を満たすとアームが1回つかみ、結果が出ます。条件、景品、デザインは「リスナーインタラクション」ページで設定します。ここでは今の台と当選履歴が見られます。',
    enabledLabel: 'クレーンゲームを使う',
    triggerModeDiamondsHint: '1回のギフトがライン以上なら1回つかみます。大きなギフトでも1回です。',
    triggerModeGiftHint: '選んだギフトだけが対象です。価格に関係なく、1個で1回つかみます。',
    triggerGiftsHelpHint:
      '1回分の券になるギフトを8種類まで選べます。1個で1回、5連のコンボなら5回つかみます。ダイヤの数は関係ありません。',
    noTriggerGiftsWarning: 'ギフトがまだ選ばれていないため、このままでは何を送ってもアームが動きません。',
    prizesHint:
      '8個まで(「はずれ」を除く)。景品ごとにぬいぐるみが決まり、後ろほどレアです。「はずれ」はいつも最後で、変えられるのは重みだけです。はずれの結果は下で選びます。',
    idleTextHelpHint:
      '誰も遊んでいない間、台の下に出て、何を送ればよいかを伝えます。\n自分で入力するまでは、ラインや条件に合わせて自動で変わります。「表示」を外すと隠れます。',
    triggerModeDiamondsHintTiers:
      '1回のギフトがランクのラインに届くと、そのアームで1回つかみます。大きなギフトでも1回です。',
    triggerModeGiftHintTiers:
      'ランクごとにギフトを選びます。送られるとそのアームでつかみ、価格に関係なく1個で1回です。',
    tiersTitle: 'アームのランク',
    tiersHintDiamonds:
      '1回のギフト(コンボは合計)のダイヤ数でランクが決まり、そのランクのアームで1回つかみます。大きなギフトでも1回です。当たる確率 = 下の景品リストの確率 × ランクの倍率です。',
    tiersHintGift:
      'ランクごとにギフトを選びます(全部で8種類まで)。送られるとそのランクのアームでつかみ、金額に関係なくn個でn回です。ギフトが入るのは1つのランクだけで、別のランクで選ぶと移ります。当たる確率 = 下の景品リストの確率 × ランクの倍率です。',
    toolNames: {
      basic_claw: 'ふつうのアーム',
      silver_claw: '白銀のアーム',
      golden_claw: '黄金のアーム',
      diamond_claw: 'ダイヤのアーム',
      legendary_claw: '伝説のアーム',
    },
    prizeLabelBlankPlaceholder: '景品の名前(任意：空欄ならぬいぐるみだけ表示)',
    unnamedPrize: '(名前のない景品)',
    hiddenPrizeLabelPlaceholder: '景品の名前(任意。空欄ならぬいぐるみだけ表示)',
    hiddenPrizeHint: 'どのランクでもつかめます。選ぶと抽選に入り、出やすさは重みで決まります。',
    hiddenPrizeName: '隠しぬいぐるみ',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: '土地公',
      japan_ufo_catcher: '招き猫',
      boutique_showcase: 'ゴールデンベア',
    },
    showBackgroundHint: '外すと台だけが残り、ほかは配信の映像が見えます。下の景品の列は残ります。',
    grabSecondsLabel: 'つかむアニメーションの長さ',
    grabSecondsHelp:
      'アームが下りてから、ぬいぐるみが穴まで運ばれるまでの時間で、1〜10秒です。次の回から反映され、再生中のものは変わりません。',
    revealSecondsHelp:
      '当たりを画面に出しておく時間で、1〜15秒です。次の視聴者は終わるまで待ちます。はずれは待ちません。',
    toyLabel: 'ぬいぐるみ',
    toyNames: [
      'くまさん',
      'うさぎ',
      'あひる',
      'ねこ',
      'きょうりゅう',
      'ユニコーン',
      'レインボーくま',
      '黄金ぬいぐるみ',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'くまさん',
        'うさぎ',
        'こぶた',
        '小籠包',
        'パイナップルケーキ',
        'タピオカミルクティー',
        'マンゴーかき氷',
        'ベンガルヤマネコ',
      ],
      japan_ufo_catcher: [
        '三毛猫',
        '白うさぎ',
        'いちご大福',
        '柴犬',
        'おにぎり',
        'サーモン寿司',
        'こがえる',
        'くもひつじ',
      ],
      boutique_showcase: [
        'テディベア',
        'リボンうさぎ',
        'パンダ',
        '白ねこ',
        'こひつじ',
        'プードル',
        '白鳥',
        'ユニコーン',
      ],
    },
    skinNames: {
      taiwan_claw_shop: '台湾クレーンゲーム店',
      japan_ufo_catcher: '日本のUFOキャッチャー',
      boutique_showcase: 'ブティックショーケース',
    },
    missesHint:
      'はずれたときに起きることを選びます。1回ごとに、選んだ中からランダムで1つ出ます。右の文字は、そのときに表示されます。1つ以上選んでください。',
    missKinds: {
      dropped: '途中で落ちた',
      slipped: 'アームが滑った',
      stuck: '穴の縁で止まった',
      empty_grab: '空振り',
    },
  },
  gacha: {
    showPanelLabel: '景品リストと案内を表示',
    panelTitle: 'コントロール — ガチャガチャ',
    panelHelpHint:
      '条件を満たすとガチャが1回まわり、カプセルが出ます。はずれはありません。条件、景品、デザインは「リスナーインタラクション」ページで設定します。ここでは今の台と当選履歴が見られます。',
    enabledLabel: 'ガチャガチャを使う',
    triggerModeDiamondsHint: '1回のギフトがライン以上なら1回まわります。大きなギフトでも1回です。',
    triggerModeGiftHint: '選んだギフトだけが対象です。価格に関係なく、1個で1回まわります。',
    triggerGiftsHelpHint:
      '1回分の券になるギフトを8種類まで選べます。1個で1回、5連のコンボなら5回まわります。ダイヤの数は関係ありません。',
    noTriggerGiftsWarning: 'ギフトがまだ選ばれていないため、このままでは何を送ってもまわりません。',
    prizesHint:
      '8個まで。景品ごとにカプセルトイが決まり、後ろほどレアです。まわすと必ず、重みに応じて何か当たります。',
    idleTextHelpHint:
      '誰も遊んでいない間、台の下に出て、何を送ればよいかを伝えます。\n自分で入力するまでは、ラインや条件に合わせて自動で変わります。「表示」を外すと隠れます。',
    triggerModeDiamondsHintTiers:
      '1回のギフトがランクのラインに届くと、そのコインで1回まわります。大きなギフトでも1回です。',
    triggerModeGiftHintTiers:
      'ランクごとにギフトを選びます。送られるとそのコインでまわり、価格に関係なく1個で1回です。',
    tiersTitle: 'コインのランク',
    tiersHintDiamonds:
      '1回のギフト(コンボは合計)のダイヤ数でランクが決まり、そのランクのコインで1回まわります。大きなギフトでも1回です。',
    tiersHintGift:
      'ランクごとにギフトを選びます(全部で8種類まで)。送られるとそのランクのコインでまわり、金額に関係なくn個でn回です。ギフトが入るのは1つのランクだけで、別のランクで選ぶと移ります。',
    toolNames: {
      copper_coin: '銅のコイン',
      silver_coin: '銀のコイン',
      gold_coin: '金のコイン',
      diamond_coin: 'ダイヤのコイン',
      rainbow_coin: '虹のコイン',
    },
    prizeLabelBlankPlaceholder: '景品の名前(任意：空欄ならカプセルトイだけ表示)',
    unnamedPrize: '(名前のない景品)',
    hiddenPrizeLabelPlaceholder: '景品の名前(任意：空欄ならカプセルトイだけ表示)',
    hiddenPrizeHint: 'どのランクでも出ます。選ぶと抽選に入り、出やすさは重みで決まります。',
    hiddenPrizeName: '隠しカプセル',
    hiddenPrizeSkinNames: {
      comic_engine: 'ラッキースター',
      graffiti_creature: 'ラッキースター',
      japan_gashapon: '金の招き猫',
      shrine_lucky_cat: '金の宝船',
      space_rocket: '金のロケット',
      potion_lab: '賢者の石',
    },
    showBackgroundHint: '外すと台だけが残り、ほかは配信の映像が見えます。景品リストは残ります。',
    turnSecondsLabel: 'まわすアニメーションの長さ',
    turnSecondsHelp:
      'コインを入れてまわしてから、カプセルが出るまでの時間で、1〜10秒です。次の回から反映され、再生中のものは変わりません。',
    revealSecondsHelp: '当たりを画面に出しておく時間で、1〜15秒です。次の視聴者は終わるまで待ちます。',
    toyLabel: 'カプセルトイ',
    toyNames: ['三毛猫', '柴犬', '子ペンギン', 'たこ焼き', 'たい焼き', 'いちごミルク', '子恐竜', 'だるま'],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        '三毛猫',
        '柴犬',
        '子ペンギン',
        'たこ焼き',
        'たい焼き',
        'いちごミルク',
        '子恐竜',
        'だるま',
      ],
      shrine_lucky_cat: [
        'だるま',
        '狐のお面',
        '錦鯉',
        'ミニ招き猫',
        '絵馬',
        '鈴',
        'おにぎりの精',
        '金の招き猫',
      ],
      space_rocket: ['宇宙ネコ', '宇宙人ゼリー', 'UFO', '月', '流れ星', 'ロボット', '星のクマ', '金の太陽'],
      potion_lab: [
        'カエルの王子',
        'キノコ',
        '魔法の本',
        'フクロウ',
        '魔女の黒猫',
        '水晶玉',
        'マンドラゴラ',
        '不死鳥の羽',
      ],
    },
    skinNames: {
      comic_engine: 'コミックガチャ',
      graffiti_creature: 'グラフィティモンスター',
      japan_gashapon: '日本のガチャガチャ',
      shrine_lucky_cat: '神社の招き猫',
      space_rocket: '宇宙ロケット',
      potion_lab: '魔法のポーション',
    },
  },
  bingo: {
    panelTitle: 'コントロール — ビンゴボール',
    panelHelpHint:
      '条件を満たすと戦闘機がビンゴボールを撃ち落とし、番号が出ます。同じラウンドで番号は重なりません。出つくしたら新しいラウンドを始めてください。条件と番号の範囲は「リスナーインタラクション」ページで設定します。ここではラウンドの状況と履歴が見られます。',
    enabledLabel: 'ビンゴボールを使う',
    triggerModeDiamondsHint: '1回のギフトがライン以上ならボールが1個出ます。大きなギフトでも1個です。',
    triggerModeGiftHint: '選んだギフトだけが対象です。価格に関係なく、1個でボールが1個出ます。',
    triggerGiftsHelpHint:
      'ボール1個分の券になるギフトを8種類まで選べます。1個で1個、5連のコンボなら5個出ます。ダイヤの数は関係ありません。',
    noTriggerGiftsWarning: 'ギフトがまだ選ばれていないため、このままでは何を送ってもボールが出ません。',
    idleTextHelpHint: 'ボールが出ていない間ウィジェットに出て、何を送ればよいかを伝えます。',
    resetRoundButton: '新しいラウンド',
    resetRoundConfirm: '最初からにしますか？このラウンドで出た番号が消えます',
    rangeLabel: '番号の範囲',
    rangeHelp:
      '1〜99から最初と最後の番号を選びます(例：20〜80)。ボールとボードには番号だけが出ます。1個でも出たあとは範囲を広げることだけできます。狭めるには新しいラウンドを始めてください。',
    rangePresetUs: '1–75 アメリカ式',
    rangePresetUk: '1–90 イギリス式',
    rangeStartLabel: '最初',
    rangeEndLabel: '最後',
    rangeApply: '範囲を適用',
    rangeShrinkLocked:
      'このラウンドはもうボールが出ているため、範囲は広げることだけできます。狭めるには新しいラウンドを始めてください。',
    rangeInvalid: '1〜99の整数で、最初を最後以下にしてください。',
    // The first argument is the last number of the range, not how many numbers it holds, and the
    // start comes second. So rangeSummary(75) gives "番号 1–75" and rangeSummary(80, 20) gives "番号
    // 20–80", a range of 61 numbers. Leaving out the start means 1. Swapped arguments still
    // compile but print the range backwards.
    rangeSummary: (n: number, start = 1) => `番号 ${start}–${n}`,
    // Takes the round number, the balls already out and those still waiting, in that order: 2, 14
    // and 3 read "第 2 ラウンド · 14 個出た · 3 個待ち". All three are plain numbers, so the compiler cannot
    // notice a mix-up. Zeros are printed rather than hidden, and the round should count from 1.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `第 ${round} ラウンド · ${drawn} 個出た · ${pending} 個待ち`,
    showBoardLabel: '出た番号を流す',
    showBoardHint:
      '画面の上に、このラウンドで出たボールが新しい順に流れます。オフにしても隠れるだけで、番号が重なることはありません。',
    showBackgroundHint: '外すと背景がなくなり、配信の映像が見えます。',
    cruiseSecondsLabel: 'ボールが出るアニメーションの長さ',
    cruiseSecondsHelp:
      '戦闘機が飛び、撃ってボールを落とすまでの時間で、1〜8秒です。次のボールから反映され、再生中のものは変わりません。',
    revealSecondsLabel: '番号の表示時間',
    revealSecondsHelp: '出た番号を画面に残す時間で、1〜10秒です。次のボールは終わるまで待ちます。',
    historyTitle: 'ボールの履歴',
    historyEmpty: 'この配信ではまだボールが出ていません',
    historyClearConfirm: 'ボールの履歴を消しますか？すべてなくなります(このラウンドで出た番号は残ります)',
    historyColBall: '番号',
    skinNames: {
      retro_pixel_arcade: 'レトロ・ピクセルアーケード',
      space_meteor: '宇宙の隕石',
    },
  },
  pinball: {
    panelTitle: 'コントロール — ピンボール',
    panelHelpHint:
      'ギフトが条件を満たすと、視聴者の名前が入った玉が発射されます。結果は景品の重みで決まり、玉のアニメーションで当たりの穴が分かります。テスト発射はウィジェットに表示されますが、当選履歴には残りません。',
    enabledLabel: 'ピンボールを使う',
    triggerModeDiamondsHint: '1回のギフトがライン以上なら玉を1球発射します。大きなギフトでも1球です。',
    triggerModeGiftHint: '選んだギフトだけが対象です。価格に関係なく、1個で玉を1球発射します。',
    triggerGiftsHelpHint: 'ギフトを8種類まで選べます。1個で1球、5連のコンボなら5球が順番に発射されます。',
    noTriggerGiftsWarning: '玉を発射するギフトを選んでください。',
    prizesTitle: '景品の穴',
    prizesHint:
      '重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら番号を表示します。',
    prizesHintBySkin: {
      night_market:
        '「夜市」には7本のレーンがあります。景品は均等に並び、左からリスト順に番号が付き、間は空きレーンになります。重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら番号を表示します。',
      grocery_shop:
        '「駄菓子屋」には番号付きの穴が5つあります。景品1は穴1、景品2は穴2というように入ります。玉が入った穴の景品が当たります。重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら穴の番号を表示します。',
      arcade_lanes:
        '「アーケードレーン」には7本のランプレーンがあります。景品は均等に並び、左からリスト順に番号が付き、間は空きレーンになります。重みで各結果の確率が決まります。アニメーションは結果に影響しません。名前が空欄なら番号を表示します。',
    },
    prizeLabelPlaceholder: '景品の名前(任意)',
    idleTextHelpHint:
      '誰も遊んでいない間に表示されます。自分で入力するまでは、ラインや条件に合わせて自動で変わります。「表示」を外すと隠れます。',
    skinLabel: '台：',
    skinNames: {
      night_market: '夜市',
      grocery_shop: '駄菓子屋',
      arcade_lanes: 'アーケードレーン',
    },
    // Names one limit twice, as the table's slots and as the most prizes allowed, so 5 appears in
    // both places. The limit is passed in because it belongs to the chosen table. It need not
    // equal the number of lanes: the night_market hint describes seven lanes with empty ones
    // between the prizes.
    slotCapHint: (n: number) => `この台の景品枠は ${n} 個なので、景品は ${n} 個までです。`,
    slotOrderHint: 'リストの順番が台の番号になります。短い名前のほうが台の上の一覧に収まります。',
    // A quantity, marked by the counter 個: 3 reads "景品の穴 3 個", meaning three prize holes. Without
    // the counter it would read the same as holeLabel.
    prizeCountLabel: (n: number) => `景品の穴 ${n} 個`,
    // A position, not a quantity: 3 reads "景品の穴 3", the third hole. Pass a number starting at 1,
    // because the grocery_shop hint puts prize 1 in hole 1 and viewers compare these numbers with
    // the table.
    holeLabel: (n: number) => `景品の穴 ${n}`,
    unnamedPrize: '名前のない穴',
    launchTestButton: 'テスト発射',
    testNickname: 'テスト',
    launchSecondsLabel: '玉の移動時間(秒)',
    launchSecondsHelp: '発射から穴または脇の出口に入るまでの時間です。',
    revealSecondsLabel: '結果の表示時間(秒)',
    revealSecondsHelp: '次の発射までに結果を画面に残す時間です。',
  },
};
