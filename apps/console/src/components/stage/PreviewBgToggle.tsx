/*
 * Lets the streamer switch the background behind the preview, reading and writing the shared
 * setting directly, so it needs no props.
 */
import { STR } from '../../locales/first';
import { Segmented } from '../kit';
import { PREVIEW_BG_IDS, type PreviewBg, setPreviewBg, usePreviewBg } from './previewBackground';

const { previewBgLabel, previewBgDark, previewBgLight, previewBgTransparent } = STR.widgetPreview;

/**
 * Typed by every `PreviewBg`, so a new background does not compile until it has a label here.
 */
const BG_LABEL: Readonly<Record<PreviewBg, string>> = {
  dark: previewBgDark,
  light: previewBgLight,
  transparent: previewBgTransparent,
};

export function PreviewBgToggle() {
  return (
    <Segmented
      quiet
      ariaLabel={previewBgLabel}
      value={usePreviewBg()}
      options={PREVIEW_BG_IDS.map((value) => ({ value, label: BG_LABEL[value] }))}
      onChange={setPreviewBg}
    />
  );
}
