import { expect, test } from 'vitest';
import { stripRetiredPkCommands, stripRetiredPresetCommands } from './retiredCommands';

const playMode = { cmd: 'pk.setPlayMode', playMode: 'sticker' };

test('retired commands and fields leave a card, and nothing else does', () => {
  const kept = [
    playMode,
    null,
    'text',
    { cmd: 'fx.configure' },
    { cmd: 'pk.setEffectThresholds', thresholds: [] },
  ];
  expect(
    stripRetiredPkCommands([
      ...kept,
      { cmd: 'pk.setVictoryLap', enabled: true },
      { cmd: 'fx.thaw' },
      { cmd: 'fx.configure', freezeThresholdDiamonds: 5 },
      { cmd: 'fx.configure', freezeTopPercent: 3, freezeHintEnabled: true },
      {
        cmd: 'pk.setEffectThresholds',
        thresholds: { persistentGapSeconds: 2, persistentGapCooldownSeconds: 3 },
      },
      { cmd: 'pk.setEffectThresholds', thresholds: { criticalGiftDiamonds: 100, persistentGapSeconds: 20 } },
    ]),
  ).toEqual([
    ...kept,
    { cmd: 'fx.configure', freezeTopPercent: 3 },
    { cmd: 'pk.setEffectThresholds', thresholds: { criticalGiftDiamonds: 100 } },
  ]);
});

test('a file of any shape passes', () => {
  const file = { presets: [{ id: 1, cmds: [{ cmd: 'fx.thaw' }, playMode] }, { cmds: null }, 7], other: 1 };
  expect(stripRetiredPresetCommands(file)).toEqual({
    presets: [{ id: 1, cmds: [playMode] }, { cmds: null }, 7],
    other: 1,
  });
  for (const odd of [null, [], { presets: 'none' }]) expect(stripRetiredPresetCommands(odd)).toBe(odd);
});
