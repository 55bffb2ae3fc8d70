import type { ReactNode } from 'react';
import { gamePin } from '../../cards/cardFile';
import { usePresets } from '../../cards/presets';
import { EditConfigButton } from '../../components/frame/EditConfigButton';
import { Panel, PanelFrameContext } from '../../components/kit';
import type { HomeView } from './homeView';

interface ControlsCardProps {
  title: string;
  view: HomeView;
  children: ReactNode;
}

/** The card in which a game's panel stands. */
export function ControlsCard({ title, view, children }: ControlsCardProps) {
  const activeSlotId = usePresets((cards) => cards.activeSlotId);
  const pin = view.focused ?? (activeSlotId === null ? null : gamePin(activeSlotId));
  return (
    <Panel title={title} action={pin && <EditConfigButton target={pin} />}>
      <PanelFrameContext value={false}>{children}</PanelFrameContext>
    </Panel>
  );
}
