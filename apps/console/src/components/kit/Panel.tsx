import { type CSSProperties, createContext, type ReactNode, use, useId, useState } from 'react';
import { CardTitle } from './CardTitle';
import { FoldMark } from './FoldMark';
import { HelpHint } from './HelpHint';
import styles from './Panel.module.css';

/** False where the view around the panels already explains them: their titles then carry no help. */
export const PanelTitleHelpContext = createContext(true);

/** False inside a card that is drawn already: panels are then its content, without a frame of their own. */
export const PanelFrameContext = createContext(true);

interface PanelProps {
  title: ReactNode;
  helpHint?: string;
  /** Stands at the end of the header. */
  action?: ReactNode;
  /** Quiet, after the title. */
  subtitle?: ReactNode;
  /** What goes on: a line of its own under the title, beside the action. */
  status?: ReactNode;
  children: ReactNode;
  style?: CSSProperties;
  /** A flat `TabBar` beside the title: both stay at the top while the panel scrolls. */
  tabs?: ReactNode;
  /** "gradient" sets the header apart from the body. */
  tone?: 'plain' | 'gradient';
  /** As high as its place, for content that scrolls by itself. */
  fills?: boolean;
}

export function Panel({
  title,
  helpHint,
  action,
  subtitle,
  status,
  children,
  style,
  tabs,
  tone = 'plain',
  fills = false,
}: PanelProps) {
  const showsHelp = use(PanelTitleHelpContext);
  const isFramed = use(PanelFrameContext);
  return (
    <section
      className={styles.card}
      data-frameless={!isFramed || undefined}
      data-tone={tone}
      data-tabs={tabs !== undefined || undefined}
      data-fills={fills || undefined}
      data-status={status !== undefined || undefined}
      style={style}
    >
      <header className={styles.header}>
        <div className={styles.titleLine}>
          <CardTitle>{title}</CardTitle>
          {helpHint && showsHelp && <HelpHint text={helpHint} />}
          {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
        </div>
        {status && <div className={styles.status}>{status}</div>}
        {tabs && <div className={styles.tabs}>{tabs}</div>}
        {action && <div className={styles.action}>{action}</div>}
      </header>
      <div className={styles.body}>{children}</div>
    </section>
  );
}

interface CollapsibleSectionProps {
  title: string;
  defaultOpen?: boolean;
  children: ReactNode;
  /** Stands in the header and does not fold the section. */
  action?: ReactNode;
}

/** A card that folds away. What is inside starts afresh each time it unfolds. */
export function CollapsibleSection({ title, defaultOpen = true, children, action }: CollapsibleSectionProps) {
  const [isOpen, setOpen] = useState(defaultOpen);
  const isFramed = use(PanelFrameContext);
  const bodyId = useId();
  const toggle = {
    type: 'button',
    'aria-expanded': isOpen,
    'aria-controls': isOpen ? bodyId : undefined,
    onClick: () => setOpen(!isOpen),
  } as const;
  return (
    <section className={styles.card} data-frameless={!isFramed || undefined}>
      {action ? (
        <div className={styles.foldingHeader}>
          <button {...toggle} className={styles.foldingTitle}>
            {title}
          </button>
          {action}
          <button {...toggle} className={styles.foldingMark} aria-label={title}>
            <FoldMark isOpen={isOpen} />
          </button>
        </div>
      ) : (
        <button {...toggle} className={styles.foldingHeader}>
          <span className={styles.foldingTitle}>{title}</span>
          <FoldMark isOpen={isOpen} />
        </button>
      )}
      {isOpen && (
        <div id={bodyId} className={styles.unfolded}>
          <PanelFrameContext value={false}>{children}</PanelFrameContext>
        </div>
      )}
    </section>
  );
}
