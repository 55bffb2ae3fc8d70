/*
 * Draws the gifts it is given as tiles, a batch at a time, or a text when there are none.
 * Scrolling towards the end raises the number of tiles drawn, and a new list goes back to the top
 * without lowering that number. Picks return to the parent through one unchanging callback, which
 * lets the memoized tiles skip renders that do not concern them.
 */
import type { CatalogGift } from '@kelvo/protocol';
import { memo, type UIEvent, useCallback, useLayoutEffect, useRef, useState } from 'react';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { CoinIcon } from '../../kit';
import { useLatest } from '../../kit/latest';
import styles from './GiftGrid.module.css';
import { giftSelectedIn } from './giftList';

/** A TikTok catalogue has some hundred gifts; drawing all of them would hold up the dialog. */
const TILES_AT_ONCE = 45;

interface GiftGridProps {
  gifts: readonly CatalogGift[];
  isCatalogueEmpty: boolean;
  selected: readonly string[];
  unavailable: readonly string[];
  onPick: (id: string) => void;
}

export function GiftGrid({ gifts, isCatalogueEmpty, selected, unavailable, onPick }: GiftGridProps) {
  const { emptyCatalogTitle, emptyCatalogHint, noMatch } = STR.giftPicker;
  const [drawn, setDrawn] = useState(TILES_AT_ONCE);
  // Always the same function, so that only the tiles that change are drawn again.
  const latestPick = useLatest(onPick);
  // The ref is read at the moment of the click, so a tile that was not drawn again still reaches
  // the newest `onPick`.
  const pick = useCallback((id: string) => latestPick.current(id), [latestPick]);

  const grid = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another search shows its best results first
  useLayoutEffect(() => {
    // There is no box while the text for an empty list stands in its place.
    if (grid.current) grid.current.scrollTop = 0;
  }, [gifts]);

  function drawMoreNearEnd({ currentTarget: box }: UIEvent<HTMLElement>) {
    // In a box 400 pixels high, more tiles come once less than 1600 remain from the top of the
    // view, which is less than 1200 below its lower edge.
    const isNearEnd = box.scrollHeight - box.scrollTop < 4 * box.clientHeight;
    if (isNearEnd && drawn < gifts.length) setDrawn(drawn + TILES_AT_ONCE);
  }

  // This return has to stay below the hooks, which React needs called in the same order on every
  // render.
  if (gifts.length === 0) {
    return (
      <div className={styles.empty}>
        {isCatalogueEmpty ? (
          <>
            <strong>{emptyCatalogTitle}</strong>
            {emptyCatalogHint}
          </>
        ) : (
          noMatch
        )}
      </div>
    );
  }
  return (
    <div ref={grid} className={styles.grid} onScroll={drawMoreNearEnd}>
      {gifts.slice(0, drawn).map((gift) => {
        // A selection may hold a gift under any of its ids. Being selected outranks being
        // unavailable, so a chosen gift does not look blocked when it can still be taken back.
        const isSelected = giftSelectedIn(gift, selected);
        return (
          <GiftTile
            key={gift.id}
            gift={gift}
            isSelected={isSelected}
            isUnavailable={!isSelected && giftSelectedIn(gift, unavailable)}
            onPick={pick}
          />
        );
      })}
    </div>
  );
}

interface GiftTileProps {
  gift: CatalogGift;
  isSelected: boolean;
  /**
   * Changes the look and `aria-disabled` only. The tile still calls `onPick`, and the parent has
   * to turn the pick down.
   */
  isUnavailable: boolean;
  onPick: (id: string) => void;
}

const GiftTile = memo(function GiftTile({ gift, isSelected, isUnavailable, onPick }: GiftTileProps) {
  const { id, name, aka, diamond, icon } = gift;
  const { akaHint, noIcon, usedElsewhere } = STR.giftPicker;
  return (
    <button
      type="button"
      className={styles.tile}
      aria-pressed={isSelected}
      aria-disabled={isUnavailable || undefined}
      title={isUnavailable ? usedElsewhere : undefined}
      onClick={() => onPick(id)}
    >
      {icon ? (
        <img className={styles.icon} src={icon} alt="" loading="lazy" decoding="async" />
      ) : (
        <span className={styles.noIcon}>{STR.common.parenSuffix(noIcon).trimStart()}</span>
      )}
      <span className={styles.name}>{name}</span>
      {aka && <span className={styles.note}>{akaHint(aka)}</span>}
      {diamond != null && (
        <span className={styles.price}>
          <CoinIcon /> {groupDigits(diamond)}
        </span>
      )}
      {isUnavailable && <span className={styles.note}>{usedElsewhere}</span>}
    </button>
  );
});
