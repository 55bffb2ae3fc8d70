/*
 * Holds two rows of the gift goal: the unit in which it counts, and the one gift that it may be
 * limited to. Both read the gift track through useTrack, send their changes with configure, and
 * are disabled while a round is running or paused. Whether the picker is open is local state; the
 * chosen gift itself lives in the room.
 */
import { oneOf, WARMUP_GIFT_UNITS } from '@kelvo/protocol';
import { useState } from 'react';
import { liveRoom, useLiveState } from '../../../commands/targetContext';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { Button, GiftPreviewButton, Select } from '../../../components/kit';
import { STR } from '../../../locales';
import { configure, useTrack } from '../tracks';
import { Row } from './Row';

const { warmupPanel: texts, warmupExtras: extras } = STR;

const UNIT_NAMES = {
  senders: texts.giftUnitSenders,
  pieces: texts.giftUnitPieces,
  diamonds: texts.giftUnitDiamonds,
};

/** Whether the goal counts givers, gifts or their worth. */
export function GiftUnitRow() {
  // Works in both directions: it turns whatever the room holds into a unit that the select knows,
  // and narrows the chosen value before it is sent. "pieces" is the fallback in both cases.
  const unitFrom = (value: unknown) => oneOf(WARMUP_GIFT_UNITS, value, 'pieces');
  return (
    <Row short label={texts.giftUnitLabel} help={texts.giftUnitHint}>
      <Select
        ariaLabel={texts.giftUnitLabel}
        value={useLiveState(({ warmup }) => unitFrom(warmup?.giftUnit))}
        options={WARMUP_GIFT_UNITS.map((value) => ({ value, label: UNIT_NAMES[value] }))}
        disabled={useTrack('gift', 'isLocked')}
        onChange={(chosen) => configure('gift', { giftUnit: unitFrom(chosen) })}
      />
    </Row>
  );
}

/** The goal may count one gift only. */
export function GiftFilterRow() {
  const giftId = useTrack('gift', 'giftId');
  const isLocked = useTrack('gift', 'isLocked');
  const [isPicking, setPicking] = useState(false);

  // Takes the first id of the confirmed list. An empty list leaves id undefined and so lifts the
  // filter with a null, just as the clear button does.
  function choose([id]: readonly string[]) {
    setPicking(false);
    void configure('gift', id ? { giftId: id, ...nameOf(id) } : { giftId: null });
  }

  return (
    <Row label={extras.giftFilterLabel} help={extras.giftFilterHint}>
      <GiftPreviewButton
        name={useTrack('gift', 'giftName')}
        icon={useTrack('gift', 'icon')}
        emptyLabel={extras.allGifts}
        ariaLabel={giftId ? extras.changeGift : extras.pickGift}
        disabled={isLocked}
        onClick={() => setPicking(true)}
      />
      {giftId && (
        <Button tone="ghost" disabled={isLocked} onClick={() => configure('gift', { giftId: null })}>
          {extras.clearGift}
        </Button>
      )}
      {isPicking && (
        <GiftPicker
          mode="single"
          selected={giftId ? [giftId] : []}
          onConfirm={choose}
          onClose={() => setPicking(false)}
        />
      )}
    </Row>
  );
}

/** None for a gift that the catalogue does not have. */
function nameOf(id: string): { giftName?: string } {
  // Read once at the moment of the choice, as it is needed for the command and not for rendering.
  // Without a catalogue or a match the result is an empty object, so the spread in choose leaves
  // giftName out of the command instead of sending an empty one.
  const { giftCatalog } = liveRoom();
  const name = giftCatalog?.items.find((gift) => gift.id === id)?.name;
  return name ? { giftName: name } : {};
}
