import { TextField } from '../../components/kit/fields';
import { SwitchSetting, useSetting } from '../common/settings';
import type { MachineGame } from './games';

/** What the widget says while nobody plays. Stands in a `FieldGrid`. */
export function IdlePrompt({ game }: { game: MachineGame }) {
  const { strings, settings } = game;
  return (
    <PromptField
      game={game}
      field="idleText"
      label={strings.idleTextLabel}
      help={strings.idleTextHelpHint}
      action={<SwitchSetting of={settings} field="idleTextEnabled" label={strings.idleTextEnabledLabel} />}
    />
  );
}

/** What it says to those who win nothing. */
export function MissText({ game }: { game: MachineGame }) {
  return <PromptField game={game} field="missText" label={game.strings.missTextLabel} />;
}

type PromptFieldProps = Omit<Parameters<typeof TextField>[0], 'value' | 'onChange'> & {
  game: MachineGame;
  field: 'idleText' | 'missText';
};

/** An empty text is not taken: the widget would have nothing to say. */
function PromptField({ game, field, ...look }: PromptFieldProps) {
  const [text, change] = useSetting(game.settings, field);
  return <TextField {...look} wide trim value={text} onChange={(typed) => typed !== '' && change(typed)} />;
}
