/*
 * Checks and stores the settings of the overlays, from styles and texts to sound and effects.
 * Simple families copy the named fields into their part of the room, while others refuse values
 * that aren't allowed or work out a merged one. The poll's style and texts are tied to the poll
 * family: they are locked while it runs, and a new style also goes into its saved set.
 */
import {
  isOneOf,
  isWidgetStyleAllowed,
  LAGGING_SCENE_CONFIG_DEFAULT,
  type LaggingSceneConfig,
  LEGACY_BLOCK_ALIASES,
  mergePatch,
  normalizeLaggingSceneLevels,
  OVERLAY_FONT_IDS,
  presentSets,
  type RoomState,
  type RoomStatePatch,
  settlementGraceMsOf,
} from '@kelvo/protocol';
import { type Families, pickFields, storeAllIn, storeIn } from '../commands';
import { giftCatalogue } from '../giftCatalogue';
import { isRunning, pollSets } from './poll';

/** Settings that need no game: looks, texts, sound and effects of all overlays. Each family is a line or two. */
export const roomSettings: Families<
  | 'widget'
  | 'text'
  | 'block'
  | 'display'
  | 'sound'
  | 'scoring'
  | 'fx'
  | 'interactionFeed'
  | 'fansBubble'
  | 'fountain'
  | 'gift'
  | 'console'
> = {
  widget: {
    commands: {
      setStyle(room, { widget, style }) {
        if (typeof widget !== 'string' || !isWidgetStyleAllowed(widget, style))
          return { error: 'invalid_style' };
        if (widget === 'poll' && isRunning(room)) return { error: 'poll_running' };
        // `presentSets` gets the room with this patch merged in, so the poll's set is stored with
        // the new style and not the one before.
        const patch: RoomStatePatch = { widgetStyles: { [widget]: style } };
        // The poll's look belongs to its set in use.
        return {
          patch:
            widget === 'poll' && room.poll
              ? { ...patch, poll: presentSets(pollSets, mergePatch(room, patch)) }
              : patch,
        };
      },
    },
  },
  text: {
    commands: {
      set(room, { key, value }) {
        if (typeof key !== 'string') return { error: 'invalid_text_slot' };
        if (key.startsWith('poll.') && isRunning(room)) return { error: 'poll_running' };
        // The old entry is taken out first, so a key appears once. A value that is not a string
        // removes the text, while an empty string is kept as a text.
        const others = (room.customText ?? []).filter((entry) => entry.key !== key);
        return { patch: { customText: typeof value === 'string' ? [...others, { key, value }] : others } };
      },
      // Without a group, all texts go. With the group `poll`, `poll.title` goes but
      // `pollster.title` stays, because the dot is part of the comparison.
      reset: ({ customText = [] }, { group }) => ({
        patch: {
          customText: customText.filter((entry) => group !== undefined && !entry.key.startsWith(`${group}.`)),
        },
      }),
    },
  },
  block: {
    commands: {
      setVisible({ hiddenBlocks = [] }, { key, visible }) {
        if (typeof key !== 'string') return { error: 'invalid_block' };
        // Old names are first replaced by the blocks they stand for. Showing one of these blocks
        // then leaves the others hidden, which would not work with the old name still in the list.
        const hiddenNow = hiddenBlocks.flatMap((hidden) => LEGACY_BLOCK_ALIASES[hidden] ?? hidden);
        const others = hiddenNow.filter((hidden) => hidden !== key);
        return { patch: { hiddenBlocks: visible ? others : [...others, key] } };
      },
    },
  },
  display: {
    commands: {
      setFont: (_room, { font }) =>
        isOneOf(OVERLAY_FONT_IDS, font) ? { patch: { overlayFont: font } } : { error: 'invalid_font' },
    },
  },
  sound: { commands: { set: storeIn('sound', ['enabled', 'volume']) } },
  scoring: {
    commands: {
      // A value is accepted if `settlementGraceMsOf` gives it back unchanged; one that it would
      // alter is refused and not quietly adjusted.
      setSettlementGrace: (_room, { settlementGraceMs }) =>
        settlementGraceMsOf(settlementGraceMs) === settlementGraceMs
          ? { patch: { settlementGraceMs } }
          : { error: 'invalid_settlement_grace' },
    },
  },
  fx: {
    commands: {
      // `laggingScene` is left out of the patch when the command has none, so changing the
      // percentage alone doesn't touch the scene.
      configure: (room, command) => ({
        patch: {
          fx: {
            ...pickFields(command, ['freezeTopPercent']),
            ...(command.laggingScene !== undefined && {
              laggingScene: mergedScene(room, command.laggingScene as Partial<LaggingSceneConfig>),
            }),
          },
        },
      }),
    },
  },
  interactionFeed: {
    commands: { configure: storeIn('interactionFeed', ['enabled', 'like', 'follow', 'comment']) },
  },
  fansBubble: { commands: { configure: storeAllIn('fansBubble') } },
  fountain: { commands: { configure: storeAllIn('fountain') } },
  gift: {
    commands: {
      refreshCatalog: (_room, _command, { now, lang }) => ({
        patch: { giftCatalog: giftCatalogue(now, lang) },
      }),
    },
  },
  /** The server only writes down what went wrong with a console's update. */
  console: { commands: { updateProblem: () => undefined } },
};

/** Levels are given one by one: an empty record leaves a level as it is. */
function mergedScene(room: RoomState, { levels, ...scene }: Partial<LaggingSceneConfig>) {
  const stored = normalizeLaggingSceneLevels(
    room.fx?.laggingScene.levels ?? LAGGING_SCENE_CONFIG_DEFAULT.levels,
  );
  // Levels are matched by position and the full list is returned: `[{}, { x: 1 }]` changes just
  // `x` of the second. Entries beyond the stored levels are ignored, since the loop runs over the
  // stored ones.
  return {
    ...scene,
    ...(levels && {
      levels: normalizeLaggingSceneLevels(stored.map((level, index) => ({ ...level, ...levels[index] }))),
    }),
  };
}
