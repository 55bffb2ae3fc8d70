import { groupTexts, withGroupTexts } from '../looks/customText';
import type { RoomStatePatch } from '../room/messages';
import type { RoomState } from '../room/roomState';
import {
  type DrawToolConfiguration,
  type DrawToolId,
  emptyDrawTools,
  pickDrawToolSettings,
} from './drawTools';
import { type PollConfiguration, pollSettingsOf } from './poll';
import type { InteractionConfiguration, SetList } from './savedSets';

/** A tool with named sets of its settings. One is in use: the tool shows it, and every edit goes into it. */
export interface SetKeeper<Configuration extends InteractionConfiguration> {
  /** The texts whose keys begin with it travel with the sets. */
  group: string;
  /** Nothing while the tool has no record. */
  saved: (room: RoomState) => Partial<SetList<Configuration>> | null | undefined;
  /** What the tool shows now, as a set of that name. */
  current: (room: RoomState, name: string) => Configuration;
  /** The change that gives the tool other sets, and the content of one of them where it is named. */
  changed: (room: RoomState, sets: Partial<SetList<Configuration>>, shown?: Configuration) => RoomStatePatch;
}

export function drawToolSets(tool: DrawToolId): SetKeeper<DrawToolConfiguration> {
  return {
    group: tool,
    saved: ({ drawTools }) => drawTools?.[tool],
    current: ({ drawTools }, name) => ({
      name,
      ...pickDrawToolSettings((drawTools ?? emptyDrawTools())[tool]),
      customText: {},
      hiddenBlocks: [],
    }),
    changed: (_room, sets, shown) =>
      ({ drawTools: { [tool]: { ...sets, ...(shown && pickDrawToolSettings(shown)) } } }) as RoomStatePatch,
  };
}

export const pollSets: SetKeeper<PollConfiguration> = {
  group: 'poll',
  saved: ({ poll }) => poll,
  current: ({ poll, widgetStyles }, name) => ({
    name,
    ...pollSettingsOf(poll),
    options: (poll?.options ?? []).map(({ id, label }) => ({ id, label })),
    style: widgetStyles?.poll ?? 'classic',
  }),
  changed(_room, sets, shown) {
    if (!shown) return { poll: sets };
    const options = (shown.options ?? []).map((option) => ({ ...option, votes: 0 }));
    return {
      poll: { ...sets, ...pollSettingsOf(shown), options },
      ...(shown.style && { widgetStyles: { poll: shown.style as 'classic' } }),
    };
  },
};

/** The sets as they are, the one in use with what the tool shows now. */
export function presentSets<Configuration extends InteractionConfiguration>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
): SetList<Configuration> {
  const { savedSets = [], activeSet = 0 } = keeper.saved(room) ?? {};
  const live = {
    ...keeper.current(room, savedSets[activeSet]?.name ?? ''),
    customText: groupTexts(room.customText, keeper.group),
    hiddenBlocks: savedSets[activeSet]?.hiddenBlocks ?? [],
  };
  const sets = savedSets.map((set, index) => (index === activeSet ? live : set));
  return { savedSets: sets.length > 0 ? sets : [live], activeSet };
}

/** The tool gets other sets, and takes the whole content of the one in use, its overlay texts too. */
export function withSets<Configuration extends InteractionConfiguration>(
  keeper: SetKeeper<Configuration>,
  room: RoomState,
  sets: SetList<Configuration>,
): RoomStatePatch {
  const shown = sets.savedSets[sets.activeSet];
  const customText = withGroupTexts(room.customText, keeper.group, shown?.customText);
  return { ...keeper.changed(room, sets, shown), ...(shown && { customText }) };
}
