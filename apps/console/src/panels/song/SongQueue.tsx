import type { RoomCommand, SongQueueItem } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveActions } from '../../commands/editing/liveActions';
import { useConfigState } from '../../commands/targetContext';
import { Button, CoinIcon, ConfirmButton, Input, ParticipantRow, SettingsGroup } from '../../components/kit';
import { readingArrows } from '../../components/kit/direction';
import { useKeyedFlash, usePendingFlash } from '../../components/kit/flash';
import { movedRow } from '../../components/kit/quickMoves';
import { useSentForm } from '../../components/kit/sentForm';
import { STR } from '../../locales';
import { groupDigits } from '../../locales/digits';
import { songsOf } from './room';
import styles from './song.module.css';

const texts = STR.songPanel;

/** The song that is played, and those that wait. */
export function SongQueue() {
  const queue = useConfigState((room) => songsOf(room).queue);
  return (
    <SettingsGroup title={texts.queuePanelTitle} help={texts.queueHelpHint}>
      <NowPlaying />
      {queue.length === 0 && <p className={styles.empty}>{texts.queueEmpty}</p>}
      {queue.length > 0 && (
        <div className={styles.songs}>
          {queue.map((song, index) => (
            <QueuedSong key={song.id} song={song} place={index + 1} isLast={index === queue.length - 1} />
          ))}
        </div>
      )}
      <AddSong />
    </SettingsGroup>
  );
}

function NowPlaying() {
  const song = useConfigState((room) => songsOf(room).nowPlaying);
  const { isBusy, run } = useLiveActions(JSON.stringify(song));
  return (
    <div className={styles.playing}>
      <span className={styles.song}>
        {texts.nowPlayingLabel} <bdi className={styles.title}>{song?.title ?? '—'}</bdi>
        {requesterOf(song)}
        {song?.diamonds ? (
          <>
            {' '}
            <CoinIcon /> {groupDigits(song.diamonds)}
          </>
        ) : null}
      </span>
      <Button pending={isBusy} onClick={() => run({ cmd: 'song.advance' })}>
        {readingArrows(texts.nextButton)}
      </Button>
    </div>
  );
}

function requesterOf(song: Pick<SongQueueItem, 'requestedBy'> | null): string {
  return song?.requestedBy ? texts.requestedBySuffix(song.requestedBy) : '';
}

interface QueuedSongProps {
  song: SongQueueItem;
  /** Counted from 1. */
  place: number;
  isLast: boolean;
}

type Direction = RoomCommand<'song.move'>['direction'];

function QueuedSong({ song, place, isLast }: QueuedSongProps) {
  const { id, title } = song;
  const requester = requesterOf(song);
  const [pressed, flash] = useKeyedFlash<Direction>();
  const arrow = (direction: Direction, sign: string, title: string, disabled: boolean) => (
    <Button
      title={title}
      disabled={disabled}
      flash={pressed === direction}
      onClick={(event) => {
        flash(direction);
        void sendCmdChecked({ cmd: 'song.move', id: movedRow(event, id), direction });
      }}
    >
      {sign}
    </Button>
  );
  return (
    <ParticipantRow
      name={title}
      badge={requester && <span title={requester}>{requester}</span>}
      avatar={<span>{`${place}. `}</span>}
      trailing={
        <span className={styles.buttons}>
          {arrow('up', '↑', texts.moveUpButton, place === 1)}
          {arrow('down', '↓', texts.moveDownButton, isLast)}
          <ConfirmButton
            confirmLabel={texts.deleteConfirm}
            onConfirm={() => sendCmdChecked({ cmd: 'song.remove', id })}
          >
            {texts.deleteButton}
          </ConfirmButton>
        </span>
      }
    />
  );
}

const NOTHING = { title: '', requester: '' };

function AddSong() {
  const [typed, type, send] = useSentForm(NOTHING);
  const [isPending, flash] = usePendingFlash();
  const title = typed.title.trim();
  const requestedBy = typed.requester.trim();

  function add() {
    if (!title) return;
    flash();
    void send(sendCmdChecked({ cmd: 'song.add', title, ...(requestedBy && { requestedBy }) }));
  }

  const field = (part: keyof typeof NOTHING, placeholder: string) => (
    <Input
      value={typed[part]}
      placeholder={placeholder}
      aria-label={placeholder}
      onChange={({ target }) => type({ ...typed, [part]: target.value })}
      onKeyDown={({ key, nativeEvent }) => {
        if (key === 'Enter' && !nativeEvent.isComposing) add();
      }}
    />
  );
  return (
    <div className={styles.add}>
      {field('title', texts.manualAddPlaceholder)}
      {field('requester', texts.requesterPlaceholder)}
      <Button disabled={!title} flash={isPending} onClick={add}>
        {texts.addSongButton}
      </Button>
    </div>
  );
}
