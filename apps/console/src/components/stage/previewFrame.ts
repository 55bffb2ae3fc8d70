import { isSameJson } from '@kelvo/protocol';
import { browserPage } from '@kelvo/ws-client';
import { type RefObject, useEffect, useEffectEvent, useState } from 'react';
import { isTrustedPreviewMessage, type PreviewContentBox, parsePreviewContentBox } from './previewMessages';
import { type PreviewFrame, PreviewSwitch } from './previewSwitch';

/** Hears what the page in a preview frame says, and nobody else. */
function usePreviewMessages(
  frame: RefObject<PreviewFrame | null>,
  previewSrc: string | undefined,
  onMessage: (data: unknown) => void,
) {
  const hear = useEffectEvent((event: MessageEvent) => {
    if (previewSrc && isTrustedPreviewMessage(event, frame.current, previewSrc)) onMessage(event.data);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
}

/** What the page draws at present; nothing before it has said so. */
export function usePreviewContentBox(
  frame: RefObject<PreviewFrame | null>,
  previewSrc: string | undefined,
): PreviewContentBox | undefined {
  const [box, setBox] = useState<PreviewContentBox>();
  usePreviewMessages(frame, previewSrc, (data) => {
    const next = parsePreviewContentBox(data);
    // Compared with the last one told, which may not have been drawn yet.
    if (next) setBox((last) => (isSameJson(next, last) ? last : next));
  });
  return box;
}

/** One page, kept on the widget. */
export function usePreviewSwitch(widget: string | undefined, previewSrc: string | undefined): PreviewSwitch {
  const [preview] = useState(() => new PreviewSwitch(browserPage.environment));
  useEffect(() => preview.show(widget, previewSrc), [preview, widget, previewSrc]);
  useEffect(() => () => preview.end(), [preview]);
  usePreviewMessages(preview.frame, previewSrc, (data) => preview.hear(data));
  return preview;
}
