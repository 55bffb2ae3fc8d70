/*
 * Plays two rooms through the banner to check its role and where its button leads.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { useConsole } from '../../store/console';
import { changeRoom, playRoom } from '../../testing/playedRoom';
import { TIKTOK_HANDLE_INPUT_ID } from './handleInput';
import { TiktokNotConnectedBanner } from './TiktokNotConnectedBanner';

afterEach(cleanup);

test('an ended live is a status, a fault an alert; the button leads to the account, if there is a field for it', () => {
  playRoom();
  const { connection } = useConsole.getState().state;
  // An ended live is reported even without a running round or live mode.
  changeRoom({ connection: { ...connection, errorCode: 'live_ended' } });
  const first = render(<TiktokNotConnectedBanner />);
  expect(screen.getByRole('status')).toBeTruthy();
  // No account field is on the page at this point.
  fireEvent.click(screen.getByRole('button'));
  first.unmount();

  // A fault is reported only during a round or in live mode, so live mode is switched on first.
  useConsole.setState({ liveMode: true });
  changeRoom({ connection: { ...connection, source: 'error' } });
  render(
    <>
      <TiktokNotConnectedBanner />
      <input id={TIKTOK_HANDLE_INPUT_ID} defaultValue="mia" />
    </>,
  );
  expect(screen.getByRole('alert')).toBeTruthy();
  fireEvent.click(screen.getByRole('button'));
  const field = screen.getByRole<HTMLInputElement>('textbox');
  expect(document.activeElement).toBe(field);
  // The whole of 'mia' is selected, from 0 to 3, so typing replaces it.
  expect([field.selectionStart, field.selectionEnd]).toEqual([0, 3]);
});
