import type { GiftDrawKind } from '@kelvo/protocol';
import { Panel } from '../../components/kit';
import { SwitchSetting } from '../common/settings';
import type { ToolPanelProps } from '../panelProps';
import { BingoConfigSection } from './bingo/BingoConfigSection';
import { BingoRoundStatus } from './bingo/BingoRoundStatus';
import { MACHINES, type MachineGame } from './games';
import { MachineSummary } from './live/MachineSummary';
import { SlotMachineHistory } from './live/SlotMachineHistory';
import { MachineLook, MachineTimings } from './look/MachineLook';
import { SlotMachinePrizeEditor } from './prizes/SlotMachinePrizeEditor';
import { TriggerSettings } from './trigger/TriggerSettings';

/** Sets up and watches any of the games that viewers play with gifts. */
export function SlotMachineControl({ tool, mode, pin }: ToolPanelProps) {
  const game = MACHINES[tool as GiftDrawKind];
  const { strings, settings } = game;
  const isSetUp = mode === 'config';
  return (
    <Panel
      title={strings.panelTitle}
      helpHint={strings.panelHelpHint}
      action={
        <>
          {isSetUp && <SwitchSetting of={settings} field="enabled" label={strings.enabledLabel} />}
          {pin}
        </>
      }
    >
      {isSetUp ? <MachineSettings game={game} /> : <MachineAtWork game={game} />}
    </Panel>
  );
}

function MachineSettings({ game }: { game: MachineGame }) {
  return (
    <>
      <TriggerSettings game={game} />
      {game.prizes ? (
        <SlotMachinePrizeEditor game={game} rules={game.prizes} />
      ) : (
        <BingoConfigSection game={game} />
      )}
      <MachineLook game={game} />
      <MachineTimings game={game} />
    </>
  );
}

function MachineAtWork({ game }: { game: MachineGame }) {
  return (
    <>
      {game.kind === 'bingo' && <BingoRoundStatus />}
      <MachineSummary game={game} />
      <SlotMachineHistory game={game} />
    </>
  );
}
