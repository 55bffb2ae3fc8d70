import { GAUNTLET_GAME } from '@kelvo/protocol';
import { useEffect } from 'react';
import { BareButton, NewBadge } from '../../components/kit';
import { STR } from '../../locales';
import { catalogReadStore } from '../../store/room/catalogRead';
import { gameEntryId, UNRELEASED } from './GamePicker';
import styles from './PkStylePicker.module.css';

const PK_STYLES = ['normal', 'gauntlet'] as const;
export type PkStyle = (typeof PK_STYLES)[number];

interface PkStylePickerProps {
  value: PkStyle;
  onChange: (style: PkStyle) => void;
  gauntletUnreleased: boolean;
}

/** What happens after a round of PK: the show is over, or the next challenger comes on stage. */
export function PkStylePicker({ value, onChange, gauntletUnreleased }: PkStylePickerProps) {
  const { pkStyleLabel, pkStyleOptions, pkStyleHints } = STR.scoringPage;
  useEffect(() => {
    if (value === 'gauntlet') catalogReadStore.markRead(gameEntryId(GAUNTLET_GAME));
  }, [value]);
  return (
    <section>
      <h3 className={styles.title}>{pkStyleLabel}</h3>
      <div className={styles.cards}>
        {PK_STYLES.map((style) => (
          <BareButton
            key={style}
            className={styles.card}
            aria-pressed={style === value}
            onClick={() => style !== value && onChange(style)}
          >
            <span className={styles.label}>
              {style === value ? '● ' : '○ '}
              {pkStyleOptions[style]}
              {style === 'gauntlet' && <NewBadge entryId={gameEntryId(GAUNTLET_GAME)} />}
            </span>
            <span className={styles.hint}>{pkStyleHints[style]}</span>
            {style === 'gauntlet' && gauntletUnreleased && <span className={styles.hint}>{UNRELEASED}</span>}
          </BareButton>
        ))}
      </div>
    </section>
  );
}
