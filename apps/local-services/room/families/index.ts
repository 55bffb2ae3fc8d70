import { type CommandPayload, ownValue } from '@kelvo/protocol';
import type { Families, FamilyName, Handler } from '../commands';
import { attribution } from './attribution';
import { audienceBadge } from './audienceBadge';
import { blindBox } from './blindBox';
import { boardHistory } from './boardHistory';
import { divination } from './divination';
import { drawTool } from './drawTool';
import { game } from './game';
import { gauntlet } from './gauntlet';
import { giftCounter } from './giftCounter';
import { grid } from './grid';
import { hostProfile } from './hostProfile';
import { hostLibrary } from './hosts';
import { interactionSettings } from './interactionSettings';
import { luckyFans } from './luckyFans';
import { machines } from './machines';
import { memberBoard } from './memberBoard';
import { monopoly } from './monopoly';
import { pk } from './pk';
import { poll } from './poll';
import { profileBorder } from './profileBorder';
import { roundRank, topLikers } from './rankBoards';
import { room } from './room';
import { roomSettings } from './roomSettings';
import { sessionRank } from './sessionRank';
import { solo } from './solo';
import { song } from './song';
import { teams } from './teams';
import { timer } from './timer';
import { vipEntrance } from './vipEntrance';
import { votes } from './votes';
import { warmup } from './warmup';

/**
 * All command families, by the name that stands before the dot of a command. Viewer events reach them in this order:
 * a gift scores before anything counts scores. What concerns whole rooms is answered where rooms are kept.
 */
export const families: Families<Exclude<FamilyName, 'snapshot' | 'sandbox' | 'settings'>> = {
  attribution,
  room,
  game,
  pk,
  gauntlet,
  monopoly,
  grid,
  solo,
  song,
  votes,
  teams,
  hostProfile,
  hostLibrary,
  sessionRank,
  boardHistory,
  ...machines,
  drawTool,
  poll,
  luckyFans,
  timer,
  warmup,
  topLikers,
  roundRank,
  memberBoard,
  divination,
  blindBox,
  giftCounter,
  audienceBadge,
  vipEntrance,
  profileBorder,
  interactionSettings,
  ...roomSettings,
};

/** To a console's words every handler is the same: it looks at the fields itself. */
type AnyHandler = Handler<CommandPayload>;
type AnyFamily = { readonly [Kind in 'commands' | 'steps']?: Readonly<Record<string, AnyHandler>> };

/** Finds the handler of "family.verb"; names from outside find only what is entered here. */
export function handlerOf(cmd: string): AnyHandler | undefined {
  return lookUp(cmd, 'commands');
}

/** Finds a step that a command arranged for later. */
export function stepOf(cmd: string): AnyHandler | undefined {
  return lookUp(cmd, 'steps');
}

function lookUp(cmd: string, kind: 'commands' | 'steps'): AnyHandler | undefined {
  const dot = cmd.indexOf('.');
  const family = ownValue<unknown>(families, cmd.slice(0, dot)) as AnyFamily | undefined;
  return ownValue(family?.[kind] ?? {}, cmd.slice(dot + 1));
}
