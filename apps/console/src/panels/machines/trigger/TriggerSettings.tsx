/*
 * Lets the streamer choose whether diamonds or chosen gifts set a machine in motion, and shows the
 * editor that fits the choice. The mode is read and written through useSetting. Species kinds get
 * DrawTierEditor in both modes, with the mode passed down to it; other kinds get a gift list in
 * gift mode and a single threshold field otherwise. The threshold is held as typed text until the
 * field is left, while edits of the gift list go straight to useMachineList.
 */
import { isSpeciesKind } from '@kelvo/protocol';
import { useId } from 'react';
import { TriggerModeCards } from '../../../components/blocks/gifts/TriggerControls';
import { Input, SettingsField, SettingsGroup } from '../../../components/kit';
import { useDraft } from '../../../components/kit/drafts';
import { useSetting } from '../../common/settings';
import { TriggerGiftField } from '../../common/TriggerGiftField';
import type { MachineGame } from '../games';
import { useMachineList } from '../lists';
import { DrawTierEditor } from './tiers/DrawTierEditor';

/** What viewers give to set a machine in motion. */
export function TriggerSettings({ game }: { game: MachineGame }) {
  const { kind, strings, settings } = game;
  const [mode, setMode] = useSetting(settings, 'triggerMode');
  return (
    <SettingsGroup title={strings.triggerModeLabel}>
      <TriggerModeCards
        label={strings.triggerModeLabel}
        value={mode}
        labels={{ diamonds: strings.triggerModeDiamonds, gift: strings.triggerModeGift }}
        hints={
          isSpeciesKind(kind)
            ? { diamonds: strings.triggerModeDiamondsHintTiers, gift: strings.triggerModeGiftHintTiers }
            : { diamonds: strings.triggerModeDiamondsHint, gift: strings.triggerModeGiftHint }
        }
        onPick={setMode}
      />
      {isSpeciesKind(kind) ? (
        <DrawTierEditor game={game} kind={kind} mode={mode} />
      ) : mode === 'gift' ? (
        <TriggerGifts game={game} />
      ) : (
        <Threshold game={game} />
      )}
    </SettingsGroup>
  );
}

/** Sends what it shows whenever it is left, so that a threshold can be set once more. */
function Threshold({ game: { strings, settings } }: { game: MachineGame }) {
  const id = useId();
  const [threshold, change] = useSetting(settings, 'thresholdDiamonds');
  // Text that is not a finite number above 0 returns true without reaching change. An emptied
  // field counts as 0 here and so is not sent, while 2.5 is.
  const draft = useDraft((typed) => {
    const next = Number(typed);
    return !(Number.isFinite(next) && next > 0) || change(next);
  });
  // An empty string is still a draft, so a cleared field stays empty instead of jumping back to
  // the stored threshold; only a missing draft falls back to it.
  const text = draft.text ?? String(threshold);
  return (
    <SettingsField label={strings.thresholdLabel} controlId={id}>
      <Input
        id={id}
        type="number"
        min={1}
        step="any"
        value={text}
        aria-invalid={draft.isRefused}
        onChange={({ target }) => draft.type(target.value)}
        onBlur={() => draft.finish(text)}
        onKeyDown={({ key, currentTarget }) => key === 'Enter' && currentTarget.blur()}
      />
    </SettingsField>
  );
}

function TriggerGifts({ game }: { game: MachineGame }) {
  const { items, edit } = useMachineList(game, 'triggerGifts');
  return <TriggerGiftField texts={game.strings} gifts={items} onEdit={(change) => void edit(change)} />;
}
