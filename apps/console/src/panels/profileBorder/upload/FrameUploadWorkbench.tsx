/*
 * Takes a picture file, lets the streamer fit the avatar into its hole, stores it with the account
 * and puts it on a slot. FrameUploadWorkbench holds the loaded picture and the account's list;
 * FrameFitting starts from the detected hole, uploads, applies, and has the list read again.
 * OwnFrames applies or deletes what is already stored. Problems with the file, the upload and the
 * list are kept in separate states, so that one does not wipe out another.
 */
import type { FrameAperture, ProfileBorderSlot } from '@kelvo/protocol';
import { useRef, useState } from 'react';
import { Banner, Button, ConfirmButton, FileInput, Hint, Modal } from '../../../components/kit';
import { SliderField } from '../../../components/kit/fields';
import { STR } from '../../../locales';
import { type AvatarFrame, uploadAvatarFrame } from '../../../services/accountService';
import { toast } from '../../../store/toasts';
import { CustomThumb } from '../skins/skins';
import { APERTURE_CENTER_RANGE, APERTURE_RADIUS_RANGE, clampAperture } from './aperture';
import { encodeFrame } from './encodeFrame';
import { FramePreview } from './FramePreview';
import { FRAME_ACCEPTED_TYPES, type LoadedFrame, loadFrame } from './frameFile';
import { APERTURE_WARNINGS, FILE_PROBLEMS, frameUploadErrorText } from './frameTexts';
import { applyFrame, askAccount, deleteFrame, useOwnFrames } from './ownFrames';
import styles from './upload.module.css';

const texts = STR.frameUpload;

interface FrameUploadWorkbenchProps {
  slot: ProfileBorderSlot;
  onClose: () => void;
}

/** Brings a frame of the streamer's own to a slot. It is open as long as it is drawn. */
export function FrameUploadWorkbench({ slot, onClose }: FrameUploadWorkbenchProps) {
  // `choice` serves as the key of FrameFitting: each loaded file gets new sliders and no old
  // problem, even when the same file is chosen again.
  const [picture, setPicture] = useState<(LoadedFrame & { choice: number }) | null>(null);
  const [problem, setProblem] = useState<string | null>(null);
  const { frames, problem: listProblem, reload } = useOwnFrames();
  /** How many files have been chosen: it makes each a subject of its own. */
  const choices = useRef(0);

  async function choose(file: File) {
    // Taken before the wait, to tell afterwards whether this is still the latest file.
    const choice = ++choices.current;
    setProblem(null);
    const loaded = await loadFrame(file);
    // Loading times differ. If file 1 is slow and file 2 is chosen meanwhile, file 1 comes back
    // with choice 1 while the counter stands at 2, and is dropped.
    if (choice !== choices.current) return;
    // A string is the code of a problem, an object the picture. After a problem the picture loaded
    // before stays, with its sliders.
    if (typeof loaded === 'string') setProblem(FILE_PROBLEMS[loaded]);
    else setPicture({ ...loaded, choice });
  }

  return (
    <Modal open title={texts.title} onClose={onClose}>
      <p>{texts.intro}</p>
      <FileChooser onFile={(file) => void choose(file)} />
      {problem && (
        <Banner tone="danger" role="alert">
          {problem}
        </Banner>
      )}
      {picture && (
        <FrameFitting
          key={picture.choice}
          picture={picture}
          slotId={slot.id}
          onUploaded={reload}
          onApplied={() => setPicture((shown) => (shown === picture ? null : shown))}
        />
      )}
      {listProblem ? (
        <Banner tone="warning">{listProblem}</Banner>
      ) : (
        <OwnFrames frames={frames} slot={slot} onDeleted={reload} />
      )}
    </Modal>
  );
}

function FileChooser({ onFile }: { onFile: (file: File) => void }) {
  // The button passes its click on to this input, which opens the browser's file dialog.
  const input = useRef<HTMLInputElement>(null);
  return (
    <div className={styles.chooser}>
      <Button onClick={() => input.current?.click()}>{texts.chooseFile}</Button>
      <Hint>{texts.fileHint}</Hint>
      <FileInput ref={input} accept={FRAME_ACCEPTED_TYPES.join()} onFile={onFile} />
    </div>
  );
}

// ---------------------------------------------------------------- fitting and uploading

const SLIDERS = [
  { part: 'cx', label: texts.sliderCx, range: APERTURE_CENTER_RANGE },
  { part: 'cy', label: texts.sliderCy, range: APERTURE_CENTER_RANGE },
  { part: 'r', label: texts.sliderR, range: APERTURE_RADIUS_RANGE },
] as const;

interface FrameFittingProps {
  picture: LoadedFrame;
  slotId: string;
  /**
   * Called once the account has the frame, whether or not the room takes it.
   */
  onUploaded: () => unknown;
  /**
   * Called only when the room has taken the frame too.
   */
  onApplied: () => void;
}

