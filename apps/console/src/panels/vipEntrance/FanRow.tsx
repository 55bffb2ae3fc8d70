import { VIP_ENTRANCE_DISPLAY_NAME_MAX, VIP_ENTRANCE_NOTE_MAX, type VipEntranceFan } from '@kelvo/protocol';
import { useState } from 'react';
import { sendCmdChecked } from '../../commands/checkedSend';
import { AccountLine, Button, FieldGrid, ParticipantAvatar } from '../../components/kit';
import { TextField } from '../../components/kit/fields';
import { STR } from '../../locales';
import { FanVideo } from './videos/FanVideo';
import styles from './vipEntrance.module.css';

const { vipEntrance: texts, common } = STR;

interface FanProps {
  fan: VipEntranceFan;
  offline: boolean;
}

interface FanRowProps extends FanProps {
  onRemove: () => void;
}

export function FanRow({ fan, offline, onRemove }: FanRowProps) {
  const { handle, nickname, avatarUrl } = fan;
  const [isOpen, setOpen] = useState(false);
  const account = `@${handle}`;
  const name = nickname || account;

  return (
    <li className={styles.fan}>
      <ParticipantAvatar src={avatarUrl} name={name} size={36} />
      <div className={styles.who}>
        <div className={styles.name} title={name}>
          <bdi>{name}</bdi>
        </div>
        <AccountLine handle={nickname ? handle : null} />
      </div>
      <div className={styles.ofFan}>
        <Button
          tone="ghost"
          ariaLabel={`${common.edit} · ${account}`}
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          {common.edit}
        </Button>
        <Button tone="ghost" edge="end" disabled={offline} onClick={onRemove}>
          {texts.remove}
        </Button>
      </div>
      <div className={styles.below}>
        <FanVideo fan={fan} offline={offline} />
        {isOpen && <FanFields fan={fan} offline={offline} />}
      </div>
    </li>
  );
}

/** What the streamer calls the fan, and wants to be reminded of. */
function FanFields({ fan: { handle, displayName, note }, offline }: FanProps) {
  return (
    <FieldGrid columns={2}>
      <TextField
        trim
        label={texts.displayNameLabel}
        placeholder={texts.displayNamePlaceholder}
        maxLength={VIP_ENTRANCE_DISPLAY_NAME_MAX}
        value={displayName ?? ''}
        disabled={offline}
        onChange={(name) => sendCmdChecked({ cmd: 'vipEntrance.update', handle, displayName: name || null })}
      />
      <TextField
        trim
        label={texts.noteLabel}
        placeholder={texts.notePlaceholder}
        maxLength={VIP_ENTRANCE_NOTE_MAX}
        value={note ?? ''}
        disabled={offline}
        onChange={(text) => sendCmdChecked({ cmd: 'vipEntrance.update', handle, note: text || null })}
      />
    </FieldGrid>
  );
}
