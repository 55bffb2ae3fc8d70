/*
 * Offers the link of a widget, or of the item chosen in it, for copying, and hands room, widget
 * and expiry to the expiry store through the callback of the copy hook. A failed link turns the
 * button into one that tries again; without a target it stays disabled.
 */
import type { WidgetId } from '../../catalogue/widgetCatalogue';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { useOverlayLinkExpiry } from '../../store/overlay/linkExpiry';
import { Button, LinkIcon } from '../kit';
import { useCopyLink } from './copyLink';
import styles from './StagePreview.module.css';
import { copyTarget, type StageItem } from './stageItem';
import type { useWidgetPreview } from './useWidgetPreview';

interface CopyLinkButtonProps {
  widget: WidgetId;
  item: StageItem | undefined;
  overlay: ReturnType<typeof useWidgetPreview>;
}

export function CopyLinkButton({
  widget,
  item,
  overlay: { link, linkStatus, exp, retryLink },
}: CopyLinkButtonProps) {
  const room = useConsole((console) => console.room);
  const target = copyTarget(link, item);
  const { copied, copyLink } = useCopyLink(target, () =>
    useOverlayLinkExpiry.getState().recordCopy(room, widget, exp),
  );
  const { linkPreparing, linkRetry, copiedLabel, copyLinkLabel } = STR.widgetPreview;
  // Stands after the hooks, which have to run in the same order on every render.
  if (linkStatus === 'error') {
    return (
      <Button tone="danger" title={STR.overlayLinks.linkUnavailable} onClick={retryLink}>
        {linkRetry}
      </Button>
    );
  }
  // A timer without a target counts as still preparing, while another item without one only
  // disables the button.
  const isPreparing = linkStatus === 'loading' || (item?.kind === 'timer' && !target);
  // Boards count from 0 and are named from 1.
  const label = item?.kind === 'board' ? STR.rankWidgets.copyBoardLink(item.index + 1) : copyLinkLabel;
  return (
    <div className={styles.wide} aria-busy={isPreparing}>
      <Button disabled={!target} onClick={() => void copyLink()}>
        <LinkIcon size={14} />
        {isPreparing ? linkPreparing : copied ? copiedLabel : label}
      </Button>
    </div>
  );
}
