/*
 * Lets the streamer pick where avatars and names sit around the score bar. PkIdentityLayoutPicker
 * chooses between two variants that store to different fields: artIdentityLayout for boards that
 * draw the avatars themselves, identityLayout for the others. Both work out the choices, the value
 * to mark and the picture names, and leave the drawing to LayoutField.
 */
import {
  type PkArtIdentityLayout,
  type PkIdentityLayout,
  pkArtIdentityLayoutChoices,
  pkArtIdentityLayoutFor,
  pkIdentityLayoutChoices,
  pkIdentityLayoutOf,
  pkOffersArtIdentityLayout,
  pkPushSkinOf,
  pkStyleSupportsIdentityLayout,
} from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { Hint, publicAsset, SettingsField, ThumbImg } from '../../../components/kit';
import { STR } from '../../../locales';
import { useSetting } from '../../common/settings';
import { scoreDisplay } from '../records';

const texts = STR.pkScoreDisplay;

interface PkIdentityLayoutPickerProps {
  /** The battle's art style. */
  style: string;
  seats: number;
}

/** Where the hosts' avatars and names sit around the score bar. */
export function PkIdentityLayoutPicker({ style, seats }: PkIdentityLayoutPickerProps) {
  // Push is itself a value of identityLayout, so the plain field also helps decide whether the art
  // picker appears.
  const isPush = useConfigState((room) => scoreDisplay.read(room).identityLayout === 'push');
  return pkOffersArtIdentityLayout(style, isPush) ? (
    <ArtLayoutPicker style={style} seats={seats} isPush={isPush} />
  ) : (
    <PlainLayoutPicker style={style} seats={seats} />
  );
}

/** For the boards that draw the avatars themselves. */
function ArtLayoutPicker({ style, seats, isPush }: PkIdentityLayoutPickerProps & { isPush: boolean }) {
  const [stored, send] = useSetting(scoreDisplay, 'artIdentityLayout');
  const skin = useConfigState((room) => pkPushSkinOf(scoreDisplay.read(room).pushSkin));
  const isMulti = seats >= 3;
  // The stored layout is fitted to the number of seats before it is marked. The picture prefix
  // names the skin for push and the style otherwise, as in art_push_, the skin and a closing
  // underscore.
  return (
    <LayoutField
      help={texts.identityLayoutArtHint}
      layouts={pkArtIdentityLayoutChoices(seats)}
      value={pkArtIdentityLayoutFor(stored, seats)}
      isMulti={isMulti}
      pictures={`art_${isPush ? `push_${skin}` : style}_`}
      onChange={send}
    />
  );
}

function PlainLayoutPicker({ style, seats }: PkIdentityLayoutPickerProps) {
  const [stored, send] = useSetting(scoreDisplay, 'identityLayout');
  const layouts = pkIdentityLayoutChoices(seats, style);
  // Whether this is a multi-host layout is told from the choices, by the absence of pill, and not
  // from the seat count as in the art picker.
  const isMulti = !layouts.includes('pill');
  const layout = pkIdentityLayoutOf(stored);
  const isFixed = !pkStyleSupportsIdentityLayout(style, seats);
  // A stored layout that is not among the choices is shown as below; nothing is sent until the
  // streamer picks another one.
  return (
    <LayoutField
      help={isMulti ? texts.identityLayoutMultiHint : texts.identityLayoutHint}
      layouts={layouts}
      value={layouts.includes(layout) ? layout : 'below'}
      isMulti={isMulti}
      pictures=""
      disabledNote={isFixed ? texts.identityLayoutFixedStyle : undefined}
      onChange={send}
    />
  );
}

const THUMB = { width: 53, height: 44 };
const WIDE_THUMB = { width: 480, height: 96 };
/**
 * The hover box is larger than the wide picture in it, by 24 in width and 44 in height.
 */
const PREVIEW = { width: 504, height: 140 };

interface LayoutFieldProps<Layout extends PkArtIdentityLayout> {
  help: string;
  layouts: readonly Layout[];
  value: Layout;
  /** With three hosts and more, the same layouts look different. */
  isMulti: boolean;
  /** How the names of the pictures begin. */
  pictures: string;
  /** Why the layout can't be changed. */
  disabledNote?: string | undefined;
  /**
   * The result is ignored, so a sender that returns a promise fits as well.
   */
  onChange: (layout: Layout) => unknown;
}

function LayoutField<Layout extends PkArtIdentityLayout>(props: LayoutFieldProps<Layout>) {
  const { help, layouts, value, isMulti, pictures, disabledNote, onChange } = props;
  // With an empty prefix, two hosts and the layout below, this gives
  // styles/pkLayout/duel_below.webp, and duel_below.wide.webp for the hover picture. A new layout
  // therefore needs both files for each prefix it is offered under.
  const picture = (layout: Layout, extension: string) =>
    publicAsset(`styles/pkLayout/${pictures}${isMulti ? 'multi' : 'duel'}_${layout}.${extension}`);
  // Pressing the active layout sends nothing. A disabledNote both locks the swatches and is shown
  // beneath them as the reason.
  return (
    <SettingsField label={texts.identityLayout} help={help}>
      <StyleSwatches
        axis="pkLayout"
        options={layouts.map((key) => ({ key, label: layoutLabel(key, isMulti) }))}
        isActive={(key) => key === value}
        onSelect={(key) => key !== value && onChange(key)}
        disabled={disabledNote !== undefined}
        renderThumb={(key) => <ThumbImg {...THUMB} src={picture(key, 'webp')} />}
        renderHover={(key) => <ThumbImg {...WIDE_THUMB} src={picture(key, 'wide.webp')} />}
        hoverSize={PREVIEW}
      />
      {disabledNote && <Hint>{disabledNote}</Hint>}
    </SettingsField>
  );
}

function layoutLabel(layout: PkArtIdentityLayout, isMulti: boolean): string {
  // Handled first because sides is not a key of the labels below; after this line the type is
  // narrowed to PkIdentityLayout.
  if (layout === 'sides') return texts.identityLayoutSides;
  // For several hosts the multi texts replace those with the same key and the rest stay; spreading
  // false adds nothing.
  const labels: Readonly<Record<PkIdentityLayout, string>> = {
    ...texts.identityLayoutOptions,
    ...(isMulti && texts.identityLayoutMultiOptions),
  };
  return labels[layout];
}
