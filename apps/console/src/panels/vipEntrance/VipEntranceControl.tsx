import { emptyVipEntrance, type RoomState, VIP_ENTRANCE_MAX_FANS } from '@kelvo/protocol';
import { useEffect, useState } from 'react';
import { isSoon } from '../../commands/checkedSend';
import { roomReader } from '../../commands/editing/roomReader';
import { liveRoom, useLiveState } from '../../commands/targetContext';
import { VipEntranceEntryRow } from '../../components/blocks/VipEntranceEntryRow';
import { Button, Hint, Panel, SettingsAdvanced, SettingsGroup } from '../../components/kit';
import { useListParts } from '../../components/kit/listParts';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { ERROR_TOAST_MS, toast } from '../../store/toasts';
import { syncEntranceVideos } from '../../store/tools/entranceVideos';
import type { ToolPanelProps } from '../panelProps';
import { AddFanDialog } from './AddFanDialog';
import { FanRow } from './FanRow';
import { Playback } from './Playback';
import { UnusedVideos } from './videos/UnusedVideos';

const { vipEntrance: texts, common } = STR;

const entranceOf = roomReader(
  ({ vipEntrance }: RoomState) => vipEntrance,
  (stored) => ({ ...emptyVipEntrance(), ...stored }),
);

/** Tells the streamer when a fan of the list comes in, and greets the fan with a video. */
export function VipEntranceControl({ pin }: ToolPanelProps) {
  const { fans, entries, mode, muted } = useLiveState(entranceOf);
  const isOffline = useConsole(({ status }) => status !== 'open');
  useEffect(() => void syncEntranceVideos(), []);
  return (
    <Panel title={STR.interactTools.labels.vipEntrance} action={pin}>
      <Hint>{texts.summary}</Hint>
      <Playback mode={mode} muted={muted} hasVideos={fans.some(({ video }) => video)} offline={isOffline} />
      <FanList fans={fans} offline={isOffline} />
      {!isOffline && <UnusedVideos fans={fans} />}
      <Log key={String(entries.length > 0)} entries={entries} fans={fans} offline={isOffline} />
    </Panel>
  );
}

type Entrance = ReturnType<typeof entranceOf>;

function FanList({ fans, offline }: Pick<Entrance, 'fans'> & { offline: boolean }) {
  const [isAdding, setAdding] = useState(false);
  const { drawn, more } = useListParts(fans);

  async function remove(handle: string) {
    const { ok } = await useConsole.getState().sendCmdAwaitAck({ cmd: 'vipEntrance.remove', handle });
    // A colleague may have been quicker.
    const isGone = () => !entranceOf(liveRoom()).fans.some((fan) => fan.handle === handle);
    if (!ok && !(await isSoon(isGone)))
      toast(STR.feedback.actionFailed, { tone: 'error', durationMs: ERROR_TOAST_MS });
  }

  return (
    <SettingsGroup title={texts.listTitle(fans.length, VIP_ENTRANCE_MAX_FANS)} help={texts.intro}>
      {fans.length === 0 && <Hint>{texts.listEmpty}</Hint>}
      {fans.length > 0 && (
        <ul>
          {drawn.map((fan) => (
            <FanRow key={fan.handle} fan={fan} offline={offline} onRemove={() => void remove(fan.handle)} />
          ))}
        </ul>
      )}
      {more}
      {fans.length >= VIP_ENTRANCE_MAX_FANS ? (
        <Hint>{texts.errors.full(VIP_ENTRANCE_MAX_FANS)}</Hint>
      ) : (
        <div>
          <Button tone="ghost" edge="start" disabled={offline} onClick={() => setAdding(true)}>
            {`+ ${texts.addFan}`}
          </Button>
        </div>
      )}
      {isAdding && <AddFanDialog fans={fans} offline={offline} onClose={() => setAdding(false)} />}
    </SettingsGroup>
  );
}

/** Opens by itself when the first fan comes in. */
function Log({ entries, fans, offline }: Pick<Entrance, 'entries' | 'fans'> & { offline: boolean }) {
  const { drawn, more } = useListParts(entries);
  const count = entries.length > 0 ? common.parenSuffix(entries.length) : '';
  return (
    <SettingsAdvanced title={texts.logTitle + count} defaultOpen={entries.length > 0}>
      {entries.length === 0 && <Hint>{texts.logEmpty}</Hint>}
      {drawn.map((entry) => (
        <VipEntranceEntryRow
          key={entry.handle}
          entry={entry}
          fan={fans.find(({ handle }) => handle === entry.handle)}
          offline={offline}
        />
      ))}
      {more}
    </SettingsAdvanced>
  );
}
