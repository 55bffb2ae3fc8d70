/*
 * Edits the colours of a score bar in a section that folds: closed, it sums up the colours that
 * are set; open, it offers one well for each side and three for the shared parts. The colours live
 * with the caller, and every change goes back as a complete new value built from the current one.
 * Only the folding is kept here.
 */
import { PK_BAR_COLORS_DEFAULT, type PkBarColors, pkBarColorsIsDefault } from '@kelvo/protocol';
import { type CSSProperties, type ReactNode, useState } from 'react';
import { Button, FoldMark, HelpHint } from '../../../components/kit';
import { STR } from '../../../locales';
import styles from './BarColorsEditor.module.css';
import { ColorWell, Swatch } from './ColorWell';

interface BarColorsEditorProps {
  value: PkBarColors;
  /** How many sides the score bar has. */
  seats: number;
  /** What the streamer knows the sides by, in seat order. */
  seatLabels?: readonly (string | undefined)[];
  /**
   * Gets the whole set of colours, never just the changed part. Fields that have no well here are
   * carried along by the spread.
   */
  onChange: (colors: PkBarColors) => void;
}

/** The colours of the score bar, folded away until they are wanted. */
export function BarColorsEditor({ value, seats, seatLabels = [], onChange }: BarColorsEditorProps) {
  const [isOpen, setOpen] = useState(false);
  // What remains in texts is looked up by part further down, so its keys must match "score",
  // "name" and "backplate".
  const { title, hint, follow, reset, seatsGroup, othersGroup, seat, ...texts } = STR.barColors;
  // The stored list may be longer than the bar has sides; the surplus entries are not shown but
  // survive an edit. Without Math.max a negative count would make slice cut from the end instead
  // of giving an empty list.
  const seatColors = value.seats.slice(0, Math.max(0, seats));
  // A null colour follows the style and gets no swatch in the summary. When nothing is left, the
  // summary shows the "follow" text instead.
  const setColors = [...seatColors, value.score, value.name, value.backplate].filter(
    (color) => color !== null,
  );
  return (
    <section className={styles.editor}>
      <header className={styles.header}>
        <button
          type="button"
          className={styles.title}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          {title}
        </button>
        <HelpHint text={hint} />
        <span className={styles.summary}>
          {isOpen ? (
            <Button disabled={pkBarColorsIsDefault(value)} onClick={() => onChange(PK_BAR_COLORS_DEFAULT)}>
              {reset}
            </Button>
          ) : (
            // biome-ignore lint/suspicious/noArrayIndexKey: the same colour may stand in several places
            setColors.map((color, index) => <Swatch key={index} color={color} size={14} />)
          )}
          {!isOpen && setColors.length === 0 && follow}
        </span>
        <FoldMark isOpen={isOpen} sign="▸" />
      </header>
      {isOpen && (
        <div className={styles.groups}>
          <Wells title={seatsGroup}>
            {seatColors.map((color, index) => (
              <ColorWell
                // biome-ignore lint/suspicious/noArrayIndexKey: a seat is its place
                key={index}
                label={seatLabels[index] || seat(index + 1)}
                value={color}
                onChange={(next) => onChange({ ...value, seats: value.seats.with(index, next) })}
              />
            ))}
          </Wells>
          <Wells title={othersGroup}>
            {(['score', 'name', 'backplate'] as const).map((part) => (
              <ColorWell
                key={part}
                label={texts[part]}
                hint={part === 'backplate' ? texts.backplateHint : undefined}
                value={value[part]}
                onChange={(color) => onChange({ ...value, [part]: color })}
              />
            ))}
          </Wells>
        </div>
      )}
    </section>
  );
}

/**
 * Takes its children as an array because their number is handed to the style sheet as --wells.
 */
function Wells({ title, children }: { title: string; children: ReactNode[] }) {
  return (
    <section className={styles.group} style={{ '--wells': children.length } as CSSProperties}>
      <h4 className={styles.caption}>{title}</h4>
      <div className={styles.wells}>{children}</div>
    </section>
  );
}
