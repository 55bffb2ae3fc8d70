/*
 * Checks which pairs of widget and style pass as stored values, and that no style list repeats a
 * name.
 */
import { expect, test } from 'vitest';
import { isWidgetStyleAllowed, WIDGET_STYLE_OPTIONS } from './widgetStyles';

// Plain objects inherit "toString", so its row shows that inherited names do not count as widgets.
test.each([
  ['pk', 'copper_studio', true],
  ['grid', 'stage_aurora', true],
  ['teams', 'slate_card', false],
  ['raffle', 'classic', false],
  ['toString', 'length', false],
  ['poll', null, false],
])('a stored style of %s, %s, may be replayed: %s', (widget, style, allowed) => {
  expect(isWidgetStyleAllowed(widget, style)).toBe(allowed);
});

test('no widget lists a style twice', () => {
  for (const styles of Object.values(WIDGET_STYLE_OPTIONS)) expect(new Set(styles).size).toBe(styles.length);
});
