import { isOneOf } from '@kelvo/protocol';
import type { CSSProperties, ReactNode } from 'react';
import { catalogReadStore, skinEntryId } from '../../../store/room/catalogRead';
import { BareButton, HoverPopover, NewBadge, SpecialTag, Thumb } from '../../kit';
import styles from './StyleSwatches.module.css';

const PREVIEW_SIZE = 128;

const SPECIAL_STYLE_IDS = ['xmas_ribbon', 'lny_lacquer'] as const;

export function isSpecialStyle(key: string): boolean {
  return isOneOf<string>(SPECIAL_STYLE_IDS, key);
}

export interface StyleOption<Key extends string = string> {
  /** The style's id. */
  key: Key;
  label: string;
  /** The picture's id where it is not the style's. */
  thumb?: string;
}

interface StyleSwatchesProps<Key extends string> {
  /** The family of looks that the pictures belong to. */
  axis: string;
  /** The name under which the catalogue of new looks knows them. */
  catalogAxis?: string;
  options: readonly StyleOption<Key>[];
  isActive: (key: Key) => boolean;
  /** Called at every click, also on an active look. */
  onSelect: (key: Key) => void;
  isFlashed?: (key: Key) => boolean;
  /** Height of the pictures in px. */
  size?: number;
  disabled?: boolean;
  /** Draws the pictures in place of the packaged ones. */
  renderThumb?: (key: Key, size: number) => ReactNode;
  /** Draws the larger preview, which then opens for the keyboard too. */
  renderHover?: (key: Key) => ReactNode;
  /** For the preview's place only. */
  hoverSize?: { width: number; height: number };
}

/** A choice among looks, each with its picture. */
export function StyleSwatches<Key extends string>(props: StyleSwatchesProps<Key>) {
  const { axis, options, size = 44 } = props;
  // The many boards differ by region and name, which need room below their pictures.
  const isGrid = axis === 'monopoly';
  return (
    <div
      className={isGrid ? styles.grid : styles.row}
      style={{ '--cell-width': `${size + 68}px` } as CSSProperties}
    >
      {options.map((option) => (
        <Swatch key={option.key} {...props} size={size} option={option} isInGrid={isGrid} />
      ))}
    </div>
  );
}

type SwatchProps<Key extends string> = Omit<StyleSwatchesProps<Key>, 'options'> & {
  option: StyleOption<Key>;
  size: number;
  isInGrid: boolean;
};

function Swatch<Key extends string>(props: SwatchProps<Key>) {
  const { option, isInGrid, size, disabled, renderHover, hoverSize, ...swatches } = props;
  const { axis, catalogAxis = axis, isActive, onSelect, isFlashed, renderThumb } = swatches;
  const { key, label, thumb = key } = option;
  const entryId = skinEntryId(catalogAxis, key);
  const isSpecial = isSpecialStyle(key);
  const picture = (px: number) => renderThumb?.(key, px) ?? <Thumb axis={axis} id={thumb} size={px} />;

  function choose() {
    catalogReadStore.markRead(entryId);
    onSelect(key);
  }

  return (
    <HoverPopover
      interactive={false}
      openOnFocus={renderHover !== undefined}
      popupSize={hoverSize}
      trigger={
        <BareButton
          className={styles.swatch}
          title={label}
          aria-pressed={isActive(key)}
          disabled={disabled}
          data-flash={isFlashed?.(key) || undefined}
          onClick={choose}
        >
          <span className={styles.newBadge}>
            <NewBadge entryId={entryId} />
          </span>
          <span className={styles.picture}>
            {picture(size)}
            {isSpecial && <SpecialTag corner />}
          </span>
          {isInGrid ? <RegionAndName label={label} /> : <Label text={label} />}
        </BareButton>
      }
      content={
        <div className={styles.preview}>
          {renderHover?.(key) ?? picture(PREVIEW_SIZE)}
          <span className={styles.previewLabel}>
            {label}
            {isSpecial && <SpecialTag />}
          </span>
        </div>
      }
    />
  );
}

/** The bold copy keeps the width, so that nothing moves when the look is chosen. */
function Label({ text }: { text: string }) {
  return (
    <span className={styles.label} data-text={text}>
      {text}
    </span>
  );
}

const REGION_AND_NAME = /^([^・]+)・(.*)$/s;

function RegionAndName({ label }: { label: string }) {
  const [region, name] = REGION_AND_NAME.exec(label)?.slice(1) ?? [null, label];
  return (
    <span className={styles.regionAndName}>
      {region && <span className={styles.region}>{region}</span>}
      <span className={styles.name}>{name}</span>
    </span>
  );
}
