/*
 * Lists the overlay links by category and search, and copies them one at a time. useOverlayLinks
 * supplies the status and the address of each widget, linkRows the rows, and useCopying joins the
 * two into what each row needs for its button. The status steers the rest: it marks the base field
 * as invalid, offers a retry, enables copying and brings up the reset of the key. A successful
 * copy is also recorded for the expiry banner.
 */
import { useEffect, useId, useState } from 'react';
import { CATEGORIES, categoryOf } from '../../../catalogue/overlayLinkCategories';
import { isWidgetId, type WidgetId } from '../../../catalogue/widgetCatalogue';
import { STR } from '../../../locales';
import { defaultOverlayBase } from '../../../services/credentials';
import { useConsole } from '../../../store/console';
import { useOverlayLinkExpiry } from '../../../store/overlay/linkExpiry';
import { overlayAccess } from '../../../store/overlay/overlayAccess';
import { toast } from '../../../store/toasts';
import { Banner, Button, ConfirmButton, Hint, Input, LinkIcon, Modal, TabBar } from '../../kit';
import { useKeyedFlash } from '../../kit/flash';
import { copyToClipboard } from '../copyLink';
import { copyTarget } from '../stageItem';
import { useRoomContent } from '../useStageItem';
import { useOverlayLinks } from '../useWidgetPreview';
import { currentLinkRow, type LinkFilter, type LinkRow, listedLinkRows } from './linkRows';
import styles from './OverlayLinksModal.module.css';

const texts = STR.overlayLinks;
const COPIED_MS = 1200;

interface OverlayLinksModalProps {
  open: boolean;
  onClose: () => void;
}

/** Where the streamer finds the links for the broadcasting software. */
export function OverlayLinksModal({ open, onClose }: OverlayLinksModalProps) {
  const stageWidget = useConsole(({ stageWidget: id }) => (isWidgetId(id) ? id : undefined));
  return (
    <Modal open={open} onClose={onClose} title={texts.modalTitle}>
      <OverlayLinks key={stageWidget} stageWidget={stageWidget} />
    </Modal>
  );
}

/**
 * The stage widget is the key of this component, so a change on the stage mounts it afresh: the
 * tab follows the new widget, and the search and the copied mark start empty. Without the key the
 * initial category below would be read once and then go stale.
 */
function OverlayLinks({ stageWidget }: { stageWidget: WidgetId | undefined }) {
  const [category, setCategory] = useState<LinkFilter['category']>(
    stageWidget ? categoryOf(stageWidget) : 'all',
  );
  const [search, setSearch] = useState('');
  // Neither tab nor search narrows this row, so it can stand here and in the list at once.
  const current = useRoomContent(({ state }) => currentLinkRow(stageWidget, state) ?? null);
  const rows = useRoomContent(({ state }) => listedLinkRows({ category, search, stageWidget }, state));
  const links = useOverlayLinks();
  const copying = useCopying(links);
  // Kept here and not in ResetSection because it decides whether that section stays. Should the
  // status leave permanent during the reset, the section would otherwise vanish before the answer.
  const [isResetting, setIsResetting] = useState(false);
  // Runs once per mount, and through the key again after each change of the stage widget.
  useEffect(overlayAccess.refresh, []);

  return (
    <>
      <BaseField isInvalid={links.linkStatus === 'invalid'} />
      {links.linkStatus === 'error' && (
        <Banner
          tone="danger"
          role="alert"
          action={<Button onClick={links.retryLink}>{texts.retryLink}</Button>}
        >
          {texts.linkUnavailable}
        </Banner>
      )}
      {current && (
        <section className={styles.current}>
          <h3 className={styles.heading}>{texts.currentSectionTitle}</h3>
          <Row row={current} {...copying} />
          <Hint>{texts.currentSectionHint}</Hint>
        </section>
      )}
      <div className={styles.search}>
        <Input
          autoFocus
          value={search}
          placeholder={texts.searchPlaceholder}
          aria-label={texts.searchPlaceholder}
          onChange={({ target }) => setSearch(target.value)}
        />
        {search && (
          <Button tone="ghost" onClick={() => setSearch('')}>
            {texts.clearButton}
          </Button>
        )}
      </div>
      <TabBar tabs={CATEGORIES} active={category} onChange={setCategory} />
      <div className={styles.list}>
        {rows.map((row) => (
          <Row key={row.key} row={row} {...copying} />
        ))}
        {rows.length === 0 && <p className={styles.empty}>{texts.noResults}</p>}
      </div>
      <Hint>{texts.footerHint}</Hint>
      {(links.linkStatus === 'permanent' || isResetting) && (
        <ResetSection isResetting={isResetting} onResetting={setIsResetting} />
      )}
    </>
  );
}

