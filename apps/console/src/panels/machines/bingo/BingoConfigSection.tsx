import { FieldGrid, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import type { MachineGame } from '../games';
import { IdlePrompt } from '../Prompts';
import { BingoRangeEditor } from './BingoRangeEditor';

/** Bingo has numbers in place of prizes. */
export function BingoConfigSection({ game }: { game: MachineGame }) {
  const { rangeLabel, rangeHelp } = STR.bingo;
  return (
    <SettingsGroup title={rangeLabel} help={rangeHelp}>
      <BingoRangeEditor />
      <FieldGrid>
        <IdlePrompt game={game} />
      </FieldGrid>
    </SettingsGroup>
  );
}
