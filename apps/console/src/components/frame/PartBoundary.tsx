import { Component, type ReactNode, useEffect } from 'react';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { Banner, Button } from '../kit';
import { PageNotice } from './PageNotice';

interface PartBoundaryProps {
  /** What stands in the part's place when it fails: a line, a notice of a page's size, or nothing. */
  notice?: 'line' | 'page' | 'none';
  children: ReactNode;
}

/** A part of the window that fails takes nothing else with it, least of all the show. */
export class PartBoundary extends Component<PartBoundaryProps, { failedAt: number | null }> {
  override state = { failedAt: null };

  static getDerivedStateFromError() {
    return { failedAt: performance.now() };
  }

  override componentDidCatch(error: unknown) {
    console.error('A part of the window failed', error);
  }

  override render() {
    const { notice = 'line', children } = this.props;
    const { failedAt } = this.state;
    if (failedAt === null) return children;
    return (
      <FailedPart notice={notice} failedAt={failedAt} onRetry={() => this.setState({ failedAt: null })} />
    );
  }
}

const TRY_AGAIN_AFTER_MS = 3000;

interface FailedPartProps {
  notice: PartBoundaryProps['notice'];
  failedAt: number;
  onRetry: () => void;
}

/** Tries again by itself when the room has changed, and with it perhaps what the part could not show. */
function FailedPart({ notice, failedAt, onRetry }: FailedPartProps) {
  useEffect(
    () =>
      useConsole.subscribe(({ state }, before) => {
        if (state !== before.state && performance.now() - failedAt > TRY_AGAIN_AFTER_MS) onRetry();
      }),
    [failedAt, onRetry],
  );
  if (notice === 'none') return null;
  const retry = <Button onClick={onRetry}>{STR.reportOverview.retry}</Button>;
  const text = STR.common.partFailed;
  return notice === 'page' ? (
    <PageNotice text={text} action={retry} />
  ) : (
    <Banner tone="warning" role="alert" action={retry}>
      {text}
    </Banner>
  );
}
