/*
 * Offers the people in `hostLibrary.candidates` for the roster, each with a button to add and one
 * to dismiss. The list comes from the live room state, and neither button changes it here: both
 * send a command, and a row goes once the room's state no longer holds it. Adding goes through one
 * shared request, so while it is pending the add buttons of all rows are disabled.
 */
import type { HostCandidate } from '@kelvo/protocol';
import { sendCmdChecked, toastAckFailure } from '../../../commands/checkedSend';
import { liveRoom, useLiveState } from '../../../commands/targetContext';
import { STR } from '../../../locales';
import { canAddHost } from '../../../store/hosts/hostRoster';
import { recentHosts } from '../../../store/hosts/recentAccounts';
import { toast } from '../../../store/toasts';
import { Button, ParticipantRow, SettingsGroup } from '../../kit';
import { useListParts } from '../../kit/listParts';
import styles from './HostRosterBody.module.css';
import { useRoomRequest } from './roomRequest';

const texts = STR.hostRoster;

/** People who got gifts that were scored for nobody, because the roster lacks them. */
export function HostCandidates({ isFull }: { isFull: boolean }) {
  const candidates = useLiveState(({ hostLibrary }) => hostLibrary?.candidates) ?? [];
  const { drawn, more } = useListParts(candidates);
  const request = useRoomRequest();

  async function add({ handle, nickname, avatarUrl }: HostCandidate) {
    // `isFull` is as old as the last render, so the roster is read again at the click.
    if (!canAddHost(liveRoom().hostLibrary?.entries ?? [])) return;
    // The candidate's own nickname isn't sent as the roster's nickname; it goes only to the recent
    // accounts below.
    const ack = await request.send({ cmd: 'hostLibrary.upsert', handle, nickname: null });
    // Without an answer nothing is recorded and no toast is shown from here.
    if (!ack) return;
    if (!ack.ok) return toastAckFailure(ack.error, ack.code);
    void recentHosts.record(handle, { nickname, avatarUrl });
    toast(STR.feedback.saved, { tone: 'success' });
  }

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (candidates.length === 0) return null;
  return (
    <SettingsGroup title={texts.candidateTitle} hint={texts.candidateHint}>
      <div className={styles.candidates}>
        {drawn.map((candidate) => (
          <ParticipantRow
            key={candidate.userId}
            name={candidate.nickname || candidate.handle}
            handle={candidate.handle}
            avatarUrl={candidate.avatarUrl}
            avatarSize={32}
            trailing={
              <>
                <Button
                  tone="primary"
                  disabled={isFull || request.isPending}
                  onClick={() => void add(candidate)}
                >
                  {texts.candidateAddButton}
                </Button>
                <Button
                  tone="ghost"
                  onClick={() =>
                    sendCmdChecked({ cmd: 'hostLibrary.dismissCandidate', userId: candidate.userId })
                  }
                >
                  {texts.candidateDismissButton}
                </Button>
              </>
            }
          />
        ))}
      </div>
      {more}
    </SettingsGroup>
  );
}
