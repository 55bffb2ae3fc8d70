/*
 * Lays out the button variants of the kit side by side: tones, disabled and pending states, marks,
 * flashes and a row with a trailing action. Apart from the step buttons, nothing here reacts
 * beyond what the kit's buttons do by themselves, and confirming has no effect.
 */
import { BareButton, Button, ButtonRow, ConfirmButton, colors, LinkIcon } from '../components/kit';
import { useKeyedFlash } from '../components/kit/flash';
import { State } from './State';
import type { GallerySection } from './section';

export default {
  title: 'Buttons',
  Content: () => (
    <>
      <State name="Tones">
        <Button tone="primary">Start</Button>
        <Button>Pause</Button>
        <Button tone="ghost">Details</Button>
        <Button tone="success">Saved</Button>
        <Button tone="danger">Remove</Button>
      </State>
      <State name="Disabled">
        <Button tone="primary" disabled>
          Start
        </Button>
        <Button disabled>Pause</Button>
        <Button tone="ghost" disabled>
          Details
        </Button>
        <ConfirmButton confirmLabel="Remove?" onConfirm={() => {}} disabled>
          Remove
        </ConfirmButton>
      </State>
      <State name="Pending">
        <Button tone="primary" pending>
          Connect
        </Button>
        <Button pending>Refresh</Button>
      </State>
      <State name="With a mark">
        <Button>
          <LinkIcon size={14} />
          Copy link
        </Button>
        <Button>🔥 Warm up</Button>
        <Button>❤️ Like</Button>
      </State>
      <State name="Flash">
        <StepButtons />
      </State>
      <State name="Own face">
        <BareButton style={{ padding: 8, background: colors.bgSlot }}>Step</BareButton>
        <BareButton style={{ padding: 8, background: colors.bgSlot, opacity: 0.45 }} disabled>
          Step
        </BareButton>
      </State>
      <ButtonRow
        trailing={
          <ConfirmButton confirmLabel="End round? Tap again" onConfirm={() => {}}>
            End round
          </ConfirmButton>
        }
      >
        <Button tone="primary">Start</Button>
        <Button>Settle early</Button>
      </ButtonRow>
    </>
  ),
} satisfies GallerySection;

/**
 * Two buttons that share one flash. The hook sits here rather than in `Content`, so a flash
 * renders only these two again.
 */
function StepButtons() {
  // Holds the key of the flashed button, here the step itself. As it is a single value, at most
  // one of the two matches it.
  const [flashed, flash] = useKeyedFlash<number>();
  // A positive step needs its sign added, a negative one brings its own: 100 reads `+100` and -100
  // reads `-100`.
  return [-100, 100].map((step) => (
    <Button key={step} flash={flashed === step} onClick={() => flash(step)}>
      {step > 0 ? `+${step}` : String(step)}
    </Button>
  ));
}
