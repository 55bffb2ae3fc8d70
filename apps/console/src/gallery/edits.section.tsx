/*
 * Shows which settings reach the observer of a `GameConfigTargetProvider` when rules are changed.
 * `Rules` sends through `useConfigSend`, and `record` appends what it receives to the output
 * below. `Rules` is a component of its own because the hook has to be called beneath the provider.
 */
import type { GauntletTieRule } from '@kelvo/protocol';
import { useCallback, useEffect, useState } from 'react';
import type { CommandObserver } from '../commands/sendEdit';
import { GameConfigTargetProvider, useConfigSend } from '../commands/targetContext';
import { Button, Modal } from '../components/kit';
import { NumberField, SelectField } from '../components/kit/fields';
import type { GallerySection } from './section';

const TIE_RULES = [
  { value: 'allow_draw', label: 'Draw' },
  { value: 'defender_wins_ties', label: 'Defender wins' },
] as const;

export default {
  title: 'What a card records',
  Content: function Edits() {
    const [recorded, setRecorded] = useState<string[]>([]);
    // Needs no dependencies, since the updater function receives the latest list. Its identity
    // therefore survives the renders that recording causes.
    const record = useCallback<CommandObserver>((commands) => {
      // The command name is left out: `{ cmd: 'gauntlet.configure', playerCount: 3 }` is recorded
      // as `{"playerCount":3}`.
      const settings = commands.map(({ cmd, ...setting }) => JSON.stringify(setting));
      setRecorded((before) => [...before, ...settings]);
      return undefined;
    }, []);
    return (
      <GameConfigTargetProvider onUserCommand={record}>
        <Rules />
        <output aria-label="Recorded">{recorded.join(' ')}</output>
      </GameConfigTargetProvider>
    );
  },
} satisfies GallerySection;

/** Every change is followed by one that the panel makes by itself. */
function Rules() {
  const { sendCmd, sendChecked } = useConfigSend();
  const [rules, setRules] = useState({ tieRule: 'allow_draw' as GauntletTieRule, playerCount: 2 });
  const [isOpen, setOpen] = useState(false);

  // Sends only the setting that changed, while the local state keeps the full set for the effect
  // below.
  function change(setting: Partial<typeof rules>) {
    setRules({ ...rules, ...setting });
    void sendChecked({ cmd: 'gauntlet.configure', ...setting });
  }

  // Runs after mounting and after every change, with all the rules and marked as automatic.
  // Setting the players to 3 thus sends `playerCount` alone first, then `tieRule` and
  // `playerCount` together.
  useEffect(() => {
    sendCmd({ cmd: 'gauntlet.configure', ...rules }, { automatic: true });
  }, [sendCmd, rules]);

  return (
    <>
      <SelectField
        label="On a tie"
        value={rules.tieRule}
        options={TIE_RULES}
        onChange={(tieRule) => change({ tieRule })}
      />
      <Button onClick={() => setOpen(true)}>More rules</Button>
      <Modal open={isOpen} onClose={() => setOpen(false)} title="More rules">
        <NumberField
          label="Players on stage"
          value={rules.playerCount}
          min={2}
          max={8}
          onChange={(playerCount) => change({ playerCount })}
        />
      </Modal>
    </>
  );
}
