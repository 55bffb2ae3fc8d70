import { fireEvent, screen } from '@testing-library/react';

/** What the streamer's hands do. */

export const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));

/** Types a text, and leaves the field. */
export function enter(field: HTMLElement, value: string) {
  fireEvent.change(field, { target: { value } });
  fireEvent.blur(field);
}
