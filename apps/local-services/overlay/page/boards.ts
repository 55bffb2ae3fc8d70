/*
 * Turns room state into `Drawing` values for the widgets that count what viewers do. Each entry of
 * `BOARDS` is looked up by name and called with the room and the view; it reads both, changes
 * neither and returns plain data, so sorting is done on copies. Where a preview choice and an
 * address parameter name the same thing, the preview wins. Missing state mostly becomes an empty
 * board through defaults, while a missing audience badge gives no drawing at all.
 */
import {
  AUDIENCE_BADGE_METRICS,
  audienceBadgeShownMetrics,
  audienceBadgeViewersShown,
  memberBoardVisibleCount,
  pollVotePercent,
  type RankBoardState,
  rankRangeColumns,
  rankRangeOf,
  resolveEliminationLine,
  resolveMemberBoardLayout,
  sliceRankRange,
  warmupBoardTracks,
  warmupGridShape,
} from '@kelvo/protocol';
import { GIFT_RINGS } from '../../../console/art/pictures/goals';
import { colourAt } from '../../room/colours';
import { countdown, type Draw, shareOf, textOf } from './drawing';
import { LOOKS, lookNamed, lookOf } from './looks';

/** What viewers do, counted: polls, goals, rankings, badges. */

const MEDALS = ['🥇', '🥈', '🥉'];
/**
 * Ranks count from 1: rank 3 takes the last medal, and rank 4 finds none and becomes "4.".
 */
const placeOf = (rank: number) => MEDALS[rank - 1] ?? `${rank}.`;

/** Boards grow wider with their columns; their letters stay as large. */
const letters = (columns: number) => ({ 'font-size': `${100 / (2 + 13 * columns)}vw` });

/**
 * Makes the `Draw` for one of two boards with the same state shape; `title` is used only while the
 * state has none of its own.
 */
const rankBoard =
  (board: 'topLikers' | 'roundRank', title: string): Draw =>
  (room, { query }) => {
    const state: RankBoardState | undefined = room[board];
    const range = rankRangeOf(state, { from: query.get('rankFrom'), to: query.get('rankTo') });
    // Bars are measured against the first entry of the whole list, not of the range shown. With
    // 200 at the top, an entry of 50 fills 0.25 even on a page that starts at rank 4.
    const entries = state?.entries ?? [];
    const columns = rankRangeColumns(state, range);
    return {
      title: state?.title ?? title,
      look: lookOf(room, board),
      columns,
      css: letters(columns),
      rows: sliceRankRange(entries, range).map(({ rank, entry }) => ({
        label: `${placeOf(rank)} ${state?.showNickname === false ? '' : entry.nickname}`,
        value: state?.showCount === false ? '' : entry.count,
        share: shareOf(entry.count, entries[0]?.count),
        picture: state?.showAvatar === false ? null : entry.avatarUrl,
      })),
    };
  };

