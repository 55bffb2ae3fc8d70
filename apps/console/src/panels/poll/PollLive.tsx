import { pollSettingsOf, type RoomCommand } from '@kelvo/protocol';
import { useLiveActions } from '../../commands/editing/liveActions';
import { liveRoom } from '../../commands/targetContext';
import { PanelRoundButtons } from '../../components/blocks/round/PanelRoundButtons';
import { PanelStatusBar } from '../../components/blocks/round/PanelStatusBar';
import { toPanelPhase } from '../../components/blocks/round/panelPhase';
import { Button, ConfirmButton } from '../../components/kit';
import { STR } from '../../locales';
import { RoundRow } from '../common/live/RoundRow';
import { PollResults } from './live/PollResults';
import styles from './live/poll.module.css';
import { choicesOf, isRunning, LETTERS, type Poll, pollOf, usePoll } from './poll';

const { poll: texts, components } = STR;

/** Runs the poll and shows how viewers vote. */
export function PollLive() {
  const status = usePoll('status');
  return (
    <>
      {status === 'idle' && <Summary />}
      <PanelStatusBar
        phase={toPanelPhase(status)}
        endsAt={usePoll('endsAt')}
        pausedRemainingMs={usePoll('pausedRemainingMs')}
      />
      <Actions />
      {status !== 'idle' && <PollResults />}
    </>
  );
}

function Summary() {
  return (
    <p className={styles.summary}>
      {texts.questionLabel}:<b dir="auto">{usePoll('question') || texts.defaultQuestion}</b>（
      {usePoll('labels').length}）
    </p>
  );
}

function Actions() {
  const status = usePoll('status');
  const phase = toPanelPhase(status);
  const { isBusy, run } = useLiveActions(phase);
  // These ask first: they are meant whatever the poll has just come to.
  const { run: close } = useLiveActions();
  const { run: reset } = useLiveActions();
  const open = () => run(openCommand(pollOf(liveRoom())));
  const isOver = phase === 'settling' || phase === 'ended';
  return (
    <RoundRow
      endLabel={texts.close}
      next={
        isOver ? (
          <Button disabled={isBusy} onClick={open}>
            {texts.open}
          </Button>
        ) : (
          <PanelRoundButtons
            phase={phase}
            startLabel={texts.open}
            disabled={isBusy}
            onStart={open}
            onPause={() => run({ cmd: 'poll.pause' })}
            onResume={() => run({ cmd: 'poll.resume' })}
          />
        )
      }
      end={
        isRunning(status) && (
          <ConfirmButton
            confirmLabel={components.controlPanel.endRoundConfirm}
            onConfirm={() => close({ cmd: 'poll.close' })}
          >
            {texts.close}
          </ConfirmButton>
        )
      }
      trailing={
        <ConfirmButton confirmLabel={texts.resetConfirm} onConfirm={() => reset({ cmd: 'poll.reset' })}>
          {texts.reset}
        </ConfirmButton>
      }
    />
  );
}

/** Viewers see a name for everything that the streamer has left blank. */
function openCommand(poll: Poll): RoomCommand {
  const { question, labels } = poll;
  const { sortByResult: _older, ...settings } = pollSettingsOf(poll);
  const named = labels.map((label, place) => label || `${texts.optionPlaceholder} ${LETTERS.charAt(place)}`);
  return {
    cmd: 'poll.open',
    ...settings,
    question: question || texts.defaultQuestion,
    options: choicesOf(named),
  };
}
