import { gauntletIdentityDisplayOf } from '@kelvo/protocol';
import type { ConfigSender } from '../../commands/configSender';
import { gauntletSeatCount } from '../../commands/gauntletSeats';
import { useConfigSend, useConfigState } from '../../commands/targetContext';
import { Panel, SettingsGroup } from '../../components/kit';
import { STR } from '../../locales';
import { IdentityDisplaySwitches } from '../common/IdentityDisplaySwitches';
import { GauntletBarColors, GauntletIdentityLayoutPicker, GauntletTrialLook } from './boardLook';
import type { BoardSend } from './boardProps';
import { GauntletBoardDisplaySettings, GauntletGifterAvatarSwitch } from './boardSettings';

/** Sets up the gauntlet. */
export function GauntletControl() {
  const gauntlet = useConfigState((room) => room.gauntlet);
  const sender = useConfigSend();
  const seats = gauntletSeatCount(gauntlet);
  const board = { gauntlet, send: boardSend(sender) };
  return (
    <Panel title={STR.gauntlet.title} helpHint={STR.gauntlet.helpHint}>
      <SettingsGroup title={STR.components.settingsKit.appearance}>
        <GauntletTrialLook {...board} />
        <GauntletBarColors
          gauntlet={gauntlet}
          seats={seats}
          seatLabels={seatLabels(seats)}
          captureSend={() => boardSend(sender.captureUserAction())}
        />
        <GauntletIdentityLayoutPicker {...board} />
        <IdentityDisplaySwitches
          value={gauntletIdentityDisplayOf(gauntlet)}
          onChange={(identityDisplay) => sender.sendCmd({ cmd: 'gauntlet.configure', identityDisplay })}
          extra={seats <= 2 && <GauntletGifterAvatarSwitch {...board} />}
        />
        <GauntletBoardDisplaySettings {...board} />
      </SettingsGroup>
    </Panel>
  );
}

function boardSend({ sendChecked }: ConfigSender): BoardSend {
  return (boardDisplay) => sendChecked({ cmd: 'gauntlet.configure', boardDisplay });
}

function seatLabels(seats: number): string[] {
  const { defenderLabel, challengerLabel, seatLabel } = STR.gauntlet;
  const challengers = Array.from({ length: seats - 1 }, (_, index) => seatLabel(index + 1));
  return [defenderLabel, ...(seats > 2 ? challengers : [challengerLabel])];
}
