import { findCatalogGift } from '@kelvo/protocol';
import { useConfigState, useLiveState } from '../../../commands/targetContext';
import { giftNameOf } from '../../../components/blocks/gifts/giftList';
import { GiftThumb, Hint } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { STR } from '../../../locales';
import styles from './PowerupSettings.module.css';
import { isOffensive, type Powerup, powerupEffectText } from './powerupRules';

const texts = STR.pkPowerups;

/** The rule in one sentence: this gift does that. */
export function RuleText({ powerup }: { powerup: Powerup }) {
  const { kind, giftIds } = powerup;
  const hasOneOpponent = useConfigState(({ pk }) => pk.scores.length <= 2);
  return (
    <>
      <p className={styles.sentence}>
        {texts.sendPrefix} <GiftChip giftId={giftIds[0]} /> {readingArrows('→')} {powerupEffectText(powerup)}
        {isOffensive(kind) && hasOneOpponent && texts.targetSuffix(texts.targetOpponent)}
      </p>
      {isOffensive(kind) && <Hint>{texts.randomTargetHint}</Hint>}
    </>
  );
}

function GiftChip({ giftId }: { giftId: string | undefined }) {
  const gift = useLiveState(({ giftCatalog }) => findCatalogGift(giftCatalog?.items, giftId));
  const name = useGiftName(giftId) ?? texts.unknownGift;
  return (
    <span dir="auto" className={styles.gift}>
      {gift?.icon && <GiftThumb name={name} icon={gift.icon} size={16} />}
      {name}
    </span>
  );
}

export function useGiftName(giftId: string | undefined): string | undefined {
  return useLiveState(({ giftCatalog }) => giftId && giftNameOf(giftCatalog?.items, giftId)) || undefined;
}
