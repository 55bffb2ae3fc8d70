/*
 * Shows the small marks of the kit side by side, each in several of its forms. Everything is
 * fixed: there is no state and no handler here, so the picture follows from the props written
 * below alone. The `State` rows put a name to each group, and the three banners stand outside
 * them, one for each tone used.
 */
import {
  Banner,
  ChartIcon,
  FoldMark,
  HelpHint,
  HoverPopover,
  LinkIcon,
  MicIcon,
  NewBadge,
  SettingsIcon,
  SpecialTag,
  Spinner,
  StatusDot,
  TrophyIcon,
  UsersIcon,
} from '../components/kit';
import { ArtworkFrame } from './ArtworkFrame';
import { State } from './State';
import type { GallerySection } from './section';

const HELP = 'Viewers who send this gift join the team.\nOne gift is enough for the whole round.';
/**
 * Starts with `HELP`, so a change there shows in both hints; the blank line begins a second
 * paragraph.
 */
const LONG_HELP = `${HELP}\n\nWhoever has joined stays in that team until the round is over, whatever they send after that.`;

export default {
  title: 'Marks, notices, help',
  // `StatusDot` appears with `ok` true, false and left out, which makes three cases and not two. A
  // bare `isOpen` means true, so the fold marks come in pairs of closed and open, first without a
  // `sign` and then with one.
  Content: () => (
    <>
      <State name="Status">
        <StatusDot ok label="Connected" />
        <StatusDot ok={false} label="Waiting for stream" />
        <StatusDot label="Unknown" />
        <Spinner />
      </State>
      <State name="What unfolds">
        <FoldMark isOpen={false} />
        <FoldMark isOpen />
        <FoldMark isOpen={false} sign="▸" />
        <FoldMark isOpen sign="▸" />
      </State>
      <State name="Badges">
        <span>
          Fishing
          <NewBadge entryId="tool:fishing" />
        </span>
        <span>
          Lacquer <SpecialTag />
        </span>
        <ArtworkFrame>
          <SpecialTag corner />
        </ArtworkFrame>
      </State>
      <State name="Icons">
        <MicIcon />
        <TrophyIcon />
        <UsersIcon />
        <ChartIcon />
        <SettingsIcon size={19} />
        <LinkIcon size={14} />
        <MicIcon size={32} />
        <TrophyIcon size={32} />
        <UsersIcon size={32} />
        <ChartIcon size={32} />
        <SettingsIcon size={32} />
        <LinkIcon size={32} />
      </State>
      <State name="Help">
        <span>Plain</span>
        <HelpHint text={HELP} />
        <span>With a guide</span>
        <HelpHint text={LONG_HELP} docHref="https://example.com/guide" docLabel="Full guide" />
        <HoverPopover interactive={false} trigger={<span>Hover preview</span>} content={<b>Preview</b>} />
      </State>
      <Banner>The round starts as soon as you are live.</Banner>
      <Banner tone="warning">Waiting for the stream to start. Gifts are not counted yet.</Banner>
      <Banner tone="danger">Another console has taken over this live room.</Banner>
    </>
  ),
} satisfies GallerySection;
