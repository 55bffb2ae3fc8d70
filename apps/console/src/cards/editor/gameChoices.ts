import { reportAcks } from '../../commands/checkedSend';
import { sendEdit } from '../../commands/sendEdit';
import { type ConfigTarget, LIVE_TARGET } from '../../commands/target';
import { outcomeOf } from '../../store/sending/outcome';
import { storedCommand } from '../../store/sending/storedCommand';
import type { PresetCmds } from '../card';
import { withEdits } from '../cardCommands';
import type { EditedCard } from './editedCard';
import { panelEdits } from './panelEdits';

/** The streamer picks another game for a card, or other sides. Its sandbox gets them, or the next one begins with them. */
export function chooseForCard(card: EditedCard, choice: PresetCmds) {
  const before = card.broughtUpToDate();
  const { former, picked } = card.formerGames.exchange(before, choice);
  // All that the card says now: its room may show what is on air in place of what is left open.
  const cmds = withEdits([...(before?.cmds ?? []), ...former], picked);
  const { openSandbox } = card;
  if (openSandbox) void send(card, cmds, openSandbox);
  else card.take(cmds);
}

/** The same for viewers, where a duel may be changed on air; false when it may not. */
export function chooseForViewers(card: EditedCard, choice: PresetCmds): boolean {
  const liveGame = card.console.pendingGame ?? card.console.state.activeGame;
  const mayChange = card.isOnAir && card.isFilled && liveGame.startsWith('pk_duel') && !card.isRoundRunning;
  if (!mayChange) return false;
  const { former, picked } = card.formerGames.exchange(card.broughtUpToDate(), choice);
  if (former.length > 0) card.take(former);
  void send(card, picked, LIVE_TARGET);
  return true;
}

async function send(card: EditedCard, cmds: PresetCmds, target: ConfigTarget) {
  const { onUserCommand } = panelEdits(card, target);
  const acks = await sendEdit(card.console, target, cmds.map(storedCommand), { onUserCommand });
  const load = acks[cmds.findLastIndex(({ cmd }) => cmd === 'game.load')];
  if (!load) return;
  // Nobody knows whether the sandbox has taken that game.
  if (load.later && target.kind === 'sandbox') return card.editor?.renewSandbox();
  const end = (await load.later) ?? load;
  if (outcomeOf(end) === 'refused') reportAcks([end]);
}
