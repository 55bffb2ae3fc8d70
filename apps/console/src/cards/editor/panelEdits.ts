import { reportAcks } from '../../commands/checkedSend';
import { type CommandKeeper, type CommandObserver, sendEdit } from '../../commands/sendEdit';
import { type ConfigTarget, LIVE_TARGET } from '../../commands/target';
import { sandboxIsOpen } from '../../store/room/sandbox';
import { storedCommand } from '../../store/sending/storedCommand';
import type { PresetCmds } from '../card';
import { ownEdits } from '../ownEdits';
import type { EditedCard } from './editedCard';

export interface PanelEdits {
  /** Hears what is sent to the card's room. */
  onUserCommand: CommandObserver;
  /** Takes what is changed while the card has no open room. */
  keepWithoutRoom: CommandKeeper;
}

/** What panels need that show one of the card's rooms, so that the card gets their edits too. */
export function panelEdits(card: EditedCard, target: ConfigTarget): PanelEdits {
  const forCard = (cmds: PresetCmds) =>
    target.kind === 'live' ? ownEdits(cmds, card.console, card.broughtUpToDate()) : cmds;
  const isOpen = () =>
    target.kind === 'live' ? card.isSeen : sandboxIsOpen(card.console.sandbox, target.id);
  return {
    onUserCommand(cmds, isByPanel) {
      if (!isByPanel || card.isFilled) return card.record(forCard(cmds), target);
      // What a panel does by itself makes no new card, but belongs to one under way.
      card.fillIn(cmds);
      return undefined;
    },
    keepWithoutRoom: (cmds) => (isOpen() ? undefined : keepOrHandOver(card, forCard(cmds))),
  };
}

/** A field may hand over what was typed for another room than the card has by now. */
function keepOrHandOver(card: EditedCard, cmds: PresetCmds): Promise<boolean> | undefined {
  const room = card.isSeen && !card.isRoundRunning ? LIVE_TARGET : card.openSandbox;
  if (room) return handOver(card, cmds, room);
  // With its card the edit has lost its object. Otherwise the card's next sandbox begins with it.
  return card.isGone || card.take(cmds) ? card.whenShown() : undefined;
}

async function handOver(card: EditedCard, cmds: PresetCmds, target: ConfigTarget): Promise<boolean> {
  const { onUserCommand } = panelEdits(card, target);
  const acks = await sendEdit(card.console, target, cmds.map(storedCommand), { onUserCommand });
  if (target.kind === 'sandbox') return acks.every(({ ok }) => ok);
  // The streamer hears here why viewers don't get it.
  reportAcks(acks);
  return true;
}
