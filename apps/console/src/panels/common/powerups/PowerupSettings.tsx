/*
 * Lists the power-ups with their rules, and lets the streamer switch, time, tune and preview each
 * one. Changes go through `useListEditing`, which turns them into commands with
 * `configurePowerups`, and then through `watch`, whose slow flag shows a spinner and marks the
 * list as busy. `PowerupSettings` itself holds which rule is being edited and which one a gift is
 * picked for, so no more than one editor and one picker are open at a time.
 */
import type { PkPowerupKind, PkPowerupRule } from '@kelvo/protocol';
import { useState } from 'react';
import { useListEditing } from '../../../commands/editing/listEditing';
import { requestRehearse } from '../../../commands/stageEvents';
import { useConfigSend } from '../../../commands/targetContext';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { BareButton, FeatureCard, Spinner, Switch } from '../../../components/kit';
import { STR } from '../../../locales';
import { PreviewRehearseButton } from '../PreviewRehearseButton';
import { HowToPlay } from './HowToPlay';
import { PowerupIcon } from './PowerupIcon';
import styles from './PowerupSettings.module.css';
import { configurePowerups, type Powerup, readPowerups } from './powerupRules';
import { DurationField, type RuleEditing, RuleEditor } from './RuleEditor';
import { RuleText } from './RuleText';
import { useSlowAnswer } from './slowAnswer';

const texts = STR.pkPowerups;

/** Which power-ups there are, what fires them, and how strong they are. */
export function PowerupSettings() {
  const { getState } = useConfigSend();
  const powerups = useListEditing<Powerup>({
    list: readPowerups,
    idOf: ({ kind }) => kind,
    // The state is fetched when the command is built, not when the card renders, so a change does
    // not start from an outdated room.
    command: (items) => configurePowerups(getState(), items),
  });
  const [isSlow, watch] = useSlowAnswer();
  const [edited, edit] = useState<PkPowerupKind | null>(null);
  // Holds the power-up as it was when the picker was opened; later changes in the room do not
  // alter the gifts it passes on as selected.
  const [picking, pickFor] = useState<Powerup | null>(null);
  // Gift picks and rule edits both pass through here, so the slow flag covers either.
  const change = (kind: PkPowerupKind, rule: Partial<PkPowerupRule>) => watch(powerups.change(kind, rule));

  // Keeps one gift at most: ["a", "b"] is stored as ["a"]. The picker closes only once the change
  // has succeeded and otherwise stays open.
  async function takeGift(kind: PkPowerupKind, giftIds: string[]) {
    if (await change(kind, { giftIds: giftIds.slice(0, 1) })) pickFor(null);
  }

  return (
    <FeatureCard title={texts.cardTitle} subtitle={texts.cardSubtitle} help={isSlow && <Spinner />} enabled>
      <HowToPlay />
      <div className={styles.rules} aria-busy={isSlow}>
        {powerups.items.map((powerup) => (
          <Rule
            key={powerup.kind}
            powerup={powerup}
            isEdited={powerup.kind === edited}
            onEdit={(isOpen) => edit(isOpen ? powerup.kind : null)}
            onPickGift={() => pickFor(powerup)}
            onChange={(rule) => change(powerup.kind, rule)}
          />
        ))}
      </div>
      {picking && (
        <GiftPicker
          mode="single"
          selected={picking.giftIds}
          onConfirm={(ids) => takeGift(picking.kind, ids)}
          onClose={() => pickFor(null)}
        />
      )}
    </FeatureCard>
  );
}

interface RuleProps extends RuleEditing {
  isEdited: boolean;
  onEdit: (isOpen: boolean) => void;
}

function Rule({ isEdited, onEdit, ...editing }: RuleProps) {
  const { powerup, onChange } = editing;
  const { kind, enabled } = powerup;
  const name = texts.names[kind];
  const hasGift = powerup.giftIds.length > 0;
  // The editor folds away when the rule is switched off or loses its gift. `edited` in the parent
  // is not reset by that, so the editor opens again when both are back, unless another rule was
  // opened meanwhile.
  const isOpen = isEdited && enabled && hasGift;
  return (
    <section className={styles.rule} aria-label={name}>
      <PowerupIcon kind={kind} size={40} />
      <div className={styles.text}>
        <h4 className={styles.name}>{name}</h4>
        <RuleText powerup={powerup} />
        {enabled && (
          <p className={styles.status}>
            <span data-tone={hasGift ? 'ok' : 'missing'}>
              {hasGift ? texts.statusOk : texts.statusNoGifts}
            </span>
            {hasGift ? (
              <BareButton className={styles.link} aria-expanded={isOpen} onClick={() => onEdit(!isOpen)}>
                {editLabel(kind, isOpen)}
              </BareButton>
            ) : (
              <BareButton className={styles.link} onClick={editing.onPickGift}>
                {texts.chooseGifts} ›
              </BareButton>
            )}
          </p>
        )}
      </div>
      <div className={styles.controls}>
        <DurationField powerup={powerup} onChange={onChange} />
        <PreviewRehearseButton onClick={() => requestRehearse(`pkPowerup:${kind}`)} />
        <Switch label={name} checked={enabled} onChange={(isOn) => onChange({ enabled: isOn })} />
      </div>
      {isOpen && <RuleEditor {...editing} />}
    </section>
  );
}

/**
 * Folding away reads the same for each kind; only opening has words of its own for "cleanse".
 */
function editLabel(kind: PkPowerupKind, isOpen: boolean): string {
  if (isOpen) return texts.collapseEditor;
  return kind === 'cleanse' ? texts.editCleanse : texts.editDefault;
}
