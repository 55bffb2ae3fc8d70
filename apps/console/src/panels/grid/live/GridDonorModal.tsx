import type { GridDonorsPage } from '@kelvo/protocol';
import { useEffect, useRef, useState } from 'react';
import { useConfigState } from '../../../commands/targetContext';
import { Banner, Button, ButtonRow, Modal, ParticipantRow } from '../../../components/kit';
import { STR } from '../../../locales';
import { fetchGridDonors } from '../../../services/roomReads';
import { useConsole } from '../../../store/console';
import styles from './live.module.css';

const texts = STR.gridDonors;

/** Between an answer and the next question. */
const PAUSE_MS = 1000;

interface GridDonorModalProps {
  slotId: string;
  name: string;
  /** Whom the donors gave to. */
  identity: string;
  onClose: () => void;
}

/** Who has given for a cell in this round, the best first. */
export function GridDonorModal({ slotId, name, identity, onClose }: GridDonorModalProps) {
  const [page, setPage] = useState(0);
  const { donors, hasFailed } = useDonors(slotId, identity, page);
  // A new round may not have as many.
  const lastPage = donors && Math.max(0, Math.ceil(donors.total / donors.pageSize) - 1);
  if (lastPage !== undefined && page > lastPage) setPage(lastPage);

  const list = useRef<HTMLDivElement>(null);
  const [height, setHeight] = useState(0);
  function turn(next: number) {
    setHeight(list.current?.offsetHeight ?? 0);
    setPage(next);
  }

  return (
    <Modal open title={texts.title(name)} onClose={onClose}>
      <p className={styles.hint}>{texts.hint}</p>
      {/* While the next page comes the dialog keeps its size: a second press would fall beside a smaller one. */}
      <div ref={list} className={styles.page} style={{ minBlockSize: donors ? undefined : height }}>
        {hasFailed && <Banner tone="warning">{texts.failed}</Banner>}
        {!hasFailed && !donors && <p role="status">{texts.loading}</p>}
        {donors && <Donors donors={donors} onTurn={turn} />}
      </div>
      <ButtonRow>
        <Button onClick={onClose}>{texts.close}</Button>
      </ButtonRow>
    </Modal>
  );
}

function Donors({ donors, onTurn }: { donors: GridDonorsPage; onTurn: (page: number) => void }) {
  const { entries, complete, page, pageSize, total } = donors;
  return (
    <>
      {!complete && <Banner tone="warning">{texts.incomplete}</Banner>}
      {entries.length === 0 && <p>{texts.empty}</p>}
      {entries.length > 0 && (
        <ol aria-label={texts.score} className={styles.donors}>
          {entries.map(({ id, name, avatarUrl, score }, index) => (
            <li key={id}>
              <ParticipantRow
                name={name || id}
                avatarUrl={avatarUrl ?? null}
                avatarSize={28}
                badge={<span className={styles.mark}>#{page * pageSize + index + 1}</span>}
                score={score}
              />
              <p className={styles.account}>
                <bdi dir="ltr" className={styles.hint}>
                  {id}
                </bdi>
              </p>
            </li>
          ))}
        </ol>
      )}
      {total > pageSize && (
        <ButtonRow>
          <Button disabled={page === 0} onClick={() => onTurn(page - 1)}>
            {texts.previous}
          </Button>
          <span>
            {page + 1} / {Math.ceil(total / pageSize)}
          </span>
          <Button disabled={(page + 1) * pageSize >= total} onClick={() => onTurn(page + 1)}>
            {texts.next}
          </Button>
        </ButtonRow>
      )}
    </>
  );
}

interface Answer {
  /** What was asked for: an answer to anything else is not shown. */
  question: string;
  /** Missing when asking has failed. */
  donors?: GridDonorsPage;
}

/** Asks again a second after each answer, for as long as the list is open. */
function useDonors(slotId: string, identity: string, page: number) {
  const room = useConsole((console) => console.room);
  const wsUrl = useConsole((console) => console.wsUrl);
  const isConnected = useConsole(({ status }) => status === 'open');
  const roundNo = useConfigState(({ grid }) => grid?.roundNo ?? null);
  const [answer, setAnswer] = useState<Answer | null>(null);
  const question = JSON.stringify([room, wsUrl, slotId, identity, roundNo, page]);

  useEffect(() => {
    if (!isConnected) return;
    const closing = new AbortController();
    const { signal } = closing;
    let timer: ReturnType<typeof setTimeout> | undefined;
    async function ask() {
      const donors = await fetchGridDonors(room, wsUrl, slotId, page, signal).catch(() => undefined);
      if (signal.aborted) return;
      setAnswer({ question, ...(donors && { donors }) });
      timer = setTimeout(ask, PAUSE_MS);
    }
    void ask();
    return () => {
      closing.abort();
      clearTimeout(timer);
      setAnswer(null);
    };
  }, [isConnected, room, wsUrl, slotId, page, question]);

  const donors = answer?.question === question ? answer.donors : undefined;
  const isMeant = donors?.slotId === slotId && donors.roundNo === roundNo && donors.hostKey === identity;
  return {
    donors: isMeant ? donors : undefined,
    hasFailed: !isConnected || (answer?.question === question && !donors),
  };
}
