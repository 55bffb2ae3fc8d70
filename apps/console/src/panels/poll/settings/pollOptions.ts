import { isSameJson } from '@kelvo/protocol';
import { saveToSet } from '../../../commands/savedSets/saveToSet';
import { liveRoom } from '../../../commands/targetContext';
import { choicesOf, pollOf, usePoll } from '../poll';

type Labels = readonly string[];

interface OptionEditing {
  labels: Labels;
  /** Gets the latest list; nothing is sent when it stays the same. */
  edit: (change: (labels: Labels) => Labels) => Promise<boolean>;
}

export function usePollOptions(): OptionEditing {
  return {
    labels: usePoll('labels'),
    async edit(change) {
      const { labels } = pollOf(liveRoom());
      const next = change(labels);
      return isSameJson(next, labels) || saveToSet({ cmd: 'poll.configure', options: choicesOf(next) });
    },
  };
}
