/*
 * Checks that the list of remembered commands carries a room's settings over to another room. The
 * main test plays random but repeatable evenings in a Room, replays the remembered commands in a
 * fresh one and compares both the states and the lists. The other two take fixed cases: titles
 * that nobody has given, and values left behind by a round or an older room. They share one helper
 * that turns a room state into its list.
 */
import {
  AUDIENCE_BADGE_METRICS,
  AUDIENCE_BADGE_STYLES,
  BLIND_BOX_STYLE_IDS,
  BLOCK_SLOTS,
  type CommandPayload,
  DRAW_TOOL_IDS,
  emptyGiftCounter,
  emptyRoomState,
  FANS_BUBBLE_DENSITIES,
  GIFT_COUNTER_COMPLETION_ACTIONS,
  GIFT_COUNTER_HALOS,
  GIFT_DRAW_KINDS,
  type LanguageCode,
  MEMBER_BOARD_STYLE_IDS,
  OVERLAY_FONT_IDS,
  type RoomState,
  TEXT_SLOTS,
  TIMER_STYLES_BY_TYPE,
  TRIGGER_MODES,
  WARMUP_CIRCLE_SKINS,
  WARMUP_REACH_FX,
  WARMUP_TRACKS,
  WIDGET_STYLE_OPTIONS,
} from '@kelvo/protocol';
import { expect, test } from 'vitest';
import { Room } from '../../../../local-services/room/liveRoom';
import { isSettingsRestoreCmd } from './restoreCommands';
import { RememberedList } from './settingsCommands';

/**
 * Each call makes a new RememberedList, so nothing is carried from one room to the next. Going
 * through JSON also drops fields that are undefined, which leaves plain data to compare.
 */
const buildRememberedWidgetCmds = (room: RoomState): CommandPayload[] =>
  JSON.parse(new RememberedList().jsonOf(room));

