import type { DivinationPerson } from '@kelvo/protocol';
import { useState } from 'react';
import type { HandleProfile } from '../../components/blocks/hosts/HandleField';
import { normalizeHandle } from '../../store/hosts/hostRoster';
import { useRemembered } from '../common/panelMemory';
import { type Birthday, NO_BIRTHDAY, signWarning } from './birthday';

type NamePart = Pick<DivinationPerson, 'nameMode' | 'name'>;

/** The name on the card: the account's own, until the streamer types another. */
function usePersonName(who: string, handle: string) {
  const [profile, setProfile] = useState<Pick<HandleProfile, 'handle' | 'nickname'> | null>(null);
  const [edit, setEdit] = useRemembered(`${who}.name`, { name: '', handle: '' });
  // A name may be typed before its account.
  const isEdited = edit.handle === handle || (edit.handle === '' && edit.name.trim() !== '');
  const nickname = profile?.handle === handle ? profile.nickname?.trim() : undefined;
  const value = isEdited ? edit.name : nickname || handle;
  const name = value.trim();
  const input: NamePart = isEdited && name ? { nameMode: 'custom', name } : { nameMode: 'nickname' };
  return {
    value,
    isComplete: name !== '',
    onProfile: setProfile,
    onChange: (typed: string) => setEdit({ name: typed, handle }),
    input,
  };
}

/** One of the two whom the reading is about, as entered so far. */
export function usePerson(who: 'viewer' | 'host') {
  const [handleText, setHandleText] = useRemembered(`${who}.handle`, '');
  const [sign, setSign] = useRemembered(`${who}.sign`, '');
  const [birthday, setBirthday] = useRemembered<Birthday>(`${who}.birthday`, NO_BIRTHDAY);
  const handle = normalizeHandle(handleText);
  const name = usePersonName(who, handle);
  const warning = signWarning(sign, birthday);
  return {
    handleText,
    setHandleText,
    name,
    sign,
    setSign,
    birthday,
    setBirthday,
    signWarning: warning,
    isComplete: name.isComplete && !warning,
    /** What the room gets to know. */
    input(): DivinationPerson {
      const born = { month: Number(birthday.month), day: Number(birthday.day) };
      return { ...name.input, handle, ...(sign ? { sign } : born) };
    },
  };
}

export type Person = ReturnType<typeof usePerson>;
