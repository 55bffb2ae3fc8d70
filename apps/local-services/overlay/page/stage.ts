/*
 * Turns the room state into descriptions of what stands on the stage, one function per widget
 * name. Each returns plain data (a kind, CSS variables, rows or a figure) and touches no page
 * elements. Undefined means there is nothing to show now.
 */
import {
  getBorderSkinData,
  PROFILE_BORDER_CUSTOM_STYLE_ID,
  type ProfileBorderSlot,
  resolveProfileBorderLabelPosition,
  resolveTextBanner,
} from '@kelvo/protocol';
import type { Draw, Row } from './drawing';
import { LOOKS } from './looks';
import { timer } from './timers';

/** What stands on the stage for the whole evening. */
export const STAGE: Readonly<Record<string, Draw>> = {
  timer,

  profileBorder({ profileBorder }, { query }) {
    const slots = profileBorder?.slots.filter(({ enabled }) => enabled !== false) ?? [];
    // A slot id that is unknown or disabled falls back to the first enabled slot; with none
    // enabled, nothing is drawn.
    const slot = slots.find(({ id }) => id === query.get('slot')) ?? slots[0];
    if (!slot) return undefined;
    const { labelText, titleText, avatarUrl, labelWidth, labelHeight = 1 } = slot;
    // The stylesheet multiplies padding and line height by the plate height, so 2 gives a line
    // height of 2.5em.
    return {
      kind: `bare plates ${resolveProfileBorderLabelPosition(slot)}`,
      css: {
        '--plate-width': labelWidth ? `${labelWidth}px` : 'auto',
        '--plate-height': String(labelHeight),
      },
      rows: [
        {
          label: labelText ?? '',
          value: titleText ?? '',
          picture: avatarUrl ?? null,
          frame: frameOf(slot),
        },
      ],
    };
  },

  vipEntrance({ vipEntrance }, { entering }) {
    const fan = vipEntrance?.fans.find(({ handle }) => handle === entering);
    // Without a fan whose handle matches, this is undefined and no entrance shows. An empty avatar
    // address adds no figure.
    return (
      fan && {
        kind: 'entrance',
        title: '✨ VIP ✨',
        // Stands for the fan's video.
        look: LOOKS.ornate_gold,
        ...(fan.avatarUrl && { figure: [fan.avatarUrl] }),
        result: `▶ ${fan.displayName || fan.nickname || fan.handle}`,
      }
    );
  },

  hostFrame: ({ connection }) => ({
    css: { '--face': '3em' },
    rows: [{ label: connection.nickname ?? '', picture: connection.avatarUrl }],
  }),
  textBanner(room) {
    const { color, fontSize, lines } = resolveTextBanner(room.textBanner);
    return {
      css: { color, '--clock': `${fontSize}px` },
      rows: lines.filter(Boolean).map((label) => ({ label })),
    };
  },
  fansBubble: ({ fansBubble }) => (fansBubble?.enabled ? { title: '💬' } : undefined),
  fountain: () => ({ title: '⛲' }),
};

/**
 * The custom style needs its uploaded frame too; without one, the lookup by style id decides.
 */
function frameOf({ styleId, customFrame }: ProfileBorderSlot): Row['frame'] {
  if (styleId === PROFILE_BORDER_CUSTOM_STYLE_ID && customFrame) {
    return { picture: customFrame.url, aperture: customFrame.aperture };
  }
  const { image, thumbnail, aperture } = getBorderSkinData(styleId);
  // Both ends are cut because the page server adds the extension itself: "/frames/rose.webp"
  // becomes "frames/rose".
  return { picture: (thumbnail ?? image).replace(/^\/|\.webp$/g, ''), aperture };
}
