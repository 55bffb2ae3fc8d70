/*
 * Turns the kind of the current item into a row of choices, a line of text or nothing. No choice
 * is kept here: the pressed button is derived from the `item` passed in, and a press only goes out
 * as an announcement or to a preview store. The mark therefore moves when a new `item` arrives,
 * not with the press itself.
 */
import { AUDIENCE_BADGE_METRICS } from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { announceAudienceBadgeMetric, announceWarmupTrack } from '../../commands/stageEvents';
import { STR } from '../../locales/first';
import { useConsole } from '../../store/console';
import { useProfileBorderPreview } from '../../store/tools/profileBorderPreview';
import { type RankBoard, useRankBoardPreview } from '../../store/tools/rankBoardPreview';
import { Button } from '../kit';
import styles from './StagePreview.module.css';
import { borderOwner, borderTabLabel, type StageItem, timerName, warmupTrackLabel } from './stageItem';

/** Chooses among the items of a widget, in step with the panel that sets them up. */
export function ItemPicker({ widget, item }: { widget: string; item: StageItem }) {
  switch (item.kind) {
    // The cast is not checked at run time, so an item of this kind may only come with a widget
    // that is a rank board.
    case 'board':
      return <BoardPicker board={widget as RankBoard} item={item} />;
    case 'track':
      return (
        <Choices label={STR.warmupExtras.previewTabs}>
          {item.tracks.map((track) => (
            <Choice key={track} isChosen={track === item.track} onChoose={() => announceWarmupTrack(track)}>
              {warmupTrackLabel(track)}
            </Choice>
          ))}
        </Choices>
      );
    // Metrics come from the protocol's fixed list, whereas tracks and border slots come from the
    // item.
    case 'metric':
      return (
        <Choices label={STR.audienceBadge.metricLabel}>
          {AUDIENCE_BADGE_METRICS.map((metric) => (
            <Choice
              key={metric}
              isChosen={metric === item.metric}
              onChoose={() => announceAudienceBadgeMetric(metric)}
            >
              {STR.audienceBadge.metrics[metric]}
            </Choice>
          ))}
        </Choices>
      );
    // Without slots there is no group at all, rather than an empty one with a label. Slots are
    // compared by id, so the mark stays right when their order changes; the index serves only the
    // label.
    case 'border':
      return item.slots.length > 0 ? (
        <Choices label={STR.profileBorder.previewTabs}>
          {item.slots.map((slot, index) => (
            <Choice
              key={slot.id}
              title={borderOwner(slot)}
              isChosen={slot.id === item.slot}
              onChoose={() => useProfileBorderPreview.getState().reveal(slot.id)}
            >
              {borderTabLabel(index, borderOwner(slot))}
            </Choice>
          ))}
        </Choices>
      ) : null;
    // Timers are not chosen here. The line just names the one in the preview, and only when there
    // are several that it could be mistaken for.
    case 'timer':
      return item.timer && item.timers.length > 1 ? (
        <p className={styles.hint}>{STR.widgetPreview.previewingTimer(timerName(item.timer))}</p>
      ) : null;
    case 'allMetrics':
      return null;
  }
}

/**
 * Switches between the two boards of a widget and tells which ranks the current one shows. The
 * store gets the index 0 or 1 together with room and board, while the texts say 1 or 2. The line
 * below has the role of a status, so that a screen reader can speak the new range after a switch.
 */
function BoardPicker({ board, item }: { board: RankBoard; item: Extract<StageItem, { kind: 'board' }> }) {
  const room = useConsole((console) => console.room);
  const { twoBoardsMode, boardLabel, previewingBoard } = STR.rankWidgets;
  const { from, to } = item.range;
  return (
    <>
      <Choices label={twoBoardsMode}>
        {([0, 1] as const).map((index) => (
          <Choice
            key={index}
            isChosen={index === item.index}
            onChoose={() => useRankBoardPreview.getState().selectBoard(room, board, index)}
          >
            {boardLabel(index + 1)}
          </Choice>
        ))}
      </Choices>
      <p className={styles.hint} role="status">
        {previewingBoard(item.index + 1, from, to)}
      </p>
    </>
  );
}

/**
 * The label is not visible; it names the group for assistive technology.
 */
function Choices({ label, children }: { label: string; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset brings a frame and a legend of its own
    <div role="group" aria-label={label} className={styles.choices}>
      {children}
    </div>
  );
}

interface ChoiceProps {
  children: string;
  isChosen: boolean;
  onChoose: () => void;
  title?: string;
}

/**
 * `aria-pressed` carries the choice for those who cannot tell it from the tone. An empty or
 * missing title is left out altogether instead of being passed on as undefined.
 */
function Choice({ children, isChosen, onChoose, title }: ChoiceProps) {
  return (
    <Button
      tone={isChosen ? 'primary' : 'default'}
      aria-pressed={isChosen}
      onClick={onChoose}
      {...(title && { title })}
    >
      {children}
    </Button>
  );
}
