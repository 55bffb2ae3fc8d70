import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { CellsGroup } from './cells/CellsGroup';
import type { WallDraft } from './cells/wallDraft';
import { WallLook } from './WallLook';
import { WallRound } from './WallRound';

/** Sets up the gift wall. */
export function GridSetup({ draft }: { draft: WallDraft }) {
  return (
    <Panel title={STR.grid.title} helpHint={STR.grid.helpHint}>
      <CellsGroup draft={draft} />
      <WallRound />
      <WallLook />
    </Panel>
  );
}
