/*
 * Supplies the English wording for the machines that viewers set off with gifts: slot machine,
 * fishing, claw machine, gacha, bingo balls and pinball. Each has its own section of labels, help
 * texts and names, with functions where a number or name has to go into the sentence. Names that
 * depend on the look sit in tables keyed by skin. The sections do not read from each other; the
 * one list used twice is the set of gacha toys declared first. The shape is a type-only import
 * from the zh-TW texts, so nothing of theirs is loaded at run time.
 */
import type { MachinesTexts } from '../zh-TW/machines';

/** The capsule toys of the gacha skins that share one set of pictures, by prize symbol. */
export const approvedGachaToys = [
  'Star',
  'Microphone',
  'Gift Box',
  'Heart',
  'Trophy',
  'Crown',
  'Headphones',
  'Mascot',
];

/**
 * The lists of fish and toys have eight entries each, as many as the prizes that the hints allow,
 * and their order counts: the hints call the later ones rarer, so an entry must not be moved or
 * dropped just for its wording. A skin table may hold only some skins, as fishNamesBySkin does
 * with shrimp_pond alone. Limits inside the help texts, such as "Up to 8" or "1–10 seconds", are
 * plain words that follow no constant. A hint that recurs between machines is written out in each,
 * so rewording it means visiting every section.
 */
