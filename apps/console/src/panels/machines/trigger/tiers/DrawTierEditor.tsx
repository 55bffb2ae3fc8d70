/*
 * Shows the table in which a streamer edits draw tiers, with the gifts of each tier below its row
 * in gift mode. useTierEditing holds the draft of tiers and gifts and saves it; this component
 * sends it edits as functions over the current tiers, or a tier's whole new gift list. Its own
 * state is just the id of the tier whose gift picker is open. The base hit rate comes from the
 * room's settings and feeds both the columns and the explanation in the footer.
 */
import { DRAW_TIERS_MAX, type SpeciesKind, type TriggerGift, type TriggerMode } from '@kelvo/protocol';
import { useState } from 'react';
import { ConfigIssueHint } from '../../../../components/blocks/ConfigIssues';
import { GiftPicker } from '../../../../components/blocks/gifts/GiftPicker';
import { GiftChips } from '../../../../components/blocks/gifts/TriggerControls';
import { Button, SettingsField } from '../../../../components/kit';
import { EditTable } from '../../../../components/kit/editTable';
import { roundToHundredths } from '../../../../locales/digits';
import { useGiftNames } from '../../../common/giftNames';
import { useSetting } from '../../../common/settings';
import type { MachineGame } from '../../games';
import { SPECIES } from '../../species';
import type { GiftDrawStrings } from '../../strings';
import styles from './DrawTierEditor.module.css';
import { tierColumns } from './tierColumns';
import { useTierEditing } from './tierEditing';
import { giftsOfTier, nextTierDraft, removeTierDraft } from './tierList';
import { baseHitRate, effectiveHitRate } from './winChances';

interface DrawTierEditorProps {
  game: MachineGame;
  kind: SpeciesKind;
  mode: TriggerMode;
}

/** Better gifts give better tools. While chosen gifts count, they are chosen here too, for each tier its own. */
export function DrawTierEditor({ game, kind, mode }: DrawTierEditorProps) {
  const { strings } = game;
  const editing = useTierEditing(game, kind, mode);
  const { tiers, gifts, problem, change, setGifts } = editing;
  const { nameOf } = useGiftNames();
  const [pickingFor, setPickingFor] = useState<string | null>(null);
  const baseRate = useBaseHitRate(game);
  // Gacha has no misses, so the text on multipliers is left out for it.
  const { tools, misses } = SPECIES[kind];
  // The first tier also gets the gifts that no tier names, so a gift without a tier still shows in
  // a row.
  const ofTier = (id: string) => giftsOfTier(tiers, id, gifts);
  const problems = {
    blankName: strings.tiersBlankNameHint,
    threshold: strings.tiersThresholdHint,
    multiplier: strings.tiersMultiplierHint,
  };

  // Replaces the whole gift list of a tier; the chips and the picker both come through here. A
  // gift missing from the new list leaves the game's trigger gifts as well, and does not fall back
  // to the first tier. When the game would have too many gifts, setGifts changes nothing.
  function choose(tierId: string, ids: readonly string[]) {
    // The name that the draft holds for a gift goes along to nameOf; it is undefined for a gift
    // that is new to this game.
    const known = (id: string) => gifts.find((gift) => gift.id === id)?.name;
    setGifts(
      tierId,
      ids.map((id) => ({ id, name: nameOf(id, known(id)) })),
    );
  }

  return (
    <SettingsField
      label={strings.tiersTitle}
      help={mode === 'gift' ? strings.tiersHintGift : strings.tiersHintDiamonds}
    >
      <div className={styles.tiers}>
        <EditTable
          label={strings.tiersTitle}
          rows={tiers}
          columns={tierColumns(kind, strings, mode, editing, baseRate)}
          below={({ id }) =>
            mode === 'gift' && (
              <TierGifts
                strings={strings}
                gifts={ofTier(id)}
                onChange={(ids) => choose(id, ids)}
                onPick={() => setPickingFor(id)}
              />
            )
          }
          add={{
            label: strings.addTier,
            disabled: tiers.length >= DRAW_TIERS_MAX,
            // Name and tool follow from the number of tiers at the time of the edit: with two
            // tiers, the new one is named for place 3 and takes the third tool, or the last one
            // when there are fewer.
            onAdd: () =>
              change((all) => [...all, nextTierDraft(all, strings.tierDefaultName(all.length + 1), tools)]),
          }}
          remove={
            tiers.length > 1
              ? {
                  label: strings.removeTier,
                  // The default names go along because the tiers that are left may move up: those
                  // still named by their place are renamed, and a tier that becomes the first gets
                  // the multiplier 1.
                  onRemove: ({ id }) => change((all) => removeTierDraft(all, id, strings.tierDefaultName)),
                }
              : undefined
          }
          footer={
            <>
              {misses && tiers.length > 1 && (
                <p className={styles.explained}>{explained(strings, baseRate)}</p>
              )}
              {problem && <ConfigIssueHint>{problems[problem]}</ConfigIssueHint>}
            </>
          }
        />
        {mode === 'gift' && gifts.length === 0 && (
          <ConfigIssueHint>{strings.noTriggerGiftsWarning}</ConfigIssueHint>
        )}
      </div>
      {pickingFor !== null && (
        <GiftPicker
          mode="multi"
          selected={idsOf(ofTier(pickingFor))}
          onConfirm={(ids) => {
            // The picker closes even when setGifts turns the choice down, as it reports nothing
            // back; the chips then still show the earlier gifts.
            choose(pickingFor, ids);
            setPickingFor(null);
          }}
          onClose={() => setPickingFor(null)}
        />
      )}
    </SettingsField>
  );
}

