import { GAUNTLET_GAME } from '@kelvo/protocol';
import { useEffect } from 'react';
import { ModeCards, NewBadge } from '../../components/kit';
import { STR } from '../../locales';
import { catalogReadStore, gameEntryId } from '../../store/room/catalogRead';
import { UNRELEASED } from './GamePicker';
import styles from './PkStylePicker.module.css';

export type PkStyle = 'normal' | 'gauntlet';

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
      <ModeCards
        value={value}
        options={[
          { id: 'normal', title: pkStyleOptions.normal, desc: pkStyleHints.normal },
          {
            id: 'gauntlet',
            title: (
              <>
                {pkStyleOptions.gauntlet}
                <NewBadge entryId={gameEntryId(GAUNTLET_GAME)} />
              </>
            ),
            desc: (
              <>
                {pkStyleHints.gauntlet}
                {gauntletUnreleased && <br />}
                {gauntletUnreleased && UNRELEASED}
              </>
            ),
          },
        ]}
        onPick={onChange}
      />
    </section>
  );
}
