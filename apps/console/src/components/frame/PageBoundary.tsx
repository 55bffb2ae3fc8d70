/*
 * Catches errors thrown while its children render and puts a notice with a retry button in their
 * place. Retrying clears the flag and mounts the children afresh, without their former state; if
 * they throw again, the notice returns.
 */
import { Component, type ReactNode } from 'react';
import { STR } from '../../locales';
import { Button } from '../kit';
import { PageNotice } from './PageNotice';

/** A page that fails takes neither the rest of the console nor the show with it. */
export class PageBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  /**
   * Called while React renders, so it only derives the state; logging is a side effect and waits
   * for componentDidCatch.
   */
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    console.error('The page failed', error);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <PageNotice
        text={STR.feedback.actionFailed}
        action={
          <Button tone="primary" onClick={() => this.setState({ hasFailed: false })}>
            {STR.reportOverview.retry}
          </Button>
        }
      />
    );
  }
}