/** Chance that falls the same way in every run. */
function chance(seed: number) {
  // Must not start at 0, which would stay 0 for ever. From the seeds 1 to 40 the state stays
  // between 1 and 2147483646, and the product below is small enough to be exact.
  let state = seed;
  const random = () => {
    // Seed 1 gives 48271 first and so a random value of about 0.00002; the result is always below
    // 1.
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
  // The max is included: upTo(9) gives 0 to 9, hence the + 1 where a number has to begin at 1.
  const upTo = (max: number) => Math.floor(random() * (max + 1));
  return {
    random,
    upTo,
    flag: () => random() < 0.5,
    // Needs a list with at least one item; an empty one would give undefined.
    one: <Item>(list: readonly Item[]) => list[upTo(list.length - 1)] as Item,
    // Keeps about six in ten items in their order, and may keep none.
    some: <Item>(list: readonly Item[]) => list.filter(() => random() < 0.6),
  };
}

/**
 * Han characters, a semicolon, an emoji and an empty text, so that escaping and checks for falsy
 * values are put to the test too.
 */
const NAMES = ['Ann', '小美', 'Bob; Cid', 'Dee 🎤', ''];
const GIFTS = [
  { id: '5655', name: 'Rose' },
  { id: '5269', name: 'TikTok' },
];

/** What the panels might send in one evening. */
function evening({ upTo, flag, one, some }: ReturnType<typeof chance>): CommandPayload[] {
  // A function, so that the fish and the gacha prize each draw their own values.
  const hidden = () => ({ enabled: flag(), label: one(NAMES), weight: upTo(9) });
  // The index is counted after the choice, so ids run p0, p1 and on without gaps, whichever names
  // were kept.
  const prizes = () =>
    some(NAMES).map((label, symbol) => ({ id: `p${symbol}`, label, weight: upTo(99), symbol }));
  // The values are drawn before the outer choice of what to keep, so adding an entry here shifts
  // the later draws and each seed then plays another evening. Commands are carried out in the
  // order listed. An inner array is kept or dropped as one, so the video never comes without its
  // fan.
  return some<CommandPayload | CommandPayload[]>([
    { cmd: 'memberBoard.setTitle', title: one(NAMES) },
    {
      cmd: 'luckyFans.configure',
      excludedNames: some(NAMES),
      guaranteedNames: some(NAMES),
      giftEntry: flag(),
    },
    { cmd: 'luckyFans.setWinnerCount', winnerCount: upTo(19) + 1 },
    ...WARMUP_TRACKS.map((track) => ({
      cmd: 'warmup.configure',
      track,
      targetCount: one([null, upTo(500)]),
      skin: one(WARMUP_CIRCLE_SKINS),
      ...(track === 'gift' && { giftUnit: one(['senders', 'pieces']), giftId: one([null, '5655']) }),
    })),
    { cmd: 'warmup.setReachFx', reachFx: one(WARMUP_REACH_FX) },
    {
      cmd: 'memberBoard.setMembers',
      members: some(NAMES).map((name, index) => ({ memberId: `m${index}`, name, hostId: one([null, 'h1']) })),
    },
    { cmd: 'memberBoard.setCurrent', memberId: one([null, 'm0']) },
    { cmd: 'memberBoard.setStyle', style: one(MEMBER_BOARD_STYLE_IDS) },
    { cmd: 'memberBoard.setLayout', columns: upTo(3) + 1, showName: flag() },
    { cmd: 'memberBoard.setEliminationLine', enabled: flag(), rank: upTo(9), label: one(NAMES) },
    { cmd: 'roundRank.configure', rangeFrom: upTo(9) + 1, title: one([null, ...NAMES]) },
    { cmd: 'topLikers.setCounting', counting: flag() },
    {
      cmd: 'giftCounter.applyConfiguration',
      configuration: {
        ...emptyGiftCounter(),
        completionAction: one(GIFT_COUNTER_COMPLETION_ACTIONS),
        items: some(GIFTS).map(({ id, name }) => ({
          giftId: id,
          giftName: name,
          customName: one(NAMES),
          target: upTo(99),
          visible: flag(),
        })),
        display: {
          ...emptyGiftCounter().display,
          halo: one(GIFT_COUNTER_HALOS),
          scalePercent: 50 + upTo(150),
        },
      },
    },
    {
      cmd: 'timer.setItems',
      items: some([1, 2, 3]).map((id) => ({
        id,
        name: one(NAMES),
        type: 'clock',
        style: one(TIMER_STYLES_BY_TYPE.clock),
        color: 'gold',
        bgOpacity: upTo(100),
        fontSize: 40,
        config: { showSeconds: flag(), hour12: flag() },
      })),
    },
    { cmd: 'divination.configure', minScore: 40 + upTo(50) },
    { cmd: 'blindBox.configure', style: one(BLIND_BOX_STYLE_IDS), boxCount: 3 + upTo(6) },
    ...GIFT_DRAW_KINDS.flatMap((kind) => [
      { cmd: `${kind}.setEnabled`, enabled: flag() },
      { cmd: `${kind}.setTriggerMode`, mode: one(TRIGGER_MODES) },
      // The claw machine may get tiers, which bring their own.
      ...(kind === 'clawMachine' ? [] : [{ cmd: `${kind}.setThreshold`, thresholdDiamonds: upTo(999) }]),
      { cmd: `${kind}.setTriggerGifts`, gifts: some(GIFTS) },
      { cmd: `${kind}.setIdleText`, text: one(NAMES) },
    ]),
    ...(['slotMachine', 'fishing', 'clawMachine', 'gacha', 'pinball'] as const).map((kind) => ({
      cmd: `${kind}.setPrizes`,
      prizes: prizes(),
      missWeight: upTo(99),
    })),
    { cmd: 'pinball.setMissText', text: one(NAMES) },
    { cmd: 'fishing.setHiddenFish', hiddenFish: hidden() },
    { cmd: 'gacha.setHiddenPrize', hiddenPrize: hidden() },
    { cmd: 'gacha.setTiming', turnMs: 1000 + upTo(9000), revealMs: 1000 },
    { cmd: 'fishing.setMisses', misses: [{ kind: 'boot', enabled: flag(), text: one(NAMES) }] },
    {
      cmd: 'clawMachine.setTiers',
      tiers: some(['basic_claw', 'silver_claw']).map((tool) => ({
        id: tool,
        name: one(NAMES),
        tool,
        thresholdDiamonds: upTo(99),
        giftIds: [],
        multiplier: 1,
      })),
    },
    { cmd: 'bingo.setMaxNumber', minNumber: 1 + upTo(9), maxNumber: 50 + upTo(49) },
    ...AUDIENCE_BADGE_METRICS.map((metric) => ({
      cmd: 'audienceBadge.configure',
      metric,
      style: one(AUDIENCE_BADGE_STYLES),
    })),
    { cmd: 'audienceBadge.setViewersMode', mode: one(['total', 'online']) },
    { cmd: 'fansBubble.configure', enabled: flag(), density: one(FANS_BUBBLE_DENSITIES) },
    [
      {
        cmd: 'vipEntrance.add',
        handle: 'ann',
        displayName: one([null, 'Ann']),
        note: one(NAMES),
        nickname: 'ann lee',
      },
      { cmd: 'vipEntrance.setVideo', handle: 'ann', video: { id: 'v1' } },
    ],
    { cmd: 'vipEntrance.setMode', mode: one(['prompt', 'auto']) },
    {
      cmd: 'profileBorder.configureSlot',
      slotId: 'b1',
      styleId: 'crown_wings',
      labelText: one([null, ...NAMES]),
    },
    { cmd: 'widget.setStyle', widget: 'warmup', style: one(WIDGET_STYLE_OPTIONS.warmup) },
    { cmd: 'widget.setStyle', widget: 'poll', style: one(WIDGET_STYLE_OPTIONS.poll) },
    // A draw tool's text is part of its set in use, but stands there only once the set is stored.
    ...some(TEXT_SLOTS.filter(({ group }) => group !== 'omikuji')).map(({ key }) => ({
      cmd: 'text.set',
      key,
      value: one(NAMES),
    })),
    ...some(BLOCK_SLOTS).map(({ key }) => ({ cmd: 'block.setVisible', key, visible: flag() })),
    { cmd: 'poll.configure', question: one(NAMES), durationSec: one([null, 60]), multiVote: flag() },
    ...DRAW_TOOL_IDS.map((tool) => ({ cmd: 'drawTool.addSet', tool, name: one(NAMES), blank: true })),
    { cmd: 'drawTool.setLabels', tool: 'wheel', labels: some(NAMES) },
    { cmd: 'interactionFeed.configure', enabled: flag(), like: flag() },
    { cmd: 'display.setFont', font: one(OVERLAY_FONT_IDS) },
    { cmd: 'sound.set', enabled: flag(), volume: upTo(10) / 10 },
    { cmd: 'scoring.setSettlementGrace', settlementGraceMs: 5000 + 1000 * upTo(10) },
  ]).flat();
}

/** The room without its counts, and without the poll, which begins to exist when its sets come back. */
function settingsOf({ poll: _poll, audienceBadge, ...others }: RoomState) {
  // Only the badge's looks and viewersMode take part in the comparison; whatever else its record
  // holds may differ between the two rooms.
  return { ...others, badge: [audienceBadge?.looks, audienceBadge?.viewersMode] };
}

test('a fresh room gets every setting of another room back', () => {
  // The seed is the message of each check, so a failing evening can be played again by itself.
  for (let seed = 1; seed <= 40; seed++) {
    const luck = chance(seed);
    // Loading the solo game matters, as only in it is the current member remembered. The clock
    // stands at 0 in both rooms, so the time can't make them differ.
    const roomWithGame = () => {
      const room = new Room({ key: 'demo', now: () => 0, random: luck.random });
      room.carryOut({ cmd: 'game.load', game: 'solo_spotlight' });
      return room;
    };
    const used = roomWithGame();
    // The filter carries out the commands as it goes. A refusal here means that the evening asks
    // for something the room doesn't take, and the comparison below would then cover less than it
    // seems to.
    const refused = evening(luck).filter((command) => !used.carryOut(command).ok);
    expect(refused, `seed ${seed}`).toEqual([]);

    // Built from the used room's final state alone, not from the commands that led to it.
    const remembered = buildRememberedWidgetCmds(used.state);
    const fresh = roomWithGame();
    // A command has to be one that a restore may contain and one that the room carries out. If the
    // first check fails, the command isn't tried at all.
    const notTaken = remembered.filter(
      (command) => !isSettingsRestoreCmd(command) || !fresh.carryOut(command).ok,
    );
    expect(notTaken, `seed ${seed}`).toEqual([]);
    expect(settingsOf(fresh.state), `seed ${seed}`).toEqual(settingsOf(used.state));
    // The restored room must give the same list in turn, so that remembering and restoring once
    // more changes nothing.
    expect(buildRememberedWidgetCmds(fresh.state), `seed ${seed}`).toEqual(remembered);
  }
});

test("a title that the streamer has not given is the room's, in its own language", () => {
  const roomIn = (lang: LanguageCode) => new Room({ key: 'demo', now: () => 0, lang });
  // Pairs each title with its titleCustom, since a restored title could look right and still be
  // marked as the streamer's own.
  const titlesOf = ({ drawTools, memberBoard }: RoomState) =>
    [...Object.values(drawTools ?? {}), memberBoard].map((titled) => [titled?.title, titled?.titleCustom]);
  const untouched = titlesOf(roomIn('en').state);
  // Joining flattens the pairs into one text. A Han character in it would mean a title in another
  // language, and true a title marked as given; an untouched English room must show neither.
  expect(untouched.join()).not.toMatch(/\p{Script=Han}|true/u);
  // One room has the titles of another language, the other is an empty state that was never a
  // Room; neither may bring its titles along.
  for (const left of [roomIn('zh-TW').state, emptyRoomState('demo')]) {
    const fresh = roomIn('en');
    // The whole list goes in as one settings.restore, unlike in the first test, which carries out
    // each command by itself.
    fresh.carryOut({ cmd: 'settings.restore', cmds: buildRememberedWidgetCmds(left) });
    expect(titlesOf(fresh.state)).toEqual(untouched);
  }
});

/** The fields of the remembered commands of that name. */
function remembered(cmd: string, changes: Partial<RoomState>) {
  // The changes replace whole top-level records, so a caller has to pass the complete record and
  // not just the field at issue.
  const cmds = buildRememberedWidgetCmds({ ...emptyRoomState('demo'), ...changes });
  return cmds.filter((command) => command.cmd === cmd).map(({ cmd: _cmd, ...fields }) => fields);
}

test('what a round or an older room has left behind is not taken for a setting', () => {
  const { timer, slotMachine, memberBoard } = emptyRoomState('demo');
  const item = {
    giftId: '1',
    giftName: 'Rose',
    customName: '',
    visible: true,
    completed: false,
    completedAt: null,
  };
  // The goal stands at 200 but was set as 100, and the 100 must be remembered.
  const giftCounter = { ...emptyGiftCounter(), items: [{ ...item, target: 200, baseTarget: 100 }] };
  expect(remembered('giftCounter.applyConfiguration', { giftCounter })).toMatchObject([
    { configuration: { items: [{ target: 100 }] } },
  ]);

  // The analog style, put on the empty room's timer items, has to come back as simple.
  const countdown = timer.items.map((each) => ({ ...each, style: 'analog' as const }));
  expect(remembered('timer.setItems', { timer: { items: countdown } })).toMatchObject([
    { items: [{ style: 'simple' }] },
  ]);

  // The one stored key warmup.reached has to hide two blocks, and every other block must stay
  // visible.
  const reached = remembered('block.setVisible', { hiddenBlocks: ['warmup.reached'] });
  expect(reached.filter(({ visible }) => !visible).map(({ key }) => key)).toEqual([
    'warmup.commentReached',
    'warmup.likeReached',
  ]);

  // The field is there, yet no command may come of it, as the slot machine has none for its
  // background.
  const newer = { ...slotMachine, showBackground: true };
  expect(remembered('slotMachine.setShowBackground', { slotMachine: newer })).toEqual([]);

  // The score is left out, and the stored h1 gives way to null because the roster link is
  // disabled.
  const member = { id: 'm1', name: 'Ann', score: 9, hostId: 'h1', rosterLinkDisabled: true };
  expect(
    remembered('memberBoard.setMembers', { memberBoard: { ...memberBoard, members: [member] } }),
  ).toEqual([{ members: [{ memberId: 'm1', name: 'Ann', hostId: null }] }]);
  // Only the solo game keeps the member on stage.
  expect(remembered('memberBoard.setCurrent', {})).toEqual([]);
});
