import type { OverlayFontId, SoundState } from '../looks/overlayOutput';
import type { WidgetStyleId, WidgetStyleKey } from '../looks/widgetStyles';
import type { CommandPayload } from '../room/messages';
import type { NoFields } from './command';

/** The room's link to TikTok LIVE, what all overlay pages share, and what console and room server say to each other. */
export interface BasicCommands {
  /** `uniqueId` is the handle as typed. */
  'room.connect': { uniqueId: string };
  'room.disconnect': NoFields;
  'gift.refreshCatalog': NoFields;

  'widget.setStyle': { widget: WidgetStyleKey; style: WidgetStyleId };
  /** Null brings the default text back. */
  'text.set': { key: string; value: string | null };
  /** Without a group every text is reset. */
  'text.reset': { group?: string };
  'block.setVisible': { key: string; visible: boolean };
  'display.setFont': { font: OverlayFontId };
  'sound.set': Partial<SoundState>;

  'snapshot.request': NoFields;
  'sandbox.open': { sandbox: string; game: string; cmds: readonly CommandPayload[] };
  'sandbox.close': { sandbox: string };
  'settings.restore': { cmds: readonly CommandPayload[] };
  'console.updateProblem': { stage: string; message: string; pending?: string; latest?: string };
}
