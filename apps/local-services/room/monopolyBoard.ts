import {
  freshMonopoly,
  type MonopolyChanceCard,
  type MonopolyFunding,
  type MonopolySeat,
  type MonopolyState,
  type MonopolySummary,
  type MonopolyTile,
  type MonopolyWheel,
  type PkSideLetter,
} from '@kelvo/protocol';

/** The board itself: its tiles, what they cost and what happens to who lands on them. */

/** The server also keeps how far a plot is built up, 0 to 4. */
export type BoardTile = MonopolyTile & { level: number };
/** And who sits on a seat, and how often he had to do a penalty or went to jail. */
export type BoardSeat = MonopolySeat & { handle?: string | null; penalties?: number; jailings?: number };

const ZONES = 4;
const TILES_PER_ZONE = 6;
export const TILES = ZONES * TILES_PER_ZONE;
const CORNERS = ['start', 'jail', 'rest', 'goToJail'] as const;
const JAIL = CORNERS.indexOf('jail') * TILES_PER_ZONE;
export const TOP_LEVEL = 4;
const JAIL_ROUNDS = 3;

export function freshBoard(): BoardTile[] {
  return Array.from({ length: TILES }, (_, index) => {
    const place = index % TILES_PER_ZONE;
    const type =
      place === 0 ? (CORNERS[index / TILES_PER_ZONE] ?? 'rest') : place === 3 ? 'chance' : 'property';
    return { index, type, ownerSide: null, dealDiamonds: 0, level: 0 };
  });
}

/** A game as it is loaded for the first time, with its board laid out. */
export const newMonopoly = (): MonopolyState => ({ ...freshMonopoly(), tiles: freshBoard() });

export const tilesOf = (game: MonopolyState) => game.tiles as BoardTile[];

export function seatInTurn(game: MonopolyState): BoardSeat | undefined {
  return game.seats.find((seat) => seat.side === game.currentSide);
}

export function withSeat(game: MonopolyState, side: unknown, fields: Partial<BoardSeat>): BoardSeat[] {
  return game.seats.map((seat) => (seat.side === side ? { ...seat, ...fields } : seat));
}

export function withTile(game: MonopolyState, index: number, fields: Partial<BoardTile>): BoardTile[] {
  return tilesOf(game).map((tile) => (tile.index === index ? { ...tile, ...fields } : tile));
}

function landPrice(
  { basePriceDiamonds = 500, zoneMultipliers = [] }: MonopolyState,
  tile: BoardTile,
): number {
  return Math.round(basePriceDiamonds * (zoneMultipliers[Math.floor(tile.index / TILES_PER_ZONE)] ?? 1));
}

/** A patch keeps what it leaves out: a window would take over what the one before it was for. */
const NEW_WINDOW = {
  started: false,
  isBail: false,
  isAcquisition: false,
  isUpgrade: false,
  propertyChoice: false,
  raisedDiamonds: 0,
  endsAt: null,
  pausedRemainingMs: null,
  settlesAt: null,
  autoStartAt: null,
};

/** What a seat finds on its tile: a window for its fans to raise money, a wheel, the jail, or nothing. */
export function landing(game: MonopolyState, seat: BoardSeat): Partial<MonopolyState> {
  const tile = tilesOf(game)[seat.position];
  if (!tile) return { phase: 'awaitingAdvance' };
  if (tile.type === 'goToJail') return jailed(game, seat);
  if (tile.type === 'chance') return { phase: 'chance', wheel: wheelOf(game.chanceCards ?? []) };
  if (tile.type !== 'property') return { phase: 'awaitingAdvance' };
  const price = landPrice(game, tile);
  const window = (fields: Partial<MonopolyFunding>): Partial<MonopolyState> => ({
    phase: 'funding',
    funding: { ...NEW_WINDOW, side: seat.side, tileIndex: tile.index, targetDiamonds: price, ...fields },
  });
  if (tile.ownerSide === null) return window({});
  if (tile.ownerSide === seat.side) {
    if (tile.level >= TOP_LEVEL) return { phase: 'awaitingAdvance' };
    const factor = game.upgradeMultipliers?.[tile.level - 1] ?? 1;
    return window({ isUpgrade: true, toLevel: tile.level + 1, targetDiamonds: Math.round(price * factor) });
  }
  // The landmark of another seat sends everyone to jail.
  if (tile.level >= TOP_LEVEL) return jailed(game, seat);
  const acquisitionDiamonds = Math.round(price * tile.level * (game.acquisitionPriceMultiplier ?? 2));
  const ransom = (game.ransomBaseDiamonds ?? 200) * tile.level;
  return window({ propertyChoice: true, acquisitionDiamonds, targetDiamonds: ransom });
}

