/*
 * Tests the strip on two levels: timeLeft as a plain function, and the whole strip rendered from
 * the stores. The second test fills those stores, compares the complete text, then puts a tool in
 * focus and expects the seats to be gone.
 */
import type { PkPhase } from '@kelvo/protocol';
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { emptyPresetsFile } from '../../cards/cardFile';
import { useOnAir } from '../../cards/onAir';
import { usePresets } from '../../cards/presets';
import { useConsole } from '../../store/console';
import { playRoom } from '../../testing/playedRoom';
import { StatusStrip, timeLeft } from './StatusStrip';

afterEach(cleanup);

// The clock stands at 0, so endsAt is the time left in milliseconds. 65,001 rounds up to 66
// seconds, hence 01:06. While settling, -999 still shows zero and -1000 no longer does.
test.each<[PkPhase, number | null, string]>([
  ['idle', 5000, '--:--'],
  ['running', null, '--:--'],
  ['running', 65_001, '01:06'],
  ['paused', 65_001, 'Paused'],
  ['settling', -999, '00:00'],
  ['settling', -1000, 'Settling'],
  ['ended', -5000, '00:00'],
])('a PK that is %s and ends at %s shows %s', (phase, endsAt, text) => {
  expect(timeLeft(phase, endsAt, 0)).toBe(text);
});

test('every seat of a battle has its name and score, unless a tool is in focus', () => {
  playRoom();
  const { state } = useConsole.getState();
  const scores = (['A', 'B', 'C'] as const).map((side, seat) => ({ side, score: seat * 1500, label: '' }));
  useConsole.setState({
    liveMode: true,
    state: {
      ...state,
      activeGame: 'pk_duel_3',
      pk: { ...state.pk, scores: scores.with(2, { side: 'C', score: 7, label: 'Team C' }) },
      hostProfiles: { profiles: [{ slot: 'B', handle: 'bob', nickname: '' }] },
    },
  });
  usePresets.setState({ file: emptyPresetsFile() });
  useOnAir.setState({ slotId: 1 });
  const { container } = render(<StatusStrip />);
  // Each seat gets its name another way: A has neither profile nor label and shows its side, B has
  // an empty nickname and shows the handle, C shows its label.
  expect(container.textContent).toBe('ConnectedRemaining--:--A0@bob1,500Team C7Diamonds this stream0');
  useConsole.setState({ homeFocus: { kind: 'interact', toolId: 'poll' } });
  cleanup();
  render(<StatusStrip />);
  expect(screen.getByText('Poll')).toBeTruthy();
  expect(screen.queryByText('@bob')).toBeNull();
});
