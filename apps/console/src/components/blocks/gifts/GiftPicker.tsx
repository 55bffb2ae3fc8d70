/*
 * Lets the user narrow the live room's gift catalogue by price and text, sort it, and pick from
 * tiles or by typing an id. Both ways of picking end in the same `pick`, which resolves aliases
 * and refuses gifts in use. In "single" mode a pick is confirmed at once. In "multi" mode picks
 * are kept as a difference from `selected` until the footer button hands over the merged result.
 * The chosen sort order lives in a module variable and so outlasts the dialog.
 */
import type { CatalogGift } from '@kelvo/protocol';
import { useDeferredValue, useMemo, useState } from 'react';
import { toastAckFailure } from '../../../commands/checkedSend';
import { useLiveState } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { type Difference, differenceBetween, withDifference } from '../../../store/sending/difference';
import { toast } from '../../../store/toasts';
import { Button, Input, Modal, Select } from '../../kit';
import { GiftGrid } from './GiftGrid';
import styles from './GiftPicker.module.css';
import {
  askedGift,
  filterGiftsByPrice,
  formatFetchedAt,
  type GiftSortOrder,
  isTaken,
  matchesGiftQuery,
  SORT_ORDERS,
  sortGiftsByPrice,
  toggleGift,
} from './giftList';

/**
 * Each amount sets both bounds, so it finds gifts of exactly that price.
 */
const QUICK_AMOUNTS = [1, 10, 99, 100, 500, 1000, 1500, 2000, 3000, 5000, 10000] as const;
/** The room server asks TikTok. */
const REFRESH_ACK_TIMEOUT_MS = 20_000;

/** The next picker starts with it, whatever panel opens it. */
let lastSortOrder: GiftSortOrder = 'default';

/**
 * One shared array, because a new one on every render would defeat the memo of `listed` and send
 * the grid back to the top each time.
 */
const NO_GIFTS: readonly CatalogGift[] = [];
const NO_IDS: readonly string[] = [];

interface GiftPickerProps {
  /** "single" hands over the first gift picked, "multi" all of them at the end. */
  mode: 'single' | 'multi';
  selected: readonly string[];
  /**
   * Receives the whole selection in "multi" mode, not just the changes, and a single id in
   * "single" mode. The dialog leaves closing to its owner.
   */
  onConfirm: (ids: string[]) => void;
  onClose: () => void;
  /** Used elsewhere, and so not to be picked. */
  unavailable?: readonly string[];
}

/** A dialog that chooses among the gifts of the live room. It is open as long as it is drawn. */
export function GiftPicker({ mode, selected, onConfirm, onClose, unavailable = NO_IDS }: GiftPickerProps) {
  const items = useLiveState(({ giftCatalog }) => giftCatalog?.items) ?? NO_GIFTS;
  /** Only what was picked here: others may choose gifts for the same place meanwhile. */
  const [picked, setPicked] = useState<Difference>();
  // Merged anew on each render, so changes to `selected` from outside show through. With 1, 2, 3
  // selected, picking 4 and dropping 1 while others change the list to 1, 3, 5 gives 3, 5 and 4.
  const working = picked ? withDifference(selected, picked) : selected;
  const [bounds, setBounds] = useState<PriceBounds>(NO_BOUNDS);
  const [search, setSearch] = useState('');
  const [order, setOrder] = useState(lastSortOrder);
  // Deferring keeps typing fluid while a long list is filtered. `matchesGiftQuery` expects the
  // text trimmed and in small letters.
  const query = useDeferredValue(search).trim().toLowerCase();
  // The result must stay the same array while nothing it depends on changes, as the grid scrolls
  // to the top for every new one.
  const listed = useMemo(() => {
    const affordable = filterGiftsByPrice(items, bounds.min, bounds.max);
    const matching = query ? affordable.filter((gift) => matchesGiftQuery(gift, query)) : affordable;
    return sortGiftsByPrice(matching, order);
  }, [items, bounds, query, order]);

  function pick(id: string) {
    // An alias becomes the gift's main id, and an id that the catalogue lacks passes through as
    // typed.
    const gift = askedGift(items, id);
    // The toggle works on the merged selection, and the difference is then taken afresh from the
    // current `selected`, replacing the earlier one.
    if (mode === 'multi') setPicked(differenceBetween(selected, toggleGift(working, gift, unavailable)));
    else if (!isTaken(gift, unavailable)) onConfirm([gift.id]);
  }

  function sortBy(next: GiftSortOrder) {
    // The variable serves the next dialog, and the state redraws this one.
    lastSortOrder = next;
    setOrder(next);
  }

  return (
    <Modal open title={STR.giftPicker.selectGift} onClose={onClose}>
      <CatalogueStatus />
      <PriceFilter onApply={setBounds} />
      <div className={styles.line}>
        <Input
          type="search"
          aria-label={STR.giftPicker.searchPlaceholder}
          placeholder={STR.giftPicker.searchPlaceholder}
          value={search}
          onChange={({ target }) => setSearch(target.value)}
        />
        <SortChoice order={order} onChange={sortBy} />
      </div>
      <GiftGrid
        gifts={listed}
        isCatalogueEmpty={items.length === 0}
        selected={working}
        unavailable={unavailable}
        onPick={pick}
      />
      <ManualGift isTaken={(id) => isTaken(askedGift(items, id), unavailable)} onAdd={pick} />
      {mode === 'multi' && (
        <div className={styles.footer}>
          <Button tone="primary" onClick={() => onConfirm([...working])}>
            {STR.common.confirm}
          </Button>
        </div>
      )}
    </Modal>
  );
}

