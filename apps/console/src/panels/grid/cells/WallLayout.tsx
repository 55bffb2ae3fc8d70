import {
  clamp,
  GRID_ARRANGEMENTS,
  GRID_CAROUSEL_SEC_MAX,
  GRID_CAROUSEL_SEC_MIN,
  GRID_MAX_PAGES,
  gridSlotsPerPage,
} from '@kelvo/protocol';
import { useId } from 'react';
import { useConfigState } from '../../../commands/targetContext';
import { Button, FieldGrid, Hint, Input, SettingsField, useDroppableDraft } from '../../../components/kit';
import { STR } from '../../../locales';
import { NumberSetting, SegmentedSetting, useSetting } from '../../common/settings';
import { settings } from '../wall';
import styles from './cells.module.css';

const texts = STR.grid;

interface WallLayoutProps {
  /** In the draft. */
  cells: number;
  perPage: number;
}

/** How the cells are laid out, and how they fill the pages. */
export function WallLayout({ cells, perPage }: WallLayoutProps) {
  const pages = useConfigState(({ grid }) => grid?.pages?.length ?? 0);
  const inOrder = perPage * GRID_MAX_PAGES;
  return (
    <>
      <FieldGrid>
        <SegmentedSetting
          of={settings}
          field="arrangement"
          label={texts.arrangementLabel}
          help={texts.arrangementHelpHint}
          options={GRID_ARRANGEMENTS.map((value) => ({ value, label: texts.arrangementNames[value] }))}
        />
        <PageSizeField />
        <NumberSetting
          of={settings}
          field="carouselSec"
          label={texts.carouselSecLabel}
          help={texts.carouselHelpHint}
          min={GRID_CAROUSEL_SEC_MIN}
          max={GRID_CAROUSEL_SEC_MAX}
        />
      </FieldGrid>
      <Hint>
        {texts.arrangementCapacityHint(perPage)} · {texts.pagesCountHint(pages, cells)}
      </Hint>
      {cells > inOrder && <p className={styles.warning}>{texts.pageSizeOverflowHint(inOrder + 1)}</p>}
    </>
  );
}

/** Empty for as many as fit. */
function PageSizeField() {
  const id = useId();
  const [pageSize, change] = useSetting(settings, 'pageSize');
  const capacity = useConfigState((room) => gridSlotsPerPage(settings.read(room).arrangement));
  const { drop, ...draft } = useDroppableDraft(pageSize === null ? '' : String(pageSize), (typed) => {
    const next = pageSizeFrom(typed, capacity);
    return next === undefined || next === pageSize || change(next);
  });
  return (
    <SettingsField label={texts.pageSizeLabel} help={texts.pageSizeHelpHint} controlId={id}>
      <span className={styles.pageSize}>
        <Input {...draft} id={id} type="number" min={1} max={capacity} placeholder={texts.pageSizeAuto} />
        {pageSize !== null && (
          <Button
            onClick={() => {
              drop();
              void change(null);
            }}
          >
            {texts.pageSizeAuto}
          </Button>
        )}
      </span>
    </SettingsField>
  );
}

/** Nothing for what is no number. */
function pageSizeFrom(typed: string, capacity: number): number | null | undefined {
  if (typed.trim() === '') return null;
  const size = Number(typed);
  return Number.isFinite(size) ? clamp(Math.round(size), 1, capacity) : undefined;
}
