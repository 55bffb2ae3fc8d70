import { type GridSlot, gridDonorIdentity, isSameJson, type RoomState } from '@kelvo/protocol';
import { type ReactNode, useState } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useConfigState } from '../../../commands/targetContext';
import { ConfigIssueHint, RosterUnlinkedHint } from '../../../components/blocks/ConfigIssues';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { BareButton, ConfirmButton, ParticipantRow, rowsNeedingHandle } from '../../../components/kit';
import { STR } from '../../../locales';
import { groupDigits } from '../../../locales/digits';
import { rosterEntryAvatar } from '../../../store/hosts/hostRoster';
import { hostOf, toDraft, usableHosts } from '../cells/draftSlots';
import { phaseOf, slotsOf } from '../wall';
import { GridDonorModal } from './GridDonorModal';
import { gridLiveSlotLabel, leadingSlot } from './leader';
import styles from './live.module.css';

const texts = STR.grid;

type Cell = Omit<GridSlot, 'votes'>;

const cellsOf = (room: RoomState): readonly Cell[] => slotsOf(room).map(({ votes: _, ...cell }) => cell);

/** How the wall stands. A cell leads to those who have given for it. */
export function LiveVotes() {
  const cells = useConfigState(cellsOf, isSameJson);
  const leader = useConfigState(leadingSlot);
  const [chosenId, choose] = useState<string | null>(null);
  const hosts = usableHosts(useRoster());
  const participants = cells.map((cell, index) => {
    const host = hostOf(toDraft(cell), hosts);
    return {
      name: gridLiveSlotLabel(cell, index),
      handle: host?.handle,
      avatarUrl: (host && rosterEntryAvatar(host)) ?? cell.avatarUrl ?? null,
    };
  });
  const needsHandle = rowsNeedingHandle(participants);
  const chosen = cells.findIndex(({ slotId, type }) => slotId === chosenId && type === 'member');
  const chosenCell = cells[chosen];
  return (
    <section className={styles.wall}>
      <header className={styles.head}>
        <h3 className={styles.title}>{texts.liveVotesTitle}</h3>
        <ResetVotes />
      </header>
      {cells.length === 0 && <ConfigIssueHint>{texts.noSlots}</ConfigIssueHint>}
      <div className={styles.votes}>
        {participants.map(({ handle, ...participant }, index) => {
          const cell = cells[index]!;
          return (
            <CellRow key={cell.slotId} cell={cell} name={participant.name} onOpen={() => choose(cell.slotId)}>
              <ParticipantRow
                {...participant}
                handle={needsHandle[index] ? handle : null}
                avatarSize={28}
                badge={cell.decaying && <span className={styles.mark}>{texts.decayingBadge}</span>}
                trailing={<Votes slotId={cell.slotId} />}
                current={index === leader}
              />
              {cell.rosterUnlinked && (
                <div className={styles.note}>
                  <RosterUnlinkedHint />
                </div>
              )}
            </CellRow>
          );
        })}
      </div>
      {chosenCell && (
        <GridDonorModal
          slotId={chosenCell.slotId}
          name={gridLiveSlotLabel(chosenCell, chosen)}
          identity={gridDonorIdentity(chosenCell)}
          onClose={() => choose(null)}
        />
      )}
    </section>
  );
}

interface CellRowProps {
  cell: Cell;
  name: string;
  onOpen: () => void;
  children: ReactNode;
}

function CellRow({ cell, name, onOpen, children }: CellRowProps) {
  if (cell.type !== 'member') return <div>{children}</div>;
  const label = STR.gridDonors.title(name);
  return (
    <BareButton className={styles.cell} aria-label={label} title={label} onClick={onOpen}>
      {children}
    </BareButton>
  );
}

/** A view of its own, so that a gift redraws a number and no more. */
function Votes({ slotId }: Pick<Cell, 'slotId'>) {
  const votes = useConfigState((room) => slotsOf(room).find((slot) => slot.slotId === slotId)?.votes ?? 0);
  return <span className={styles.score}>{groupDigits(votes)}</span>;
}

function ResetVotes() {
  const isRunning = useConfigState((room) => phaseOf(room) === 'running');
  const { run } = useLiveActions();
  return (
    <ConfirmButton
      confirmLabel={texts.resetVotesConfirm}
      disabled={!isRunning}
      onConfirm={() => run({ cmd: 'grid.resetVotes' }, { okMessage: STR.feedback.reset })}
    >
      {texts.resetVotesButton}
    </ConfirmButton>
  );
}
