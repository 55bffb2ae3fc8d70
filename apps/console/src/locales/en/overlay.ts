/*
 * Holds the English text for two console areas: the dialog that hands out widget links, and the
 * editor where a streamer rewords on-screen text or turns parts of a widget on and off. Almost
 * everything is a plain string read by key; the one function inserts a size known only at run
 * time. The type is imported from the zh-TW locale, so that locale sets the shape the compiler
 * holds this one to. Being a type-only import, it is erased on compile and pulls no Chinese text
 * in at run time.
 */
import type { OverlayTexts } from '../zh-TW/overlay';

/**
 * Keys under slots and blocks are full dotted ids and must be kept character for character; only
 * the values are wording. The two tables are separate even where an id is in both:
 * 'warmup.likeReached' names the banner's text under slots and the switch that pops it under
 * blocks. Under vars, each key is a variable's name and its value explains it, so translate the
 * value and leave n, name, entries, tickets and total alone. Order matters for reading: the hints
 * that say 'Same as above' lean on the winner-slot heading before them, so moving those entries
 * would leave them pointing at nothing.
 */
export const overlay: OverlayTexts = {
  overlayLinks: {
    modalTitle: '🔗 Widget Link Manager',
    currentSectionTitle: 'Current widget',
    currentSectionHint:
      'This is the link for whatever you have open right now. Switch game and this switches with you. The full list below is for when you want to stack several widgets at once.',
    categoryAll: 'All',
    categoryScoring: 'Scoring Games',
    categoryInteract: 'Audience Interaction',
    categoryOthers: 'Rankings/Other',
    baseUrlLabel: 'Widget URL (advanced)',
    baseUrlHint: 'Once set, all widget links copied below will use this URL.',
    searchPlaceholder: 'Search widget name (e.g. wheel, PK)',
    clearButton: 'Clear',
    noResults: 'No matching widget links found.',
    // The size arrives as finished text and is inserted untouched, so the caller settles the
    // separator and any unit: '720 × 1280' becomes 'Suggested 720 × 1280'. Nothing here checks it,
    // and an empty string would leave the word 'Suggested' with a trailing space, so the label
    // only makes sense for a widget that has a size. The word should stay in step with footerHint,
    // which tells the streamer to set 'the suggested size' after pasting the link.
    suggestedSizeLabel: (size: string) => `Suggested ${size}`,
    copyButton: 'Copy',
    copiedCheckLabel: 'Copied ✓',
    retryLink: 'Retry',
    resetHint:
      'If a link leaks, resetting invalidates every existing link — you will need to copy and paste them again.',
    resetButton: 'Reset all widget links',
    resetConfirm: 'Reset? All existing links stop working',
    resetDone: 'Reset done. Copy the links again and paste them back into TikTok LIVE Studio.',
    resetFailed: 'Reset failed, please try again later',
    footerHint:
      'Tip: add a "Browser Source" in TikTok LIVE Studio, paste the copied link, and set the suggested size.',
  },
  textSlots: {
    slots: {
      'luckyFans.winnerCountLabel': {
        label: 'Winner-slot heading',
        hint: 'Viewers must be able to work out their odds, so you can reword this field but not hide it',
      },
      'luckyFans.winnerCountValue': {
        label: 'Winner-slot number',
        vars: {
          n: 'how many winners this round draws',
        },
      },
      'luckyFans.entryCountLabel': {
        label: 'Entrant-count heading',
        hint: 'Same as above, required for compliance',
      },
      'luckyFans.entryCountValue': {
        label: 'Entrant-count number',
        vars: {
          n: 'how many people have entered so far',
        },
      },
      'luckyFans.thresholdLabel': {
        label: 'Threshold heading',
        hint: 'Same as above, required for compliance',
      },
      'luckyFans.thresholdValue': {
        label: 'Threshold number',
        vars: {
          n: 'how many diamonds a single gift must reach to count as an entry',
        },
      },
      'luckyFans.ticketToast': {
        label: 'Gift-to-ticket popup',
        vars: {
          name: 'nickname of the viewer who just sent a gift',
          n: 'how many tickets they just earned',
        },
      },
      'luckyFans.lockBanner': {
        label: 'Entries-closed banner',
        vars: {
          entries: 'how many people entered this round',
          tickets: 'how many tickets were handed out this round',
        },
      },
      'luckyFans.rolling': {
        label: 'Drawing',
      },
      'luckyFans.winnerPrefix': {
        label: 'Winner prefix',
      },
      'luckyFans.title': {
        label: 'Title',
      },
      'warmup.title': {
        label: 'Title',
        hint: 'Classic has no title band; the other styles show it.',
      },
      'warmup.commentLabel': {
        label: 'Comment track heading',
      },
      'warmup.likeLabel': {
        label: 'Like track heading',
      },
      'warmup.commentReached': {
        label: 'Comment goal banner',
      },
      'warmup.likeReached': {
        label: 'Like goal banner',
      },
      'warmup.giftLabel': {
        label: 'Gift track heading',
      },
      'warmup.followLabel': {
        label: 'Follow track heading',
      },
      'warmup.giftReached': {
        label: 'Gift goal banner',
      },
      'warmup.followReached': {
        label: 'Follow goal banner',
      },
      'warmup.commentCaption': {
        label: 'Comment caption',
        hint: 'Shown under the count, e.g. what viewers get when it fills. Circles always show it (clear it to hide); panels show it only when you type one.',
      },
      'warmup.likeCaption': {
        label: 'Like caption',
        hint: 'Shown under the count, e.g. what viewers get when it fills. Circles always show it (clear it to hide); panels show it only when you type one.',
      },
      'warmup.giftCaption': {
        label: 'Gift caption',
        hint: 'Shown under the count, e.g. what viewers get when it fills. Circles always show it (clear it to hide); panels show it only when you type one.',
      },
      'warmup.followCaption': {
        label: 'Follow caption',
        hint: 'Shown under the count, e.g. what viewers get when it fills. Circles always show it (clear it to hide); panels show it only when you type one.',
      },
      'poll.header': {
        label: 'Caption',
        hint: 'The line of text on the poll board (for example, telling viewers how to vote)',
        vars: {
          total: 'how many votes have been cast so far',
        },
      },
      'omikuji.fortuneLabel': {
        label: 'Omikuji label',
        hint: 'Vertical text printed on the front of the omikuji tube',
      },
      'divination.title': {
        label: 'Title',
        hint: 'The line at the top of the card',
      },
      'divination.idleHint': {
        label: 'Waiting message',
        hint: 'Shown in the middle of the card before a reading starts',
      },
    },
    blocks: {
      'luckyFans.countdown': {
        label: 'Countdown',
      },
      'warmup.comment': {
        label: 'Comment track',
      },
      'warmup.like': {
        label: 'Like track',
      },
      'warmup.commentReached': {
        label: 'Pop banner when comments hit the goal',
      },
      'warmup.likeReached': {
        label: 'Pop banner when likes hit the goal',
      },
      'warmup.gift': {
        label: 'Gift track',
      },
      'warmup.follow': {
        label: 'Follow track',
      },
      'warmup.giftReached': {
        label: 'Pop banner when gifts hit the goal',
      },
      'warmup.followReached': {
        label: 'Pop banner when follows hit the goal',
      },
      'warmup.giftName': {
        label: 'Show the gift name on the circle',
      },
    },
  },
};
