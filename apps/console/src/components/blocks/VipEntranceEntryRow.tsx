/*
 * Draws one row for an entrance: who came, under which account, by which way and when, with a play
 * button if the fan has a video. The entry says what happened, while the optional `fan` supplies
 * the display name and the video. A row without a fan is still drawn, but with neither a reason
 * nor a button.
 */
import type { VipEntranceEntry, VipEntranceFan } from '@kelvo/protocol';
import { timeOfDay } from '../../locales/dates';
import { STR } from '../../locales/first';
import { useMissedEntrances, vipEntranceName } from '../../store/tools/vipEntrance';
import { Button, ParticipantAvatar } from '../kit';
import { useEntrancePlay } from './entrancePlay';
import styles from './VipEntranceEntryRow.module.css';

interface VipEntranceEntryRowProps {
  entry: VipEntranceEntry;
  /** The fan on the streamer's list. */
  fan: VipEntranceFan | undefined;
  offline: boolean;
}

/** A fan from the list who has come in, and the fan's video. */
export function VipEntranceEntryRow({ entry, fan, offline }: VipEntranceEntryRowProps) {
  const { handle, avatarUrl, via, at } = entry;
  const { isPlaying, play } = useEntrancePlay(handle);
  // The fan's display name goes in after the entry's fields and so wins over them, even when it is
  // undefined.
  const name = vipEntranceName({ ...entry, displayName: fan?.displayName });
  const { vias, promptPlay, promptNoVideo } = STR.vipEntrance;
  const missed = useMissedEntrances((reasons) => reasons[handle]);
  // No fan gives no reason, a fan without a video gives the hint about that, and otherwise the
  // reason stored for this handle shows, if there is one.
  const reason = fan && (fan.video ? missed : promptNoVideo);

  return (
    <div className={styles.row}>
      <ParticipantAvatar src={avatarUrl} name={name} size={28} />
      <div className={styles.who}>
        <div className={styles.name} title={name}>
          <bdi>{name}</bdi>
        </div>
        <div className={styles.account}>
          <bdi dir="ltr">@{handle}</bdi> · {vias[via]}
        </div>
        {reason && <div className={styles.reason}>{reason}</div>}
      </div>
      <time className={styles.time}>{timeOfDay(at)}</time>
      {fan?.video && (
        <Button disabled={offline} pending={isPlaying} onClick={play}>
          {promptPlay}
        </Button>
      )}
    </div>
  );
}
