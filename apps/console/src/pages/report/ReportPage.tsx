import type { StatsOverview } from '@kelvo/protocol';
import { tiktokNotConnectedCopy } from '../../commands/texts';
import { focusHandleInput } from '../../components/blocks/handleInput';
import { Column } from '../../components/frame/Column';
import { getConnectionDisplayState } from '../../components/frame/connectionDisplay';
import { PageNotice } from '../../components/frame/PageNotice';
import { Banner, Button, Figure, Spinner, StatusDot } from '../../components/kit';
import { getLanguage, STR } from '../../locales';
import { dayAndTime } from '../../locales/dates';
import { unitAfter } from '../../locales/units';
import { guildDashboardUrl } from '../../services/documentation';
import { useConsole } from '../../store/console';
import { duration, number, time } from './formats';
import { WarmupRoundsReport } from './Goals';
import { HostContributions } from './HostContributions';
import { Insights } from './Insights';
import { LegacyRaffleDraws } from './LegacyRaffleDraws';
import { useReportOverview } from './overview';
import styles from './ReportPage.module.css';
import { Timeline } from './Timeline';

const texts = STR.reportOverview;

/** The figures of the live that goes on, or of the last one. */
export default function ReportPage() {
  const { payload, loading, failed, retry } = useReportOverview();
  const overview = payload?.overview;
  const draws = payload?.raffleDraws ?? [];
  const goals = overview?.warmupRounds ?? [];
  return (
    <Column wide>
      <header className={styles.heading}>
        <h2>{texts.title}</h2>
        <p>{texts.description}</p>
        {overview && <SessionStatus hasEnded={overview.status === 'ended'} isStale={failed} />}
      </header>
      {failed && (
        <Banner tone="warning" role="alert" action={<Button onClick={retry}>{texts.retry}</Button>}>
          {overview ? texts.stale : texts.loadError}
        </Banner>
      )}
      {loading && (
        <div role="status" className={styles.loading}>
          <Spinner />
          {texts.loading}
        </div>
      )}
      {overview && <Session {...overview} />}
      {!overview && !loading && !failed && <NoOverview isUnsupported={payload !== undefined} />}
      {(goals.length > 0 || draws.length > 0) && (
        <div className={styles.records}>
          {goals.length > 0 && <WarmupRoundsReport rounds={goals} />}
          {draws.length > 0 && <LegacyRaffleDraws draws={draws} />}
        </div>
      )}
      <WebSiteReports />
    </Column>
  );
}

function SessionStatus({ hasEnded, isStale }: { hasEnded: boolean; isStale: boolean }) {
  const isOpen = useConsole(({ status }) => status === 'open');
  const source = useConsole(({ state }) => state.connection.source);
  const isConnected = isOpen && source === 'connected';
  const isLive = isConnected && !hasEnded && !isStale;
  return (
    <strong className={styles.status} data-live={isLive || undefined}>
      <StatusDot ok={isLive || null} label={label()} />
    </strong>
  );

  function label() {
    if (hasEnded) return texts.recap;
    if (isConnected) return texts.live;
    return source === 'reconnecting' || source === 'connecting' ? texts.reconnecting : texts.disconnected;
  }
}

function Session(overview: StatsOverview) {
  const { status, complete, tiktokUsername, startedAt, lastActivityAt, totals } = overview;
  return (
    <article className={styles.session}>
      <div className={styles.hero}>
        <p className={styles.facts}>
          {tiktokUsername && <strong dir="ltr">@{tiktokUsername}</strong>}
          <span>{texts.startedAt(dayAndTime(startedAt))}</span>
          {lastActivityAt !== null && <span>{texts.updatedAt(time(lastActivityAt))}</span>}
          {status === 'ended' && <span className={styles.recap}>{texts.recapHint}</span>}
        </p>
        {!complete && <Banner tone="warning">{texts.incomplete}</Banner>}
        <div className={styles.totals}>
          <Figure
            size={48}
            label={texts.diamonds}
            value={number(totals.diamonds)}
            unit={unitAfter(totals.diamonds, texts.diamondUnit)}
          />
          <Figure
            size={24}
            label={texts.donors}
            value={number(totals.donorCount)}
            unit={unitAfter(totals.donorCount, texts.donorUnit)}
          />
          <Figure
            size={24}
            label={texts.gifts}
            value={number(totals.giftPieces)}
            unit={unitAfter(totals.giftPieces, texts.giftUnit)}
          />
          <Figure size={24} label={texts.duration} value={duration(totals.durationMs)} />
        </div>
      </div>
      <div className={styles.charts}>
        <Timeline {...overview} />
        <HostContributions {...overview} />
      </div>
      <Insights {...overview} />
    </article>
  );
}

function NoOverview({ isUnsupported }: { isUnsupported: boolean }) {
  const canConnect = useConsole(({ status, state: { connection } }) => {
    const display = getConnectionDisplayState(connection.source, connection.errorCode);
    return status === 'open' && (display === 'idle' || display === 'error');
  });
  return (
    <PageNotice
      title={texts.emptyTitle}
      text={isUnsupported ? texts.unsupported : texts.emptyHint}
      action={
        canConnect &&
        !isUnsupported && <Button onClick={focusHandleInput}>{tiktokNotConnectedCopy().goConnect}</Button>
      }
    />
  );
}

function WebSiteReports() {
  return (
    <section className={styles.webSite}>
      <h2>{texts.websiteTitle}</h2>
      <p>{texts.websiteHint}</p>
      <a href={guildDashboardUrl(getLanguage())} target="_blank" rel="noreferrer">
        {texts.websiteButton} ↗
      </a>
    </section>
  );
}
