import type { ReactNode } from 'react';
import { gamePin } from '../../cards/cardFile';
import { useOnAir } from '../../cards/onAir';
import { EditConfigButton } from '../../components/frame/EditConfigButton';
import { Panel, PanelFrameContext } from '../../components/kit';
import styles from './controls.module.css';
import type { HomeView } from './homeView';

interface ControlsCardProps {
  title: string;
  view: HomeView;
  children: ReactNode;
}

/** The card in which a game's panel stands. */
export function ControlsCard({ title, view, children }: ControlsCardProps) {
  const onAirSlotId = useOnAir(({ slotId }) => slotId);
  const pin = view.focused ?? (onAirSlotId === null ? null : gamePin(onAirSlotId));
  const edit = pin && (
    <div className={styles.actions}>
      <EditConfigButton target={pin} />
    </div>
  );
  return (
    <Panel title={title} action={edit}>
      <PanelFrameContext value={false}>{children}</PanelFrameContext>
    </Panel>
  );
}
