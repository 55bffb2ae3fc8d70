import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { widgetForGame } from '../../catalogue/scoringGames';
import { AUDIO_ONLY_WIDGETS, isWidgetId, WIDGET_META, type WidgetId } from '../../catalogue/widgetCatalogue';
import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { CopyLinkButton } from './CopyLinkButton';
import { ItemPicker } from './ItemPicker';
import { PreviewBgToggle } from './PreviewBgToggle';
import { usePreviewBg } from './previewBackground';
import { usePreviewContentBox, usePreviewSwitch } from './previewFrame';
import { RehearseButtons, useRehearsal } from './RehearseButtons';
import { StageContent } from './StageContent';
import { StageMatchBar } from './StageMatchBar';
import styles from './StagePreview.module.css';
import { columnSizing, compactPkHeight, computeStageBox } from './stageBox';
import { previewTarget } from './stageItem';
import { useCompactStage, useStageSpace } from './stageSpace';
import { useStageItem } from './useStageItem';
import { useWidgetPreview } from './useWidgetPreview';

/** Loaded before any page asks for a widget, so that the first one shows at once. */
const PREHEAT_WIDGET: WidgetId = 'pk';

interface StagePreviewProps {
  /** Offers the compact view of the PK stage. */
  compactPk?: boolean;
  /** Plays entrance videos without their sound. */
  muteEntrance?: boolean;
}

/**
 * The column beside every page with what viewers see of the widget that the page is about. It stays when it is hidden:
 * its page would have to be loaded again.
 */
export function StagePreview({ compactPk = false, muteEntrance = false }: StagePreviewProps) {
  const stageWidget = useConsole(({ stageWidget: id }) => (isWidgetId(id) ? id : undefined));
  const widget = stageWidget ?? PREHEAT_WIDGET;
  const isHidden = useCompactStage() || !stageWidget;
  const { item, size, hasEntranceVideo } = useStageItem(widget);
  const overlay = useWidgetPreview(widget);
  const previewSrc = previewTarget(overlay.previewSrc, widget, item, muteEntrance);
  const preview = usePreviewSwitch(stageWidget && overlay.routeWidget, previewSrc);
  const { src, load, isStale, overrideUnsupported } = useStore(preview.view);
  const rehearsal = useRehearsal(preview);
  const shownTrack = item?.kind === 'track' ? item.track : null;
  useEffect(() => preview.postWarmupTrack(shownTrack), [preview, shownTrack]);

  const isGameLoading = useConsole(
    ({ pendingGame }) => pendingGame !== null && widgetForGame(pendingGame) === widget,
  );
  const stageNote = useConsole((console) => console.stageNote);
  const note = overrideUnsupported ? STR.widgetPreview.stateOverrideUnsupported : stageNote;

  const { column, content, stage, ...space } = useStageSpace();
  const contentBox = usePreviewContentBox(preview.frame, previewSrc);
  const box = computeStageBox(widget, columnSizing(widget, { ...space, contentBox, hasEntranceVideo }), size);
  const [isPkCompact, setIsPkCompact] = useState(false);
  const canCompact = compactPk && widget === 'pk' && box.sugH > box.sugW;
  const shownH = canCompact && isPkCompact ? compactPkHeight(box.stageW, box.stageH) : box.stageH;
  const bg = usePreviewBg();

  const { previewTitle, compactPkPreview, fullPkPreview } = STR.widgetPreview;
  return (
    <aside className={styles.place} data-hidden={isHidden || undefined} inert={isHidden}>
      <div ref={column} className={styles.column}>
        <div ref={content} className={styles.content}>
          <header className={styles.head}>
            <h2 className={styles.title}>{previewTitle(WIDGET_META[widget].label)}</h2>
            {canCompact && (
              <button type="button" className={styles.view} onClick={() => setIsPkCompact(!isPkCompact)}>
                {isPkCompact ? fullPkPreview : compactPkPreview}
              </button>
            )}
          </header>
          {item && <ItemPicker widget={widget} item={item} />}
          <div
            ref={stage}
            className={styles.stage}
            data-bg={bg}
            style={{ inlineSize: box.stageW, blockSize: shownH }}
          >
            <StageContent
              {...box}
              widget={widget}
              previewSrc={src}
              load={load}
              frameRef={preview.attach}
              onFrameLoad={preview.onFrameLoad}
              loading={isGameLoading || isStale}
            />
            {widget === 'pk' && !isGameLoading && <StageMatchBar stageW={box.stageW} stageH={box.stageH} />}
          </div>
          {note && !isGameLoading && <p className={styles.note}>{note}</p>}
          {box.stageH > 0 && <PreviewBgToggle />}
          <SourceHints widget={widget} size={size} />
          {!(item?.kind === 'border' && item.slots.length === 0) && (
            <CopyLinkButton widget={widget} item={item} overlay={overlay} />
          )}
          <RehearseButtons widget={widget} item={item} {...rehearsal} />
        </div>
      </div>
    </aside>
  );
}

/** What the streamer has to know for the broadcasting software. */
function SourceHints({ widget, size }: { widget: WidgetId; size: string }) {
  const { obsSizeLabel, transparentHint } = STR.widgetPreview;
  return (
    <div className={styles.hint}>
      {AUDIO_ONLY_WIDGETS.includes(widget) ? (
        <p>{STR.soundLibrary.previewNoPicture}</p>
      ) : (
        <>
          <p>{obsSizeLabel(size)}</p>
          <p>{transparentHint}</p>
        </>
      )}
      {widget === 'vipEntrance' && <p>{STR.vipEntrance.previewHint}</p>}
    </div>
  );
}
