import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import { MonopolyMoneyGroup } from './board/MonopolyMoneyGroup';
import { MonopolyAdvancedGroup, MonopolyPaceGroup } from './board/MonopolyPaceGroup';
import { MonopolyStyleGroup } from './board/MonopolyStyleGroup';
import { MonopolyContentGroup } from './pools/ChancePoolEditor';
import { MonopolyWheelGroup } from './pools/PenaltyPoolEditor';
import { SeatSection } from './seats/SeatSection';

/** Sets up the board. */
export function MonopolySetup() {
  return (
    <Panel title={STR.widgetMeta.labels.monopoly} helpHint={STR.monopolyPanel.helpHint}>
      <MonopolyPaceGroup />
      <MonopolyMoneyGroup />
      <SeatSection />
      <MonopolyContentGroup />
      <MonopolyWheelGroup />
      <MonopolyStyleGroup />
      <MonopolyAdvancedGroup />
    </Panel>
  );
}
