/*
 * Four goals are set, started together and filled by two viewers, each sending all four kinds of
 * events. Two of the goals are told what to do once they are reached: one ends its round, the
 * other stays lit until it is reset. The figures shown afterwards tell which events were counted.
 */
import { expect, test } from './support/desk';
import { give, viewer } from './support/people';
import { openTool, takeHome } from './support/steps';

test('the audience fills four goals; one stays lit until the streamer has kept the promise', async ({
  desk,
}) => {
  const { page, room } = desk;
  const main = page.getByRole('main');
  const goal = (name: string) => main.getByRole('region', { name, exact: true });
  // Takes the place of the desk's own button and searches in the main part only, so the Pause
  // buttons counted later are those of the goals.
  const button = (name: string) => main.getByRole('button', { name, exact: true });

  await openTool(desk, 'Interaction Goals');
  for (const [name, target] of [
    ['Comments', '2'],
    ['Likes', '100'],
    ['Gifts', '5'],
    ['Follows', '2'],
  ] as const) {
    await goal(name).getByLabel('Target', { exact: true }).fill(target);
  }
  await goal('Likes').getByLabel('After the goal').selectOption('End this round');
  await goal('Gifts').getByLabel('After the goal').selectOption('Stay lit until I reset');
  // Waits until the last choice has arrived in the room, before the page is left.
  await expect.poll(() => room.state.warmup?.gift).toMatchObject({ target: 5, holdUntilReset: true });
  await takeHome(desk);

  await button('Start all').click();
  await expect(button('Pause')).toHaveCount(4);
  // Two viewers make 2 comments, 2 × 60 = 120 likes and 2 × 3 = 6 gifts. That takes the likes past
  // 100 and the gifts past 5.
  for (const id of ['ann', 'bo']) {
    room.experience({ kind: 'comment', viewer: viewer(id), text: 'Dance!' });
    room.experience({ kind: 'like', viewer: viewer(id), count: 60 });
    give(desk, id, '1001', 3);
    // Whoever follows, leaves and follows again is one follower.
    for (let times = 0; times < 2; times++) room.experience({ kind: 'follow', viewer: viewer(id) });
  }
  await expect(goal('Comments')).toContainText('2 / 2');
  await expect(goal('Follows')).toContainText('2 / 2');
  await expect(goal('Likes')).toContainText('Round 1  120 / 100  Reached');
  await expect(goal('Gifts')).toContainText('Full');

  // These nine come while the goal is lit and are counted nowhere: after the reset it stands at 0,
  // and round 1 keeps its 6 instead of 15.
  give(desk, 'cy', '1001', 9);
  await goal('Gifts').getByRole('button', { name: 'Done / reset' }).click();
  await expect(goal('Gifts')).toContainText('0 / 5');
  await expect(goal('Gifts')).toContainText('Round 1  6 / 5  Reached');
});
