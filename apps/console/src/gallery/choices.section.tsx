/*
 * Shows the controls that choose between values, wired to three pieces of state so that they can
 * be tried. Controls of a kind share their state, so one change shows in several of them, and the
 * disabled ones follow it without being usable.
 */
import { useState } from 'react';
import { Checkbox, ModeCards, Segmented, Select, Switch } from '../components/kit';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * The values are seconds. The last option is disabled by itself, which shows a single blocked
 * choice within a usable control.
 */
const ROUNDS = [
  { value: 60, label: '1 min' },
  { value: 180, label: '3 min' },
  { value: 300, label: '5 min' },
  { value: 600, label: '10 min', disabled: true },
];

/**
 * `as const` keeps the ids as the literals 'once' and 'stage', which `setFormat` requires. As
 * plain strings they would not fit its type.
 */
const FORMATS = [
  { id: 'once', title: 'One and done', desc: 'When time runs out, the higher score wins.' },
  {
    id: 'stage',
    title: 'Rotating stage',
    desc: 'After each round the winner stays, and the next in the queue comes up to challenge them.',
  },
] as const;

export default {
  title: 'Choices',
  Content: function Choices() {
    // The drop-down hands back text, so its handler converts it: '300' becomes 300, the type that
    // `ROUNDS` and the segmented control use.
    const [seconds, setSeconds] = useState(180);
    // The second switch and the second check box show the opposite and turn it back on change:
    // switching the second one on calls `setOn(false)`, and the first goes off.
    const [isOn, setOn] = useState(true);
    const [format, setFormat] = useState<'once' | 'stage'>('once');
    return (
      <>
        <State name="Switch">
          <Switch label="Sound" checked={isOn} onChange={setOn} />
          <Switch label="Sound" checked={!isOn} onChange={(checked) => setOn(!checked)} />
          <Switch label="Sound" checked disabled onChange={setOn} />
          <Switch label="Sound" checked={false} disabled onChange={setOn} />
        </State>
        <State name="Check boxes">
          <Checkbox label="Name" checked={isOn} onChange={setOn} />
          <Checkbox label="Picture" checked={!isOn} onChange={(checked) => setOn(!checked)} />
          <Checkbox label="Score" checked disabled onChange={setOn} />
          <Checkbox label="Gifts" checked={false} disabled onChange={setOn} />
        </State>
        <State name="Segmented">
          <Segmented ariaLabel="Round" value={seconds} options={ROUNDS} onChange={setSeconds} />
        </State>
        <State name="Disabled">
          <Segmented ariaLabel="Round" value={seconds} options={ROUNDS} onChange={setSeconds} disabled />
        </State>
        <ModeCards value={format} options={FORMATS} onPick={setFormat} />
        <State name="Drop-down">
          <Select
            ariaLabel="Round"
            value={seconds}
            options={ROUNDS}
            onChange={(text) => setSeconds(Number(text))}
          />
          <Select ariaLabel="Round" value={seconds} options={ROUNDS} onChange={() => {}} disabled />
        </State>
      </>
    );
  },
} satisfies GallerySection;
