import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { CellsGroup } from './cells/CellsGroup';
import { WallLook } from './WallLook';
import { WallRound } from './WallRound';

/** Sets up the gift wall. */
export function GridSetup() {
  return (
    <Panel title={STR.grid.title} helpHint={STR.grid.helpHint}>
      <CellsGroup />
      <WallRound />
      <WallLook />
    </Panel>
  );
}
