/*
 * Keeps an editable copy of the prizes and the miss weight and saves both after a pause in
 * editing. Edits change the draft; from it comes the table for display, cut to the board and with
 * clashing pictures replaced. The stage preview gets that table while the draft differs from the
 * stored one. On saving, the same two steps run again against the live room, because skin and
 * prizes may have changed since.
 */
import type { GiftDrawPrize, HiddenPrize } from '@kelvo/protocol';
import { useEffect, useMemo } from 'react';
import { sendCmdChecked } from '../../../commands/checkedSend';
import { useSavingDraft } from '../../../commands/editing/savingDraft';
import { announceGiftDrawDraft } from '../../../commands/stageEvents';
import { liveRoom } from '../../../commands/targetContext';
import { giftDrawCmd } from '../../../store/widgetSettings/machineGames';
import { useSetting } from '../../common/settings';
import { totalWeight } from '../chances';
import { type MachineGame, mostPrizes, type PrizeRules } from '../games';
import { labelLimit } from './labels';

const AUTOSAVE_DELAY_MS = 600;
/** Each prize has a picture of its own. */
export const ALL_SYMBOLS = [0, 1, 2, 3, 4, 5, 6, 7] as const;

/**
 * Both parts travel in one setPrizes command, so they are drafted as one value.
 */
export interface PrizeTable {
  prizes: readonly GiftDrawPrize[];
  missWeight: number;
}

export interface PrizeEditing {
  table: PrizeTable;
  /** Why the table can't be saved, or why nothing can be drawn. */
  problem: string | undefined;
  /** While there is neither room nor a picture for one more. */
  isFull: boolean;
  add: () => void;
  remove: (id: string) => void;
  change: (id: string, fields: Partial<GiftDrawPrize>) => void;
  setMissWeight: (weight: number) => void;
}

/** The prizes as the streamer edits them. They save themselves, and the stage preview shows them before that. */
export function usePrizeDraft(game: MachineGame, rules: PrizeRules, hidden?: HiddenPrize): PrizeEditing {
  const { kind, settings } = game;
  const [prizes] = useSetting(settings, 'prizes');
  const [storedMissWeight] = useSetting(settings, 'missWeight');
  const [skin] = useSetting(settings, 'skin');
  // A stored miss weight must not count where everybody wins, or it would lower the shares.
  const missWeight = rules.alwaysHits ? 0 : storedMissWeight;
  // Keeps the same object while its parts are the same; the comparison with draft.value further
  // down goes by identity.
  const stored = useMemo((): PrizeTable => ({ prizes, missWeight }), [prizes, missWeight]);

  const most = mostPrizes(kind, skin);
  const problemOf = (table: PrizeTable) => problemWith(cut(table, most), game, rules, hidden);
  const draft = useSavingDraft(stored, {
    pauseMs: AUTOSAVE_DELAY_MS,
    canSave: (table) => problemOf(table) === undefined,
    captureSave: () => (edited) => {
      // Another board may have come since the edit.
      const room = settings.read(liveRoom());
      const table = cut(withOwnPictures(edited, room), mostPrizes(kind, room.skin));
      return sendCmdChecked(giftDrawCmd(kind, 'setPrizes', { ...table }));
    },
  });
  // What is shown may differ from draft.value: with 8 prizes drafted and room for 6, the last two
  // are left out.
  const table = useMemo(() => cut(withOwnPictures(draft.value, stored), most), [draft.value, stored, most]);
  useStagePreview(game, draft.value === stored ? null : table);

  // Edits start from the cut list. Otherwise removing one prize would bring a cut one back into
  // view.
  const edit = (change: (prizes: readonly GiftDrawPrize[]) => readonly GiftDrawPrize[]) =>
    draft.change((latest) => ({ ...latest, prizes: change(cut(latest, most).prizes) }));
  // A total of 0 is reported even when nothing was edited.
  const isUndrawable = totalWeight({ ...table, hidden }) === 0;
  return {
    table,
    problem: draft.state === 'held' || isUndrawable ? problemOf(table) : undefined,
    isFull: table.prizes.length >= most || freeSymbol(table.prizes) === undefined,
    add: () => edit(withNewPrize),
    remove: (id) => edit((all) => all.filter((prize) => prize.id !== id)),
    change: (id, fields) =>
      edit((all) => all.map((prize) => (prize.id === id ? { ...prize, ...fields } : prize))),
    setMissWeight: (weight) => draft.change((latest) => ({ ...latest, missWeight: weight })),
  };
}

function freeSymbol(prizes: readonly GiftDrawPrize[]): number | undefined {
  // Gives the lowest unused symbol: with 0, 1 and 3 taken it is 2, with all eight taken undefined.
  return ALL_SYMBOLS.find((symbol) => !prizes.some((prize) => prize.symbol === symbol));
}

function withNewPrize(prizes: readonly GiftDrawPrize[]): readonly GiftDrawPrize[] {
  const symbol = freeSymbol(prizes);
  // Compared with undefined because symbol 0 is a valid result.
  if (symbol === undefined) return prizes;
  // The symbol in the id keeps two prizes apart that are added in the same millisecond.
  return [...prizes, { id: `p${Date.now()}-${symbol}`, label: '', weight: 1, symbol }];
}

/** A smaller board has no place for the last prizes. */
function cut(table: PrizeTable, most: number): PrizeTable {
  return table.prizes.length > most ? { ...table, prizes: table.prizes.slice(0, most) } : table;
}

/** Somebody else may have given the picture of a new prize to another one meanwhile. */
function withOwnPictures(table: PrizeTable, stored: PrizeTable): PrizeTable {
  const { prizes } = table;
  const isNew = ({ id }: GiftDrawPrize) => !stored.prizes.some((prize) => prize.id === id);
  const isShared = ({ id, symbol }: GiftDrawPrize) =>
    prizes.some((prize) => prize.id !== id && prize.symbol === symbol);
  // Only new prizes give way; stored ones keep their picture.
  const place = prizes.findIndex((prize) => isNew(prize) && isShared(prize));
  const symbol = freeSymbol(prizes);
  if (place < 0 || symbol === undefined) return table;
  // Each round gives one prize a symbol that no other has, so the clashes run out and the
  // recursion ends.
  return withOwnPictures({ ...table, prizes: prizes.with(place, { ...prizes[place]!, symbol }) }, stored);
}

function problemWith(
  table: PrizeTable,
  { strings }: MachineGame,
  rules: PrizeRules,
  hidden?: HiddenPrize,
): string | undefined {
  const { prizes } = table;
  const { max, isTooLong } = labelLimit(rules);
  // The first problem found is the one shown: blank names, then long ones, then weights.
  if (rules.needsLabels && prizes.some(({ label }) => !label.trim())) return strings.prizesBlankLabelHint;
  if (prizes.some(({ label }) => isTooLong(label))) return strings.prizesLongLabelHint(max);
  // With keepsOne an empty list is refused even if the miss alone has weight.
  const isEmpty = rules.keepsOne && prizes.length === 0;
  return isEmpty || totalWeight({ ...table, hidden }) === 0 ? strings.prizesZeroWeightHint : undefined;
}

function useStagePreview({ kind }: MachineGame, draft: PrizeTable | null) {
  useEffect(() => {
    announceGiftDrawDraft({ kind, draft: draft && { ...draft, prizes: [...draft.prizes] } });
  }, [kind, draft]);
  // Withdraws the preview when the editor closes or the kind changes. It stands apart from the
  // effect above so that an edit does not clear the preview first.
  useEffect(() => () => announceGiftDrawDraft({ kind, draft: null }), [kind]);
}
