import type { RoomCommand } from '@kelvo/protocol';

export function pkStartCmd(durationSec: number): RoomCommand<'pk.start'> {
  return { cmd: 'pk.start', durationMs: Math.max(1, Math.round(durationSec)) * 1000 };
}
