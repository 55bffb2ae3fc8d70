import type { CommandFamily, CommandHandler } from '../commands';
import { game } from './game';
import { pk } from './pk';
import { room } from './room';

/** One file for each command family. A new family is written beside these and entered here. */
export const families: Record<string, CommandFamily> = { game, pk, room };

/** Finds the handler of "family.verb"; names from outside find only what is entered here. */
export function handlerOf(cmd: string): CommandHandler | undefined {
  return lookUp(cmd, 'commands');
}

/** Finds a step that a command arranged for later. */
export function stepOf(cmd: string): CommandHandler | undefined {
  return lookUp(cmd, 'steps');
}

function lookUp(cmd: string, kind: 'commands' | 'steps'): CommandHandler | undefined {
  const dot = cmd.indexOf('.');
  const name = cmd.slice(0, dot);
  const verb = cmd.slice(dot + 1);
  const handlers = Object.hasOwn(families, name) ? families[name]?.[kind] : undefined;
  return handlers && Object.hasOwn(handlers, verb) ? handlers[verb] : undefined;
}
