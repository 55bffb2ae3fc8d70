/*
 * Checks which rows the links dialog offers for a given room, how tab and search narrow them, and
 * which one counts as the current row. Rows are turned into addresses with copyTarget, so the
 * first test compares the query that a copied link would carry.
 */
import { emptyRoomState, type RoomState } from '@kelvo/protocol';
import { expect, test } from 'vitest';
import type { WidgetId } from '../../../catalogue/widgetCatalogue';
import { copyTarget } from '../stageItem';
import { currentLinkRow, type LinkFilter, linkRowsOf, listedLinkRows } from './linkRows';

const room = emptyRoomState('r');
/**
 * Both copy the first timer of an empty room; the first has a blank name.
 */
const timers = [1, 2].map((id) => ({ ...room.timer!.items[0]!, id, name: id === 2 ? 'Break' : '' }));
const track = { count: 0, phase: 'idle', endsAt: null, target: null } as const;
const separate = {
  grouping: 'separate',
  layout: 'row',
  comment: { ...track, shape: 'circle' },
  like: track,
} as const;
const busy: RoomState = { ...room, timer: { items: timers }, warmup: separate };

/** What each row's link asks for beside the widget. */
const linksOf = (widget: WidgetId, state = busy) =>
  linkRowsOf(widget, state).map(({ item }) => new URL(copyTarget('https://o.test/?', item) ?? '').search);

test('a widget has one link, or one for each of its items', () => {
  expect(linksOf('poll')).toEqual(['']);
  expect(linksOf('timer')).toEqual(['?id=1', '?id=2']);
  expect(linksOf('warmup')).toEqual(['?track=comment', '?track=like']);
  // With both tracks hidden no item is left, so warmup falls back to one plain row and an empty
  // query.
  expect(linksOf('warmup', { ...busy, hiddenBlocks: ['warmup.comment', 'warmup.like'] })).toEqual(['']);
  expect(linksOf('audienceBadge')).toEqual([
    '?metric=viewersTotal',
    '?metric=giftersTotal',
    '?metric=giftsTotal',
  ]);
  const combined = { ...room.audienceBadge!, grouping: 'combined' as const };
  expect(linksOf('audienceBadge', { ...room, audienceBadge: combined })).toEqual(['?metric=all']);
  // An empty list still yields a row, which says why there is no link and therefore has no size.
  expect(linkRowsOf('timer', { ...room, timer: { items: [] } })).toMatchObject([{ size: undefined }]);
  // The size belongs to the item and not to the widget: two tracks, two sizes.
  expect(linkRowsOf('warmup', busy).map(({ size }) => /\d+×\d+/.exec(size ?? '')?.[0])).toEqual([
    '520×520',
    '960×400',
  ]);
});

test('tab and search both narrow the list; a hidden game is listed while it is on the stage', () => {
  const listed = (filter: Partial<LinkFilter>) => {
    const all = { category: 'all', search: '', stageWidget: undefined, ...filter } as const;
    return new Set(listedLinkRows(all, busy).map(({ widget }) => widget));
  };
  expect(listed({}).size).toBe(27);
  expect(listed({ stageWidget: 'teams' }).has('teams')).toBe(true);
  expect([...listed({ search: 'PK' })]).toEqual(['pk']);
  // The search alone finds pk, but pk is filed under another tab.
  expect(listed({ search: 'pk', category: 'interact' }).size).toBe(0);
  expect(listed({ category: 'others' }).size).toBe(0);
});

test('what is on the stage stands first, unless it has several links or none', () => {
  const shown = (['wheel', 'timer', 'warmup', 'audienceBadge', 'profileBorder'] as const).map(
    (widget) => currentLinkRow(widget, busy)?.widget,
  );
  // Timer, warmup and audienceBadge have a link per item here; profileBorder is not listed even
  // while on the stage.
  expect(shown).toEqual(['wheel', undefined, undefined, undefined, undefined]);
  // The empty room has no separate tracks, so warmup has a single row and qualifies.
  expect(currentLinkRow('warmup', room)?.widget).toBe('warmup');
});