export const machines: MachinesTexts = {
  slotMachine: {
    panelTitle: 'Control — Slot Machine',
    panelHelpHint:
      'When the trigger is met, the slot machine spins once and reveals the result. Set the trigger, prizes and look on the Audience Interaction page; this panel shows the current skin and the win history.',
    enabledLabel: 'Enable Slot Machine',
    thresholdLabel: 'Trigger threshold (diamonds)',
    triggerModeLabel: 'Trigger by',
    triggerModeDiamonds: 'Diamond amount',
    triggerModeGift: 'Specific gifts',
    triggerModeDiamondsHint:
      'Spins once when a single gift settles at or above the threshold — a bigger gift still spins once.',
    triggerModeGiftHint: 'Only the gifts you pick count. One gift = one spin, whatever it costs.',
    triggerGiftsLabel: 'Trigger gifts',
    triggerGiftsHelpHint:
      'Pick up to 8 gifts as the ticket for one spin. One gift spins once, a combo of 5 queues 5 spins — the diamond value is ignored.',
    // One function serves both states of the button, so the caller passes the count without
    // checking for zero first: 0 gives "Pick gifts ▾" and 3 gives "3 selected ▾". The arrow is
    // part of both texts; a button that drew its own would show two.
    giftPickerToggle: (n: number) => (n > 0 ? `${n} selected ▾` : 'Pick gifts ▾'),
    removeGift: 'Remove',
    noTriggerGiftsWarning: 'No gifts picked yet — nothing will spin.',
    // Stands in for a name by showing the id itself: "1234" becomes "#1234". Two gifts without
    // names therefore still look different in a list, which one fixed text such as "Unknown" would
    // not achieve. The id is a string and goes in unchanged.
    giftUnknownName: (giftId: string) => `#${giftId}`,
    skinLabel: 'Current skin:',
    // Takes the number of reels, not the skin: 3 gives "3 reels". It is a piece of text to set
    // beside a skin's name, which comes from skinNames below, and it holds no separator of its
    // own.
    skinReelsLabel: (n: number) => `${n} reels`,
    skinNames: {
      casino_classic: 'Casino Classic',
      night_market_gacha: 'Night Market Slots',
      cyber_neon: 'Cyber Neon',
      dragon_palace_aquarium: 'Dragon Palace Aquarium',
      pixel_arcade: 'Pixel Arcade',
    },
    // The number is put in as plain digits, without grouping, which is enough for a list of up to
    // eight: 5 gives "5 prizes". Whether "Miss" is counted is up to the caller; the hint below
    // speaks of up to 8 without it, so a count that leaves it out agrees with that text.
    prizeCountLabel: (n: number) => `${n} prizes`,
    prizesTitle: 'Prize List',
    prizesHint:
      'Up to 8 (excluding "Miss"); each gets an auto-assigned symbol. "Miss" is fixed at the end of the list — only its weight can be changed.',
    colWeight: 'Weight',
    decreaseWeightTitle: 'Lower weight',
    increaseWeightTitle: 'Raise weight',
    distHint: 'Chance of each prize',
    distTotal: 'Total',
    prizeLabelPlaceholder: 'Prize text',
    removePrize: 'Remove',
    missRowLabel: 'Miss',
    addPrize: 'Add Prize',
    prizesBlankLabelHint: "Some prizes have no name yet. Changes save automatically once they're filled in.",
    // The limit comes in as an argument, so this sentence follows a changed limit without an edit
    // here; with 20 it reads "longer than 20 characters". It speaks for the whole list and tells
    // the streamer that saving waits until the names are shortened. The text for the single row
    // further down must be given the same limit, or the two would contradict each other.
    prizesLongLabelHint: (max: number) =>
      `Some prize names are longer than ${max} characters. Changes save automatically once they are shortened.`,
    // Both arguments are plain numbers, so the compiler does not notice when they are swapped:
    // first the count of prizes, then the characters that fit. With 8 and 4 it says that with 8
    // prizes names up to about 4 Chinese characters show in full, and that a longer one shows
    // about its first 4. The second number is used twice because the longest name that fits is
    // also what stays visible of a longer one. It is worked out by the caller; "about" covers
    // letters of different widths.
    clawLabelFitHint: (prizes: number, chars: number) =>
      `With ${prizes} prizes, names up to about ${chars} Chinese characters show in full; on screen a longer name shows only about its first ${chars} (Latin letters are narrower, so a few more fit).`,
    // The short form of the hint above, without the count of prizes. It concerns only how much of
    // a name is visible on screen, and unlike the texts about names that are too long it says
    // nothing about saving. The number to pass is therefore the one that fits the display, not the
    // limit on a name's length.
    clawLabelCutHint: (chars: number) => `On screen only about the first ${chars} Chinese characters show.`,
    // Marks the single row at fault, while prizesLongLabelHint explains the consequence for the
    // whole list. The wording is kept short and leaves out the saving, since the list's hint
    // covers it. With a limit of 20 it reads "Longer than 20 characters. Shorten this one."
    prizeLabelTooLongRow: (max: number) => `Longer than ${max} characters. Shorten this one.`,
    prizesZeroWeightHint: 'All weights are 0, so nothing can be drawn. Raise at least one above 0 to save.',
    missTextLabel: 'Miss text',
    idleTextLabel: 'Idle prompt',
    idleTextEnabledLabel: 'Show',
    idleTextHelpHint:
      'While nobody is spinning, this line shows under the slot machine to tell viewers what to send.\nUntil you type your own, it updates itself when you change the threshold or the trigger. Once you type your own, it stays exactly as you wrote it. Uncheck "Show" to hide the line.',
    historyTitle: 'Win History',
    historyEmpty: 'No one has won yet',
    historyClear: 'Clear History',
    historyClearConfirm: 'Confirm clear? Win history will be emptied',
    historyColTime: 'Time',
    historyColNickname: 'Nickname',
    historyColGift: 'Gift',
    historyColPrize: 'Prize',
  },
  fishing: {
    tiersTitle: 'Fishing tiers',
    tiersHintDiamonds:
      "One gift (the whole combo, settled) lands in a tier by its total diamonds and casts once with that tier's tackle; a bigger gift is still one cast, not one per threshold. Hit chance = the prize list's odds below × that tier's multiplier.",
    tiersHintGift:
      "Pick each tier's gifts (8 in total at most). Sending that gift casts with that tier's tackle; n gifts = n casts, amount ignored. A gift can sit in only one tier; picking it elsewhere moves it. Hit chance = the prize list's odds below × that tier's multiplier.",
    // Tiers are counted from 1, as in the explanation of the multiplier, which calls the first one
    // "Tier 1". A caller that holds an array index has to add one: index 0 needs 1 and gives "Tier
    // 1". If the word is changed here, the help texts that mention tier 1 have to change with it.
    tierDefaultName: (n: number) => `Tier ${n}`,
    tierNameLabel: 'Name',
    tierToolLabel: 'Gear',
    tierThresholdLabel: 'Threshold (diamonds)',
    addTier: 'Add tier',
    removeTier: 'Remove this tier',
    toolNames: {
      rod: 'Basic rod',
      net: 'Net',
      silver_rod: 'Silver rod',
      golden_rod: 'Golden rod',
      diamond_rod: 'Diamond rod',
      legendary_rod: 'Legendary rod',
    },
    tierGiftsLabel: 'Gifts:',
    tierPickGifts: 'Pick gifts',
    triggerModeDiamondsHintTiers:
      "One gift reaching a tier's threshold casts once with that tier's gear; bigger gifts still cast once.",
    triggerModeGiftHintTiers:
      "Pick a few gifts per tier; sending one casts with that tier's gear. One cast per gift sent, whatever it costs.",
    tiersBlankNameHint: 'A tier has no name yet. It saves automatically once filled in',
    tiersThresholdHint:
      'Thresholds must be whole numbers from 1 to 100000, each tier higher than the one before. It saves automatically once fixed',
    tierMultiplierLabel: 'Win chance',
    tiersMultiplierHint:
      'The multiplier must be a number from 0 to 100 (up to two decimals); it saves automatically once fixed',
    tierMultiplierExplain:
      'Tier 1\'s hit chance is the odds computed from the prize list below (everything except "Miss"); the other tiers are a multiple of it, capped at 100%.',
    // Nothing is multiplied here: the caller passes the chance of tier 1 and its double as
    // finished strings, and the percent signs are added by the sentence. "30" and "60" give "tier
    // 1 is 30% now, so ×2 is 60%". Above 50 the second string has to respect the cap that the
    // explanation above states: for "60" it is "100", not "120". Strings leave the rounding and
    // the decimal sign to the caller.
    tierMultiplierExample: (base: string, doubled: string) =>
      `For example, tier 1 is ${base}% now, so ×2 is ${doubled}%.`,
    // Expects the chance after multiplying and capping, as text without its percent sign: with a
    // base of 20% and a multiplier of 1.5, "30" gives "= 30%". The suffix below is kept apart
    // because it applies only when the cap took effect, and it begins with a space so that it can
    // be appended directly. A base of 40% times 3 would be 120%, which then reads "= 100%
    // (capped)".
    tierEffectiveRate: (pct: string) => `= ${pct}%`,
    tierRateCappedSuffix: ' (capped)',
    missesTitle: 'Miss outcomes',
    hiddenFishLabelPlaceholder: 'Prize name (optional, leave blank to show only the fish)',
    hiddenFishHint:
      'Can be caught at every tier. The first catch of the stream gets a special reveal, and its slot in the collection stays lit until you clear the history.',
    hiddenFishName: 'Hidden fish',
    hiddenFishNameBySkin: {
      shrimp_pond: 'Secret catch',
    },
    hiddenFishSkinNames: {
      lakeside_dock: 'Catfish',
      night_market_goldfish: 'Ranchu goldfish',
      deep_sea: 'Anglerfish',
      koi_garden: 'White dragon koi',
      ice_fishing: 'Ice crystal fish',
      shrimp_pond: 'Crab',
    },
    panelTitle: 'Control — Fishing',
    panelHelpHint:
      'When the trigger is met, a line is cast and the catch is revealed. Set the trigger, prizes and look on the Audience Interaction page; this panel shows the current skin and the win history.',
    enabledLabel: 'Enable fishing',
    triggerModeDiamondsHint:
      'Casts once when a single gift settles at or above the threshold — a bigger gift still casts once.',
    triggerModeGiftHint: 'Only the gifts you pick count. One gift = one cast, whatever it costs.',
    triggerGiftsHelpHint:
      'Pick up to 8 gifts as the ticket for one cast. One gift casts once, a combo of 5 queues 5 casts — the diamond value is ignored.',
    noTriggerGiftsWarning: 'No gifts selected yet — nothing viewers send will cast right now.',
    prizesHint:
      'Up to 8 prizes (plus "miss"). Each prize gets a fish; later fish are rarer and the last one is the golden fish. "Miss" is always last and only its weight can change; tick the miss outcomes below.',
    idleTextHelpHint:
      'While nobody is fishing, this line shows at the bottom of the scene to tell viewers what to send.\nUntil you type your own, it updates itself when you change the threshold or the trigger. Uncheck "Show" to hide the line.',
    prizeLabelBlankPlaceholder: 'Prize name (optional: leave blank to show only the fish)',
    unnamedPrize: '(Unnamed prize)',
    showBackgroundLabel: 'Show background',
    showBackgroundHint:
      'Untick to keep only the water and what holds it (a basin, pond or ice hole) and let your stream show through everywhere else. The prize row at the bottom stays.',
    castSecondsLabel: 'Cast animation length',
    castSecondsHelp:
      'How long it takes from the cast (or the net dipping in) until the catch comes up, 1–10 seconds. Applies from the next cast; the one playing now is not affected.',
    revealSecondsLabel: 'Win result hold',
    revealSecondsHelp:
      'How long a winning catch stays on screen, 1–15 seconds. The next viewer in the queue waits until it finishes. Misses do not hold.',
    secondsSuffix: 's',
    // Reports the value after the correction, as text that is already formatted, followed by the
    // bounds that apply. A 12 brought down to 10 in the field for the cast reads "Changed to 10 s
    // (1–10 s, in 0.5 s steps)". The bounds are arguments because the fields differ: the help
    // texts give 1–10 seconds for the cast and 1–15 for the result. The step of 0.5 is written
    // into the sentence, so a different step needs an edit here.
    secondsAdjusted: (value: string, min: number, max: number) =>
      `Changed to ${value} s (${min}–${max} s, in 0.5 s steps)`,
    fishLabel: 'Fish',
    missesHint:
      'Tick what can happen on a miss; each cast picks one of the ticked ones at random. The text on the right is that outcome\'s reveal line. At least one must stay ticked. The choices depend on the scene (Night Market Goldfish adds "Net tore").',
    missKinds: {
      boot: 'Old boot',
      escaped: 'Fish got away',
      can: 'Empty can',
      weed: 'Weeds',
      net_torn: 'Net tore',
      marble: 'Marble',
      plastic_bag: 'Plastic bag',
      duck_toy: 'Rubber duck',
      bottle_letter: 'Message in a bottle',
      shell: 'Seashell',
      maple_leaf: 'Maple leaf',
      geta: 'Wooden sandal',
      coin: 'Wishing coin',
      ice_block: 'Ice block',
      glove: 'Lost mitten',
      fish_bone: 'Fish skeleton',
      noodle_cup: 'Noodle cup',
    },
    fishNames: [
      'Grey minnow',
      'Silver stripe',
      'Blue scale',
      'Violet stripe',
      'Red snapper',
      'Orange spot',
      'Rainbow trout',
      'Golden fish',
    ],
    fishNamesBySkin: {
      shrimp_pond: [
        'Grass shrimp',
        'Female giant prawn',
        'Male giant prawn',
        'Blue-claw prawn',
        'Red prawn',
        'Lobster',
        'Rainbow prawn',
        'Golden prawn',
      ],
    },
    skinNames: {
      lakeside_dock: 'Lakeside Dock',
      night_market_goldfish: 'Night-Market Goldfish',
      deep_sea: 'Deep Sea',
      koi_garden: 'Koi Garden',
      ice_fishing: 'Ice Fishing',
      shrimp_pond: 'Taiwan Shrimp Pond',
    },
  },
  clawMachine: {
    showPanelLabel: 'Show bottom prize and hint panel',
    panelTitle: 'Control — Claw Machine',
    panelHelpHint:
      'When the trigger is met, the claw grabs once and the result is revealed. Set the trigger, prizes and look on the Audience Interaction page; this panel shows the current skin and the win history.',
    enabledLabel: 'Enable claw machine',
    triggerModeDiamondsHint:
      'Grabs once when a single gift settles at or above the threshold — a bigger gift still grabs once.',
    triggerModeGiftHint: 'Only the gifts you pick count. One gift = one grab, whatever it costs.',
    triggerGiftsHelpHint:
      'Pick up to 8 gifts as the ticket for one grab. One gift grabs once, a combo of 5 queues 5 grabs — the diamond value is ignored.',
    noTriggerGiftsWarning: 'No gifts selected yet — nothing viewers send will grab right now.',
    prizesHint:
      'Up to 8 prizes (plus "miss"). Each prize gets a plush toy; later toys are rarer. "Miss" is always last and only its weight can change; tick the miss outcomes below.',
    idleTextHelpHint:
      'While the claw machine is idle, this line shows under it to tell viewers what to send.\nUntil you type your own, it updates itself when you change the threshold or the trigger. Uncheck "Show" to hide the line.',
    triggerModeDiamondsHintTiers:
      "One gift reaching a tier's threshold grabs once with that tier's claw; bigger gifts still grab once.",
    triggerModeGiftHintTiers:
      "Pick a few gifts per tier; sending one grabs with that tier's claw. One grab per gift sent, whatever it costs.",
    tiersTitle: 'Claw tiers',
    tiersHintDiamonds:
      "One gift (the whole combo, settled) lands in a tier by its total diamonds and grabs once with that tier's claw; a bigger gift is still one grab, not one per threshold. Win chance = the prize list's odds below × that tier's multiplier.",
    tiersHintGift:
      "Pick each tier's gifts (8 in total at most). Sending that gift grabs with that tier's claw; n gifts = n grabs, amount ignored. A gift can sit in only one tier; picking it elsewhere moves it. Win chance = the prize list's odds below × that tier's multiplier.",
    toolNames: {
      basic_claw: 'Basic claw',
      silver_claw: 'Silver claw',
      golden_claw: 'Golden claw',
      diamond_claw: 'Diamond claw',
      legendary_claw: 'Legendary claw',
    },
    prizeLabelBlankPlaceholder: 'Prize name (optional: leave blank to show only the toy)',
    unnamedPrize: '(Unnamed prize)',
    hiddenPrizeLabelPlaceholder: 'Prize name (optional, leave blank to show only the toy)',
    hiddenPrizeHint:
      'Can be grabbed at every tier. It joins the draw once ticked, with the chance set by its weight.',
    hiddenPrizeName: 'Hidden toy',
    hiddenPrizeSkinNames: {
      taiwan_claw_shop: 'Earth God',
      japan_ufo_catcher: 'Lucky cat',
      boutique_showcase: 'Golden bear',
    },
    showBackgroundHint:
      'Untick to keep only the machine and let your stream show through everywhere else. The prize row at the bottom stays.',
    grabSecondsLabel: 'Grab animation length',
    grabSecondsHelp:
      'How long it takes from the claw descending until the toy is carried to the chute, 1–10 seconds. Applies from the next grab; the one playing now is not affected.',
    revealSecondsHelp:
      'How long a winning grab stays on screen, 1–15 seconds. The next viewer in the queue waits until it finishes. Misses do not hold.',
    toyLabel: 'Toy',
    toyNames: [
      'Teddy bear',
      'Bunny',
      'Duckling',
      'Kitten',
      'Dinosaur',
      'Unicorn',
      'Rainbow bear',
      'Golden toy',
    ],
    toyNamesBySkin: {
      taiwan_claw_shop: [
        'Teddy bear',
        'Bunny',
        'Piglet',
        'Soup dumpling',
        'Pineapple cake',
        'Bubble tea',
        'Mango shaved ice',
        'Leopard cat',
      ],
      japan_ufo_catcher: [
        'Calico cat',
        'White rabbit',
        'Strawberry daifuku',
        'Shiba Inu',
        'Rice ball',
        'Salmon sushi',
        'Little frog',
        'Cloud sheep',
      ],
      boutique_showcase: [
        'Teddy bear',
        'Bow bunny',
        'Panda',
        'White kitten',
        'Lamb',
        'Poodle',
        'Swan',
        'Unicorn',
      ],
    },
    skinNames: {
      taiwan_claw_shop: 'Taiwan Claw Shop',
      japan_ufo_catcher: 'Japanese UFO Catcher',
      boutique_showcase: 'Boutique Showcase',
    },
    missesHint:
      "Tick what can happen on a miss; each grab picks one of the ticked ones at random. The text on the right is that outcome's reveal line. At least one must stay ticked.",
    missKinds: {
      dropped: 'Dropped midway',
      slipped: 'Claw slipped',
      stuck: 'Stuck at the hole',
      empty_grab: 'Empty grab',
    },
  },
  gacha: {
    showPanelLabel: 'Show prize list and hint',
    panelTitle: 'Control — Gacha Machine',
    panelHelpHint:
      'When the trigger is met, the machine turns once and drops a capsule; every turn wins. Set the trigger, prizes and look on the Audience Interaction page; this panel shows the current skin and the win history.',
    enabledLabel: 'Enable gacha machine',
    triggerModeDiamondsHint:
      'Turns once when a single gift settles at or above the threshold — a bigger gift still turns once.',
    triggerModeGiftHint: 'Only the gifts you pick count. One gift = one turn, whatever it costs.',
    triggerGiftsHelpHint:
      'Pick up to 8 gifts as the ticket for one turn. One gift turns once, a combo of 5 queues 5 turns — the diamond value is ignored.',
    noTriggerGiftsWarning: 'No gifts selected yet — nothing viewers send will turn the machine right now.',
    prizesHint:
      'Up to 8 prizes. Each prize gets a capsule toy; later toys are rarer. Every turn wins a prize, picked by weight.',
    idleTextHelpHint:
      'While the gacha machine is idle, this line shows under it to tell viewers what to send.\nUntil you type your own, it updates itself when you change the threshold or the trigger. Uncheck "Show" to hide the line.',
    triggerModeDiamondsHintTiers:
      "One gift reaching a tier's threshold turns once with that tier's coin; bigger gifts still turn once.",
    triggerModeGiftHintTiers:
      "Pick a few gifts per tier; sending one turns with that tier's coin. One turn per gift sent, whatever it costs.",
    tiersTitle: 'Coin tiers',
    tiersHintDiamonds:
      "One gift (the whole combo, settled) lands in a tier by its total diamonds and turns once with that tier's coin; a bigger gift is still one turn, not one per threshold.",
    tiersHintGift:
      "Pick each tier's gifts (8 in total at most). Sending that gift turns with that tier's coin; n gifts = n turns, amount ignored. A gift can sit in only one tier; picking it elsewhere moves it.",
    toolNames: {
      copper_coin: 'Copper coin',
      silver_coin: 'Silver coin',
      gold_coin: 'Gold coin',
      diamond_coin: 'Diamond coin',
      rainbow_coin: 'Rainbow coin',
    },
    prizeLabelBlankPlaceholder: 'Prize name (optional: leave blank to show only the toy)',
    unnamedPrize: '(Unnamed prize)',
    hiddenPrizeLabelPlaceholder: 'Prize name (optional: leave blank to show only the toy)',
    hiddenPrizeHint:
      'Can drop at every tier. It joins the draw once ticked, with the chance set by its weight.',
    hiddenPrizeName: 'Hidden capsule',
    hiddenPrizeSkinNames: {
      comic_engine: 'Lucky Star',
      graffiti_creature: 'Lucky Star',
      japan_gashapon: 'Golden lucky cat',
      shrine_lucky_cat: 'Golden treasure ship',
      space_rocket: 'Golden rocket',
      potion_lab: "Philosopher's stone",
    },
    showBackgroundHint:
      'Untick to keep only the machine and let your stream show through everywhere else. The prize list stays.',
    turnSecondsLabel: 'Turn animation length',
    turnSecondsHelp:
      'How long it takes from the coin going in and the knob turning until the capsule rolls out, 1–10 seconds. Applies from the next turn; the one playing now is not affected.',
    revealSecondsHelp:
      'How long a winning turn stays on screen, 1–15 seconds. The next viewer in the queue waits until it finishes.',
    toyLabel: 'Capsule toy',
    toyNames: [
      'Calico cat',
      'Shiba Inu',
      'Baby penguin',
      'Takoyaki',
      'Taiyaki',
      'Strawberry milk',
      'Baby dinosaur',
      'Daruma',
    ],
    toyNamesBySkin: {
      comic_engine: approvedGachaToys,
      graffiti_creature: approvedGachaToys,
      japan_gashapon: [
        'Calico cat',
        'Shiba Inu',
        'Baby penguin',
        'Takoyaki',
        'Taiyaki',
        'Strawberry milk',
        'Baby dinosaur',
        'Daruma',
      ],
      shrine_lucky_cat: [
        'Daruma',
        'Fox mask',
        'Koi',
        'Mini lucky cat',
        'Ema plaque',
        'Bell',
        'Onigiri spirit',
        'Golden lucky cat',
      ],
      space_rocket: [
        'Astronaut cat',
        'Alien jelly',
        'UFO',
        'Moon',
        'Shooting star',
        'Robot',
        'Star bear',
        'Golden sun',
      ],
      potion_lab: [
        'Frog prince',
        'Mushroom',
        'Spell book',
        'Owl',
        "Witch's black cat",
        'Crystal ball',
        'Mandrake',
        'Phoenix feather',
      ],
    },
    skinNames: {
      comic_engine: 'Comic Engine',
      graffiti_creature: 'Graffiti Creature',
      japan_gashapon: 'Japanese Gashapon',
      shrine_lucky_cat: 'Shrine Lucky Cat',
      space_rocket: 'Space Rocket',
      potion_lab: 'Magic Potion',
    },
  },
  bingo: {
    panelTitle: 'Control — Bingo Balls',
    panelHelpHint:
      'When the trigger is met, the fighter jet fires and knocks out a bingo ball to reveal its number. Numbers never repeat within a round; once they run out, start a new round. Set the trigger and number range on the Interact page; this panel shows the round and the log.',
    enabledLabel: 'Enable bingo balls',
    triggerModeDiamondsHint:
      'Drops one ball when a single gift settles at or above the threshold — a bigger gift still drops one.',
    triggerModeGiftHint: 'Only the gifts you pick count. One gift = one ball, whatever it costs.',
    triggerGiftsHelpHint:
      'Pick the gifts that count as a ticket for one ball (up to 8). One gift drops one ball, a combo of 5 queues 5, no matter how many diamonds the gift is worth.',
    noTriggerGiftsWarning: 'No gifts selected yet — nothing viewers send will drop a ball right now.',
    idleTextHelpHint: 'Shown on the bingo widget while no ball is playing, to tell viewers what to send.',
    resetRoundButton: 'New round',
    resetRoundConfirm: "Start over? This round's drawn numbers will be cleared",
    rangeLabel: 'Number range',
    rangeHelp:
      'Choose a start and end from 1 to 99 (for example, 20–80). Balls and the board show numbers only. After a draw, you can expand the range; start a new round to narrow it.',
    rangePresetUs: '1–75 US',
    rangePresetUk: '1–90 UK',
    rangeStartLabel: 'Start',
    rangeEndLabel: 'End',
    rangeApply: 'Apply range',
    rangeShrinkLocked:
      'A ball has already been drawn this round, so the range can only go up. Start a new round to lower it.',
    rangeInvalid: 'Use whole numbers from 1 to 99. Start must not exceed end.',
    // The end of the range comes first and the start second, the reverse of how they are shown, so
    // that a range from 1 needs only one argument: 75 gives "Numbers 1–75". For 20–80 the call
    // takes 80 and then 20. Swapped arguments still compile and would read "Numbers 80–20". The
    // default steps in only when the start is left out or undefined.
    rangeSummary: (n: number, start = 1) => `Numbers ${start}–${n}`,
    // Three plain numbers in a fixed order, which the compiler cannot tell apart: the round, the
    // balls drawn in it and the ones still waiting. 2, 14 and 3 give "Round 2 · 14 drawn · 3
    // queued". The drawn count belongs to the round and not to the log: by the confirmation text
    // further down, clearing the log leaves this round's numbers in place, so the log's length is
    // no substitute for it. Zeros are shown like any other number.
    roundStatus: (round: number, drawn: number, pending: number) =>
      `Round ${round} · ${drawn} drawn · ${pending} queued`,
    showBoardLabel: 'Show called-balls ticker',
    showBoardHint:
      'A ticker along the top of the screen shows the balls drawn this round, newest first. Turning it off only hides it; numbers still never repeat.',
    showBackgroundHint: 'Untick to leave the background out and let your stream show through.',
    cruiseSecondsLabel: 'Shot animation length',
    cruiseSecondsHelp:
      'How long the jet cruises, fires and drops the ball, 1–8 seconds. Applies from the next ball; the one playing now is unaffected.',
    revealSecondsLabel: 'Number reveal hold',
    revealSecondsHelp:
      'How long the revealed number stays on screen, 1–10 seconds. Queued balls wait for this to finish.',
    historyTitle: 'Ball log',
    historyEmpty: 'No balls drawn yet this stream',
    historyClearConfirm: "Clear? The ball log will be emptied (this round's drawn numbers stay)",
    historyColBall: 'Number',
    skinNames: {
      retro_pixel_arcade: 'Retro Pixel Arcade',
      space_meteor: 'Space Meteor',
    },
  },
  pinball: {
    panelTitle: 'Control — Pinball',
    panelHelpHint:
      'Viewers launch named marbles when their gifts qualify. Prize weights determine the result; the marble animation reveals the winning prize hole. Test launches appear on the widget without entering win history.',
    enabledLabel: 'Enable Pinball',
    triggerModeDiamondsHint:
      'A settled gift at or above the threshold launches one marble. Larger gifts still launch once.',
    triggerModeGiftHint: 'Each selected gift launches one marble; gift value does not matter.',
    triggerGiftsHelpHint:
      'Pick up to 8 gifts. Each gift launches one marble; a combo of 5 queues 5 launches.',
    noTriggerGiftsWarning: 'Pick a trigger gift to launch marbles.',
    prizesTitle: 'Prize holes',
    prizesHint:
      'Weights set the chance of each outcome; the animation does not change the result. Blank names display the slot number.',
    prizesHintBySkin: {
      night_market:
        'Night Market has 7 lanes: your prizes are spread evenly across them, numbered by prize order from the left, with empty lanes between them. Weights set the chance of each outcome; the animation does not change the result. Blank names display the slot number.',
      grocery_shop:
        'Corner Shop has 5 numbered prize holes: prize 1 goes in hole 1, prize 2 in hole 2, and so on. A marble entering a prize hole wins its prize. Weights set the chance of each outcome; the animation does not change the result. Blank names display the hole number.',
      arcade_lanes:
        'Arcade Lanes has 7 lamp lanes: your prizes are spread evenly across them, numbered by prize order from the left, with empty lanes between them. Weights set the chance of each outcome; the animation does not change the result. Blank names display the slot number.',
    },
    prizeLabelPlaceholder: 'Prize name (optional)',
    idleTextHelpHint:
      'Shown while the board is idle. The default prompt follows the trigger settings until you enter custom text. Uncheck Show to hide it.',
    skinLabel: 'Board: ',
    skinNames: {
      night_market: 'Night Market',
      grocery_shop: 'Corner Shop',
      arcade_lanes: 'Arcade Lanes',
    },
    // The number appears twice because one slot takes one prize, so the slots of a board are also
    // its limit. For the five holes of Corner Shop it reads "This board has 5 prize slots, so up
    // to 5 prizes." It must be the number of slots that can hold a prize, not of lanes: the hints
    // for Night Market and Arcade Lanes speak of empty lanes between the prizes.
    slotCapHint: (n: number) => `This board has ${n} prize slots, so up to ${n} prizes.`,
    slotOrderHint:
      'List order is the slot number on the board. Short names fit the legend above the machine best.',
    // The same key as in the slot machine's section, but worded for holes: 5 gives "5 prize
    // holes". The two are separate functions, so a change to one does not reach the other.
    prizeCountLabel: (n: number) => `${n} prize holes`,
    // Holes count from 1, in the order of the prize list: the Corner Shop hint puts prize 1 in
    // hole 1, so the entry at index 2 needs 3 and gives "Prize hole 3". The number has to match
    // the one on the board, because the hints promise that a prize with a blank name is shown by
    // its number. The text below has no number and cannot tell two nameless prizes apart.
    holeLabel: (n: number) => `Prize hole ${n}`,
    unnamedPrize: 'Unnamed prize hole',
    launchTestButton: 'Test launch',
    testNickname: 'Test',
    launchSecondsLabel: 'Marble travel (seconds)',
    launchSecondsHelp: 'Time from launch to the prize hole or side drain.',
    revealSecondsLabel: 'Result display (seconds)',
    revealSecondsHelp: 'How long the result stays on screen before the next launch.',
  },
};
