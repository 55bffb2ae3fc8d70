import {
  type CommandPayload,
  type DrawToolId,
  type DrawToolSector,
  type DrawToolState,
  isOneOf,
  isSameJson,
  type RoomState,
} from '@kelvo/protocol';
import { differenceBetween, withDifference } from './difference';

/**
 * What a draw tool can draw, in order. The room server takes texts and weights as bare lists, by place, and gives a new
 * prize its id.
 */
export type PrizeList = readonly DrawToolSector[];

export const isOfPrizes = ({ cmd }: CommandPayload) =>
  isOneOf(['drawTool.setLabels', 'drawTool.setWeights'], cmd);

export function prizesOf({ drawTools }: RoomState, tool: unknown): PrizeList {
  // An older room may lack a tool.
  const tools: Partial<Record<DrawToolId, DrawToolState>> = drawTools ?? {};
  return tools[tool as DrawToolId]?.sectors ?? [];
}

/** What an edit has made of the prizes `before`, made of those that there are `now`: each is followed by its id. */
export function prizesAgain(before: PrizeList, own: PrizeList, now: PrizeList): PrizeList {
  // Where the texts are as they were, each prize stands in its place, though the room may have given it an id since then.
  const isAsBefore = isSameJson(before.map(textOf), now.map(textOf));
  const present = isAsBefore ? now.map((prize, place) => ({ ...prize, id: before[place]!.id })) : now;
  const difference = differenceBetween(named(before), named(own));
  const again = difference ? withDifference(named(present), difference) : now;
  // The room takes what is added from the end of the list.
  return [...again.filter(hasId), ...again.filter((prize) => !hasId(prize))];
}

const textOf = ({ label }: DrawToolSector) => label;

const NEW = 'new ';
export const hasId = ({ id }: DrawToolSector) => Boolean(id) && !id.startsWith(NEW);

/** Those that the room has yet to give an id are the last ones, told apart by their order. */
function named(prizes: PrizeList): PrizeList {
  const known = prizes.filter(hasId).length;
  return prizes.map((prize, place) => (prize.id ? prize : { ...prize, id: `${NEW}${place - known}` }));
}
