/*
 * Checks the look pickers from the click to the command. A test first plays a room whose stored
 * styles decide which swatch is pressed, then clicks swatches by their title and compares the list
 * of sent commands that playRoom returned. Which commands go out for the grid is decided by
 * widgetStyleCommands. The last two tests leave the room aside and look at swatch labels, seen
 * marks and picture paths.
 */
import { emptyWidgetStyles, type RoomState, type WidgetStyles } from '@kelvo/protocol';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { catalogReadStore } from '../../../store/room/catalogRead';
import { playRoom } from '../../../testing/playedRoom';
import { thumbSrc } from '../../kit';
import { thumbFor } from './liveThumbs';
import { StyleSwatches } from './StyleSwatches';
import { WidgetStylePicker } from './WidgetStylePicker';

afterEach(cleanup);

/**
 * Leaves the grid key out altogether when no ring is given, so that the room keeps whatever
 * playRoom has there.
 */
const room = (styles: Partial<WidgetStyles>, top1Style?: string): Partial<RoomState> => ({
  widgetStyles: { ...emptyWidgetStyles(), ...styles },
  ...(top1Style && { grid: { top1Style } as RoomState['grid'] }),
});
const chosen = () => screen.queryAllByRole('button', { pressed: true }).map((button) => button.title);
const pick = (name: string) => fireEvent.click(screen.getByTitle(name));

test('a retired stage look of the grid is shown as stickers, and its ring lives on around the first place', () => {
  const setStyle = { cmd: 'widget.setStyle', widget: 'grid', style: 'stage_stickers' };
  const ring = { cmd: 'grid.configure', top1Style: 'sticker_ring_2' };
  // The ring command goes first and only for a retired look without an own ring: stage_orbit with
  // classic sends two commands, with sticker_ring_5 just setStyle. A stored stage_stickers is not
  // retired and has no ring to hand on.
  for (const [style, top1Style, commands] of [
    ['stage_orbit', 'classic', [ring, setStyle]],
    ['stage_orbit', 'sticker_ring_5', [setStyle]],
    ['stage_stickers', 'classic', [setStyle]],
  ] as const) {
    const sent = playRoom(room({ grid: style }, top1Style));
    render(<WidgetStylePicker widget="grid" axis="grid" />);
    expect(chosen()).toEqual(['Stage Stickers']);
    pick('Stage Stickers');
    expect(sent).toEqual(commands);
    // afterEach runs only after the whole loop; a picker left standing would make getByTitle find
    // two matches and throw.
    cleanup();
  }
});

test('a look of the caller stands in front of the own ones, until one of these is picked', () => {
  const extra = { options: [{ key: 'push_ember', label: 'Ember' }], onSelect: vi.fn(), onLeave: vi.fn() };
  const sent = playRoom();
  const allowedStyles = ['classic', 'glowing_vs'];
  render(
    <WidgetStylePicker
      widget="pk"
      allowedStyles={allowedStyles}
      extra={{ ...extra, active: 'push_ember' }}
    />,
  );
  // Three buttons are the one extra look and the two allowed ones; the active extra look takes the
  // mark from the room's own.
  expect([chosen(), screen.getAllByRole('button').length]).toEqual([['Ember'], 3]);
  pick('Ember');
  expect([extra.onSelect.mock.calls, sent]).toEqual([[['push_ember']], []]);
  pick('Classic');
  expect(sent).toEqual([{ cmd: 'widget.setStyle', widget: 'pk', style: 'classic' }]);
  expect(extra.onLeave).toHaveBeenCalledTimes(1);
});

test('a locked look says why and takes no click; a retired one marks nothing', () => {
  const sent = playRoom(room({ topLikers: 'heart_bloom' }));
  const { container } = render(
    <>
      <WidgetStylePicker widget="poll" lockedHint="After the poll" />
      <WidgetStylePicker widget="topLikers" />
    </>,
  );
  pick('Slant · Cyan');
  // Classic is the mark of the poll picker; heart_bloom matches no swatch of topLikers, so that
  // picker adds nothing.
  expect([sent, chosen()]).toEqual([[], ['Classic']]);
  expect(container.textContent).toContain('After the poll');
});

test('a click marks a look seen; a name is parted from its region', () => {
  const markRead = vi.spyOn(catalogReadStore, 'markRead');
  const onSelect = vi.fn();
  const options = [
    { key: 'tw', label: 'Taiwan・Paper Cut' },
    { key: 'dot', label: '・Dot' },
  ];
  render(
    <StyleSwatches
      axis="monopoly"
      catalogAxis="boards"
      options={options}
      isActive={() => true}
      onSelect={onSelect}
    />,
  );
  // A separator at the very start parts nothing, so "・Dot" stays whole.
  expect(screen.getAllByRole('button').map((button) => button.textContent)).toEqual([
    'TaiwanPaper Cut',
    '・Dot',
  ]);
  pick('Taiwan・Paper Cut');
  // The seen key is built from catalogAxis, here boards, and not from axis.
  expect([markRead.mock.calls, onSelect.mock.calls]).toEqual([[['skin:boards:tw']], [['tw']]]);
});

test('each picture has its place', () => {
  expect([
    thumbSrc('widget', thumbFor('poll', 'classic')),
    thumbSrc('widget', thumbFor('poll', 'slant_cyan')),
    thumbSrc('grid', thumbFor('grid', 'obsidian_gold')),
    thumbSrc('pinball', 'night_market'),
  ]).toEqual([
    './styles/widget/poll_classic.png',
    './styles/widget/slant_cyan.png',
    './styles/grid/grid_obsidian_gold.png',
    './styles/pinball/night_market.webp',
  ]);
});
