/*
 * Mounts the blocks that read and change the console's shared store, with a connection opened for
 * them. The theme is applied first, then the account token is awaited, and only then does React
 * render, because mounting `Blocks` starts the connection. The blocks take most of their data from
 * the store rather than from props, so what they show follows the room's state.
 */
import { StrictMode, useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { configIssueText } from '../commands/issues/configIssues';
import { savedSetsOf } from '../commands/savedSets/savedSets';
import {
  ConfigIssueBanner,
  ConfigIssueHint,
  MissingGiftHint,
  RosterUnlinkedHint,
} from '../components/blocks/ConfigIssues';
import { HandleField } from '../components/blocks/hosts/HandleField';
import { HostQueueEditor } from '../components/blocks/hosts/HostQueueEditor';
import { type QueueMember, useHostQueue } from '../components/blocks/hosts/hostQueue';
import { configIssueOutline } from '../components/blocks/outlines';
import { ConfigurationEditor } from '../components/blocks/savedSets/ConfigurationEditor';
import { InteractionConfigurationPicker } from '../components/blocks/savedSets/InteractionConfigurationPicker';
import { TiktokNotConnectedBanner } from '../components/blocks/TiktokNotConnectedBanner';
import { ToastHost } from '../components/blocks/Toasts';
import { CustomizePanel } from '../components/blocks/textSlots/CustomizePanel';
import { Panel } from '../components/kit';
import { adoptServedAccountToken } from '../services/credentials';
import { useConsole } from '../store/console';
import { rosterEntryName } from '../store/hosts/hostRoster';
import { rosterMemberIdForEntry } from '../store/hosts/stageMembers';
import { applyTheme, type Theme } from '../store/machine/preferences';
import styles from './gallery.module.css';

/** Blocks that need a room, at work on the local room server: blocks.html?theme=dark */
const theme: Theme = new URLSearchParams(location.search).get('theme') === 'dark' ? 'dark' : 'light';

/**
 * Only the wheel is offered templates; the poll passes an empty list.
 */
const TEMPLATES = [
  { key: 'lucky_wheel', label: 'Lucky Wheel' },
  { key: 'penalty_wheel', label: 'Penalty Wheel' },
];

/**
 * Editor for the saved sets of one tool, which starts afresh whenever the active set or the number
 * of sets changes.
 */
function SavedSets({ tool }: { tool: 'wheel' | 'poll' }) {
  // The selector returns a string because strings compare by value, while a new object would look
  // changed on each call. The string doubles as the React key below: going from `1 of 2` to `1 of
  // 3` remounts the editor and drops its local state.
  const set = useConsole(({ state }) => {
    const { activeSet, sets } = savedSetsOf(state, tool);
    return `${activeSet} of ${sets.length}`;
  });
  // As in the tools' panels: another set is another panel.
  return (
    <ConfigurationEditor key={set} tool={tool}>
      <InteractionConfigurationPicker tool={tool} templates={tool === 'wheel' ? TEMPLATES : []} />
      {tool === 'poll' && <CustomizePanel group="poll" />}
    </ConfigurationEditor>
  );
}

/**
 * One shared list, so that `list` returns the same reference on every call while there is no
 * queue. A fresh `[]` would look like a change each time.
 */
const NOBODY: readonly QueueMember[] = [];

/**
 * Both modes work on the same `solo.queue`, so a host added in one panel belongs to the queue of
 * the other too. The handle being typed is local to each panel.
 */
function Hosts({ mode }: { mode: 'config' | 'live' }) {
  const [handle, setHandle] = useState('');
  // The hook is told where the queue is read, which command writes it and how a roster host
  // becomes a member, so the editor itself needs to know nothing about `solo`. Row positions count
  // from one: index 0 shows `#1`.
  const queue = useHostQueue<QueueMember>({
    list: ({ solo }) => solo?.queue ?? NOBODY,
    command: (members) => ({ cmd: 'solo.setQueue', members }),
    memberOf: (host) => ({ memberId: rosterMemberIdForEntry(host), name: rosterEntryName(host) }),
  });
  return (
    <>
      <HandleField ariaLabel="Host" value={handle} onChange={setHandle} />
      <HostQueueEditor
        queue={queue}
        mode={mode}
        title="Queue"
        canImport
        texts={{ placeholder: 'Name', add: 'Add', remove: 'Remove' }}
        row={(_member, index) => ({ position: `#${index + 1}` })}
      />
    </>
  );
}

function Blocks() {
  // The connection lives as long as the page is mounted. In development `StrictMode` runs an
  // effect, its cleanup and the effect again, so connecting has to work right after a close.
  useEffect(() => {
    // Not awaited, so live mode is set without waiting for the connection.
    void useConsole.getState().connectAuto();
    useConsole.getState().setLiveMode(true);
    return () => useConsole.getState().closeConnection();
  }, []);
  return (
    <main className={`${styles.page} ${styles.sections}`}>
      <TiktokNotConnectedBanner />
      <Panel title="Wheel">
        <SavedSets tool="wheel" />
      </Panel>
      <Panel title="Poll">
        <SavedSets tool="poll" />
      </Panel>
      <CustomizePanel group="warmup" />
      <CustomizePanel
        group="luckyFans"
        gates={[
          { key: 'luckyFans.round', open: true, closedHint: '' },
          {
            key: 'luckyFans.giftEntry',
            open: false,
            closedHint: 'Turn on "Gift to enter" to reword its texts.',
          },
        ]}
      />
      <Panel title="Hosts while a game is set up">
        <Hosts mode="config" />
      </Panel>
      <Panel title="Hosts during a game">
        <Hosts mode="live" />
      </Panel>
      <Panel title="Configuration issues">
        <ConfigIssueBanner />
        <div style={configIssueOutline}>
          Mia <MissingGiftHint />
        </div>
        <ConfigIssueHint>{configIssueText('pkDefaultHostNames')}</ConfigIssueHint>
        <RosterUnlinkedHint />
      </Panel>
      <ToastHost />
    </main>
  );
}

applyTheme(theme);
// Has to finish before the first render, since the effect in `Blocks` connects as soon as it is
// mounted.
await adoptServedAccountToken();
const root = document.getElementById('root');
// `getElementById` returns null on a page without a `root` element, and then nothing is rendered.
if (root) {
  createRoot(root).render(
    <StrictMode>
      <Blocks />
    </StrictMode>,
  );
}
