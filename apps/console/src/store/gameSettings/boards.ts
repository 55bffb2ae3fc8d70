import {
  GRID_ARRANGEMENT_DEFAULT,
  type GridSlot,
  type GridState,
  type MonopolyState,
  type RoomCommand,
  resolveGridCellBg,
  resolveGridHighlightTop,
  resolveGridSlotLayout,
  type SoloState,
  soloCelebrateStyleOf,
  type TeamsState,
} from '@kelvo/protocol';
import { roomCommands } from '../sending/roomCommands';
import { given } from './fields';

/** The games that have a record of their own in the room. */

export function gridCmds(grid: GridState): RoomCommand[] {
  const { slots = [], pages, timerMode } = grid;
  return roomCommands([
    {
      cmd: 'grid.configure',
      counting: grid.counting,
      cols: grid.cols,
      arrangement: grid.arrangement ?? GRID_ARRANGEMENT_DEFAULT,
      pageSize: grid.pageSize ?? null,
      slotLayout: resolveGridSlotLayout(grid.slotLayout),
      highlightTop: resolveGridHighlightTop(grid.highlightTop),
      cellBg: resolveGridCellBg(grid.cellBg),
      countdownPosition: grid.countdownPosition ?? 'top',
      decay: grid.decay,
      ...given({
        pages: pages?.map(({ name, carouselSec }) => ({ name, carouselSec })),
        top1Style: grid.top1Style,
        timerMode,
        // A running wall refuses a new length; only "timed" brings it to a stop first.
        durationMs: timerMode === 'timed' ? grid.durationMs : null,
        countdownAlign: grid.countdownAlign,
        showScore: grid.showScore,
        fxColor: grid.fxColor,
      }),
    },
    slots.length > 0 && { cmd: 'grid.setSlots', slots: slots.map(gridSlotOf) },
  ]);
}

function gridSlotOf(slot: GridSlot) {
  const { slotId, page, type, name, giftId, hostId } = slot;
  return {
    slotId,
    page,
    type,
    name,
    giftId,
    ...given({ avatarUrl: slot.avatarUrl, giftArtId: slot.giftArtId || null, hostId: hostId || null }),
    ...(hostId && given({ handle: slot.handle || null, tiktokUserId: slot.tiktokUserId || null })),
    ...given({ text: slot.text || null, flipped: slot.flipped }),
  };
}

export function soloCmds(solo: SoloState): RoomCommand[] {
  const { levels = [], freeTiers = [], queue = [], identityDisplay } = solo;
  return roomCommands([
    {
      cmd: 'solo.config',
      passThreshold: solo.passThreshold,
      ...given({
        durationMs: solo.durationMs,
        style: solo.style,
        levels: levels.length > 0 ? levels.map(({ at, label }) => ({ at, label })) : null,
        freeTiers: freeTiers.length > 0 ? freeTiers : null,
        fever: solo.fever,
        encore: solo.encore,
        targetMode: solo.targetMode,
        chaseFallback: solo.chaseFallback,
        skin: solo.skin,
      }),
      bigFinalCountdown: solo.bigFinalCountdown === true,
      hideScore: solo.hideScore === true,
      timeProgress: solo.timeProgress === true,
      countdownClock: solo.countdownClock === true,
      judge: solo.judge !== false,
      goalText: solo.goalText ?? '',
      celebrateStyle: soloCelebrateStyleOf(solo.celebrateStyle),
      identityDisplay: {
        showName: identityDisplay?.showName !== false,
        showAvatar: identityDisplay?.showAvatar !== false,
      },
    },
    queue.length > 0 && { cmd: 'solo.setQueue', members: queue },
  ]);
}

export function monopolyCmds(monopoly: MonopolyState): RoomCommand[] {
  const { seats = [], style, placeSet, diceStyle } = monopoly;
  return roomCommands([
    seats.length >= 2 && {
      cmd: 'monopoly.setSeats',
      sides: seats.map(({ side }) => side),
      names: Object.fromEntries(seats.map(({ side, name }) => [side, name])),
    },
    {
      cmd: 'monopoly.config',
      basePriceDiamonds: monopoly.basePriceDiamonds,
      acquisitionPriceMultiplier: monopoly.acquisitionPriceMultiplier ?? 2,
      fundingDurationMs: monopoly.fundingDurationMs,
      jailBailDiamonds: monopoly.jailBailDiamonds,
      zoneMultipliers: monopoly.zoneMultipliers,
      upgradeMultipliers: monopoly.upgradeMultipliers,
      moveStepMs: monopoly.moveStepMs,
      ...given({
        ransomBaseDiamonds: monopoly.ransomBaseDiamonds,
        acquisitionDurationMs: monopoly.acquisitionDurationMs,
        fundingAutoStart: monopoly.fundingAutoStart,
        acquisitionAutoStart: monopoly.acquisitionAutoStart,
        wheelAutoSpin: monopoly.wheelAutoSpin,
        fundingAutoStartDelayMs: monopoly.fundingAutoStartDelayMs,
        wheelAutoSpinDelayMs: monopoly.wheelAutoSpinDelayMs,
        wheelSpinMs: monopoly.wheelSpinMs,
        chanceCards: monopoly.chanceCards,
        penaltyItems: monopoly.penaltyItems,
      }),
    },
    style && { cmd: 'monopoly.setStyle', style },
    placeSet && { cmd: 'monopoly.setPlaceSet', placeSet },
    diceStyle && { cmd: 'monopoly.setDiceStyle', diceStyle },
  ]);
}

export function teamsCmds({ assignMode, teams = [] }: TeamsState): RoomCommand[] {
  return [
    { cmd: 'teams.setAssignMode', mode: assignMode === 'giftBind' ? 'giftBind' : 'byHost' },
    ...teams.map(
      ({ side, roster = [] }): RoomCommand => ({
        cmd: 'teams.setMembers',
        side,
        members: roster.map(({ handle, nickname, avatarUrl }) => ({
          handle,
          ...given({ nickname, avatarUrl }),
        })),
      }),
    ),
  ];
}
