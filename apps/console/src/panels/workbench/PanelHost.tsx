import { type ReactNode, use, useEffect, useState } from 'react';
import { PartBoundary } from '../../components/frame/PartBoundary';
import { PanelFrameContext } from '../../components/kit';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { roomKeyOf } from '../../store/context';
import type { PanelCode } from '../registry';
import styles from './GameWorkbench.module.css';

interface LoadedPanelProps<Props> {
  code: PanelCode<Props>;
  /** What the panel is given. */
  props: Props;
  /** As those of the games are. */
  isHigh?: boolean;
}

interface PanelHostProps<Props> extends LoadedPanelProps<Props> {
  /** What the panel works on: another one starts it afresh, and so does another room. */
  subject: string;
}

/** Holds one panel. No typed text or pending list of one room reaches another. */
export function PanelHost<Props extends object>({ subject, ...panel }: PanelHostProps<Props>) {
  const roomKey = useConsole(roomKeyOf);
  return (
    <PartBoundary key={`${roomKey} ${subject}`}>
      <LoadedPanel {...panel} />
    </PartBoundary>
  );
}

/** Not left to React's own way of waiting, which keeps "Loading" in sight for a third of a second at least. */
function LoadedPanel<Props extends object>({ code, props, isHigh = false }: LoadedPanelProps<Props>) {
  const [, redraw] = useState({});
  const Panel = code.component;

  useEffect(() => {
    if (code.component) return;
    let isWanted = true;
    const fail = (error: unknown) => {
      if (!isWanted) return;
      redraw(() => {
        throw error;
      });
    };
    code.load().then(() => redraw({}), fail);
    return () => {
      isWanted = false;
    };
  }, [code]);

  return Panel ? <Panel {...props} /> : <PanelToCome isHigh={isHigh} />;
}

export function PanelHint({ children }: { children: ReactNode }) {
  return <p {...useHintLook()}>{children}</p>;
}

/** Where a panel is on its way. In the place of a high one, what stands below neither comes up nor goes down again. */
export function PanelToCome({ isHigh = true }: { isHigh?: boolean }) {
  return (
    <p {...useHintLook()} data-to-come={isHigh ? 'high' : 'low'}>
      {STR.common.loading}
    </p>
  );
}

function useHintLook() {
  const isFramed = use(PanelFrameContext);
  return { className: styles.hint, 'data-frameless': !isFramed || undefined };
}
