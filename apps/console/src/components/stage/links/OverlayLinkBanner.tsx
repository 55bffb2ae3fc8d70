/*
 * Compares the recorded ends of copied links with the room and with a clock kept here, and draws a
 * banner for the widgets concerned. Expired links are counted in the title; for those that end
 * soon it gives the hours left until the earliest end. Nothing is drawn without a status or after
 * a dismissal.
 */
import { useEffect, useState } from 'react';
import { isWidgetId, WIDGET_META } from '../../../catalogue/widgetCatalogue';
import { STR } from '../../../locales/first';
import { listed } from '../../../locales/lists';
import { useConsole } from '../../../store/console';
import { expiryStatus, hoursUntil, useOverlayLinkExpiry } from '../../../store/overlay/linkExpiry';
import { Banner, Button, ButtonRow } from '../../kit';

const TICK_MS = 60_000;

/** Says in time which links in the broadcasting software are about to stop working. */
export function OverlayLinkBanner({ onOpenLinks }: { onOpenLinks: () => void }) {
  const [now, setNow] = useState(Date.now);
  // A link comes near its end without any change in the store, so this tick is what makes the
  // banner appear in a console left open.
  useEffect(() => {
    const clock = setInterval(() => setNow(Date.now()), TICK_MS);
    return () => clearInterval(clock);
  }, []);
  const room = useConsole((console) => console.room);
  const { records, dismissed, dismiss } = useOverlayLinkExpiry();
  const status = expiryStatus(records, room, now);
  if (!status || dismissed) return null;

  const { expiredTitle, soonTitle, openLinks, later } = STR.overlayLinkExpiry;
  const { level, widgets, earliestExp } = status;
  // A recorded id that is not in the catalogue is shown as it is, since WIDGET_META has no label
  // for it.
  const names = listed(widgets.map((id) => (isWidgetId(id) ? WIDGET_META[id].label : id)));
  const actions = (
    <ButtonRow style={{ inlineSize: 'auto' }}>
      <Button tone="primary" onClick={onOpenLinks}>
        {openLinks}
      </Button>
      <Button tone="ghost" onClick={dismiss}>
        {later}
      </Button>
    </ButtonRow>
  );
  return (
    <Banner tone={level === 'expired' ? 'danger' : 'warning'} role="status" action={actions}>
      {level === 'expired'
        ? expiredTitle(widgets.length, names)
        : soonTitle(hoursUntil(earliestExp, now), names)}
    </Banner>
  );
}
