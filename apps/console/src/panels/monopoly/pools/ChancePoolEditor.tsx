import {
  MONOPOLY_CHANCE_ACTIONS,
  MONOPOLY_CHANCE_MAX_CARDS,
  MONOPOLY_CHANCE_TEXT_MAX,
  type MonopolyChanceAction,
  type MonopolyChanceCard,
} from '@kelvo/protocol';
import { useState } from 'react';
import { roomReader } from '../../../commands/editing/roomReader';
import { colors, SettingsGroup } from '../../../components/kit';
import { EditTable, useRowQuestion } from '../../../components/kit/editTable';
import { STR } from '../../../locales';
import { ShareBar } from '../../common/chances/ShareBar';
import { figureInSegment, shareOf, textInSegment } from '../../common/chances/shares';
import { settings } from '../settings';
import { ActionChip, ActionPicker, DEFAULT_MOVE_STEPS, MoveControls } from './actions';
import { poolColumns } from './poolColumns';
import styles from './pools.module.css';
import { TemplateChooser } from './TemplateChooser';
import { cardFaceText, cardTextOf } from './texts';
import { type Pool, usePool } from './usePool';

const texts = STR.monopolyPanel;

const readCards = roomReader(settings.read, ({ chanceCards }): readonly MonopolyChanceCard[] => chanceCards);

/** What a chance tile may bring. */
export function MonopolyContentGroup() {
  const pool = usePool<MonopolyChanceCard>({
    list: readCards,
    command: (chanceCards) => settings.command({ chanceCards: [...chanceCards] }),
    max: MONOPOLY_CHANCE_MAX_CARDS,
  });
  return (
    <SettingsGroup title={texts.contentGroupTitle} help={texts.chanceHelpHint}>
      <ChancePoolEditor pool={pool} />
    </SettingsGroup>
  );
}

const stepsOf = (action: MonopolyChanceAction) => (action === 'move' ? DEFAULT_MOVE_STEPS : 0);
const usualTextOf = (action: MonopolyChanceAction) =>
  action === 'none' ? texts.chanceCardNewDefaultText : '';

function ChancePoolEditor({ pool }: { pool: Pool<MonopolyChanceCard> }) {
  const { entries, max, add, change, remove, place, replace } = pool;
  /** The card that stands out in the table and in the bar. */
  const [hotId, setHotId] = useState<string | null>(null);
  const picking = useRowQuestion();

  function addCard(action: MonopolyChanceAction) {
    const id = add('card-', { text: usualTextOf(action), action, steps: stepsOf(action), weight: 1 });
    picking.close(id !== undefined);
    if (id) setHotId(id);
  }

  /** A text of the streamer's own stays. */
  function changeAction({ id, text, action: former }: MonopolyChanceCard, action: MonopolyChanceAction) {
    const isUsual = text === usualTextOf(former);
    return change(id, { action, steps: stepsOf(action), text: isUsual ? usualTextOf(action) : text });
  }

  return (
    <>
      <ChanceDistributionBar pool={pool} hotId={hotId} onPick={setHotId} />
      <div className={styles.line}>
        {texts.chanceCountLabel(entries.length, max)}
        <TemplateChooser
          cards={entries}
          onApply={(cards) => {
            replace(cards);
            setHotId(null);
          }}
        />
      </div>
      <EditTable
        label={texts.contentGroupTitle}
        rows={entries}
        columns={poolColumns(pool, {
          before: (card) => (
            <ActionChip action={card.action} onChange={(action) => changeAction(card, action)} />
          ),
          faceOf: cardFaceText,
          textOf: cardTextOf,
          hasDefault: ({ action }) => action !== 'none',
          placeholder: texts.chanceCardTextPlaceholderNone,
          maxLength: MONOPOLY_CHANCE_TEXT_MAX,
        })}
        below={({ id, action, steps }) =>
          action === 'move' && <MoveControls steps={steps} onChange={(next) => change(id, { steps: next })} />
        }
        add={
          picking.isOpen
            ? undefined
            : {
                label: texts.chanceCardAddButton,
                disabled: entries.length >= max,
                onAdd: picking.ask,
              }
        }
        remove={{
          label: texts.chanceCardRemoveTitle,
          disabled: () => entries.length <= 1,
          onRemove: ({ id }) => remove(id),
        }}
        move={{ label: STR.hostRoster.dragHint, onMove: ({ id }, to) => place(id, to) }}
        current={{ id: hotId, onChange: ({ id }) => setHotId(id) }}
        footer={picking.isOpen && <ActionPicker onPick={addCard} onCancel={() => picking.close(false)} />}
      />
    </>
  );
}

interface ChanceDistributionBarProps {
  pool: Pool<MonopolyChanceCard>;
  hotId: string | null;
  onPick: (id: string) => void;
}

function ChanceDistributionBar({ pool, hotId, onPick }: ChanceDistributionBarProps) {
  const { entries, weightOf, total, draft, settle } = pool;
  const shares = entries.map((card) => ({ card, share: shareOf(weightOf(card.id), total) }));
  const byAction = MONOPOLY_CHANCE_ACTIONS.map((action) => ({
    action,
    share: shares.reduce((sum, { card, share }) => sum + (card.action === action ? share : 0), 0),
  }));
  return (
    <ShareBar
      hint={texts.chanceDistHint}
      total={
        <>
          {texts.chanceDistTotal} <b>100%</b>
        </>
      }
      segments={shares.map(({ card, share }) => ({
        id: card.id,
        weight: weightOf(card.id),
        title: `${cardFaceText(card)} ${Math.round(share)}%`,
        color: colors.chance[card.action],
        children: (
          <>
            {figureInSegment(share)}
            {textInSegment(cardFaceText(card), share)}
          </>
        ),
      }))}
      legend={byAction
        .filter(({ share }) => share > 0)
        .map(({ action, share }) => ({
          id: action,
          name: texts.chanceActionShort[action],
          color: colors.chance[action],
          figure: `${Math.round(share)}%`,
        }))}
      currentId={hotId}
      onPick={onPick}
      onShift={(shift) => draft(...shift)}
      onShifted={settle}
    />
  );
}
