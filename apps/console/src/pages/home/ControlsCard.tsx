import type { ReactNode } from 'react';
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
export function ControlsCard({ title, view: { shown }, children }: ControlsCardProps) {
  const edit = shown && (
    <div className={styles.actions}>
      <EditConfigButton target={shown} />
    </div>
  );
  return (
    <Panel title={title} action={edit}>
      <PanelFrameContext value={false}>{children}</PanelFrameContext>
    </Panel>
  );
}