interface TierGiftsProps {
  strings: GiftDrawStrings;
  gifts: readonly TriggerGift[];
  onChange: (ids: readonly string[]) => void;
  onPick: () => void;
}

/**
 * Removing a chip sends the ids that remain, not the one removed, because onChange takes the
 * complete list of the tier.
 */
function TierGifts({ strings, gifts, onChange, onPick }: TierGiftsProps) {
  const { nameOf, iconOf } = useGiftNames();
  return (
    <div className={styles.gifts}>
      {strings.tierGiftsLabel}
      <GiftChips
        gifts={gifts}
        nameOf={nameOf}
        iconOf={iconOf}
        removeTitle={strings.removeGift}
        onRemove={(removed) => onChange(idsOf(gifts).filter((id) => id !== removed))}
      >
        <Button tone="ghost" onClick={onPick}>
          {strings.tierPickGifts}
        </Button>
      </GiftChips>
    </div>
  );
}

const idsOf = (gifts: readonly { id: string }[]) => gifts.map(({ id }) => id);

/** Of the prizes that the room has: those that are still being edited don't count yet. */
function useBaseHitRate({ settings }: MachineGame): number {
  const [prizes] = useSetting(settings, 'prizes');
  const [missWeight] = useSetting(settings, 'missWeight');
  const [hidden] = useSetting(settings, 'hidden');
  return baseHitRate({ prizes, missWeight, hidden });
}

function explained(strings: GiftDrawStrings, baseRate: number): string {
  const { tierMultiplierExplain, tierMultiplierExample } = strings;
  // A base rate of 0 leaves nothing to double, so the example is dropped.
  if (baseRate === 0) return tierMultiplierExplain;
  // A sentence that ends in a full-width mark needs no space before the next one; after any other
  // ending a space is put in.
  const gap = /[。！？]$/.test(tierMultiplierExplain) ? '' : ' ';
  // The example doubles the rate with the same function that the table uses, so both follow one
  // rule.
  const doubled = effectiveHitRate(baseRate, 2);
  const example = tierMultiplierExample(roundToHundredths(baseRate), roundToHundredths(doubled));
  return tierMultiplierExplain + gap + example;
}
