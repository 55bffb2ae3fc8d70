/*
 * Shows a panel with fields of several kinds, bound to one settings object held in memory. The
 * fields read their values from `stored` and report a change to `send`, which puts a new object in
 * the state; the render that follows hands them their values again. Both volume sliders use the
 * same entry, so a move of one shows in the other and in the line of text below the panel. The
 * collapsible sections at the end take no part in this.
 */
import { useState } from 'react';
import {
  Button,
  CollapsibleSection,
  Panel,
  SettingsAdvanced,
  SettingsField,
  SettingsGroup,
  ToggleRow,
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
 * `as const` keeps each `value` as a literal, from which the type of `look` in `STORED` is taken;
 * without it that type would be plain `string`.
 */
const LOOKS = [
  { value: 'classic', label: 'Classic' },
  { value: 'jade', label: 'Jade green' },
  { value: 'ink', label: 'Ink and gold' },
] as const;

const ENTRIES = [
  { value: 'gift', label: 'Gift' },
  { value: 'comment', label: 'Comment' },
  { value: 'both', label: 'Both' },
] as const;

/**
 * The casts widen one literal to its whole union: `look` may be 'classic', 'jade' or 'ink'.
 * Without them it would be inferred as `string`, and `send` would accept a misspelt value.
 */
const STORED = {
  title: 'Friday night battle',
  look: 'jade' as (typeof LOOKS)[number]['value'],
  entry: 'gift' as (typeof ENTRIES)[number]['value'],
  winners: 3,
  volume: 70,
  sound: true,
};

export default {
  title: 'Panels and settings',
  Content: function Settings() {
    const [stored, setStored] = useState(STORED);
    const [isPinned, setPinned] = useState(false);
    // Merges into the `stored` of this render: `{ volume: 40 }` changes the volume and keeps the
    // other five entries. Changes that belong together go in one call, as a second call before the
    // next render starts from the same old object and drops the first.
    const send = (change: Partial<typeof STORED>) => setStored({ ...stored, ...change });
    return (
      <>
        <Panel
          title="Lucky fans"
          helpHint="Draws winners among the viewers who entered."
          action={<Button tone="ghost">Reset all</Button>}
          tone="gradient"
        >
          <TextField
            label="Title"
            help="Stands above the board."
            value={stored.title}
            maxLength={40}
            onChange={(title) => send({ title })}
          />
          <SegmentedField
            label="How to enter"
            value={stored.entry}
            options={ENTRIES}
            onChange={(entry) => send({ entry })}
          />
          <NumberField
            label="Winners"
            value={stored.winners}
            min={1}
            max={20}
            unit="people"
            onChange={(winners) => send({ winners })}
          />
          <SettingsGroup title="Appearance" hint="Changes what viewers see at once.">
            <SelectField
              label="Look"
              value={stored.look}
              options={LOOKS}
              onChange={(look) => send({ look })}
            />
            <SwitchField
              label="Sound"
              help="Plays when a winner is drawn."
              value={stored.sound}
              onChange={(sound) => send({ sound })}
            />
            <SliderField
              label="Volume"
              value={stored.volume}
              min={0}
              max={100}
              format={(volume) => `${volume}%`}
              disabled={!stored.sound}
              onChange={(volume) => send({ volume })}
            />
            <SliderField
              label="Volume, also typed"
              value={stored.volume}
              min={0}
              max={100}
              typedUnit="%"
              onChange={(volume) => send({ volume })}
            />
          </SettingsGroup>
          <SettingsAdvanced>
            <ToggleRow label="Draw without repeats" checked={isPinned} onChange={setPinned} />
          </SettingsAdvanced>
        </Panel>
        <p>Stored volume: {stored.volume}</p>
        <CollapsibleSection title="On-screen text">
          <SettingsField label="Caption" action={<Button tone="ghost">Clear</Button>}>
            Thank you all
          </SettingsField>
        </CollapsibleSection>
        <CollapsibleSection title="Saved sets" defaultOpen={false} action={<Button>Add</Button>}>
          Nothing saved yet.
        </CollapsibleSection>
      </>
    );
  },
} satisfies GallerySection;
