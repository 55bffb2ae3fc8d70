/*
 * Lets the style pickers be tried for any widget, next to a poll picker with a locked hint and the
 * swatches of the monopoly boards. The keys come from the protocol's lists, so a new style or
 * widget shows up here by itself.
 */
import { MONOPOLY_STYLE_IDS, WIDGET_STYLE_KEYS, type WidgetStyleKey } from '@kelvo/protocol';
import { useState } from 'react';
import { StyleSwatches } from '../components/blocks/styles/StyleSwatches';
import { WidgetStylePicker } from '../components/blocks/styles/WidgetStylePicker';
import { Select } from '../components/kit';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Widgets without an entry, such as `roundRank`, pass an undefined axis to the picker.
 */
const AXES: { readonly [Widget in WidgetStyleKey]?: string } = {
  grid: 'grid',
  gauntlet: 'gauntlet',
  pk: 'pk',
};
const BOARDS = MONOPOLY_STYLE_IDS.map((key) => ({ key, label: `Region・${key.replaceAll('_', ' ')}` }));

export default {
  title: 'Looks',
  Content: function Looks() {
    // The drop-down's key is looked up among the known ones, which restores its type. An unknown
    // key would fall back to `poll`.
    const [widget, setWidget] = useState<WidgetStyleKey>('roundRank');
    // Undefined if there are no boards, and then no swatch is active.
    const [board, setBoard] = useState(BOARDS[0]?.key);
    return (
      <>
        <State name="Widget">
          <Select
            ariaLabel="Widget"
            value={widget}
            options={WIDGET_STYLE_KEYS.map((key) => ({ value: key, label: key }))}
            onChange={(key) => setWidget(WIDGET_STYLE_KEYS.find((known) => known === key) ?? 'poll')}
          />
        </State>
        <WidgetStylePicker widget={widget} axis={AXES[widget]} />
        <WidgetStylePicker
          widget="poll"
          lockedHint="You can change the style after the poll ends"
          hideLabel
        />
        <StyleSwatches
          axis="monopoly"
          options={BOARDS}
          isActive={(key) => key === board}
          onSelect={(key) => setBoard(BOARDS.find((option) => option.key === key)?.key)}
        />
      </>
    );
  },
} satisfies GallerySection;
