import { MEMBER_BOARD_MAX_MEMBERS } from '@kelvo/protocol';
import type { KeyboardEvent } from 'react';
import { clearLookup, useLiveLookup } from '../../components/blocks/hosts/liveLookup';
import { Button, Input, ParticipantAvatar } from '../../components/kit';
import { useSentForm } from '../../components/kit/sentForm';
import { STR } from '../../locales';
import { normalizeHandle } from '../../store/hosts/hostRoster';
import { nameKey } from '../../store/hosts/rosterLinks';
import styles from './memberBoard.module.css';
import { addMember } from './memberEditing';

const { memberBoard: texts, addHostModal } = STR;

interface AddMemberProps {
  isFull: boolean;
}

/** Adds a TikTok account under its nickname; one that can't be found, under the text that was typed. */
export function AddMember({ isFull }: AddMemberProps) {
  const [text, type, send] = useSentForm('');
  const handle = normalizeHandle(text);
  const found = useLiveLookup(isFull ? '' : handle);
  const nickname = found?.status === 'ok' ? found.nickname?.trim() : undefined;
  const avatarUrl = found?.status === 'ok' ? found.avatarUrl : undefined;
  const isLoading = handle !== '' && !isFull && !found;

  function add() {
    const name = nickname || nameKey(text);
    if (!name) return;
    void send(addMember({ name, ...(avatarUrl && { avatarUrl }) }));
    clearLookup();
  }

  function addOnEnter({ key, nativeEvent }: KeyboardEvent) {
    if (key === 'Enter' && !nativeEvent.isComposing) add();
  }

  return (
    <div className={styles.add}>
      <div className={styles.addLine}>
        {handle &&
          (isLoading ? (
            <span className={styles.awaited}>…</span>
          ) : (
            <ParticipantAvatar src={avatarUrl} name={handle} size={34} />
          ))}
        <span aria-hidden="true">@</span>
        <Input
          value={text}
          placeholder={texts.addPlaceholder}
          aria-label={texts.addPlaceholder}
          autoCapitalize="off"
          spellCheck={false}
          onChange={({ target }) => type(target.value)}
          onKeyDown={addOnEnter}
        />
        <Button tone="primary" disabled={isFull || text.trim() === ''} onClick={add}>
          {texts.addButton}
        </Button>
      </div>
      <Caption isFull={isFull} isLoading={isLoading} isMissing={found?.status === 'error'} name={nickname} />
    </div>
  );
}

interface CaptionProps {
  isFull: boolean;
  isLoading: boolean;
  isMissing: boolean;
  name: string | undefined;
}

/** Has its place also when there is nothing to say, so that nothing moves while an account is looked up. */
function Caption({ isFull, isLoading, isMissing, name }: CaptionProps) {
  const caption = (tone: string | undefined, content: string) => (
    <p role="status" className={styles.caption} data-tone={tone}>
      {content}
    </p>
  );
  if (isFull) return caption('danger', texts.capReached(MEMBER_BOARD_MAX_MEMBERS));
  if (isLoading) return caption(undefined, addHostModal.resolvingAvatar);
  if (isMissing) return caption('warning', texts.addLookupFailed);
  return caption(undefined, name ? addHostModal.willDisplayAs(name) : '');
}
