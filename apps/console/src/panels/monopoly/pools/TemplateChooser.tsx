import type { MonopolyChanceCard } from '@kelvo/protocol';
import { useState } from 'react';
import { Button, ConfirmButton, Select } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './pools.module.css';
import { TEMPLATE_KEYS, type TemplateKey, templateApplyNeedsConfirm, templateCards } from './templates';

const texts = STR.monopolyPanel;

interface TemplateChooserProps {
  /** What a template would replace. */
  cards: readonly MonopolyChanceCard[];
  onApply: (cards: readonly MonopolyChanceCard[]) => void;
}

/** Replaces all cards by a ready-made pool. Asks first when the streamer has made them. */
export function TemplateChooser({ cards, onApply }: TemplateChooserProps) {
  const [waiting, setWaiting] = useState<TemplateKey | null>(null);

  function choose(value: string) {
    const key = TEMPLATE_KEYS.find((known) => known === value);
    if (!key) return;
    if (templateApplyNeedsConfirm(cards)) setWaiting(key);
    else apply(key);
  }

  function apply(key: TemplateKey) {
    setWaiting(null);
    onApply(templateCards(key));
  }

  return (
    <>
      <span className={styles.templates}>
        {texts.chanceTemplateLabel}
        <Select
          ariaLabel={texts.chanceTemplateLabel}
          value=""
          options={[
            { value: '', label: texts.chanceTemplatePlaceholder },
            ...TEMPLATE_KEYS.map((key) => ({
              value: key,
              label: `${texts.chanceTemplateNames[key]}・${templateCards(key).length}`,
            })),
          ]}
          onChange={choose}
        />
      </span>
      {waiting && (
        <div className={styles.question}>
          <ConfirmButton
            key={waiting}
            confirmLabel={texts.chanceTemplateConfirm(cards.length)}
            onConfirm={() => apply(waiting)}
          >
            {texts.chanceTemplateNames[waiting]}
          </ConfirmButton>
          <Button tone="ghost" onClick={() => setWaiting(null)}>
            {STR.common.cancel}
          </Button>
        </div>
      )}
    </>
  );
}
