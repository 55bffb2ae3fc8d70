import { roomReader } from '../../commands/editing/roomReader';
import { useConfigSend, useConfigState } from '../../commands/targetContext';
import { HostQueueEditor } from '../../components/blocks/hosts/HostQueueEditor';
import { useHostQueue } from '../../components/blocks/hosts/hostQueue';
import { useRoster } from '../../components/blocks/hosts/roster';
import { Banner } from '../../components/kit';
import { STR } from '../../locales';
import { rosterEntryAvatar, rosterEntryName } from '../../store/hosts/hostRoster';
import { rosterMemberIdForEntry } from '../../store/hosts/stageMembers';
import { useSuggestedHosts } from '../common/roomAtRest';
import type { PanelMode } from '../panelProps';
import { isRoundOn, soloOf } from './record';
import styles from './solo.module.css';

const texts = STR.solo;

const queueOf = roomReader(
  (room) => soloOf(room).queue,
  (queue = []) => queue,
);

/** The hosts who wait for the stage. */
export function SoloQueue({ mode }: { mode: PanelMode }) {
  const locked = useConfigState(isRoundOn);
  const { getState } = useConfigSend();
  const queue = useHostQueue({
    list: queueOf,
    command: (members) => ({ cmd: 'solo.setQueue', members }),
    memberOf(host) {
      const avatarUrl = rosterEntryAvatar(host);
      return {
        memberId: rosterMemberIdForEntry(host),
        name: rosterEntryName(host),
        ...(avatarUrl && { avatarUrl }),
      };
    },
  });
  useFirstHosts(mode, queue);
  const { length } = queue.rows;
  return (
    <HostQueueEditor
      queue={{
        ...queue,
        addHost(host, sender) {
          // The performance may have begun while the streamer was still typing the new host.
          const room = getState();
          if (room.solo && !isRoundOn(room)) queue.addHost(host, sender);
        },
      }}
      mode={mode}
      title={length > 0 ? `${texts.queueTitle}${STR.common.parenSuffix(String(length))}` : texts.queueTitle}
      help={texts.queueHelpHint}
      locked={locked}
      canImport
      texts={{ placeholder: texts.addPlaceholder, add: texts.addButton, remove: texts.remove }}
      notices={
        locked ? (
          <Banner tone="warning">⚠️ {texts.queueLockedHint}</Banner>
        ) : (
          length === 0 && <p className={styles.empty}>{texts.empty}</p>
        )
      }
      row={(_member, index) => ({ position: `#${index + 1}` })}
    />
  );
}

/** So that the card gets them too: the home page would still miss them. */
function useFirstHosts(
  mode: PanelMode,
  { importable, importHosts }: Pick<ReturnType<typeof useHostQueue>, 'importable' | 'importHosts'>,
) {
  const { asUserAction } = useConfigSend();
  const roster = JSON.stringify(useRoster().map((host) => [host.id, rosterEntryName(host)]));
  const isLoaded = useConfigState(({ solo }) => Boolean(solo));
  const isFree = useConfigState(
    ({ solo }) => (solo?.phase ?? 'idle') === 'idle' && !solo?.current && !solo?.queue?.length,
  );
  const places = isFree ? 'free' : 'taken';
  useSuggestedHosts(mode, roster, isLoaded ? places : 'unknown', () => {
    if (importable.length > 0) importHosts(asUserAction());
  });
}
