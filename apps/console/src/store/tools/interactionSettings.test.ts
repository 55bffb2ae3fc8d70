/*
 * Checks which backups the parser takes and what the exporter makes of a room. The tables start
 * from a version 2 backup that the exporter makes of an empty room, change one field by its path
 * and give the text to the parser. The version 1 backup is put together by hand, since the
 * exporter writes version 2. The last tests build rooms with live or saved settings and look at
 * the sets that come out.
 */
import { emptyRoomState, type JsonRecord, type RoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import {
  exportInteractionSettingsTransfer,
  INTERACTION_BACKUP_MAX_BYTES,
  parseInteractionSettingsTransfer,
} from './interactionSettings';

const room = (changes: Partial<RoomState> = {}): RoomState => ({ ...emptyRoomState('demo'), ...changes });
const sector = { id: 's1', label: 'Sing', color: '#fff', weight: 1 };

/** A backup with one field set to another value, or taken away. */
function changed(backup: JsonRecord, path: string, value: unknown): JsonRecord {
  // The cases share one backup, so each needs its own copy, or its change would carry over into
  // the next.
  const copy = structuredClone(backup);
  // Reversed, "poll.savedSets.0.name" gives "name" as the field; the other parts are turned round
  // again to walk down from the root. An index such as "0" works as a key of the array.
  const [field = '', ...parents] = path.split('.').reverse();
  const record = parents.reverse().reduce((node, name) => node[name] as JsonRecord, copy);
  if (value === undefined) delete record[field];
  else record[field] = value;
  return copy;
}

/**
 * The exporter checks its own result, so if an empty room stopped fitting the rules, this line
 * would throw before any test ran.
 */
const version2: JsonRecord = JSON.parse(exportInteractionSettingsTransfer(room()));
const oldWheel = {
  name: '',
  title: '',
  titleCustom: false,
  sectors: [{ ...sector, weight: 5_000_000 }],
  pointerAngleDeg: 0,
  rimStyle: 'flat',
};
const version1: JsonRecord = {
  kind: 'kelvo-interaction-settings',
  version: 1,
  fountain: version2.fountain,
  poll: version2.poll,
  wheel: { savedSets: Array(8).fill(oldWheel), activeSet: 7 },
};

const poll = 'poll.savedSets.0';
const wheel = 'wheel.savedSets.0';

// These values lie at the edge of what is allowed. Twenty emoji are 40 UTF-16 units, so the limit
// of 20 for a name can't be counted by string length.
test.each<[string, unknown]>([
  ['fountain.color', '#FF4B9B'],
  ['fountain.spread', 100],
  [`${wheel}.name`, '😀'.repeat(20)],
  [`${wheel}.sectors`, [{ id: 's1', label: '', weight: 0 }]],
  [`${poll}.durationSec`, 0],
  [`${poll}.sortMode`, undefined],
  ['omikuji.savedSets.0.customText', { 'omikuji.fortuneLabel': 'x'.repeat(200) }],
])('a backup may hold %s as %j', (path, value) => {
  const backup = changed(version2, path, value);
  expect(parseInteractionSettingsTransfer(JSON.stringify(backup))).toEqual(backup);
});

// The 51 gift ids all differ, so it is their number that is refused, not a repeat. "constructor"
// is a name that plain objects inherit, so looking a style up as an object key could wrongly find
// it.
test.each<[string, unknown]>([
  ['version', '2'],
  ['version', 3],
  ['version', 1],
  ['extra', null],
  ['garapon', undefined],
  ['fountain.shapes', []],
  ['fountain.shapes', ['star', 'star']],
  ['fountain.giftIds', [' ']],
  ['fountain.giftIds', Array.from({ length: 51 }, (_, index) => `${index}`)],
  ['fountain.color', '#ff4b9'],
  ['fountain.size', 0.2],
  ['poll.activeSet', 1],
  ['poll.activeSet', -1],
  ['poll.savedSets', []],
  [`${poll}.durationSec`, 1.5],
  [`${poll}.durationSec`, undefined],
  [
    `${poll}.options`,
    [
      { id: 'a', label: '' },
      { id: 'a', label: '' },
    ],
  ],
  [`${poll}.options`, [{ id: '', label: '' }]],
  [`${poll}.style`, 'constructor'],
  [`${poll}.hiddenBlocks`, ['warmup.like']],
  [`${wheel}.name`, 'x'.repeat(21)],
  [`${wheel}.sectors`, [{ ...sector, weight: 1_000_001 }]],
  ['dice.savedSets.0.sectors', [sector]],
  ['dice.savedSets.0.diceCount', 5],
  ['omikuji.savedSets.0.customText', { 'poll.header': '' }],
  ['omikuji.savedSets.0.customText', { 'omikuji.fortuneLabel': 'x'.repeat(201) }],
])('a backup with %s as %j is refused', (path, value) => {
  expect(parseInteractionSettingsTransfer(JSON.stringify(changed(version2, path, value)))).toBeNull();
});

test("a backup of version 1 keeps its form, with weights that today's rooms take", () => {
  const read = parseInteractionSettingsTransfer(JSON.stringify(version1));
  expect(read?.version).toBe(1);
  expect(read?.wheel.savedSets.map((set) => set.sectors[0]?.weight)).toEqual(Array(8).fill(1_000_000));

  // The active set goes back to 0 because 7 would be out of range in a list of seven, and the
  // refusal would then say nothing about the number of sets.
  for (const sets of [7, 9]) {
    const other = changed(version1, 'wheel.savedSets', Array(sets).fill(oldWheel));
    expect(parseInteractionSettingsTransfer(JSON.stringify(changed(other, 'wheel.activeSet', 0)))).toBeNull();
  }
  expect(parseInteractionSettingsTransfer(JSON.stringify({ ...version1, dice: version2.dice }))).toBeNull();
});

test('the size is that of the text in UTF-8', () => {
  const withQuestion = (question: string) => JSON.stringify(changed(version2, `${poll}.question`, question));
  // The bytes left over when the question is empty. The character used below takes three bytes in
  // UTF-8, so a third as many of them, plus one "x" for each byte that remains, fill the backup to
  // exactly its limit.
  const left = INTERACTION_BACKUP_MAX_BYTES - new Blob([withQuestion('')]).size;
  const fitting = '籤'.repeat(Math.floor(left / 3)) + 'x'.repeat(left % 3);
  expect(parseInteractionSettingsTransfer(withQuestion(fitting))).not.toBeNull();
  expect(parseInteractionSettingsTransfer(withQuestion(`${fitting}x`))).toBeNull();
});

test('a room without saved sets gives one of each tool, from what the tool shows', () => {
  const { drawTools } = emptyRoomState('demo');
  const live = room({
    poll: { question: 'Next song?', options: [{ id: 'a', label: 'Ballad', votes: 9 }] },
    drawTools: { ...drawTools, wheel: { ...drawTools.wheel, sectors: [sector], title: 'Dares' } },
    customText: [
      { key: 'poll.header', value: 'Vote!' },
      { key: 'omikuji.fortuneLabel', value: '' },
      { key: 'warmup.title', value: 'Go' },
    ],
  });
  const backup = parseInteractionSettingsTransfer(exportInteractionSettingsTransfer(live));
  expect(backup?.poll).toEqual({
    savedSets: [
      {
        name: '',
        question: 'Next song?',
        options: [{ id: 'a', label: 'Ballad' }],
        durationSec: null,
        multiVote: false,
        sortMode: 'live',
        sortByResult: true,
        resultDisplay: 'both',
        style: 'classic',
        customText: { 'poll.header': 'Vote!' },
        hiddenBlocks: [],
      },
    ],
    activeSet: 0,
  });
  expect(backup?.wheel.savedSets).toMatchObject([
    { name: '', title: 'Dares', sectors: [sector], customText: {} },
  ]);
  expect(backup?.omikuji?.savedSets[0]?.customText).toEqual({ 'omikuji.fortuneLabel': '' });
});

test('the set in use takes the texts on screen, the others keep their own', () => {
  const set = {
    ...(version2.poll as { savedSets: object[] }).savedSets[0],
    name: 'x',
    customText: { 'poll.header': 'old' },
  };
  // Both entries are the same object, so the differing results also show that the exporter builds
  // a new set for each index.
  const live = room({
    poll: { savedSets: [set, set], activeSet: 1 },
    customText: [{ key: 'poll.header', value: 'new' }],
  });
  const { poll: saved } = JSON.parse(exportInteractionSettingsTransfer(live));
  expect(saved.savedSets.map(({ customText }: typeof set) => customText['poll.header'])).toEqual([
    'old',
    'new',
  ]);
});

test('a room that no backup can hold is reported', () => {
  // One character more than the 200 that a text may have. It reaches the poll's only set, which is
  // the active one.
  const tooLong = room({ customText: [{ key: 'poll.header', value: 'x'.repeat(201) }] });
  expect(() => exportInteractionSettingsTransfer(tooLong)).toThrow('incompatible_backup');
});