export const BOARDS: Readonly<Record<string, Draw>> = {
  topLikers: rankBoard('topLikers', '♥'),
  roundRank: rankBoard('roundRank', '◆'),

  poll(room, view) {
    const {
      question = '',
      options = [],
      endsAt,
      winnerId,
      resultDisplay = 'both',
      sortMode,
    } = room.poll ?? {};
    const total = options.reduce((sum, option) => sum + (option.votes ?? 0), 0);
    // Colours are given out in the order of the options, before any sorting, so an option keeps
    // its colour when live sorting moves its row.
    const shown = options.map(({ id, label, votes = 0 }, index) => {
      // With 3 of 4 votes the share is 0.75; before the first vote the total is 0, and both
      // percent and share are 0.
      const percent = `${pollVotePercent(votes, total)} %`;
      return {
        votes,
        label: `${id.toUpperCase()} ${label}`,
        value: { both: `${votes} · ${percent}`, percent, count: votes }[resultDisplay],
        share: shareOf(votes, total),
        colour: colourAt(index),
        isMarked: id === winnerId,
      };
    });
    // Without a question the header text stands in, with the total put into its placeholder. Live
    // sorting leaves options with equal votes in their set order.
    return {
      title: question || textOf(room, view, 'poll.header').replace('{total}', String(total)),
      clock: countdown(endsAt, view.now),
      look: lookOf(room, 'poll'),
      rows: sortMode === 'live' ? shown.toSorted((a, b) => b.votes - a.votes) : shown,
    };
  },

  warmup(room, view) {
    const { warmup } = room;
    const only = view.chosen.track ?? view.query.get('track');
    // Hidden tracks are dropped first, then all but the chosen one; with no choice all remaining
    // tracks are shown.
    const tracks = warmupBoardTracks(warmup, room.hiddenBlocks).filter((track) => !only || track === only);
    // One track of another shape is enough to make the whole widget a card. An empty list counts
    // as round, which is why the skin lookup below has a fallback for `tracks[0]`.
    const isRound = tracks.every((track) => warmup?.[track]?.shape === 'circle');
    const columns = { column: 1, row: tracks.length, grid: warmupGridShape(tracks.length).columns };
    return {
      title: isRound ? '' : textOf(room, view, 'warmup.title'),
      look: isRound
        ? (GIFT_RINGS[warmup?.[tracks[0] ?? 'like']?.skin ?? 'default'] ?? LOOKS.classic)
        : lookOf(room, 'warmup'),
      ...(isRound && { kind: 'bare' }),
      shape: isRound ? 'circle' : 'card',
      columns: columns[warmup?.layout ?? 'column'],
      css: {
        opacity: `${warmup?.opacity ?? 100}%`,
        // As large as the canvas of the layout allows.
        'font-size': { column: '7.5vw', grid: '5.5vw', row: '4.2vw' }[warmup?.layout ?? 'column'],
      },
      rows: tracks.map((track) => {
        const { count = 0, target = null, reached = false, icon } = warmup?.[track] ?? {};
        // False and a hidden, empty text both fall through to the normal label. A track without a
        // target shows its bare count and an empty bar.
        const told = reached && textOf(room, view, `warmup.${track}Reached`);
        return {
          label: told || textOf(room, view, `warmup.${track}Label`),
          value: target ? `${count} / ${target}` : count,
          share: shareOf(count, target),
          isMarked: reached || track === view.highlighted,
          ...(icon && { picture: icon }),
        };
      }),
      note: [...new Set(tracks.map((track) => textOf(room, view, `warmup.${track}Caption`)))]
        .filter(Boolean)
        .join(' · '),
    };
  },

  memberBoard({ memberBoard }) {
    const { title = '', members = [], layout, style, currentMemberId, eliminationLine } = memberBoard ?? {};
    const { columns, avatar, showName, showScore, rangeFrom } = resolveMemberBoardLayout(layout);
    const count = memberBoardVisibleCount(members.length, layout);
    // `rangeFrom` counts from 1, and sorting must come before the cut: from 3 with a count of 2
    // takes indexes 2 and 3, the third and fourth best.
    const ranked = members.toSorted((a, b) => b.score - a.score).slice(rangeFrom - 1, rangeFrom - 1 + count);
    const line = resolveEliminationLine(eliminationLine);
    // `index` counts within the cut, so `rangeFrom` is added to get the true place: index 1 from 3
    // is place 4, out when the line is at rank 3. By score, a member exactly on the line is out as
    // well.
    const isOut = (index: number, points: number) =>
      line.enabled && (line.judgment === 'score' ? points <= line.score : index + rangeFrom > line.rank);
    return {
      title,
      look: lookNamed(style),
      columns,
      css: { ...letters(columns), '--face': { none: '0', small: '1.1em', large: '1.7em' }[avatar] },
      rows: ranked.map((member, index) => ({
        label: `${placeOf(index + rangeFrom)} ${showName ? member.name : ''}`,
        value: showScore ? member.score : '',
        picture: avatar === 'none' ? null : member.avatar,
        isMarked: member.id === currentMemberId,
        ...(isOut(index, member.score) && { colour: '#e5484d', share: line.danger ? 1 : 0.02 }),
      })),
      ...(line.enabled && line.label && { note: line.label }),
    };
  },

  audienceBadge({ audienceBadge }, { chosen, query }) {
    if (!audienceBadge) return undefined;
    const isCombined = audienceBadge.grouping === 'combined';
    // Only names from the known list pass; anything else ends up as the first metric. A combined
    // badge ignores the choice.
    const metric = AUDIENCE_BADGE_METRICS.find((each) => each === (chosen.metric ?? query.get('metric')));
    const shown = isCombined
      ? audienceBadgeShownMetrics(audienceBadge)
      : [metric ?? AUDIENCE_BADGE_METRICS[0]];
    // The first metric shown sets style and background for the whole badge, also when several are
    // combined.
    const { style, background } = audienceBadge.looks[shown[0] ?? 'viewersTotal'];
    const icons = { viewersTotal: '👁', giftersTotal: '🎁', giftsTotal: '◆' };
    return {
      kind: 'badge',
      look: LOOKS.violet_galaxy,
      columns: audienceBadge.layout === 'row' ? shown.length : 1,
      css: {
        'font-size': `${audienceBadge.layout === 'row' && isCombined ? 1 : 1.6}em`,
        'border-radius': { pill: '99em', card: '.5em', stamp: '0' }[style],
        ...(style === 'stamp' && { 'border-style': 'dashed', rotate: '-3deg' }),
        ...(!background && { background: 'none', 'border-color': 'transparent' }),
      },
      rows: shown.map((each) => ({
        label: icons[each],
        value: each === 'viewersTotal' ? audienceBadgeViewersShown(audienceBadge) : audienceBadge[each],
      })),
    };
  },

  giftCounter: ({ giftCounter }) => ({
    rows: (giftCounter?.items ?? [])
      .filter((item) => item.visible)
      .map((item) => {
        // The item type has no count, hence the cast; a missing count reads as 0. Past the target
        // the text goes on, as in "12 / 10", while the bar stops at 1.
        const { count = 0 } = item as { count?: number };
        return {
          label: item.customName || item.giftName,
          value: `${count} / ${item.target}`,
          share: shareOf(count, item.target),
        };
      }),
  }),

  mergeRank: ({ mergeRank }) => ({ title: `◆ ${mergeRank?.personal.length ?? 0}` }),
  mergeRankTeam: ({ mergeRank }) => ({ title: `◆ ${mergeRank?.teams.length ?? 0}` }),
};
