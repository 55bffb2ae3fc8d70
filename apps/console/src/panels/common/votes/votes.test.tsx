import { fireEvent, screen, within } from '@testing-library/react';
import { expect, test } from 'vitest';
import { enter } from '../../../testing/hands';
import { showPanel } from '../../../testing/panelRoom';
import { SideJoinPicker } from './SideJoinPicker';
import { VotesFeatureCard } from './VotesFeatureCard';
import { likeRules } from './voteRules';

const choose = (name: string) => fireEvent.click(screen.getByRole('radio', { name }));
const words = (name: string) =>
  screen.getByRole<HTMLInputElement>('textbox', { name: `Join keywords for ${name}` });

test('viewers join by a comment: quick changes of the keywords build on each other', async () => {
  const setup = [{ cmd: 'votes.configure', join: { keywords: { C: 'ann' } } }];
  const room = await showPanel(<SideJoinPicker />, { setup, target: 'sandbox' });
  room.delayMs = 300;
  choose('Either');
  expect(screen.queryByText('No host is on stage yet.')).toBeNull();
  await room.settle();
  expect(screen.getAllByRole<HTMLInputElement>('textbox').map(({ placeholder }) => placeholder)).toEqual([
    '1',
    '2',
  ]);
  enter(words('Team A'), 'mia, queen');
  enter(words('Team B'), 'leo');
  enter(words('Team A'), ' ');
  await room.settle();
  expect(room.state.interactionVotes?.join).toMatchObject({
    sideJoin: 'both',
    keywords: { B: 'leo', C: 'ann' },
  });
  expect(words('Team A').value).toBe('');
});

const headings = () => screen.queryAllByRole('heading', { level: 4 }).map(({ textContent }) => textContent);
const COMMENTS = 'Comments that add votes (joined viewers only)';

test.each([
  ['pk_duel_giftbind', {}, ['① Comment to join a team', `② ${COMMENTS}`, '③ Scoring rules']],
  ['pk_duel_3', { sideJoin: 'both' }, [`① ${COMMENTS}`, '② Scoring rules']],
  ['cheer_grid', {}, [COMMENTS, 'Scoring rules']],
  ['cheer_grid', { gridCommentEnabled: true }, ['Comment to join a team', COMMENTS, 'Scoring rules']],
  ['audience_teams', {}, []],
] as const)('what there is to set in "%s" with %j', async (game, join, shown) => {
  const room = await showPanel(<VotesFeatureCard />, {
    game,
    setup: [{ cmd: 'votes.configure', enabled: true, join }],
  });
  expect(headings()).toEqual(shown);
  if (game !== 'pk_duel_giftbind') return;
  await room.change({ pk: { playMode: 'official' } });
  expect(headings()).toEqual([COMMENTS, 'Scoring rules']);
});

test('the rules begin at what the room server does by itself, and warn of spam', async () => {
  const room = await showPanel(<VotesFeatureCard />, { patch: { interactionVotes: null } });
  fireEvent.click(screen.getByRole('switch', { name: 'Enable interaction votes' }));
  await room.settle();
  const rules = within(screen.getByRole('region', { name: 'Scoring rules' }));
  const fields = rules.getAllByRole<HTMLInputElement>('spinbutton');
  expect(fields.map(({ value }) => value)).toEqual(['1', '10', '10', '5']);
  const warnings = () =>
    rules.queryAllByText(/Cooldown is short/).map(({ textContent }) => textContent?.slice(-5));
  expect(warnings()).toEqual([]);
  for (const [index, value] of ['-1', '5', '3', '0'].entries()) enter(fields[index]!, value);
  await room.settle();
  expect(room.state.interactionVotes).toMatchObject({
    comment: { votesPer: 0, cooldownSec: 5 },
    like: { votesPer: 1 / 3, cooldownSec: 1 },
  });
  expect(warnings()).toEqual(['10 s.', ' 5 s.']);
  enter(fields[0]!, '0.5');
  await room.settle();
  expect(room.state.interactionVotes?.comment?.votesPer).toBe(0.5);
});

test.each([
  [0.1, 10],
  [0.3, 3],
  [5, 1],
  [0, 0],
  [Number.NaN, 0],
])('%s votes for a like are shown as %s likes for a vote', async (votesPer, likes) => {
  const room = { interactionVotes: { like: { votesPer } } } as Parameters<typeof likeRules.read>[0];
  expect(likeRules.read(room).likesPerVote).toBe(likes);
});

test('what older room servers kept in place of keywords reads as none', async () => {
  await showPanel(<VotesFeatureCard />, {
    patch: {
      interactionVotes: { enabled: true, comment: { mode: 'keywords', keywords: 'auto_member_names' } },
    },
  });
  expect(screen.getByRole<HTMLInputElement>('textbox', { name: 'Only these keywords' }).value).toBe('');
});
