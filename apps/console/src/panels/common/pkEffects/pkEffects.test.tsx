/*
 * Tests the effect settings through a test room: panels are shown with `showPanel`, worked by the
 * names of their controls, and judged by the commands sent, the state that results and the toasts.
 * Delays and refusals set on the room decide when and how it answers, so `room.settle()` is
 * awaited before the outcome is checked. The level and audition functions are also called
 * directly, without a panel. Requests to rehearse are gathered in one array that the tests share.
 */
import { LAGGING_SCENE_CONFIG_DEFAULT, type LaggingSceneLevel } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { onStageEvent, REHEARSE_REQUEST_EVENT } from '../../../commands/stageEvents';
import { enter } from '../../../testing/hands';
import { showPanel } from '../../../testing/panelRoom';
import { toastTexts } from '../../../testing/playedRoom';
import { laggingCommand, laggingLevelsForCount } from './laggingLevels';
import { PkDividerFields } from './PkDividerFields';
import { PkEffectSettings } from './PkEffectSettings';
import { PkScoreSoundCard } from './PkScoreSoundCard';
import { pkScoreSoundUrl, playPkScoreSoundAudition, type SoundPlayer } from './scoreSoundAudition';

const rehearsed: (string | null)[] = [];
onStageEvent(REHEARSE_REQUEST_EVENT, (variant) => rehearsed.push(variant));
// The listener stays registered for the whole run, so without this a rehearsal from one test would
// count in the next.
afterEach(() => {
  rehearsed.length = 0;
});

const toggle = (name: string) => fireEvent.click(screen.getByRole('switch', { name }));
const slider = (name: string) => screen.getByRole<HTMLInputElement>('slider', { name });
/**
 * Moves the slider without letting go; the caller ends the drag with a pointerUp or a blur.
 */
const drag = (name: string, ...places: number[]) => {
  for (const value of places) fireEvent.change(slider(name), { target: { value } });
};

test('the centre line follows the sliders, and comes back as it was', async () => {
  const room = await showPanel(<PkDividerFields seats={2} />, {
    setup: [{ cmd: 'pk.setDivider', style: 'lava' }],
  });
  room.delayMs = 300;
  expect(screen.getByText('Auto (starts below the score bar)')).toBeDefined();
  // The first move goes out at once and the later ones wait for the release, so 20 and 30 are sent
  // and 25 is not.
  drag('Start', 20, 25, 30);
  fireEvent.pointerUp(slider('Start'));
  // The end already stands at 100, so only 90 is sent, as an inset of 100 - 90 = 10 from the
  // bottom.
  drag('End', 100, 90);
  fireEvent.blur(slider('End'));
  await room.settle();
  expect(room.sent).toEqual([
    { cmd: 'pk.setDivider', insetTop: 20, insetTopSet: true },
    { cmd: 'pk.setDivider', insetTop: 30, insetTopSet: true },
    { cmd: 'pk.setDivider', insetBottom: 10 },
  ]);

  const start = screen.getByRole('spinbutton', { name: 'Start (%)' });
  // With the end at 90, a start of 99 is held back to 88, as the state at the end of the test
  // shows.
  fireEvent.change(start, { target: { value: '99' } });
  fireEvent.blur(start);
  // Switching off removes the sliders; switching on again has to bring back the lava style and
  // both insets, not the defaults.
  toggle('Host center line');
  expect(screen.queryByRole('slider')).toBeNull();
  toggle('Host center line');
  await room.settle();
  expect(room.state.pk.divider).toEqual({ style: 'lava', insetTop: 88, insetTopSet: true, insetBottom: 10 });
});

test('a refused slider goes back at once, and a refused number stands in its field', async () => {
  const room = await showPanel(<PkDividerFields seats={2} />, {
    setup: [{ cmd: 'pk.setDivider', style: 'lava' }],
  });
  room.refuse('pk.setDivider', 'server is busy');
  drag('End', 70);
  fireEvent.pointerUp(slider('End'));
  await room.settle();
  // The slider shows what the room holds, so the refused 70 gives way to 100.
  expect(slider('End').value).toBe('100');
  const end = screen.getByRole<HTMLInputElement>('spinbutton', { name: 'End (%)' });
  enter(end, '80');
  await room.settle();
  // The typed 80 stays in its field after the refusal, while the slider keeps to the room's 100.
  expect([end.value, slider('End').value]).toEqual(['80', '100']);
});

