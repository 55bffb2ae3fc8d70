import { type ListBinding, useListEditing } from '../../../commands/editing/listEditing';
import { roomReader } from '../../../commands/editing/roomReader';
import { type JoinKeywords, joinRules } from './voteRules';

type Entry = readonly [team: string, words: string];

const binding: ListBinding<Entry> = {
  list: roomReader(joinRules.read, ({ keywords }) => Object.entries(keywords)),
  idOf: ([team]) => team,
  command: (entries) => joinRules.command({ keywords: Object.fromEntries(entries) }),
};

/**
 * The words with which viewers join a team, and how to set those of one. The room takes them all at once, so each change
 * builds on the last one sent.
 */
export function useJoinKeywords(): [JoinKeywords, (team: string, words: string) => Promise<boolean>] {
  const { items, edit } = useListEditing(binding);
  return [Object.fromEntries(items), (team, words) => edit((entries) => withWords(entries, team, words))];
}

function withWords(entries: readonly Entry[], team: string, words: string): readonly Entry[] {
  const { [team]: _before, ...others } = Object.fromEntries(entries);
  return Object.entries(words.trim() ? { ...others, [team]: words } : others);
}