function CatalogueStatus() {
  // A room without a catalogue counts as not loaded.
  const isLoaded = useLiveState(({ giftCatalog }) => giftCatalog?.loaded ?? false);
  const lastFetchedAt = useLiveState(({ giftCatalog }) => giftCatalog?.lastFetchedAt);
  const [isRefreshing, setRefreshing] = useState(false);
  const { catalogNotFound, lastUpdated, refresh } = STR.giftPicker;

  async function refreshCatalogue() {
    setRefreshing(true);
    const { sendCmdAwaitAck } = useConsole.getState();
    const ack = await sendCmdAwaitAck({ cmd: 'gift.refreshCatalog' }, REFRESH_ACK_TIMEOUT_MS);
    // Ends the busy state before the outcome is looked at, so the button comes free after a
    // failure too.
    setRefreshing(false);
    // The reply only tells how the refresh went. The gifts themselves are read from the live
    // state.
    if (ack.ok) toast(STR.feedback.updated, { tone: 'success' });
    else toastAckFailure(ack.error, ack.code);
  }

  return (
    <div className={styles.status}>
      {!isLoaded && <span className={styles.warning}>{catalogNotFound}</span>}
      <span className={styles.fetchedAt}>{lastUpdated(formatFetchedAt(lastFetchedAt))}</span>
      <Button tone="ghost" edge="end" pending={isRefreshing} onClick={refreshCatalogue}>
        {refresh}
      </Button>
    </div>
  );
}

/**
 * Null means no limit on that side.
 */
interface PriceBounds {
  min: number | null;
  max: number | null;
}

const NO_BOUNDS: PriceBounds = { min: null, max: null };

/**
 * Keeps the typed texts to itself, so the list changes when they are confirmed and not with each
 * key.
 */
function PriceFilter({ onApply }: { onApply: (bounds: PriceBounds) => void }) {
  const [min, setMin] = useState('');
  const [max, setMax] = useState('');
  const { priceRange, minPrice, maxPrice } = STR.giftPicker;

  // The bounds go out directly, because the texts set here can be read only in the next render.
  function applyAmount(amount: number) {
    setMin(String(amount));
    setMax(String(amount));
    onApply({ min: amount, max: amount });
  }

  return (
    <div className={styles.prices}>
      <div className={styles.line}>
        {priceRange}
        <PriceInput label={minPrice} value={min} onChange={setMin} />
        –
        <PriceInput label={maxPrice} value={max} onChange={setMax} />
        <Button tone="primary" onClick={() => onApply({ min: boundOf(min), max: boundOf(max) })}>
          {STR.common.confirm}
        </Button>
      </div>
      <div className={styles.amounts}>
        {QUICK_AMOUNTS.map((amount) => (
          <Button key={amount} tone="ghost" onClick={() => applyAmount(amount)}>
            {amount}
          </Button>
        ))}
      </div>
    </div>
  );
}

/**
 * The empty text needs its own case: Number('') is 0, and a bound of 0 would already shut out
 * gifts of unknown price.
 */
function boundOf(text: string): number | null {
  return text.trim() === '' ? null : Number(text);
}

interface PriceInputProps {
  label: string;
  value: string;
  onChange: (text: string) => void;
}

function PriceInput({ label, value, onChange }: PriceInputProps) {
  return (
    <Input
      type="number"
      min={0}
      placeholder={label}
      aria-label={label}
      value={value}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}

interface SortChoiceProps {
  order: GiftSortOrder;
  onChange: (order: GiftSortOrder) => void;
}

function SortChoice({ order, onChange }: SortChoiceProps) {
  const { sortLabel, sortDefault, sortPriceDesc, sortPriceAsc } = STR.giftPicker;
  // The Record type makes a new sort order without a label a type error.
  const labels: Record<GiftSortOrder, string> = {
    default: sortDefault,
    priceDesc: sortPriceDesc,
    priceAsc: sortPriceAsc,
  };
  // The value picked is looked up in SORT_ORDERS, which narrows it to the right type, with
  // 'default' for one that is not found.
  return (
    <Select
      ariaLabel={sortLabel}
      style={{ flex: 'none' }}
      value={order}
      options={SORT_ORDERS.map((value) => ({ value, label: labels[value] }))}
      onChange={(value) => onChange(SORT_ORDERS.find((known) => known === value) ?? 'default')}
    />
  );
}

interface ManualGiftProps {
  isTaken: (id: string) => boolean;
  /**
   * This is the picker's `pick`, so in "multi" mode typing the id of a selected gift takes it out
   * again.
   */
  onAdd: (id: string) => void;
}

/** For a gift that the catalogue does not have yet. */
function ManualGift({ isTaken, onAdd }: ManualGiftProps) {
  const [text, setText] = useState('');
  const id = text.trim();

  function add() {
    // Clearing the field does not touch `id`, which is fixed for this render, so the typed id
    // still reaches `onAdd`.
    setText('');
    onAdd(id);
  }

  return (
    <div className={styles.line}>
      <Input
        aria-label={STR.giftPicker.manualGiftId}
        placeholder={STR.giftPicker.manualGiftId}
        value={text}
        onChange={({ target }) => setText(target.value)}
      />
      <Button tone="ghost" disabled={id === '' || isTaken(id)} onClick={add}>
        {STR.common.add}
      </Button>
    </div>
  );
}
