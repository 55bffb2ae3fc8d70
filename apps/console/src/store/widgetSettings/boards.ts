/*
 * Rebuilds the set-up of the member board, the two rank boards and the gift counter as commands,
 * from what the room state holds. Members, gift items and the counter's display are rewritten
 * field by field, which leaves members' scores and the items' progress behind. A missing board
 * gives no commands. The member and rank boards are put together from several commands, while the
 * gift counter goes as one configuration.
 */
import {
  emptyRoomState,
  type GiftCounterConfiguration,
  type GiftCounterDisplay,
  giftCounterScalePercent,
  type MemberBoardMember,
  type RoomCommand,
  type RoomState,
  resolveGiftCounterDisplay,
  type StoredGiftCounter,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { presentFields } from './changedFields';

/** The boards that rank members and viewers or count gifts. */

const UNTOUCHED_TITLE = emptyRoomState('').memberBoard.title;

/**
 * For the title, titleCustom decides when it is there, even as false; otherwise a title counts as
 * given when it differs from that of an empty room. One that isn't given goes out as an empty
 * text, so the receiving room keeps its own.
 */
export function memberBoardCmds({
  memberBoard,
  activeGame,
}: Pick<RoomState, 'memberBoard' | 'activeGame'>): RoomCommand[] {
  if (!memberBoard) return [];
  const { members, currentMemberId, title, titleCustom, style, source, layout, eliminationLine } =
    memberBoard;
  const layoutFields = [
    'columns',
    'perColumn',
    'fill',
    'avatar',
    'showName',
    'showScore',
    'rangeFrom',
    'rangeTo',
  ] as const;
  const lineFields = ['enabled', 'judgment', 'rank', 'score', 'label', 'danger'] as const;
  return roomCommands([
    { cmd: 'memberBoard.setMembers', members: (members ?? []).map(memberSettingsOf) },
    // In every other game the current member is a matter of the moment.
    activeGame === 'solo_spotlight' && { cmd: 'memberBoard.setCurrent', memberId: currentMemberId },
    // A room in which no title was ever set may not say whose this one is.
    { cmd: 'memberBoard.setTitle', title: (titleCustom ?? title !== UNTOUCHED_TITLE) ? title : '' },
    style && { cmd: 'memberBoard.setStyle', style },
    source && { cmd: 'memberBoard.setSource', source },
    layout && { cmd: 'memberBoard.setLayout', ...presentFields(layout, layoutFields) },
    eliminationLine && {
      cmd: 'memberBoard.setEliminationLine',
      ...presentFields(eliminationLine, lineFields),
    },
  ]);
}

/**
 * A disabled roster link is sent as hostId null even if a host id such as h1 is stored. With no
 * host id and no disabled link the field is absent, which keeps the two cases apart.
 */
function memberSettingsOf({ id, name, avatar, hostId, rosterLinkDisabled }: MemberBoardMember) {
  return {
    memberId: id,
    name,
    ...(avatar && { avatarUrl: avatar }),
    ...(rosterLinkDisabled ? { hostId: null } : hostId && { hostId }),
  };
}

export function rankBoardCmds(room: Pick<RoomState, 'roundRank' | 'topLikers'>): RoomCommand[] {
  return (['roundRank', 'topLikers'] as const).flatMap((name) => {
    const board = room[name];
    if (!board) return [];
    const shown = presentFields(board, [
      'rangeFrom',
      'rangeTo',
      'topN',
      'title',
      'showNickname',
      'showCount',
      'showAvatar',
    ]);
    // Compared with undefined below, because false is a setting too and has to be sent.
    const { counting } = board;
    return roomCommands([
      { cmd: `${name}.configure`, ...shown },
      counting !== undefined && { cmd: `${name}.setCounting`, counting },
    ]);
  });
}

export function giftCounterCmds({ giftCounter }: Pick<RoomState, 'giftCounter'>): RoomCommand[] {
  if (!giftCounter) return [];
  return [
    {
      cmd: 'giftCounter.applyConfiguration',
      configuration: captureGiftCounterConfiguration(giftCounter),
    },
  ];
}

/**
 * An item whose goal grew from 100 to 200 is captured with target 100. A missing goalEnabled
 * counts as true; only a stored false turns it off.
 */
function captureGiftCounterConfiguration(giftCounter: StoredGiftCounter) {
  const { items, completionAction, completionStep, goalEnabled, durationMs, display } = giftCounter;
  const configuration = {
    items: (items ?? []).map(({ giftId, giftName, customName, target, baseTarget, visible }) => ({
      giftId,
      giftName,
      customName: customName ?? '',
      // The goal that the streamer set, not one that grew during a round.
      target: baseTarget ?? target,
      visible,
    })),
    completionAction,
    completionStep,
    goalEnabled: goalEnabled !== false,
    durationMs,
    display: settingsDisplay(resolveGiftCounterDisplay(giftCounter), display?.scalePercent),
  };
  // What an older room lacks stays away.
  return configuration as GiftCounterConfiguration;
}

/**
 * Only the listed fields are passed on, so a new display setting has to be added here to be kept.
 * The scale comes from the stored value, not from the resolved display.
 */
function settingsDisplay(display: GiftCounterDisplay, scalePercent: unknown): GiftCounterDisplay {
  return {
    mode: display.mode,
    showName: display.showName,
    showPrice: display.showPrice,
    showContributors: display.showContributors,
    countEnabled: display.countEnabled,
    arrangement: display.arrangement,
    labelPosition: display.labelPosition,
    perPage: display.perPage,
    paging: display.paging,
    pageSeconds: display.pageSeconds,
    halo: display.halo,
    giftMotion: display.giftMotion,
    scalePercent: giftCounterScalePercent(scalePercent),
  };
}
