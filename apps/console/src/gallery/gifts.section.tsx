/*
 * Shows the gift controls against a made-up catalogue of 500 gifts. The picker is given no gifts
 * as props, so `show` puts a catalogue into the shared console store and then opens it. What is
 * confirmed there becomes `chosen`, which the chips and the next opening of the picker start from.
 */
import type { CatalogGift, TriggerMode } from '@kelvo/protocol';
import { useState } from 'react';
import { GiftPicker } from '../components/blocks/gifts/GiftPicker';
import { SameNameGiftWarning } from '../components/blocks/gifts/SameNameGiftWarning';
import { TriggerGiftChips, TriggerModeCards } from '../components/blocks/gifts/TriggerControls';
import { Button, CoinIcon, GiftPreviewButton } from '../components/kit';
import { useConsole } from '../store/console';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Repeats every twelve gifts. The two 99s give neighbours of equal price, and the null gives gifts
 * without a price, at index 11, 23 and so on.
 */
const PRICES = [1, 5, 10, 30, 99, 99, 199, 500, 1000, 2988, 34_999, null];
/**
 * The first five gifts bear these names as they are. Later ones combine one of the first three
 * with their index: 7 % 3 is 1, so gift 7 is `Doughnut 7`.
 */
const NAMES = [
  'Rose',
  'Doughnut',
  'Heart Me',
  'A Gift With a Very Long Name That Needs Two Lines',
  '聖誕老人的驚喜包',
];

/** As many as TikTok has, every one with a picture of its own but a few. */
const GIFTS: readonly CatalogGift[] = Array.from({ length: 500 }, (_, index) => ({
  id: String(5000 + index),
  name: index < NAMES.length ? NAMES[index]! : `${NAMES[index % 3]} ${index}`,
  ...(index % 17 === 3 && { aka: `Sparkling ${index}` }),
  diamond: PRICES[index % PRICES.length]!,
  icon: index % 23 === 4 ? null : pictureOf(index),
}));
/**
 * Adds a second `Rose` under another id, at 10 diamonds instead of 1, so that gift 5000 shares its
 * name with another.
 */
const TWINS = [...GIFTS, { ...GIFTS[0]!, id: 'twin', diamond: 10 }];

/**
 * Hues wrap at 360, so index 8 with 376 looks like 16. As 47 and 360 have no common divisor, a hue
 * returns only after 360 gifts.
 */
function pictureOf(index: number): string {
  const shape = `<circle cx="24" cy="24" r="20" fill="hsl(${index * 47} 80% 60%)"/><circle cx="18" cy="17" r="6" fill="#fff8"/>`;
  // Encoding is needed because a bare `#`, as in the fill colours, would end the data and begin a
  // fragment.
  return `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48">${shape}</svg>`)}`;
}

/**
 * Replaces the catalogue alone and carries over the rest of the store's state. An empty list also
 * counts as not loaded.
 */
function fillCatalogue(items: readonly CatalogGift[]) {
  const giftCatalog = { items: [...items], loaded: items.length > 0, lastFetchedAt: null };
  useConsole.setState(({ state }) => ({ state: { ...state, giftCatalog } }));
}

export default {
  title: 'Gifts',
  Content: function Gifts() {
    const [open, setOpen] = useState<'single' | 'multi' | null>(null);
    // Ids are 5000 plus the index, so these are `Rose` and the gift with the very long name.
    const [chosen, setChosen] = useState<readonly string[]>(['5000', '5003']);
    const [mode, setMode] = useState<TriggerMode>('gift');
    // Filtering `GIFTS` gives catalogue order, not the order of picking, and leaves out ids that
    // the catalogue lacks.
    const gifts = GIFTS.filter(({ id }) => chosen.includes(id));
    // Fills the store on every opening, because the button for the empty catalogue leaves it
    // without gifts.
    const show = (next: 'single' | 'multi', items: readonly CatalogGift[]) => {
      fillCatalogue(items);
      setOpen(next);
    };
    return (
      <>
        <State name="Picker">
          <Button onClick={() => show('multi', GIFTS)}>Several of 500</Button>
          <Button onClick={() => show('single', GIFTS)}>One of 500</Button>
          <Button onClick={() => show('single', [])}>Empty catalogue</Button>
        </State>
        <State name="Chosen gift">
          <GiftPreviewButton
            name={NAMES[3]}
            icon={GIFTS[3]?.icon}
            emptyLabel="Pick a gift"
            onClick={() => show('single', GIFTS)}
          />
          <GiftPreviewButton emptyLabel="Pick a gift" onClick={() => show('single', GIFTS)} />
          <span>
            <CoinIcon /> 2988
          </span>
        </State>
        <SameNameGiftWarning giftId="5000" items={TWINS} />
        <TriggerModeCards
          label="Trigger"
          value={mode}
          onPick={setMode}
          labels={{ diamonds: 'By diamonds', gift: 'By gift' }}
          hints={{
            diamonds: 'Any gift worth at least 99 diamonds spins once.',
            gift: 'Only the gifts you pick spin.',
          }}
        />
        {[gifts, []].map((shown) => (
          <TriggerGiftChips
            key={shown.length}
            label="Trigger gifts"
            gifts={shown}
            nameOf={(_, name) => name}
            iconOf={(id) => GIFTS.find((gift) => gift.id === id)?.icon}
            removeTitle="Remove"
            pickerToggle={(count) => (count ? `${count} selected ▾` : 'Pick gifts ▾')}
            emptyWarning="No gifts picked yet — nothing will spin."
            onRemove={(id) => setChosen(chosen.filter((other) => other !== id))}
            onOpenPicker={() => show('multi', GIFTS)}
          />
        ))}
        {open && (
          <GiftPicker
            mode={open}
            selected={chosen}
            unavailable={['5001']}
            onClose={() => setOpen(null)}
            onConfirm={(ids) => {
              // The confirmed ids replace the earlier choice in both modes, so picking one gift
              // also reduces the chips to that one.
              setChosen(ids);
              setOpen(null);
            }}
          />
        )}
      </>
    );
  },
} satisfies GallerySection;