test('without a connection a drag is reported once, and taken back', async () => {
  const room = await showPanel(<PkDividerFields seats={2} />, {
    setup: [{ cmd: 'pk.setDivider', style: 'lava' }],
  });
  room.drop();
  // Four moves, 80 ms apart, all fail for the same reason, yet a single toast is expected for the
  // whole drag.
  for (const place of [90, 80, 70, 60]) {
    drag('End', place);
    await room.pass(80);
  }
  fireEvent.pointerUp(slider('End'));
  await room.pass(1100);
  expect([toastTexts(), slider('End').value]).toEqual([['Not connected — command was not sent'], '100']);
});

const { levels } = LAGGING_SCENE_CONFIG_DEFAULT;
/**
 * Builds a default configuration in which only the distances differ. It takes no more percents
 * than there are default levels, since each one is laid over the level at its index.
 */
const behind = (...percents: number[]) => ({
  ...LAGGING_SCENE_CONFIG_DEFAULT,
  levels: percents.map((behindPercent, index): LaggingSceneLevel => ({ ...levels[index]!, behindPercent })),
});

// In [60, 0, 0] the second level comes on with a default of 55, which is not beyond 60, so it is
// raised to 61. After 99 there is no room left, and the later levels share 99. In [0, 30, 0] the
// first level counts as on even at 0, so it stays there.
test.each([
  [[10, 55, 75], 1, [10, 0, 0]],
  [[10, 0, 0], 3, [10, 55, 75]],
  [[60, 0, 0], 2, [60, 61, 0]],
  [[99, 0, 0], 3, [99, 99, 99]],
  [[0, 30, 0], 3, [0, 30, 75]],
])('levels at %j, of which %i are wanted', (stored, count, wanted) => {
  const next = laggingLevelsForCount(behind(...stored), count);
  expect(next.map(({ behindPercent }) => behindPercent)).toEqual(wanted);
});

test('a change of one level leaves the others alone, unless the room has scenes that are no more', async () => {
  expect(laggingCommand(levels, { enabled: true })).toEqual({
    cmd: 'fx.configure',
    laggingScene: { enabled: true },
  });
  // "comic" is no longer a scene, so the command has to name all three: "freeze_frost" takes its
  // place, and the 5 meant for the second level travels along with "smoke".
  const outdated = [{ scene: 'comic' }, { scene: 'smoke' }, { scene: 'chain' }];
  expect(laggingCommand(outdated, { levels: [{}, { behindPercent: 5 }] })).toEqual({
    cmd: 'fx.configure',
    laggingScene: {
      levels: [{ scene: 'freeze_frost' }, { scene: 'smoke', behindPercent: 5 }, { scene: 'chain' }],
    },
  });

  const room = await showPanel(<PkEffectSettings seats={2} showLagging />);
  toggle('Trailing-side effect');
  // The fields of the levels share one name, so the second level is found by its position. The 150
  // entered there ends as 99.
  const [, second] = screen.getAllByRole('spinbutton', { name: 'Show when behind the opponent by' });
  fireEvent.change(second!, { target: { value: '150' } });
  fireEvent.blur(second!);
  const scene = screen.getByRole<HTMLSelectElement>('combobox', { name: 'Lv3 effect' });
  expect([...scene.options].filter(({ disabled }) => disabled)).toHaveLength(2);
  fireEvent.change(scene, { target: { value: 'smoke' } });
  await room.settle();
  expect(room.state.fx?.laggingScene).toMatchObject({
    enabled: true,
    levels: [levels[0], { behindPercent: 99 }, { behindPercent: 75, scene: 'smoke' }],
  });
  // The rehearsal comes some time after the change, so the clock is moved on first. Of all the
  // changes made above, only the last one, to level 3, is rehearsed.
  await room.pass(400);
  expect(rehearsed).toEqual(['lagging:3']);
});

