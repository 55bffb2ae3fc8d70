/*
 * Shows the parts of a round in fixed phases, next to two duration pickers that work. The running
 * panel and the status bar below it get the same `endsAt`, so they refer to the same moment. The
 * round buttons lead nowhere, while each picker writes to its own state and gets the new value
 * back on the next render.
 */
import { useState } from 'react';
import { PanelRoundButtons } from '../components/blocks/round/PanelRoundButtons';
import { PanelStatusBar, RoundStatus, RoundTime } from '../components/blocks/round/PanelStatusBar';
import {
  ButtonRow,
  DurationPicker,
  PANEL_PHASES,
  Panel,
  ParticipantRow,
  PhasePill,
  ROUND_PRESETS_MS,
  SpecialTag,
} from '../components/kit';
import { State } from './State';
import type { GallerySection } from './section';

/**
 * Goes into two summaries and one participant's name, to be laid out in each as a long text with
 * an emoji.
 */
const LONG_NAME = 'Penelope the Unstoppable Queen of Late-Night Karaoke 🎤 and Friends';
/**
 * Two hours, 7,200,000 ms, as the upper limit of both pickers.
 */
const MAX_MS = 2 * 3_600_000;
const nothing = () => {};

export default {
  title: 'Rounds and participants',
  Content: function Rounds() {
    const [roundMs, setRoundMs] = useState<number | null>(180_000);
    // `null` stands for no limit, which only this picker permits, by `allowEmpty`; the other
    // starts at 180,000 ms, three minutes.
    const [pollMs, setPollMs] = useState<number | null>(null);
    // Worked out once, on mounting, as 95 s ahead. Computed in the body, it would move on with
    // each render, such as the one after a duration is picked.
    const [endsAt] = useState(() => Date.now() + 95_000);
    return (
      <>
        <State name="Phases">
          {PANEL_PHASES.map((phase) => (
            <PhasePill key={phase} phase={phase} waiting />
          ))}
        </State>
        <Panel
          title="Control"
          subtitle="2p · 5 min"
          status={<RoundStatus phase="running" endsAt={endsAt} summary={`Leading: ${LONG_NAME}`} />}
          action={<RoundTime phase="running" endsAt={endsAt} size={48} />}
        >
          The panel of a round that runs.
        </Panel>
        <PanelStatusBar phase="running" endsAt={endsAt} summary={`Leading: ${LONG_NAME}`} />
        <ButtonRow>
          <PanelRoundButtons phase="running" onStart={nothing} onPause={nothing} />
        </ButtonRow>
        <PanelStatusBar phase="preparing" summary="2 hosts, 5 min" />
        <ButtonRow>
          <PanelRoundButtons phase="preparing" onStart={nothing} startBlockedReason="Pick a gift first" />
        </ButtonRow>
        <ParticipantRow name="Mia" handle="@mia.live" score={1_284_350} current />
        <ParticipantRow name={LONG_NAME} badge={<SpecialTag />} score={98} />
        <ParticipantRow name="小雨" score="—" muted />
        <State name="Duration">
          <DurationPicker valueMs={roundMs} onChangeMs={setRoundMs} minMs={1000} maxMs={MAX_MS} />
        </State>
        <State name="With no limit">
          <DurationPicker
            valueMs={pollMs}
            onChangeMs={setPollMs}
            presetsMs={ROUND_PRESETS_MS}
            commit="blur"
            maxMs={MAX_MS}
            allowEmpty
            emptyLabel="No limit"
            customLabel="Custom"
          />
        </State>
      </>
    );
  },
} satisfies GallerySection;
