/*
 * Two prepared cards go on air one after the other, while the line to the room is cut twice: once
 * during a round and once while a card is being applied. Both times the console has to catch up by
 * itself. The second test measures whether passing notices and effects cover or push away what the
 * streamer needs.
 */
import { expect, test } from './support/desk';
import { prepareEvening } from './support/evening';
import { give, viewer } from './support/people';
import { endRound, openTool } from './support/steps';

test('an evening: a card goes on air, its round is played over a broken line, the next card follows', async ({
  desk,
}) => {
  const { page, services, room, button } = desk;
  const applied = desk.notice('Applied').last();
  await prepareEvening(desk);

  await button('First duel').click();
  await expect(applied).toBeVisible();
  await button('Start (1 min)').click();
  await expect(button('Pause')).toBeVisible();
  give(desk, 'Ann', '1001', 70);
  const side = (name: string) => page.getByRole('main').getByRole('group', { name });
  await expect(side('Luna')).toContainText('70');

  // The gift is sent right after the cut. Ray's 150, 30 gifts at 5 each, shows that what happened
  // meanwhile is made up for; the longer wait covers the new connection.
  services.rooms.dropSockets('demo');
  give(desk, 'Ann', '1004', 30);
  await expect(side('Ray')).toContainText('150', { timeout: 20_000 });
  // During a round the other card is only looked at.
  await button('Three of us').click();
  await expect(page.getByText('You can start this card after “PK Duel” ends.')).toBeVisible();
  // Looking at the other card must not disturb the round, which is ended from its own controls
  // next.
  await button('Back to PK Duel controls →').click();

  await endRound(desk);
  await expect(button('Start again')).toBeVisible({ timeout: 20_000 });

  await button('Three of us').click();
  services.rooms.dropSockets('demo');
  // A card for three hosts brings three bindings. Fewer would mean that only part of it has
  // reached the room through the broken line.
  const isWhole = () => Object.keys(room.state.giftBindings ?? {}).length === 3;
  await expect.poll(isWhole, { timeout: 20_000 }).toBe(true);
  await expect(applied).toBeVisible();
  // Read once, without waiting, which is possible because the bindings and the notice have been
  // waited for.
  expect(room.state.activeGame).toBe('pk_duel_3');
  await expect(button('Start (1 min 30 sec)')).toBeEnabled();

  // From now on viewers see every change of that card.
  await button('Edit settings').click();
  // No button to apply follows: the choice itself has to reach the room.
  await page.getByRole('radio', { name: 'Wins', exact: true }).click();
  await expect.poll(() => room.state.pk.recordDisplay).toBe('wins');
});

test('what comes up for a moment leaves buttons free and gifts in sight', async ({ desk }) => {
  const { page, room, button } = desk;
  await prepareEvening(desk);
  await page.setViewportSize({ width: 1000, height: 700 });
  await openTool(desk, 'Entrance alerts');
  await button('Save to Home').click();

  const fan = { handle: 'noura', displayName: 'Noura', note: null };
  // The viewer has to be on the list before joining, since the entrance is announced for those on
  // it.
  room.apply({ patch: { vipEntrance: { fans: [fan] } } });
  room.experience({ kind: 'join', viewer: viewer('Noura') });
  const notice = await desk.notice('Noura has entered').boundingBox();
  const leave = await button('Back to Home').boundingBox();
  // The lower edge of the notice must lie above the upper edge of the button. A button without a
  // box counts as 0, which fails the check.
  expect((notice?.y ?? 0) + (notice?.height ?? 0)).toBeLessThan(leave?.y ?? 0);

  await button('Home').click();
  await button('First duel').click();
  // The whole block is repeated, so every try sends the effect again. One that came before the
  // preview was ready costs a second, not the test.
  await expect(async () => {
    room.apply({ effects: [{ kind: 'vipEntrance.play', handle: 'noura' }] });
    await expect(page.getByText('This preview is silent.')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await expect(page.getByPlaceholder('Search viewer name')).toBeInViewport();
});
