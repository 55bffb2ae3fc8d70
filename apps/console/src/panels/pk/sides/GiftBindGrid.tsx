import type { GiftBindings } from '@kelvo/protocol';
import { useEffect, useRef } from 'react';
import { usePkDefaultNameSides } from '../../../commands/issues/startBlocks';
import {
  useConfigSend,
  useConfigState,
  useConfirmedState,
  useGameConfigTarget,
  useLiveState,
} from '../../../commands/targetContext';
import {
  ConfigIssueBanner,
  ConfigIssueHint,
  MissingGiftBanner,
  MissingGiftHint,
} from '../../../components/blocks/ConfigIssues';
import { SameNameGiftWarning } from '../../../components/blocks/gifts/SameNameGiftWarning';
import { GameRosterList, GameRosterRow } from '../../../components/blocks/hosts/GameRosterList';
import { GameRosterSection } from '../../../components/blocks/hosts/gameRoster';
import { useRoster } from '../../../components/blocks/hosts/roster';
import { Hint, ParticipantAvatar, readableInk, Select } from '../../../components/kit';
import { usePendingFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import {
  handleKey,
  rosterEntryAvatar,
  rosterEntryName,
  type SlotAssignment,
  selectableEntries,
} from '../../../store/hosts/hostRoster';
import { pkSideHostName } from '../../../store/hosts/pkSideNames';
import { seatTeamLabel, sideColor } from '../../common/pkSides';
import { useRoomAtRest, useSuggestedHosts } from '../../common/roomAtRest';
import { boundGiftOf, chooseGifts, giftsOfHosts, placeHost, surplusGifts, unbindGift } from '../giftBinding';
import { useHostsPlayElsewhere, useLiveHosts, usePkSides, useSeats } from '../hosts';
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
  useGiftsOfHosts(seats);
  const { giftBindTitle, giftBindHelpHint, manageRosterHint, hostsPlayingHint } = STR.pkWorkbench;
  return (
    <GameRosterSection
      title={giftBindTitle}
      help={giftBindHelpHint}
      hint={manageRosterHint(sides.length < 2 ? ['A', 'B'] : sides)}
    >
      {useHostsPlayElsewhere() && <Hint>{hostsPlayingHint}</Hint>}
      {isGiftMissing && <MissingGiftBanner />}
      {nameless.length > 0 && (
        <ConfigIssueBanner>{STR.configIssues.pkDefaultHostNamesBanner}</ConfigIssueBanner>
      )}
      <GameRosterList label={giftBindTitle} rows={seats.map((seat) => ({ id: seat.slot, ...seat }))}>
        {(seat) => (
          <SideRow
            {...seat}
            team={seatTeamLabel(seat.slot, sides)}
            isNameless={nameless.includes(seat.slot)}
          />
        )}
      </GameRosterList>
    </GameRosterSection>
  );
}

/**
 * With two gifts for a side no round can start. They come from an older card, or two people have chosen at the same moment:
 * then the later one counts.
 */
function useOneGiftForEach(sides: readonly string[]) {
  const bindings = useConfirmedState(({ giftBindings }) => giftBindings);
  const sender = useConfigSend();
  const isShared = useGameConfigTarget().kind === 'live';
  /** When each side had one at most. */
  const before = useRef<GiftBindings>(null);
  const isAtRest = useRoomAtRest();
  useEffect(() => {
    const surplus = surplusGifts(bindings, sides, before.current);
    if (surplus.length === 0) before.current = bindings ?? {};
    if (!isAtRest) return;
    // Each of the two cards keeps what was chosen for it.
    const { getState, sendManyChecked } = isShared && before.current ? sender : sender.asUserAction();
    // The others are on their way out.
    const present = surplus.filter((giftId) => getState().giftBindings?.[giftId]);
    if (present.length > 0) void sendManyChecked(present.map(unbindGift));
  }, [bindings, sides, sender, isShared, isAtRest]);
}

/** The roster fills the sides before a battle is set up: each host brings the gift that stands for them. */
function useGiftsOfHosts(seats: readonly SlotAssignment[]) {
  const { asUserAction } = useConfigSend();
  const bindings = useConfigState(({ giftBindings }) => giftBindings);
  const brought = giftsOfHosts(seats, bindings);
  const hosts = JSON.stringify(seats.map(({ slot, entry }) => [slot, entry?.id, entry?.signatureGiftId]));
  useSuggestedHosts(
    'config',
    hosts,
    brought.length > 0 ? 'free' : 'taken',
    () => void asUserAction().sendManyChecked(brought),
  );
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
  // Whoever has left the roster still plays.
  const host = pkSideHostName(slot, profile ? [profile] : [], entry ? [entry] : []);
  return (
    <GameRosterRow
      position={<span style={{ color: readableInk(sideColor(slot, color)) }}>{team}</span>}
      name={host ?? STR.hostLineup.unassigned}
      avatar={
        <ParticipantAvatar src={entry ? rosterEntryAvatar(entry) : profile?.avatarUrl} name={host ?? slot} />
      }
      nameControl={
        <HostChoice
          slot={slot}
          profile={profile}
          entry={entry}
          host={host}
          label={`${team} ${STR.pkWorkbench.hostLabel}`}
        />
      }
      trailing={<GiftChoice side={slot} giftId={giftId} />}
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

/** Who stands on a side that only a larger battle has is free for this one. */
function useTakenSeats() {
  const sides = usePkSides();
  return useLiveHosts().profiles.filter(({ slot }) => sides.includes(slot));
}

const NOBODY = '';
const PLACED_MARK_MS = 900;

interface HostChoiceProps extends SlotAssignment {
  /** Who is on the side, by name. */
  host: string | undefined;
  label: string;
}

function HostChoice({ slot, profile, entry, host: present, label }: HostChoiceProps) {
  const { captureUserAction } = useConfigSend();
  const hosts = selectableEntries(useRoster(), useTakenSeats(), slot);
  const isFixed = useHostsPlayElsewhere();
  const [isPlaced, markPlaced] = usePendingFlash(PLACED_MARK_MS);
  /** The gift that the last host has brought. */
  const brought = useRef<string>(undefined);
  const chosen = handleKey(profile?.handle);

  async function place(handle: string) {
    if (handle === chosen) return;
    const sender = captureUserAction();
    const boundGift = () => boundGiftOf(sender.getState().giftBindings, slot);
    const host = hosts.find((each) => handleKey(each.handle) === handle);
    const before = boundGift();
    if (!(await placeHost(slot, host))) return;
    // Another gift has been chosen by hand meanwhile, and stays.
    const own = host?.signatureGiftId ?? undefined;
    if (![before, brought.current, own].includes(boundGift())) return markPlaced();
    brought.current = own;
    // A gift leaves with its host. That of an empty seat is the card's own, and stays unless another one is brought.
    if (host && !profile && !brought.current) return markPlaced();
    if (await chooseGifts(sender, slot, brought.current ? [brought.current] : [])) markPlaced();
  }

  return (
    <span className={styles.host}>
      <Select
        ariaLabel={label}
        value={chosen}
        disabled={isFixed}
        options={[
          { value: NOBODY, label: STR.hostLineup.unassigned },
          ...(present && !entry ? [{ value: chosen, label: present }] : []),
          ...hosts.map((host) => ({ value: handleKey(host.handle), label: rosterEntryName(host) })),
        ]}
        onChange={place}
      />
      {isPlaced && <span className={styles.placed}>✓</span>}
    </span>
  );
}
