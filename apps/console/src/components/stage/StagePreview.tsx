/*
 * Lays out the preview column: the stage with its widget, the item picker, the source hints, the
 * copy button and the rehearsal buttons. The store names the widget; from it useStageWidget
 * derives the item, the address and one switch that owns the frame. The measured space and the
 * height told by the page then give the box in which Stage draws. State overrides and the warmup
 * track go to the page through the switch, not through new props of the frame.
 */
import { type Ref, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { widgetForGame } from '../../catalogue/scoringGames';
import { AUDIO_ONLY_WIDGETS, isWidgetId, WIDGET_META, type WidgetId } from '../../catalogue/widgetCatalogue';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { leftToRight } from '../kit/direction';
import { CopyLinkButton } from './CopyLinkButton';
import { ItemPicker } from './ItemPicker';
import { PreviewBgToggle } from './PreviewBgToggle';
import { usePreviewBg } from './previewBackground';
import { usePreviewContentBox, usePreviewSwitch } from './previewFrame';
import type { PreviewSwitch } from './previewSwitch';
import { RehearseButtons, useRehearsal } from './RehearseButtons';
import { StageContent } from './StageContent';
import { StageMatchBar } from './StageMatchBar';
import styles from './StagePreview.module.css';
import { columnSizing, compactPkHeight, computeStageBox, type StageBox } from './stageBox';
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
  const { isOnStage, widget, item, size, hasEntranceVideo, overlay, previewSrc, preview } =
    useStageWidget(muteEntrance);
  // The hook has to stand on the left: after the || it would be skipped in some renders, and the
  // order of hooks would change.
  const isHidden = useCompactStage() || !isOnStage;
  const rehearsal = useRehearsal(preview);
  // The first three are refs for the elements below; what remains in space are the measures that
  // columnSizing needs.
  const { column, content, stage, ...space } = useStageSpace();
  // Listens to the same frame as the switch does, but only for the height of the content.
  const contentBox = usePreviewContentBox(preview.frame, previewSrc);
  const box = computeStageBox(widget, columnSizing(widget, { ...space, contentBox, hasEntranceVideo }), size);

  // Outlives a change of widget and has no effect while canCompact is false, so a return to an
  // upright pk finds the view as it was left.
  const [isPkCompact, setIsPkCompact] = useState(false);
  // Only an upright box can be shortened: 1080 wide and 1920 high qualifies, 1920 by 1080 or a
  // square does not.
  const canCompact = compactPk && widget === 'pk' && box.sugH > box.sugW;
  // Shortens the outer element alone. StageContent and the match bar still get the full stageH.
  const shownH = canCompact && isPkCompact ? compactPkHeight(box.stageW, box.stageH) : box.stageH;

  const { previewTitle, compactPkPreview, fullPkPreview } = STR.widgetPreview;
  const title = previewTitle(WIDGET_META[widget].label);
  return (
    <aside className={styles.place} aria-label={title} data-hidden={isHidden || undefined} inert={isHidden}>
      <div ref={column} className={styles.column} data-beside>
        <div ref={content} className={styles.content}>
          <header className={styles.head}>
            <h2 className={styles.title}>{title}</h2>
            {canCompact && (
              <button type="button" className={styles.view} onClick={() => setIsPkCompact(!isPkCompact)}>
                {isPkCompact ? fullPkPreview : compactPkPreview}
              </button>
            )}
          </header>
          {item && <ItemPicker widget={widget} item={item} />}
          <Stage ref={stage} widget={widget} box={box} shownH={shownH} preview={preview} />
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

/** What the page has put on the stage, and the preview's own page that shows it. */
function useStageWidget(muteEntrance: boolean) {
  // An id that the catalogue does not know counts as an empty stage.
  const stageWidget = useConsole(({ stageWidget: id }) => (isWidgetId(id) ? id : undefined));
  // From here on there is a widget in any case, so isOnStage has to be told from stageWidget.
  const widget = stageWidget ?? PREHEAT_WIDGET;
  const { item, ...shown } = useStageItem(widget);
  const overlay = useWidgetPreview(widget);
  const previewSrc = previewTarget(overlay.previewSrc, widget, item, muteEntrance);
  // With an empty stage the switch gets no route but still the address of the preheat widget, so
  // that there is a page to load in advance.
  const preview = usePreviewSwitch(stageWidget && overlay.routeWidget, previewSrc);
  const override = useConsole(({ stagePreviewOverride }) => stagePreviewOverride);
  // Has to stay below usePreviewSwitch, whose effect calls preview.show: effects of one component
  // run in the order of their hooks, so the page is chosen before the override and the track are
  // posted to it.
  useEffect(() => preview.postPreviewState(override), [preview, override]);
  // An item of another kind posts null, so the switch is told that no track is chosen and does not
  // keep the earlier one for want of news.
  const track = item?.kind === 'track' ? item.track : null;
  useEffect(() => preview.postWarmupTrack(track), [preview, track]);
  return { isOnStage: stageWidget !== undefined, widget, item, ...shown, overlay, previewSrc, preview };
}

interface StageProps {
  /**
   * An ordinary prop without forwardRef. It ends on the outer div, which is how useStageSpace gets
   * hold of that element.
   */
  ref: Ref<HTMLDivElement>;
  widget: WidgetId;
  box: StageBox;
  /** Less than the stage's height where only its upper part is wanted. */
  shownH: number;
  preview: PreviewSwitch;
}

function Stage({ ref, widget, box, shownH, preview }: StageProps) {
  // Taken from the switch's own store and not from the address of this render, which preview.show
  // receives only afterwards, in an effect.
  const { src, load, isStale, overrideUnsupported } = useStore(preview.view);
  // A pending game counts only if its widget is the one shown. It then marks the content as
  // loading and holds back the match bar and the note.
  const isGameLoading = useConsole(
    ({ pendingGame }) => pendingGame !== null && widgetForGame(pendingGame) === widget,
  );
  // Null means no bar. The comparison below is explicit because 0 is a position too.
  const matchBarPct = useConsole(({ stageOfficialMatchBarPct }) => stageOfficialMatchBarPct);
  const stageNote = useConsole((console) => console.stageNote);
  // There is room for one note, and the page's failure to take the override goes before the note
  // from the store.
  const note = overrideUnsupported ? STR.widgetPreview.stateOverrideUnsupported : stageNote;
  const { stageW, stageH } = box;
  return (
    <>
      <div
        ref={ref}
        className={styles.stage}
        data-bg={usePreviewBg()}
        style={{ inlineSize: stageW, blockSize: shownH }}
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
        {matchBarPct !== null && widget === 'pk' && !isGameLoading && (
          <StageMatchBar stageW={stageW} stageH={stageH} bottomPct={matchBarPct} />
        )}
      </div>
      {note && !isGameLoading && <p className={styles.note}>{note}</p>}
    </>
  );
}

/** What the streamer has to know for the broadcasting software. */
function SourceHints({ widget, size }: { widget: WidgetId; size: string }) {
  // An audio-only widget has no picture, so one text replaces both the size and the hint about
  // transparency.
  const { obsSizeLabel, transparentHint } = STR.widgetPreview;
  return (
    <div className={styles.hint}>
      {AUDIO_ONLY_WIDGETS.includes(widget) ? (
        <p>{STR.soundLibrary.previewNoPicture}</p>
      ) : (
        <>
          <p>{obsSizeLabel(leftToRight(size))}</p>
          <p>{transparentHint}</p>
        </>
      )}
      {widget === 'vipEntrance' && <p>{STR.vipEntrance.previewHint}</p>}
    </div>
  );
}