test('levels are changed faster than the room answers', async () => {
  const room = await showPanel(<PkEffectSettings seats={2} showLagging />, {
    setup: [{ cmd: 'fx.configure', laggingScene: { enabled: true } }],
  });
  // With 700 ms for an answer, the changes below are all made before the room has taken the first.
  // None of them may overwrite another, so the final levels hold the distance, the count and both
  // scenes.
  room.delayMs = 700;
  const [first] = screen.getAllByRole('spinbutton', { name: 'Show when behind the opponent by' });
  enter(first!, '40');
  fireEvent.click(screen.getByRole('radio', { name: '2 levels' }));
  for (const [level, value] of [
    ['Lv1', 'smoke'],
    ['Lv2', 'freeze_frost'],
  ]) {
    fireEvent.change(screen.getByRole('combobox', { name: `${level} effect` }), { target: { value } });
  }
  await room.settle();
  expect(room.state.fx?.laggingScene?.levels).toMatchObject([
    { behindPercent: 40, scene: 'smoke' },
    { behindPercent: levels[1]?.behindPercent, scene: 'freeze_frost' },
    { behindPercent: 0 },
  ]);
});

test('a celebration plays once the room has taken it; of two quick picks only the last', async () => {
  const room = await showPanel(<PkEffectSettings seats={4} gauntlet />);
  toggle('Round MVP sticker');
  room.delayMs = 300;
  fireEvent.click(screen.getByTitle('Ribbon rosette'));
  fireEvent.click(screen.getByRole('radio', { name: 'Full screen' }));
  // Both picks still wait for their answer, and nothing may play before the room has taken them.
  expect(rehearsed).toEqual([]);
  await room.settle();
  expect(rehearsed).toEqual(['pkMvp:rosette:full:4']);
  // A refused change must not be rehearsed: the count stays at 1, and only the toast tells of it.
  room.refuseOnce('pk.setMvpStyle', 'server is busy');
  fireEvent.click(screen.getByRole('radio', { name: '8 s' }));
  await room.settle();
  expect([rehearsed.length, toastTexts()]).toEqual([1, ['server is busy']]);
  expect(screen.queryByRole('switch', { name: /Big gift|Score sound/ })).toBeNull();
});

test('the volume goes out where the slider is let go, if it is another one', async () => {
  const room = await showPanel(<PkScoreSoundCard />, { setup: [{ cmd: 'pk.setScoreSound', enabled: true }] });
  // The setup names no volume, so the room reads as the default of 70. Letting go at 70 therefore
  // sends nothing, and the second drag sends just its last place, 30.
  drag('Volume', 50, 70);
  fireEvent.pointerUp(slider('Volume'));
  drag('Volume', 50, 30);
  fireEvent.pointerUp(slider('Volume'));
  await room.settle();
  expect(room.sent).toEqual([{ cmd: 'pk.setScoreSound', volume: 30 }]);
});

test('an audition plays both sounds; another one, or the end of the card, stops it', () => {
  // The pause between the two sounds is a timeout, so the test moves the clock itself.
  vi.useFakeTimers();
  const played: string[] = [];
  const players: SoundPlayer[] = [];
  const make = (address: string) => {
    const player: SoundPlayer = {
      volume: 1,
      onended: null,
      play: async () => void played.push(`${address} ${player.volume}`),
      pause: () => played.push('stopped'),
    };
    players.push(player);
    return player;
  };
  // Ends the newest sound by calling its handler; where that handler is null, nothing happens.
  const end = () => players.at(-1)?.onended?.call(new Audio(), new Event('ended'));
  const [single, combo] = (['single', 'combo'] as const).map((kind) => pkScoreSoundUrl('chime', kind));

  playPkScoreSoundAudition('chime', 30, make);
  end();
  vi.advanceTimersByTime(250);
  // Nothing follows the combo, as it has no end handler. Its player is still held, though, which
  // is why the next audition first logs "stopped".
  end();
  playPkScoreSoundAudition('chime', 100, make);
  end();
  // This audition begins during the pause of the one before and clears its timer, so the 250 ms
  // that follow bring no combo.
  playPkScoreSoundAudition('chime', 100, make);
  vi.advanceTimersByTime(250);
  expect(played).toEqual([
    `${single} 0.3`,
    `${combo} 0.3`,
    'stopped',
    `${single} 1`,
    'stopped',
    `${single} 1`,
  ]);
  vi.useRealTimers();
});
