import type { ReactNode } from 'react';
import { EditConfigButton } from '../../components/frame/EditConfigButton';
import { Panel, PanelFrameContext } from '../../components/kit';
import type { HomeView } from './homeView';

interface ControlsCardProps {
  title: string;
  view: HomeView;
  children: ReactNode;
}

/** The card in which a game's panel stands. */
export function ControlsCard({ title, view: { shown }, children }: ControlsCardProps) {
  return (
    <Panel title={title} action={shown && <EditConfigButton target={shown} />}>
      <PanelFrameContext value={false}>{children}</PanelFrameContext>
    </Panel>
  );
}
