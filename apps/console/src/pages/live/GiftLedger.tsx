import { type CSSProperties, useEffect, useMemo, useState } from 'react';
import { Banner, CoinIcon, Figure, Panel } from '../../components/kit';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import type { ConsoleState } from '../../store/consoleState';
import styles from './GiftLedger.module.css';
import { Filters } from './ledger/Filters';
import { type FeedFilter, type FeedRow, feedOf, isGift, markOf, marksOf } from './ledger/feed';
import { GiftRow } from './ledger/GiftRow';
import { LongList } from './ledger/LongList';
import { refusalOf, sessionResult } from './ledger/notices';
import { useReassigning } from './ledger/reassigning';
import { canReassign, type Receivers, useReceivers } from './ledger/receivers';
import rowStyles from './ledger/rows.module.css';
import { VoteRow } from './ledger/VoteRow';
import { useReading } from './reading';

/** Every gift and every vote of the live, and whom they count for. A gift can be moved to another host. */
export function GiftLedger() {
  const [filter, setFilter] = useState<FeedFilter>({ gift: '', viewer: '', host: '' });
  const receivers = useReceivers();
  const scope = useConsole(ledgerScope);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another live has other gifts and hosts
  useEffect(() => setFilter(({ viewer }) => ({ gift: '', viewer, host: '' })), [scope]);
  return (
    <Panel fills title={STR.giftLedger.title} action={<DiamondTotal />}>
      <Filters filter={filter} receivers={receivers} onChange={setFilter} />
      <Feed key={scope} filter={filter} receivers={receivers} />
    </Panel>
  );
}

/** Tells one ledger from another: what was begun in one has no meaning in the next. */
function ledgerScope({ room, state }: ConsoleState): string {
  const { consoleGiftLedger, connection } = state;
  const sessionId = consoleGiftLedger?.sessionId;
  return JSON.stringify([room, sessionId ? 'session' : 'source', sessionId ?? connection.roomId ?? null]);
}

function DiamondTotal() {
  const isInRound = useConsole(({ roundStartTs }) => roundStartTs !== null);
  const diamonds = useConsole(({ giftDiamonds }) => giftDiamonds[isInRound ? 'round' : 'session']);
  const { roundTotalLabel, sessionTotalLabel } = STR.giftLedger;
  return (
    <span className={styles.total}>
      <span>{isInRound ? roundTotalLabel : sessionTotalLabel}</span>
      <CoinIcon />
      <Figure size={14} value={diamonds} />
    </span>
  );
}

/** In px; as the rows' styles have it. */
const ROW_HEIGHT = 44;

/** More letters leave no room for the name of a gift beside them. */
const SHORT_ACTION = 10;
const hasLongAction = STR.giftLedger.reassignAction.length > SHORT_ACTION;
const feedStyle = { '--has-long-action': Number(hasLongAction) } as CSSProperties;

const keyOf = (row: FeedRow) => `${isGift(row) ? 'gift' : 'vote'} ${row.id}`;

function Feed({ filter, receivers }: { filter: FeedFilter; receivers: Receivers }) {
  const isRoomKnown = useConsole((console) => console.isRoomKnown);
  const gifts = useConsole(({ recentGifts }) => recentGifts);
  const votes = useConsole(({ recentVotes }) => recentVotes);
  const roundStartTs = useConsole((console) => console.roundStartTs);
  const entries = useConsole(({ state }) => state.attributionReassign?.entries);
  const marks = useMemo(() => marksOf(entries), [entries]);
  const rows = useMemo(() => feedOf(gifts, votes, filter, marks), [gifts, votes, filter, marks]);
  const { open, hasFailed, operations } = useReassigning();
  const refusal = useReading((console) => refusalOf(console, receivers));
  const result = useConsole(({ state }) => sessionResult(state));
  const { timeHeader, audienceHeader, giftHeader, diamondsHeader, empty } = STR.giftLedger;
  const shownGift = (id: number | undefined) =>
    id === undefined ? undefined : rows.filter(isGift).find((gift) => gift.id === id);
  const openGift = shownGift(open?.id);
  const isToldInRow = shownGift(refusal?.giftId) !== undefined;
  const warning = hasFailed ? STR.giftLedger.reassignErrorSendFailed : !isToldInRow && refusal?.text;
  return (
    <>
      {warning && (
        <Banner tone="warning" role="alert">
          {warning}
        </Banner>
      )}
      {result && !hasFailed && <Banner role="status">{result}</Banner>}
      <div className={styles.feed} style={feedStyle}>
        <div className={rowStyles.head}>
          <span>{timeHeader}</span>
          <span>{audienceHeader}</span>
          <span>{giftHeader}</span>
          <span>{diamondsHeader}</span>
        </div>
        {rows.length === 0 && <p className={styles.empty}>{isRoomKnown ? empty : STR.common.loading}</p>}
        <LongList
          // Another choice shows its newest first.
          key={JSON.stringify(filter)}
          rows={rows}
          keyOf={keyOf}
          rowHeight={ROW_HEIGHT}
          isHeld={openGift !== undefined && canReassign(receivers, openGift, roundStartTs)}
        >
          {(row) =>
            isGift(row) ? (
              <GiftRow
                gift={row}
                mark={markOf(row, marks)}
                receivers={receivers}
                roundStartTs={roundStartTs}
                refusal={refusal?.giftId === row.id ? refusal.text : undefined}
                open={open?.id === row.id ? open : undefined}
                operations={operations}
              />
            ) : (
              <VoteRow vote={row} />
            )
          }
        </LongList>
      </div>
    </>
  );
}
