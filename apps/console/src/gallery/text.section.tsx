/*
 * Shows text inputs that keep their own value, and a number input and a slider that are bound to
 * state.
 */
import { useState } from 'react';
import { Hint, Input, Slider, useCommitOnBlur } from '../components/kit';
import { State } from './State';
import type { GallerySection } from './section';

export default {
  title: 'Text, numbers, sliders',
  Content: function Text() {
    const [target, setTarget] = useState(500);
    const [volume, setVolume] = useState(70);
    // `target` is the value in force, and `draft` holds the props spread into the input. The text
    // beside the input shows `target`, so it changes only once `setTarget` has been called.
    const draft = useCommitOnBlur(target, 1, setTarget, 9999);
    // `valueAsNumber` gives the slider's state a number, where `value` would be a string. The last
    // slider keeps its fixed 30 and has no handler.
    return (
      <>
        <State name="Text">
          <Input aria-label="Name" placeholder="TikTok username" style={{ inlineSize: 200 }} />
          <Input aria-label="Name" defaultValue="moonlight.lin" style={{ inlineSize: 200 }} />
          <Input aria-label="Name" defaultValue="Locked" disabled style={{ inlineSize: 120 }} />
        </State>
        <State name="Hint">
          <Hint>Viewers see the change within seconds.</Hint>
        </State>
        <State name="Number">
          <Input {...draft} type="number" aria-label="Target" />
          <span>in force: {target}</span>
        </State>
        <State name="Slider">
          <Slider
            aria-label="Volume"
            min={0}
            max={100}
            value={volume}
            onChange={(event) => setVolume(event.target.valueAsNumber)}
          />
          <Slider aria-label="Volume" min={0} max={100} value={30} disabled readOnly />
        </State>
      </>
    );
  },
} satisfies GallerySection;
