/*
 * Covers the avatar's change between picture and initial, what is derived from a name, and which
 * rows need a handle. The first test fires the error and load events by hand and takes one avatar
 * through three sources in order.
 */
import { cleanup, fireEvent, render } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { avatarColor, avatarInitial, ParticipantAvatar, rowsNeedingHandle } from './Participant';
import { colors } from './theme';

afterEach(cleanup);

test('a picture that does not load gives way to the initial, until another one has come', () => {
  const { container, rerender } = render(<ParticipantAvatar src="https://pictures.test/a.png" name="Mia" />);
  const picture = () => container.querySelector('img');
  fireEvent.error(picture()!);
  expect([picture(), container.textContent]).toEqual([null, 'M']);
  rerender(<ParticipantAvatar src="https://pictures.test/b.png" name="Mia" />);
  // The failed source is still remembered, so the new picture is present but hidden beside the
  // initial until its load event clears the failure.
  expect([picture()?.hidden, container.textContent]).toEqual([true, 'M']);
  fireEvent.load(picture()!);
  expect([picture()?.hidden, container.textContent]).toEqual([false, '']);
  const shown = picture();
  rerender(<ParticipantAvatar src="https://pictures.test/c.png" name="Mia" />);
  // The browser keeps the old picture in the same element until the new one is there.
  expect([picture(), picture()?.src]).toEqual([shown, 'https://pictures.test/c.png']);
});

test('the initial and its colour come from the name', () => {
  expect(['  @@éclair ', '@@', '👩‍🎤 Luna'].map(avatarInitial)).toEqual(['É', '?', '👩‍🎤']);
  // Trimming comes before hashing, so both spellings of abc give 96354; the empty name keeps the
  // starting hash 0.
  expect(['abc', ' abc ', ''].map(avatarColor)).toEqual(
    [2, 2, 0].map((index) => colors.sideFallbacks[index]),
  );
});

test('a handle is needed only between rows of the same name', () => {
  const rows = [
    { name: 'Alpha', handle: 'one' },
    { name: 'alpha ', handle: 'two' },
    { name: 'ALPHA', handle: ' ' },
    { name: 'Beta', handle: 'three' },
  ];
  // The third row shares its name with two others, but its handle is blank and could tell nothing
  // apart.
  expect(rowsNeedingHandle(rows)).toEqual([true, true, false, false]);
});
