/*
 * Puts together one long panel of settings with tabs, cards that switch on and off, and grids of
 * fields. The fields share the `stored` object: they read their values from it and send back a
 * partial change, which `send` merges into a new object. The switches of the two cards go the same
 * way, through `hasSticker` and `hasLine`. The chosen tab is a state of its own and only marks a
 * tab in the bar; the content below is the same for each of them.
 */
import { useState } from 'react';
import {
  FeatureCard,
  FieldGrid,
  HelpHint,
  Panel,
  SettingsAdvanced,
  SettingsGroup,
  TabBar,
} from '../components/kit';
import {
  NumberField,
  SegmentedField,
  SelectField,
  SliderField,
  SwitchField,
  TextField,
} from '../components/kit/fields';
import type { GallerySection } from './section';

/**
 * The label is the stored value too, so a reworded label needs the same wording in `STORED.size`.
 * Both are plain `string`, so the compiler doesn't notice a mismatch.
 */
const SIZES = ['Medium', 'Large', 'Full screen'].map((label) => ({ value: label, label }));
/**
 * The values stay numbers and only the labels are text: 4 is shown as '4 s' and stored as 4.
 */
const SECONDS = [3, 4, 5].map((value) => ({ value, label: `${value} s` }));
const SOUNDS = ['Classic coin', 'Bright chime', 'Cash chips'].map((label) => ({ value: label, label }));

/**
 * The label doubles as the id, which the initial `tab` in `Sheet` has to repeat exactly.
 */
const TABS = ['Round', 'Screen effects', 'Power-ups'].map((label) => ({ id: label, label }));

/**
 * Gives `send` its types as well: `seconds` takes a number, `hasLine` a boolean. `points` starts
 * at 0, the lowest value its field allows.
 */
const STORED = {
  size: 'Large',
  seconds: 4,
  points: 0,
  hasSticker: true,
  hasSound: true,
  sound: 'Classic coin',
  volume: 70,
  hasLine: false,
  title: 'Thank you!',
  repeats: false,
};

export default {
  title: 'A sheet of settings',
  Content: function Sheet() {
    const [stored, setStored] = useState(STORED);
    const [tab, setTab] = useState('Screen effects');
    // Each call starts from the `stored` of this render, so a handler passes everything it changes
    // in one call.
    const send = (change: Partial<typeof STORED>) => setStored({ ...stored, ...change });
    return (
      <Panel
        title="Control — 1v1 PK"
        helpHint="Everything a round needs."
        tabs={<TabBar flat label="PK settings tabs" tabs={TABS} active={tab} onChange={setTab} />}
      >
        <FeatureCard
          title="Round MVP sticker"
          subtitle="A small sticker pops up next to the winner, then disappears. Not shown on a draw."
          help={<HelpHint text="The viewer who gave that side the most." />}
          enabled={stored.hasSticker}
          onToggle={(hasSticker) => send({ hasSticker })}
        >
          <FieldGrid>
            <TextField
              wide
              label="Text on the sticker"
              value={stored.title}
              maxLength={40}
              onChange={(title) => send({ title })}
            />
            <SegmentedField
              label="Size"
              value={stored.size}
              options={SIZES}
              onChange={(size) => send({ size })}
            />
            <SegmentedField
              label="Duration"
              value={stored.seconds}
              options={SECONDS}
              onChange={(seconds) => send({ seconds })}
            />
            <NumberField
              label="Keep celebrating from"
              help="Larger gifts only."
              value={stored.points}
              min={0}
              unit="points"
              onChange={(points) => send({ points })}
            />
          </FieldGrid>
        </FeatureCard>
        <FeatureCard
          title="Host center line"
          subtitle="Draw a vertical line between adjacent hosts."
          enabled={stored.hasLine}
          onToggle={(hasLine) => send({ hasLine })}
        />
        <SettingsGroup title="Score sound" hint="Plays every time a host scores.">
          <FieldGrid>
            <SelectField
              label="Sound style"
              value={stored.sound}
              options={SOUNDS}
              onChange={(sound) => send({ sound })}
            />
            <SliderField
              label="Volume"
              value={stored.volume}
              min={0}
              max={100}
              format={(volume) => `${volume}%`}
              onChange={(volume) => send({ volume })}
            />
          </FieldGrid>
        </SettingsGroup>
        <SettingsAdvanced>
          <SwitchField
            label="Sound on repeats"
            value={stored.repeats}
            onChange={(repeats) => send({ repeats })}
          />
        </SettingsAdvanced>
      </Panel>
    );
  },
} satisfies GallerySection;
