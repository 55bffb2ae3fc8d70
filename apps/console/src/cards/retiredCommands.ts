import { isOneOf, isRecord, type JsonRecord } from '@kelvo/protocol';

/** Commands, and fields of commands, that older consoles wrote into cards and that no room takes any more. */

const RETIRED_PK_COMMANDS = [
  'pk.setVictoryLap',
  'pk.victoryLapSpin',
  'pk.victoryLapDismiss',
  'fx.thaw',
] as const;
const RETIRED_PK_EFFECT_THRESHOLD_KEYS = ['persistentGapSeconds', 'persistentGapCooldownSeconds'] as const;
const RETIRED_FREEZE_KEYS = ['freezeThresholdDiamonds', 'freezeHintEnabled'] as const;

/** A card's commands without what is retired. The list may come from a file: what is no command passes. */
export function stripRetiredPkCommands<Entry>(commands: readonly Entry[]): Entry[] {
  return commands.flatMap((entry) => (isRecord(entry) ? (stripRetired(entry) as Entry[]) : [entry]));
}

/** The same for every card of a card file, whatever shape the file has. */
export function stripRetiredPresetCommands(file: unknown): unknown {
  if (!isRecord(file) || !Array.isArray(file.presets)) return file;
  return {
    ...file,
    presets: file.presets.map((slot: unknown) =>
      isRecord(slot) && Array.isArray(slot.cmds)
        ? { ...slot, cmds: stripRetiredPkCommands(slot.cmds) }
        : slot,
    ),
  };
}

function stripRetired(command: JsonRecord): JsonRecord[] {
  if (isOneOf(RETIRED_PK_COMMANDS, command.cmd)) return [];
  if (command.cmd === 'pk.setEffectThresholds') return stripRetiredEffectThresholds(command);
  if (command.cmd !== 'fx.configure' || !hasAny(command, RETIRED_FREEZE_KEYS)) return [command];
  const rest = without(command, RETIRED_FREEZE_KEYS);
  return Object.keys(rest).length > 1 ? [rest] : [];
}

function stripRetiredEffectThresholds(command: JsonRecord): JsonRecord[] {
  const { thresholds } = command;
  if (!isRecord(thresholds) || !hasAny(thresholds, RETIRED_PK_EFFECT_THRESHOLD_KEYS)) return [command];
  const rest = without(thresholds, RETIRED_PK_EFFECT_THRESHOLD_KEYS);
  return Object.keys(rest).length > 0 ? [{ ...command, thresholds: rest }] : [];
}

const hasAny = (record: JsonRecord, keys: readonly string[]) =>
  keys.some((key) => Object.hasOwn(record, key));

function without(record: JsonRecord, keys: readonly string[]): JsonRecord {
  return Object.fromEntries(Object.entries(record).filter(([key]) => !keys.includes(key)));
}
