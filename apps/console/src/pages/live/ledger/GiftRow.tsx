import type { AttributionReassignEntry, RecentGift } from '@kelvo/protocol';
import { type CSSProperties, memo } from 'react';
import { BareButton, Button, CoinIcon, Select, type SelectOption } from '../../../components/kit';
import { readingArrows } from '../../../components/kit/direction';
import { dateAndTime, timeOfDay } from '../../../locales/dates';
import { groupDigits } from '../../../locales/digits';
import { STR } from '../../../locales/first';
import { hostLabel } from './feed';
import { type GiftFacts, giftFacts } from './giftFacts';
import type { OpenGift, ReassignOperations } from './reassigning';
import type { Receivers } from './receivers';
import styles from './rows.module.css';
import type { ReassignTarget } from './targets';

interface GiftRowProps {
  gift: RecentGift;
  /** How the gift was moved. */
  mark: AttributionReassignEntry | undefined;
  receivers: Receivers;
  roundStartTs: number | null;
  /** Why the last try to move it was refused. */
  refusal: string | undefined;
  /** When it is this gift whose receiver is being chosen. */
  open: OpenGift | undefined;
  operations: ReassignOperations;
}

/** From here on an amount is worth a look. */
const LARGE_GIFT = 1000;

export const GiftRow = memo(function GiftRow(props: GiftRowProps) {
  const { gift, mark, receivers, roundStartTs, refusal, open, operations } = props;
  const facts = giftFacts(gift, mark, receivers, roundStartTs);
  const { choices, color, firstReceiver } = facts;
  const [firstChoice] = choices;
  return (
    <div
      className={styles.row}
      data-open={open !== undefined || undefined}
      style={{ '--side-color': color } as CSSProperties}
    >
      <span className={styles.time}>{timeOfDay(gift.ts)}</span>
      <bdi className={styles.viewer} title={gift.nickname ?? undefined}>
        {gift.nickname || '—'}
      </bdi>
      <span className={styles.gift}>
        <bdi className={styles.name} title={gift.giftName}>
          {gift.giftName}
        </bdi>
        {firstChoice && (
          <BareButton
            className={styles.action}
            aria-expanded={open !== undefined}
            onClick={() => (open ? operations.close() : operations.open(gift, firstChoice.side))}
          >
            {STR.giftLedger.reassignAction}
          </BareButton>
        )}
      </span>
      <span className={styles.amount} data-large={gift.diamonds >= LARGE_GIFT || undefined}>
        <CoinIcon />
        {groupDigits(gift.diamonds)}
      </span>
      <Standing facts={facts} receivers={receivers} />
      {refusal && (
        <p role="alert" className={styles.alert}>
          {refusal}
        </p>
      )}
      {firstReceiver && <History {...{ facts, firstReceiver, receivers }} />}
      {open && firstChoice && <ReassignEditor {...{ gift, choices, open, operations }} />}
    </div>
  );
});

interface FactsProps {
  facts: GiftFacts;
  receivers: Receivers;
}

/** Whom the gift counts for, and whether it has scored. */
function Standing({ facts: { receiver, scoring, isBeforeRound }, receivers }: FactsProps) {
  const texts = STR.giftLedger;
  const name = receiver.label && hostLabel(receivers.sideNames, receiver.label, receiver.key);
  const warning = {
    unassigned: texts.arenaGiftUnassigned,
    outsideRound: texts.giftOutsideRound,
    moved: undefined,
    scored: undefined,
  }[scoring];
  const sentence = scoring === 'moved' ? texts.reassignedScoreUnchanged : texts.reassignCurrent;
  const text = warning ?? (name && sentence(name));
  if (!text && !isBeforeRound) return null;
  const badge = isBeforeRound && texts.beforeRoundStart;
  return (
    <p
      className={styles.note}
      data-tone={warning && 'warning'}
      title={[badge, text].filter(Boolean).join(' · ')}
    >
      {badge && <span className={styles.badge}>{badge}</span>}
      {warning ? (
        <span className={styles.told}>{warning}</span>
      ) : (
        name && <AboutHost sentence={sentence} name={name} />
      )}
    </p>
  );
}

/** A character that no text has: it keeps the place of the name. */
const NAME_PLACE = '\uE000';

/** The name is an element of its own: one that reads against the sentence would be cut at its beginning. */
function AboutHost({ sentence, name }: { sentence: (name: string) => string; name: string }) {
  const [before, after] = sentence(NAME_PLACE).split(NAME_PLACE);
  return (
    <>
      {before && <span>{before}</span>}
      <span className={styles.told}>
        <bdi>{name}</bdi>
        {after && <span>{after}</span>}
      </span>
    </>
  );
}

function History({ facts: { history }, firstReceiver, receivers }: FactsProps & { firstReceiver: string }) {
  const nameOf = (label: string) => hostLabel(receivers.sideNames, label);
  return (
    <details className={styles.history}>
      <summary>{STR.giftLedger.reassignedBadge(nameOf(firstReceiver))}</summary>
      {history.map(({ atMs, operator, fromLabel, toLabel }) => (
        <div key={atMs}>
          {dateAndTime(atMs)} · <bdi>{operator}</bdi> · <bdi>{nameOf(fromLabel)}</bdi> {readingArrows('→')}{' '}
          <bdi>{nameOf(toLabel)}</bdi>
        </div>
      ))}
    </details>
  );
}

interface ReassignEditorProps {
  gift: RecentGift;
  choices: readonly ReassignTarget[];
  open: OpenGift;
  operations: ReassignOperations;
}

function ReassignEditor({ gift, choices, open: { side, isSending }, operations }: ReassignEditorProps) {
  const { reassignTitle, reassignScopeOne, reassignCancel } = STR.giftLedger;
  const options: SelectOption[] = choices.map((choice) => ({ value: choice.side, label: choice.label }));
  const canSend = choices.some((choice) => choice.side === side);
  // Somebody else has moved the gift: nobody is chosen any more, least of all unasked.
  if (!canSend) options.unshift({ value: '', label: '—', disabled: true });
  return (
    <div className={styles.editor}>
      <p>{reassignTitle}</p>
      <Select
        ariaLabel={reassignTitle}
        value={canSend ? side : ''}
        options={options}
        onChange={operations.pick}
        style={{ flex: '1 1 96px' }}
      />
      <Button
        tone="primary"
        pending={isSending}
        disabled={!canSend}
        onClick={() => void operations.send(gift, side)}
      >
        {reassignScopeOne}
      </Button>
      <Button tone="ghost" onClick={operations.close}>
        {reassignCancel}
      </Button>
    </div>
  );
}
