import { useEffect, useRef } from 'react';
import { usePkDefaultNameSides } from '../../../commands/issues/startBlocks';
import { useLiveRoundLocked } from '../../../commands/liveRound';
import {
  useConfigSend,
  useConfigState,
  useConfirmedState,
  useLiveState,
  usePkSeatProfiles,
} from '../../../commands/targetContext';
import {
  ConfigIssueBanner,
  ConfigIssueHint,
  MissingGiftBanner,
  MissingGiftHint,
} from '../../../components/blocks/ConfigIssues';
import { SameNameGiftWarning } from '../../../components/blocks/gifts/SameNameGiftWarning';
import {
  GameRosterList,
  GameRosterRow,
  GameRosterSection,
} from '../../../components/blocks/hosts/gameRoster';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { configIssueOutline } from '../../../components/blocks/outlines';
import { ParticipantAvatar, readableInk, Select } from '../../../components/kit';
import { useHeldChange } from '../../../components/kit/fields/field';
import { usePendingFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import {
  handleKey,
  rosterEntryAvatar,
  rosterEntryName,
  type SlotAssignment,
  selectableEntries,
} from '../../../store/hosts/hostRoster';
import { seatTeamLabel, sideColor } from '../../common/pkSides';
import { useRoomAtRest } from '../../common/roomAtRest';
import { boundGiftOf, placeHost, surplusGifts, unbindGift } from '../giftBinding';
import { usePkSides, useSeats } from '../hosts';
import styles from './GiftBindGrid.module.css';
import { GiftChoice } from './GiftChoice';

/** Who is on which side, and the one gift that counts for it. */
export function GiftBindGrid() {
  const sides = usePkSides();
  const seats = useSeats();
  const activeGame = useConfigState((room) => room.activeGame);
  const nameless = usePkDefaultNameSides(activeGame);
  const isGiftMissing = useConfigState(({ giftBindings }) =>
    sides.some((side) => !boundGiftOf(giftBindings, side)),
  );
  useOneGiftForEach(sides);
  const { giftBindTitle, giftBindHelpHint, manageRosterHint } = STR.pkWorkbench;
  return (
    <GameRosterSection
      title={giftBindTitle}
      help={giftBindHelpHint}
      hint={manageRosterHint(sides.length < 2 ? ['A', 'B'] : sides)}
    >
      {isGiftMissing && <MissingGiftBanner />}
      {nameless.length > 0 && (
        <ConfigIssueBanner>{STR.configIssues.pkDefaultHostNamesBanner}</ConfigIssueBanner>
      )}
      <GameRosterList>
        {seats.map((seat) => (
          <SideRow
            key={seat.slot}
            {...seat}
            team={seatTeamLabel(seat.slot, sides)}
            isNameless={nameless.includes(seat.slot)}
          />
        ))}
      </GameRosterList>
    </GameRosterSection>
  );
}

/** Gifts that came to a side beside its own, such as from an older card, are set free: with them no round can start. */
function useOneGiftForEach(sides: readonly string[]) {
  const bindings = useConfirmedState(({ giftBindings }) => giftBindings);
  const { asUserAction } = useConfigSend();
  const isAtRest = useRoomAtRest();
  useEffect(() => {
    const surplus = isAtRest ? surplusGifts(bindings, sides) : [];
    if (surplus.length > 0) void asUserAction().sendManyChecked(surplus.map(unbindGift));
  }, [bindings, sides, asUserAction, isAtRest]);
}

interface SideRowProps extends SlotAssignment {
  team: string;
  /** Viewers read a name that says nothing. */
  isNameless: boolean;
}

function SideRow({ slot, profile, entry, team, isNameless }: SideRowProps) {
  const color = useConfigState(({ pk }) => pk.scores.find(({ side }) => side === slot)?.color);
  const giftId = useConfigState(({ giftBindings }) => boundGiftOf(giftBindings, slot));
  const items = useLiveState(({ giftCatalog }) => giftCatalog?.items);
  return (
    <GameRosterRow
      position={<span style={{ color: readableInk(sideColor(slot, color)) }}>{team}</span>}
      name={entry ? rosterEntryName(entry) : STR.hostLineup.unassigned}
      avatar={
        <ParticipantAvatar
          src={entry ? rosterEntryAvatar(entry) : profile?.avatarUrl}
          name={entry ? rosterEntryName(entry) : slot}
        />
      }
      nameControl={<HostChoice slot={slot} entry={entry} label={`${team} ${STR.pkWorkbench.hostLabel}`} />}
      trailing={<GiftChoice side={slot} giftId={giftId} />}
      style={!giftId || isNameless ? configIssueOutline : undefined}
    >
      {!giftId && <MissingGiftHint />}
      {isNameless && (
        <div>
          <ConfigIssueHint>{STR.configIssues.pkDefaultHostNames}</ConfigIssueHint>
        </div>
      )}
      <SameNameGiftWarning giftId={giftId} items={items} />
    </GameRosterRow>
  );
}

/** Who stands on a side that only a larger battle has is free for this one, once no round is being played. */
function useTakenSeats() {
  const sides = usePkSides();
  const isPlaying = useLiveRoundLocked();
  return usePkSeatProfiles().filter(({ slot }) => isPlaying || sides.includes(slot));
}

const NOBODY = '';
const PLACED_MARK_MS = 900;

function HostChoice({ slot, entry, label }: Pick<SlotAssignment, 'slot' | 'entry'> & { label: string }) {
  const { captureUserAction } = useConfigSend();
  const hosts = selectableEntries(useRoster(), useTakenSeats(), slot);
  const [isPlaced, markPlaced] = usePendingFlash(PLACED_MARK_MS);
  /** A second choice waits for the first: it must find the gift that the first has left. */
  const lastTurn = useRef<Promise<boolean>>(Promise.resolve(true));
  const [shown, change] = useHeldChange({ value: handleKey(entry?.handle), onChange: place });

  function place(handle: string): Promise<boolean> {
    const sender = captureUserAction();
    const host = hosts.find((each) => handleKey(each.handle) === handle);
    lastTurn.current = lastTurn.current.then(async () => {
      const isPlaced = await placeHost(sender, slot, host);
      if (isPlaced) markPlaced();
      return isPlaced;
    });
    return lastTurn.current;
  }

  return (
    <span className={styles.host}>
      <Select
        ariaLabel={label}
        value={shown}
        options={[
          { value: NOBODY, label: STR.hostLineup.unassigned },
          ...hosts.map((host) => ({ value: handleKey(host.handle), label: rosterEntryName(host) })),
        ]}
        onChange={(handle) => handle !== shown && change(handle)}
      />
      {isPlaced && <span className={styles.placed}>✓</span>}
    </span>
  );
}
