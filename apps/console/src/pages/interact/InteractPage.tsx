import { useEffect } from 'react';
import { usePresets } from '../../cards/presets';
import {
  INTERACT_TABS,
  type InteractToolGroup,
  interactTabOf,
  isOfferedTool,
  LISTED_GROUPS,
  tabDefaultTool,
  toolGroupOf,
  toolLabel,
  toolStageWidget,
} from '../../catalogue/interactTools';
import { Column } from '../../components/frame/Column';
import { NewBadge, Segmented, TabBar } from '../../components/kit';
import { STR } from '../../locales';
import { InteractToolPanel } from '../../panels/workbench/InteractToolPanel';
import { useConsole } from '../../store/console';
import { catalogReadStore, toolEntryId } from '../../store/room/catalogRead';
import { ToolHomeBar } from './ToolHomeBar';

/** Where the streamer sets up the tools for the audience. They work on the live room at once. */
export default function InteractPage() {
  const tool = useConsole(({ interactTool }) => (isOfferedTool(interactTool) ? interactTool : 'wheel'));
  const group = toolGroupOf(tool);
  useEffect(() => void usePresets.getState().init(), []);
  useEffect(() => {
    catalogReadStore.markRead(toolEntryId(tool));
    useConsole.getState().setStageWidget(toolStageWidget(tool) ?? null);
  }, [tool]);

  return (
    <Column>
      <TabBar
        label={STR.nav.interact}
        tabs={INTERACT_TABS}
        active={interactTabOf(tool)}
        onChange={(tab) => choose(tabDefaultTool(tab))}
        renderBadge={(tab) => <TabBadge tab={tab} />}
      />
      {group && <GroupPicker group={group} tool={tool} />}
      <InteractToolPanel tool={tool} mode="config" />
      <ToolHomeBar tool={tool} />
    </Column>
  );
}

function choose(tool: string) {
  useConsole.getState().setInteractTool(tool);
}

/** A group's tab is new while any of its tools is. */
function TabBadge({ tab }: { tab: string }) {
  const members = LISTED_GROUPS.find(({ id }) => id === tab)?.members ?? [tab];
  return <NewBadge entryId={toolEntryId(tab)} anyOf={members.map(toolEntryId)} />;
}

function GroupPicker({ group: { id, members }, tool }: { group: InteractToolGroup; tool: string }) {
  return (
    <Segmented
      ariaLabel={STR.interactTools.labels[id]}
      value={tool}
      options={members.map((member) => ({ value: member, label: toolLabel(member) }))}
      onChange={choose}
      renderBadge={(member) => <NewBadge entryId={toolEntryId(member)} />}
    />
  );
}
