import { useEffect, useEffectEvent } from 'react';
import { useLiveState } from '../../commands/targetContext';
import { announce, useAnnounced } from '../../components/blocks/Announcements';
import { PanelStatusBar } from '../../components/blocks/round/PanelStatusBar';
import { Hint, PhasePill } from '../../components/kit';
import { STR } from '../../locales';
import { fmtTime } from '../../services/localTime';
import { type Fans, fansOf, hasRounds, isRoundActive, useFans } from './fans';
import { EntryLists } from './lists/EntryLists';
import { FansActions } from './live/FansActions';
import { History } from './live/History';
import styles from './live/live.module.css';
import { Tickets } from './live/Tickets';
import { WinnerSlots } from './live/WinnerSlots';
import { fansPhase, useSecondsToReveal } from './reveal';

const { luckyFans: texts, common } = STR;

/** Runs the draws. The winners are told here when viewers see them, not before. */
export function LuckyFansLive() {
  const secondsLeft = useSecondsToReveal();
  const isPending = secondsLeft > 0;
  return (
    <>
      {useLiveState((room) => hasRounds(fansOf(room))) && <RoundBar isPending={isPending} />}
      <LastWinners isPending={isPending} />
      <FansActions />
      <p className={styles.rolling}>{isPending && <Rolling secondsLeft={secondsLeft} />}</p>
      {useLiveState((room) => isRoundActive(fansOf(room))) && <WinnerSlots />}
      {useFans('giftEntry') && <Tickets />}
      {useFans('timed') && <Hint>{texts.round.drawHint}</Hint>}
      <EntryLists />
      <History isPending={isPending} />
    </>
  );
}

/** Read out when the draw begins, not with every second. */
function Rolling({ secondsLeft }: { secondsLeft: number }) {
  const text = Number.isFinite(secondsLeft) ? texts.rollingLabel(secondsLeft) : texts.rollingManualLabel;
  const tell = useEffectEvent(() => announce(text));
  useEffect(() => tell(), []);
  return text;
}

function RoundBar({ isPending }: { isPending: boolean }) {
  return (
    <PanelStatusBar
      phase={useLiveState((room) => fansPhase(fansOf(room), isPending))}
      endsAt={useFans('roundEndsAt')}
      pausedRemainingMs={useFans('pausedRemainingMs')}
      summary={useLiveState((room) => summaryOf(fansOf(room)))}
    />
  );
}

function summaryOf({ giftEntry, entries, ticketEntries }: Fans): string {
  if (!giftEntry) return texts.currentCountLabel(entries.length);
  const { entriesLabel, ticketsLabel } = texts.round;
  const total = ticketEntries.reduce((sum, { tickets }) => sum + tickets, 0);
  return `${entriesLabel(ticketEntries.length)} · ${ticketsLabel(total)}`;
}

function LastWinners({ isPending }: { isPending: boolean }) {
  const winners = useFans('lastWinners');
  const drawnAt = useFans('lastDrawnAt');
  const winnerCount = useFans('winnerCount');
  const phase = useLiveState((room) => {
    const fans = fansOf(room);
    return hasRounds(fans) ? null : fansPhase(fans, isPending);
  });
  useAnnounced(isPending ? undefined : winners?.join('、'), drawnAt);
  return (
    <div className={styles.result}>
      <div className={styles.caption}>
        {phase && <PhasePill phase={phase} />}
        <span>
          {texts.lastWinnerLabel}
          {!isPending && drawnAt != null && common.parenSuffix(fmtTime(drawnAt))}
        </span>
      </div>
      <p
        className={styles.winners}
        data-many={winnerCount > 2 || undefined}
        data-told={!isPending && winners !== null}
      >
        {isPending ? '…' : (winners?.join('、') ?? common.noneYet)}
      </p>
    </div>
  );
}