/** The seats that roll before this one sits out another round. */
export const othersThan = (game: MonopolyState, side: PkSideLetter) =>
  game.seats.map((seat) => seat.side).filter((other) => other !== side);

export const RELEASED = { inJail: false, jailRoundsRemaining: 0, jailPendingSides: [] };

/** What a seat has at the beginning of a game. */
export const AT_START = {
  ...RELEASED,
  position: 0,
  laps: 0,
  extraRolls: 0,
  sponsoredDiamonds: 0,
  penalties: 0,
  jailings: 0,
};

export function jailed(game: MonopolyState, seat: BoardSeat): Partial<MonopolyState> {
  const sentence = {
    position: JAIL,
    inJail: true,
    jailRoundsRemaining: JAIL_ROUNDS,
    jailPendingSides: othersThan(game, seat.side),
  };
  return {
    phase: 'awaitingAdvance',
    seats: withSeat(game, seat.side, { ...sentence, jailings: (seat.jailings ?? 0) + 1 }),
  };
}

/** The window in which a jailed seat's fans buy it free. */
export function bailWindow(game: MonopolyState, side: PkSideLetter): MonopolyFunding {
  const targetDiamonds = game.jailBailDiamonds ?? 1000;
  return { ...NEW_WINDOW, side, tileIndex: JAIL, isBail: true, targetDiamonds };
}

/** What the raised money has bought. */
export function bought(game: MonopolyState, funding: MonopolyFunding): Partial<MonopolyState> {
  const tile = tilesOf(game)[funding.tileIndex];
  if (funding.isBail || !tile) return { seats: withSeat(game, funding.side, RELEASED) };
  return {
    tiles: withTile(game, tile.index, {
      ownerSide: funding.side,
      level: funding.toLevel ?? Math.max(1, tile.level),
      dealDiamonds: (tile.dealDiamonds ?? 0) + funding.raisedDiamonds,
    }),
  };
}

interface Sector {
  id: string;
  text: string;
  weight: number;
}

export function wheelOf(sectors: readonly (Sector & Partial<MonopolyChanceCard>)[]): MonopolyWheel {
  return {
    sectors: sectors.map(({ id, text, action, steps }) => ({
      id,
      label: text,
      ...(action && { action, steps }),
    })),
    resultIndex: null,
    settled: false,
    autoSpinAt: null,
  };
}

export function summaryOf(game: MonopolyState, topSponsor: MonopolySummary['topSponsor']): MonopolySummary {
  const seats: BoardSeat[] = game.seats;
  const most = (count: (seat: BoardSeat) => number) => {
    const top = [...seats].sort((a, b) => count(b) - count(a))[0];
    return top && count(top) > 0 ? { side: top.side, value: count(top) } : null;
  };
  const topJail = most((seat) => seat.jailings ?? 0);
  const topPenalty = most((seat) => seat.penalties ?? 0);
  const richest = [...tilesOf(game)].sort((a, b) => (b.dealDiamonds ?? 0) - (a.dealDiamonds ?? 0))[0];
  const loved = most((seat) => seat.sponsoredDiamonds ?? 0);
  const badgeOf = (seat: BoardSeat) => {
    if (seat.side === richest?.ownerSide) return 'tycoon';
    if (seat.side === topJail?.side) return 'jailbird';
    if (seat.side === topPenalty?.side) return 'unlucky';
    if (seat.side === loved?.side) return 'beloved';
    return seat.laps > 0 ? 'explorer' : 'clean';
  };
  return {
    topJail,
    topPenalty,
    richestTile: richest?.ownerSide
      ? {
          ownerSide: richest.ownerSide,
          tileIndex: richest.index,
          level: richest.level,
          dealDiamonds: richest.dealDiamonds ?? 0,
        }
      : null,
    topSponsor,
    seats: seats.map((seat) => ({
      side: seat.side,
      color: seat.color,
      name: seat.name,
      badge: badgeOf(seat),
    })),
  };
}