function BaseField({ isInvalid }: { isInvalid: boolean }) {
  const id = useId();
  // Read without a subscription: the field starts from the stored base and then follows its own
  // text, whatever else changes the store.
  const { overlayBase, setOverlayBase } = useConsole.getState();
  const [text, setText] = useState(overlayBase);
  return (
    <div className={styles.base}>
      <label htmlFor={id}>{texts.baseUrlLabel}</label>
      <Input
        id={id}
        value={text}
        placeholder="https://"
        spellCheck={false}
        aria-invalid={isInvalid}
        aria-describedby={`${id}-hint`}
        onChange={({ target }) => {
          setText(target.value);
          // The store gets the trimmed text, or the default when nothing is left, while the field
          // shows exactly what was typed. With one value for both, the default would jump back in
          // as soon as the last character was deleted.
          setOverlayBase(target.value.trim() || defaultOverlayBase());
        }}
      />
      <Hint id={`${id}-hint`}>{texts.baseUrlHint}</Hint>
    </div>
  );
}

interface Copying {
  /**
   * The key of the row that wears the copied mark, or null.
   */
  copiedKey: string | null;
  isPending: boolean;
  /**
   * A legacy link can be copied as well as a permanent one, though only the permanent status
   * offers the reset.
   */
  canCopy: boolean;
  copy: (row: LinkRow) => void;
}

function useCopying({ linkStatus, linkOf, exp }: ReturnType<typeof useOverlayLinks>): Copying {
  const [copiedKey, markCopied] = useKeyedFlash<string>(COPIED_MS);
  return {
    copiedKey,
    isPending: linkStatus === 'loading',
    canCopy: linkStatus === 'permanent' || linkStatus === 'legacy',
    async copy({ key, widget, item }) {
      const link = copyTarget(linkOf(widget), item);
      // Nothing is recorded or marked unless the clipboard took the link. The return is silent
      // because copyToClipboard has already told of its failure.
      if (!link || !(await copyToClipboard(link))) return;
      // The room is read now and not at render, since the wait for the clipboard lies in between.
      useOverlayLinkExpiry.getState().recordCopy(useConsole.getState().room, widget, exp);
      // The current row and its twin in the list share a key, so both show the mark.
      markCopied(key);
    },
  };
}

function Row({ row, copiedKey, isPending, canCopy, copy }: Copying & { row: LinkRow }) {
  const isCopied = copiedKey === row.key;
  // Without a size the row is only a message, such as that there are no timers, and gets no
  // button.
  if (row.size === undefined) return <p className={styles.row}>{row.label}</p>;
  return (
    <div className={styles.row}>
      <span className={styles.label}>{row.label}</span>
      <span className={styles.size}>{row.size}</span>
      <Button
        tone={isCopied ? 'ghost' : 'default'}
        pending={isPending}
        disabled={!canCopy}
        ariaLabel={`${isCopied ? texts.copiedCheckLabel : texts.copyButton}: ${row.label}`}
        onClick={() => copy(row)}
      >
        <LinkIcon size={14} />
        {isCopied ? texts.copiedCheckLabel : texts.copyButton}
      </Button>
    </div>
  );
}

interface ResetSectionProps {
  isResetting: boolean;
  onResetting: (isResetting: boolean) => void;
}

function ResetSection({ isResetting, onResetting }: ResetSectionProps) {
  async function reset() {
    // Raised before the request and lowered after the answer, so the button stays disabled in
    // between and a second reset cannot start from here. The boolean from resetKey then picks the
    // toast.
    onResetting(true);
    const isReset = await overlayAccess.resetKey();
    onResetting(false);
    if (isReset) toast(texts.resetDone, { tone: 'success' });
    else toast(texts.resetFailed, { tone: 'error' });
  }
  return (
    <section className={styles.reset}>
      <Hint>{texts.resetHint}</Hint>
      <ConfirmButton confirmLabel={texts.resetConfirm} disabled={isResetting} onConfirm={() => void reset()}>
        {texts.resetButton}
      </ConfirmButton>
    </section>
  );
}
