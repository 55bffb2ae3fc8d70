import { groupTexts, withGroupTexts } from '../looks/customText';
import { pickDrawToolSettings } from '../tools/drawTools';
import { type PollConfiguration, pollSettingsOf } from '../tools/poll';
import type { Changes } from './change';
import { ofTool } from './tools';

/**
 * The tool takes over all that the chosen set holds, and the set it leaves keeps what the tool has now: whoever edits or
 * comes back before the room answers builds on that.
 */
export const savedSetChanges = {
  'drawTool.switchSet'({ drawTools, customText }, { tool, index }) {
    const record = drawTools?.[tool];
    const { activeSet = 0, savedSets = [] } = record ?? {};
    if (index === activeSet) return ofTool(tool, { activeSet });
    const [set, left] = [savedSets[index], savedSets[activeSet]];
    if (!record || !set || !left) return undefined;
    const kept = { ...left, ...pickDrawToolSettings(record), customText: groupTexts(customText, tool) };
    return {
      ...ofTool(tool, {
        ...pickDrawToolSettings(set),
        activeSet: index,
        savedSets: savedSets.with(activeSet, kept),
      }),
      customText: withGroupTexts(customText, tool, set.customText),
    };
  },

  'poll.switchSet'({ poll, widgetStyles, customText }, { index }) {
    const { activeSet = 0, savedSets = [], options = [] } = poll ?? {};
    if (index === activeSet) return { poll: { activeSet } };
    const [set, left] = [savedSets[index], savedSets[activeSet]];
    if (!set || !left) return undefined;
    const kept: PollConfiguration = {
      ...left,
      ...pollSettingsOf(poll),
      options: options.map(({ id, label }) => ({ id, label })),
      ...(widgetStyles?.poll && { style: widgetStyles.poll }),
      customText: groupTexts(customText, 'poll'),
    };
    return {
      poll: {
        ...pollSettingsOf(set),
        options: (set.options ?? []).map((option) => ({ ...option, votes: 0 })),
        activeSet: index,
        savedSets: savedSets.with(activeSet, kept),
      },
      ...(set.style && { widgetStyles: { poll: set.style as 'classic' } }),
      customText: withGroupTexts(customText, 'poll', set.customText),
    };
  },
} satisfies Changes;
