import { outputWidgetRoute, type WidgetId } from '../../catalogue/widgetCatalogue';
import { getLanguage } from '../../locales/choice';
import { defaultAccountApiBase } from '../../services/credentials';
import { buildWidgetLink } from '../../services/overlay/links';
import { isFrameAllowed } from '../../services/ownAddresses';
import { useConsole } from '../../store/console';
import { linkStatusOf, overlayAccess, useOverlayAccess } from '../../store/overlay/overlayAccess';

/** The links of every widget, as they are to be handed out now. */
export function useOverlayLinks() {
  const access = useOverlayAccess();
  const perf = useConsole(({ overlayPerf }) => overlayPerf);
  const linkStatus = linkStatusOf(access);
  const key = access.key.status === 'permanent' ? access.key.key : undefined;
  const common = { ...access.scope, ...access.auth, perf, lang: getLanguage() };
  return {
    linkStatus,
    retryLink: overlayAccess.retry,
    /** When the links end; nothing for links with the permanent key. */
    exp: key ? undefined : access.auth?.exp,
    /** Nothing while there is no link that would work. */
    linkOf: (widget: WidgetId) =>
      linkStatus === 'permanent' || linkStatus === 'legacy'
        ? buildWidgetLink({ ...common, widget, key, apiBase: defaultAccountApiBase() })
        : undefined,
    /** The page for a preview, which never gets the key. Nothing before it can be loaded. */
    previewSrcOf: (widget: WidgetId) =>
      access.auth && isFrameAllowed(access.scope.overlayBase)
        ? buildWidgetLink({ ...common, widget, preview: true })
        : undefined,
  };
}

export function useWidgetPreview(widget: WidgetId) {
  const { linkOf, previewSrcOf, ...links } = useOverlayLinks();
  return {
    ...links,
    link: linkOf(widget),
    previewSrc: previewSrcOf(widget),
    routeWidget: outputWidgetRoute(widget),
  };
}
