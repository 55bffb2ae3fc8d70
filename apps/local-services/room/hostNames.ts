import { GAUNTLET_GAME, GAUNTLET_SEAT_POSITIONS, type RoomState, type RoomStatePatch } from '@kelvo/protocol';
import { handleKey, rosterEntryName } from '../../console/src/store/hosts/hostRoster';
import { type ParticipantReference, rosterEntryFor } from '../../console/src/store/hosts/rosterLinks';

/** One host, one name: whoever takes part is known by the account, as the console knows him. */

export const rosterOf = ({ hostLibrary }: RoomState) => hostLibrary?.entries ?? [];

/** The one with this handle, in any spelling. */
export function sameHandle<Account extends { handle: string }>(accounts: readonly Account[], handle: string) {
  return accounts.find((account) => handleKey(account.handle) === handleKey(handle));
}

/** How figures of the show name somebody: by the account, or by the name where there is none. */
export function hostKeyOf(room: RoomState, participant: ParticipantReference): string {
  const handle = handleKey(rosterEntryFor(rosterOf(room), participant)?.handle ?? participant.handle);
  return handle ? `host:${handle}` : `name:${participant.name ?? ''}`;
}

/** What the streamer calls the hosts of the roster, by their keys. */
export function rosterNames(room: RoomState): ReadonlyMap<string | null | undefined, string> {
  return new Map(rosterOf(room).map((host) => [`host:${handleKey(host.handle)}`, rosterEntryName(host)]));
}

interface Named {
  name: string;
}

/** Who gets another name in the roster gets it wherever he plays. What a game alone calls him stays. */
export function namesAfter(before: RoomState, room: RoomState): RoomStatePatch | undefined {
  if (before.hostLibrary === room.hostLibrary) return undefined;
  const names = new Map(rosterOf(room).map((host) => [host.id, rosterEntryName(host)]));
  const renamed = rosterOf(before).filter((host) => {
    const name = names.get(host.id);
    return name !== undefined && name !== rosterEntryName(host);
  });
  if (renamed.length === 0) return undefined;

  const call = <Participant extends Named>(participant: Participant, known: ParticipantReference) => {
    const host = rosterEntryFor(renamed, { ...known, name: participant.name });
    const isCalledSo = host && rosterEntryName(host) === participant.name;
    return isCalledSo ? { ...participant, name: names.get(host.id) ?? participant.name } : participant;
  };
  const onStage = <Member extends Named & { memberId?: string }>(member: Member) =>
    call(member, { stageId: member.memberId });
  const { gauntlet, grid, solo, monopoly, memberBoard, pk } = room;
  const seats = GAUNTLET_SEAT_POSITIONS.flatMap((seat) => {
    const fighter = gauntlet?.[seat];
    return fighter ? [[seat, call(fighter, fighter)] as const] : [];
  });
  const labels = new Map<string, string>(seats.map(([seat, { name }]) => [seat, name]));
  return {
    ...(gauntlet && {
      gauntlet: {
        ...Object.fromEntries(seats),
        queue: gauntlet.queue.map((fighter) => call(fighter, fighter)),
      },
    }),
    ...(room.activeGame === GAUNTLET_GAME && {
      pk: { scores: pk.scores.map((row) => ({ ...row, label: labels.get(row.side) ?? row.label })) },
    }),
    ...(grid?.slots && { grid: { slots: grid.slots.map((slot) => call(slot, slot)) } }),
    ...(solo && {
      solo: {
        current: solo.current && onStage(solo.current),
        queue: (solo.queue ?? []).map(onStage),
        hallOfFame: (solo.hallOfFame ?? []).map(onStage),
        roundCredits: (solo.roundCredits ?? []).map(onStage),
      },
    }),
    ...(monopoly && { monopoly: { seats: monopoly.seats.map((seat) => call(seat, seat)) } }),
    ...(memberBoard && {
      memberBoard: {
        members: memberBoard.members.map((member) =>
          member.rosterLinkDisabled ? member : call(member, { hostId: member.hostId }),
        ),
      },
    }),
  };
}
