import { clampGridSlotText, type HostRosterEntry } from '@kelvo/protocol';
import { type ComponentProps, useMemo, useState } from 'react';
import type { ConfigSender } from '../../../commands/configSender';
import { moved, without } from '../../../commands/editing/listEditing';
import { useConfigSend } from '../../../commands/targetContext';
import { GiftPicker } from '../../../components/blocks/gifts/GiftPicker';
import { AddHostModal } from '../../../components/blocks/hosts/AddHostModal';
import { type Column, EditTable } from '../../../components/kit/editTable';
import { useLatest } from '../../../components/kit/latest';
import { STR } from '../../../locales';
import { rosterEntryName } from '../../../store/hosts/hostRoster';
import { CellAvatar, FlipButton, STICKER, StickerChip, useNotes } from './CellParts';
import { type GridDraftSlot, hostOf, hostsOnWall, withCell, withHost, withSavedHost } from './draftSlots';
import type { WallDraft } from './wallDraft';

const texts = STR.grid;
const STICKER_CHIP_W = 168;

interface CellsTableProps extends Pick<ComponentProps<typeof EditTable>, 'add' | 'footer'> {
  draft: WallDraft;
  /** What stands before the cell at a place. */
  pageAt: ComponentProps<typeof EditTable>['heading'];
}

interface EditedHost {
  cellId: string;
  host: HostRosterEntry;
  sender: ConfigSender;
}

/** One row for each cell of the wall. */
export function CellsTable({ draft, pageAt, ...table }: CellsTableProps) {
  const { cells, edit } = draft;
  const { captureUserAction } = useConfigSend();
  const [pickingFor, setPickingFor] = useState<string | null>(null);
  const [edited, setEdited] = useState<EditedHost | null>(null);
  const columns = useColumns(draft, {
    pickGift: setPickingFor,
    editHost: (cellId, host) => setEdited({ cellId, host, sender: captureUserAction() }),
  });
  const notesOf = useNotes();
  const picking = cells.find(({ id }) => id === pickingFor);

  return (
    <>
      <EditTable
        {...table}
        label={texts.slotsTitle}
        rows={cells}
        columns={columns}
        heading={pageAt}
        move={{
          label: texts.dragHint,
          onMove: ({ id }, to) =>
            edit((latest) => {
              const from = latest.findIndex((cell) => cell.id === id);
              return moved(latest, from, to - from);
            }),
        }}
        remove={{
          label: texts.removeSlot,
          word: STR.hostRoster.removeLabel,
          onRemove: ({ id }) => edit((latest) => without(latest, (cell) => cell.id === id)),
        }}
        below={notesOf}
      />
      {picking && (
        <GiftPicker
          mode="single"
          selected={picking.giftId ? [picking.giftId] : []}
          unavailable={cells.flatMap(({ id, giftId }) => (id !== picking.id && giftId ? [giftId] : []))}
          onClose={() => setPickingFor(null)}
          onConfirm={([giftId = '']) => {
            setPickingFor(null);
            edit((latest) => withCell(latest, picking.id, () => ({ giftId })));
          }}
        />
      )}
      {edited && (
        <AddHostModal
          entry={edited.host}
          onClose={() => setEdited(null)}
          onSaved={(saved) => edit((latest) => withSavedHost(latest, edited.cellId, saved), edited.sender)}
        />
      )}
    </>
  );
}

interface CellDialogs {
  pickGift: (cellId: string) => void;
  editHost: (cellId: string, host: HostRosterEntry) => void;
}

/** The same columns while the same hosts stand on the wall: a letter of a text then draws one row, not all of them. */
function useColumns({ cells, hosts, edit }: WallDraft, dialogs: CellDialogs): Column<GridDraftSlot>[] {
  const latest = useLatest({ edit, ...dialogs });
  const onWall = JSON.stringify(
    cells.map(({ id, hostId, handle, tiktokUserId, name }) => [id, hostId, handle, tiktokUserId, name]),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: `onWall` is all that the columns need to know of the cells
  return useMemo(() => {
    const { isTaken } = hostsOnWall(cells, hosts);
    const places = new Map(cells.map(({ id }, index) => [id, index + 1]));
    return [
      { kind: 'custom', label: '#', hideLabel: true, width: 20, render: (_cell, index) => index + 1 },
      {
        kind: 'custom',
        label: STR.addHostModal.editHost,
        hideLabel: true,
        width: 28,
        render: (cell) => (
          <CellAvatar
            cell={cell}
            host={hostOf(cell, hosts)}
            onEdit={(host) => latest.current.editHost(cell.id, host)}
          />
        ),
      },
      {
        kind: 'select',
        label: texts.colName,
        ariaLabel: ({ id }) => `${texts.colName} ${places.get(id)}`,
        disabled: () => hosts.length === 0,
        value: (cell) => hostOf(cell, hosts)?.id ?? '',
        options: (cell) => [
          { value: '', label: (hosts.length > 0 && cell.name) || texts.rosterPick, disabled: true },
          ...hosts.map((host) => ({
            value: host.id,
            label: rosterEntryName(host),
            disabled: isTaken(host, cell.id),
          })),
        ],
        onChange: ({ id }, hostId) => {
          const host = hosts.find((each) => each.id === hostId);
          if (host) latest.current.edit((newest) => withHost(newest, id, host, hosts));
        },
      },
      {
        kind: 'custom',
        label: STICKER,
        width: STICKER_CHIP_W,
        render: (cell) => <StickerChip cell={cell} onPick={() => latest.current.pickGift(cell.id)} />,
      },
      {
        kind: 'text',
        label: texts.colText,
        placeholder: texts.slotTextPlaceholder,
        live: true,
        value: ({ text }) => text,
        onChange: ({ id }, typed) =>
          latest.current.edit((newest) => withCell(newest, id, () => ({ text: clampGridSlotText(typed) }))),
      },
      {
        kind: 'custom',
        label: texts.flipSticker,
        hideLabel: true,
        width: 28,
        render: (cell) => <FlipButton cell={cell} />,
      },
    ];
  }, [onWall, hosts, latest]);
}
