import type { PkScoreDisplay } from '@kelvo/protocol';
import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { showPanel } from '../../../testing/panelRoom';
import { ArtStyleField } from '../ArtStyleField';
import { pkLayoutAfterPush, rememberPkLayoutBeforePush } from './layoutMemory';
import { PkIdentityLayoutPicker } from './PkIdentityLayoutPicker';
import { PkScoreDisplaySwitches } from './PkScoreDisplaySwitches';

const display = (scoreDisplay: Partial<PkScoreDisplay>) => [{ cmd: 'pk.setScoreDisplay', scoreDisplay }];

const BELOW = 'Below the bar';
const TOP = 'Hosts on top, top gifters below';
const TAGS = 'Name tags below, timer in the middle';
const MULTI_BELOW = 'Avatar under the bar';
const MULTI_TAGS = 'Name tags above the bar';
const SIDES = 'Avatars at the sides';

test.each([
  ['classic', 2, {}, [BELOW, TOP, TAGS], BELOW, 'duel_below'],
  ['classic', 3, { identityLayout: 'pill' }, [MULTI_BELOW, MULTI_TAGS], MULTI_BELOW, 'multi_below'],
  ['copper_soft', 2, { identityLayout: 'kiv' }, [MULTI_BELOW, MULTI_TAGS], MULTI_TAGS, 'multi_below'],
  [
    'xmas_ribbon',
    3,
    { artIdentityLayout: 'pill' },
    [SIDES, MULTI_BELOW, MULTI_TAGS],
    MULTI_BELOW,
    'art_xmas_ribbon_multi_sides',
  ],
  [
    'classic',
    2,
    { identityLayout: 'push', pushSkin: 'violet_gold' },
    [SIDES, BELOW, TOP, TAGS],
    SIDES,
    'art_push_violet_gold_duel_sides',
  ],
] as const)(
  'avatar positions of "%s" with %i hosts and %j',
  async (style, seats, stored, offered, active, picture) => {
    await showPanel(<PkIdentityLayoutPicker style={style} seats={seats} />, { setup: display(stored) });
    const choices = screen.getAllByRole('button').filter(({ title }) => title);
    expect(choices.map(({ title }) => title)).toEqual(offered);
    expect(screen.getByRole('button', { pressed: true }).title).toBe(active);
    expect(choices[0]!.querySelector('img')?.getAttribute('src')).toBe(`./styles/pkLayout/${picture}.webp`);
  },
);

test('a board with its avatars drawn in says so; another one takes the new position', async () => {
  const room = await showPanel(<PkIdentityLayoutPicker style="cyber_mecha" seats={2} />);
  expect(screen.getByText(/has the avatar spots drawn in/)).toBeDefined();
  fireEvent.click(screen.getByTitle(TOP));
  room.show(<PkIdentityLayoutPicker style="cyber_mecha" seats={3} />);
  fireEvent.click(screen.getByTitle(MULTI_BELOW));
  fireEvent.click(screen.getByTitle(MULTI_TAGS));
  await room.settle();
  expect(room.sent).toEqual(display({ identityLayout: 'kiv' }));
});

test('the score area sends one changed switch; with more than two hosts there are no top gifters', async () => {
  const room = await showPanel(<PkScoreDisplaySwitches seats={4} />);
  fireEvent.click(screen.getByRole('checkbox', { name: 'Show countdown' }));
  const topGifters = screen.getByRole<HTMLInputElement>('checkbox', { name: 'Top 3 gifters per team' });
  expect([topGifters.checked, topGifters.disabled]).toEqual([true, true]);
  await room.settle();
  expect(room.sent).toEqual(display({ hideCountdown: true }));
});

test('who leaves a push board before the room has shown it gets the position from before', async () => {
  const room = await showPanel(<ArtStyleField sides={2} slotId={7} />, {
    setup: display({ identityLayout: 'kiv' }),
  });
  room.delayMs = 300;
  for (const name of ['Violet & Gold', 'Glowing VS']) fireEvent.click(screen.getByTitle(name));
  await room.settle();
  expect(room.state.pk.scoreDisplay).toMatchObject({ identityLayout: 'kiv', pushSkin: 'violet_gold' });
  expect(screen.getByRole('button', { pressed: true }).title).toBe('Glowing VS');
});

test('the position from before the first push board comes back, for each card its own', () => {
  rememberPkLayoutBeforePush(3, 'kiv');
  rememberPkLayoutBeforePush(3, 'push');
  rememberPkLayoutBeforePush(null, 'pill');
  localStorage.setItem('kelvo.pk.identityLayoutBeforePush.4', 'nowhere');
  expect([3, null, 4, 5].map(pkLayoutAfterPush)).toEqual(['kiv', 'pill', 'below', 'below']);
});