/** Puts the avatar where the frame's hole is. */
function FrameFitting({ picture, slotId, onUploaded, onApplied }: FrameFittingProps) {
  const { canvas, url, detected } = picture;
  // The detected centre may lie outside the range of the sliders, so it is clamped before they
  // show it. The picture is read for this on the first drawing only; the key set by the parent
  // makes a new file start again.
  const [aperture, setAperture] = useState(() => clampAperture(detected.aperture));
  const [isUploading, setUploading] = useState(false);
  const [problem, setProblem] = useState<string | null>(null);

  // The order is fixed: applying needs the address that the stored frame gets from the upload.
  async function upload() {
    setUploading(true);
    setProblem(null);
    try {
      const frame = await uploadFrame(canvas, aperture);
      // A string is the text of the failure, ready to show. The slot has not been touched by then.
      if (typeof frame === 'string') return setProblem(frame);
      const isApplied = await applyFrame(slotId, frame);
      // Comes before the check, because the frame is stored even if the room refuses it: it then
      // appears in the list, where it can be applied again. Nothing waits for the list.
      void onUploaded();
      // The fitting stays open with its sliders as they were.
      if (!isApplied) return;
      toast(texts.uploadOk, { tone: 'success' });
      // The parent removes this fitting only if its picture is still the one shown, so a file
      // chosen during the upload is kept.
      onApplied();
    } finally {
      // Runs after the early returns and after an exception as well; otherwise the button would
      // stay pending.
      setUploading(false);
    }
  }

  return (
    <div className={styles.fitting}>
      <FramePreview frameUrl={url} aperture={aperture} />
      <div className={styles.controls}>
        <Hint>{texts.previewLabel}</Hint>
        {detected.warning && <Banner tone="warning">{APERTURE_WARNINGS[detected.warning]}</Banner>}
        {SLIDERS.map(({ part, label, range: [min, max] }) => (
          <SliderField
            key={part}
            label={label}
            value={aperture[part]}
            min={min}
            max={max}
            step={0.001}
            format={(value) => value.toFixed(3)}
            onMove={(value) => setAperture((last) => ({ ...last, [part]: value }))}
            onChange={(value) => setAperture((last) => ({ ...last, [part]: value }))}
          />
        ))}
      </div>
      <div className={styles.actions}>
        <Button onClick={() => setAperture(clampAperture(detected.aperture))}>{texts.resetDetected}</Button>
        <Button tone="primary" pending={isUploading} onClick={() => void upload()}>
          {texts.upload}
        </Button>
      </div>
      {problem && (
        <Banner tone="danger" role="alert" style={{ flexBasis: '100%' }}>
          {problem}
        </Banner>
      )}
    </div>
  );
}

/** The stored frame, or why there is none. */
async function uploadFrame(
  canvas: HTMLCanvasElement,
  aperture: FrameAperture,
): Promise<AvatarFrame | string> {
  // Three outcomes: nothing when the canvas can't be encoded, 'too_large' when even the smallest
  // PNG is over the limit, else the data. Neither failure reaches the account.
  const encoded = encodeFrame(canvas);
  if (!encoded) return texts.errDecode;
  // Looked up among the same texts as the account's own error codes.
  if (encoded === 'too_large') return frameUploadErrorText(encoded);
  const { image, mime } = encoded;
  const result = await askAccount((token) => uploadAvatarFrame(token, image, mime, aperture));
  // An answer with an `error` key is a failure, including the missing token that `askAccount`
  // reports; anything else is the stored frame.
  return 'error' in result ? frameUploadErrorText(result.error) : result;
}

// ---------------------------------------------------------------- the account's frames

interface OwnFramesProps {
  frames: readonly AvatarFrame[];
  slot: ProfileBorderSlot;
  onDeleted: () => unknown;
}

function OwnFrames({ frames, slot, onDeleted }: OwnFramesProps) {
  // Also the case until the first list has arrived, so the heading does not appear above nothing.
  if (frames.length === 0) return null;

  async function remove(frame: AvatarFrame) {
    // False means that the frame is still stored, so the list stands. True includes a frame that
    // was already gone, which the new list then drops.
    if (await deleteFrame(slot.id, frame)) void onDeleted();
  }

  return (
    <section>
      <h3 className={styles.heading}>{texts.myUploads}</h3>
      <ul className={styles.frames}>
        {frames.map((frame) => (
          <li key={frame.id} className={styles.frame} data-worn={frame.url === slot.customFrame?.url}>
            <CustomThumb url={frame.url} size={64} />
            <Button onClick={() => void applyFrame(slot.id, frame)}>{texts.apply}</Button>
            <ConfirmButton confirmLabel={texts.deleteConfirm} onConfirm={() => void remove(frame)}>
              {texts.delete}
            </ConfirmButton>
          </li>
        ))}
      </ul>
    </section>
  );
}
