import type { ReactNode } from 'react';
import { gamePin } from '../../cards/cardFile';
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
export function ControlsCard({ title, view: { focused, liveSlotId }, children }: ControlsCardProps) {
  const pin = focused ?? (liveSlotId === null ? null : gamePin(liveSlotId));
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
