/*
 * Draws a button with the worn frame, and behind it a dialog with a grid of the selectable skins.
 * `place` is both the open state and the position: the button sets it or clears it, and a pick,
 * the upload cell and a dismissal clear it through `close`. A pick starts in SkinCell, which marks
 * the skin's catalogue entry as read, and goes up to `onChange`. The choice is not kept here: the
 * button changes when the new `value` comes down.
 */
import { type BorderSkin, getBorderSkinData, PROFILE_BORDER_CUSTOM_STYLE_ID } from '@kelvo/protocol';
import { useRef, useState } from 'react';
import { CUSTOM_FRAME_UPLOAD_ENABLED } from '../../../catalogue/styleOffering';
import { BareButton, HoverPopover, NewBadge } from '../../../components/kit';
import { useDismissal } from '../../../components/kit/dismissal';
import { placeBeside, showAboveAll } from '../../../components/kit/HoverPopover';
import { STR } from '../../../locales';
import { catalogReadStore, skinEntryId } from '../../../store/room/catalogRead';
import { CustomThumb, SELECTABLE_SKINS, SkinThumb, skinName } from './skins';
import styles from './skins.module.css';

const { skinPicker: texts, frameUpload } = STR;

/**
 * Used for finding the place and for the style of the popup, so that both agree. The height is a
 * limit only: a short grid is still placed as if it were 320 high.
 */
const POPUP_SIZE = { width: 392, height: 320 };

interface SkinPickerProps {
  value: string | undefined;
  onChange: (skinId: string) => void;
  customFrameUrl?: string | null | undefined;
  /**
   * The upload cell needs this as well as `uploadEnabled`; without either the grid holds skins
   * only.
   */
  onOpenUpload?: () => void;
  uploadEnabled?: boolean;
}

/** The frame that is worn, and all others behind it. */
export function SkinPicker({
  value,
  onChange,
  customFrameUrl,
  onOpenUpload,
  uploadEnabled = CUSTOM_FRAME_UPLOAD_ENABLED,
}: SkinPickerProps) {
  const trigger = useRef<HTMLButtonElement>(null);
  const popup = useRef<HTMLDivElement>(null);
  // Null while the popup is closed. It is measured at the click that opens, and when `placeBeside`
  // gives null the popup stays closed.
  const [place, setPlace] = useState<ReturnType<typeof placeBeside>>(null);
  const close = () => {
    setPlace(null);
    // The cell that had the focus goes away with the popup, so the focus is handed back to the
    // button; `preventScroll` keeps the page where it is.
    trigger.current?.focus({ preventScroll: true });
  };
  useDismissal(place !== null, popup, close);

  return (
    <>
      <BareButton
        ref={trigger}
        className={styles.trigger}
        aria-haspopup="dialog"
        aria-expanded={place !== null}
        onClick={() => setPlace(place || !trigger.current ? null : placeBeside(trigger.current, POPUP_SIZE))}
      >
        <WornFrame styleId={value} customFrameUrl={customFrameUrl} />
        <span aria-hidden="true">▾</span>
      </BareButton>
      {place && (
        <div popover="manual" ref={showAboveAll} className={styles.layer}>
          <div
            ref={popup}
            role="dialog"
            aria-label={texts.newSkinsLabel(SELECTABLE_SKINS.length)}
            className={styles.popup}
            style={{
              insetBlockStart: place.top,
              insetInlineStart: place.start,
              inlineSize: POPUP_SIZE.width,
              maxBlockSize: POPUP_SIZE.height,
            }}
          >
            <h4 className={styles.heading}>{texts.newSkinsLabel(SELECTABLE_SKINS.length)}</h4>
            <div className={styles.grid}>
              {uploadEnabled && onOpenUpload && (
                <BareButton
                  className={styles.uploadCell}
                  onClick={() => {
                    // Closing comes first, since it moves the focus to the trigger: done
                    // afterwards, it could take the focus from what the callback opens.
                    close();
                    onOpenUpload();
                  }}
                >
                  <span aria-hidden="true">+</span>
                  {frameUpload.pickerCell}
                </BareButton>
              )}
              {SELECTABLE_SKINS.map((skin) => (
                <SkinCell
                  key={skin.id}
                  skin={skin}
                  onPick={(id) => {
                    // Runs for the worn skin too, as nothing here compares the id with `value`.
                    onChange(id);
                    close();
                  }}
                />
              ))}
            </div>
          </div>
        </div>
      )}
    </>
  );
}

interface WornFrameProps extends Pick<SkinPickerProps, 'customFrameUrl'> {
  styleId: string | undefined;
}

function WornFrame({ styleId, customFrameUrl }: WornFrameProps) {
  // Both are needed: an address alone may belong to a frame that the slot no longer wears, and a
  // custom style without an address has no picture to show. In that last case the custom id goes
  // to the lookup below like any other.
  if (styleId === PROFILE_BORDER_CUSTOM_STYLE_ID && customFrameUrl) {
    return (
      <>
        <CustomThumb url={customFrameUrl} size={28} />
        {frameUpload.currentName}
      </>
    );
  }
  const skin = getBorderSkinData(styleId);
  return (
    <>
      <SkinThumb skin={skin} size={28} />
      {skinName(skin)}
    </>
  );
}

interface SkinCellProps {
  skin: BorderSkin;
  onPick: (skinId: string) => void;
}

function SkinCell({ skin, onPick }: SkinCellProps) {
  // The badge and `markRead` share this id, so a click marks the very entry that the badge stands
  // for.
  const entryId = skinEntryId('profileBorder', skin.id);
  // The pictures have an empty alt text, so the cell needs the name as its label; the preview
  // shows it as text.
  const name = skinName(skin);
  return (
    <HoverPopover
      interactive={false}
      trigger={
        <BareButton
          className={styles.cell}
          aria-label={name}
          onClick={() => {
            // Only the click marks the entry here; looking at the preview does not.
            catalogReadStore.markRead(entryId);
            onPick(skin.id);
          }}
        >
          <SkinThumb skin={skin} size={36} />
          <span className={styles.badge}>
            <NewBadge entryId={entryId} />
          </span>
        </BareButton>
      }
      content={
        <div className={styles.preview}>
          <SkinThumb skin={skin} size={120} />
          {name}
        </div>
      }
    />
  );
}
