import { GRID_MAX_PAGES, gridMaxSlotsTotal } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { ConfigIssueHint, MissingGiftBanner } from '../../../components/blocks/ConfigIssues';
import { GameRosterSection } from '../../../components/blocks/hosts/gameRoster';
import { Button } from '../../../components/kit';
import { STR } from '../../../locales';
import { gridEffectivePageSize, settings } from '../wall';
import { CellsTable } from './CellsTable';
import styles from './cells.module.css';
import { importableHosts, withImportedHosts, withNewCell } from './draftSlots';
import { WallLayout } from './WallLayout';
import { useWallDraft } from './wallDraft';

const texts = STR.grid;

/** Who is on the wall, with which gift, and how the cells are laid out. */
export function CellsGroup() {
  const draft = useWallDraft('config');
  const { cells, hosts, error, edit } = draft;
  const mostCells = useConfigState((room) => gridMaxSlotsTotal(settings.read(room).arrangement));
  const perPage = useConfigState((room) => {
    const { arrangement, pageSize } = settings.read(room);
    return gridEffectivePageSize(arrangement, pageSize);
  });
  const waiting = importableHosts(cells, hosts).length;
  const isFull = cells.length >= mostCells;
  return (
    <GameRosterSection
      title={texts.slotsTitle}
      actions={
        <Button
          disabled={isFull || waiting === 0}
          onClick={() => edit((latest) => withImportedHosts(latest, hosts, mostCells))}
        >
          {texts.importRoster(waiting)}
        </Button>
      }
    >
      <WallLayout cells={cells.length} perPage={perPage} />
      {cells.some(({ type, giftId }) => type === 'member' && !giftId) && <MissingGiftBanner />}
      {cells.length === 0 && <ConfigIssueHint>{texts.noSlots}</ConfigIssueHint>}
      <CellsTable
        draft={draft}
        add={{ label: texts.addSlot, onAdd: () => edit(withNewCell), disabled: isFull }}
        pageAt={(index) =>
          index % perPage === 0 &&
          cells.length > perPage &&
          index < perPage * GRID_MAX_PAGES &&
          texts.pageDivider(index / perPage + 1)
        }
        footer={
          (isFull || error) && (
            <>
              {isFull && texts.slotCapHint(mostCells, perPage)}
              {error && (
                <span role="alert" className={styles.error}>
                  ✗ {error}
                </span>
              )}
            </>
          )
        }
      />
    </GameRosterSection>
  );
}
