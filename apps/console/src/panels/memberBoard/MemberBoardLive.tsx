import { useLiveActions } from '../../commands/editing/liveActions';
import { useLiveState } from '../../commands/targetContext';
import { Banner, Button, ButtonRow, ConfirmButton } from '../../components/kit';
import { STR } from '../../locales';
import { currentMemberOf, isPointerActive, sourceOf } from './board';
import { MemberRows } from './MemberRows';
import styles from './memberBoard.module.css';

const texts = STR.memberBoard;

/** Who is on stage, and the way back to zero. */
export function MemberBoardLive() {
  const hasPointer = useLiveState(isPointerActive);
  const current = useLiveState(currentMemberOf);
  const { isBusy, run } = useLiveActions();
  return (
    <>
      <LastSessionPrompt />
      <MemberRows action={hasPointer ? pointerButton : undefined} />
      <ButtonRow
        trailing={
          <ConfirmButton
            confirmLabel={texts.resetConfirm}
            disabled={isBusy}
            onConfirm={() => run({ cmd: 'memberBoard.reset' })}
          >
            {texts.resetButton}
          </ConfirmButton>
        }
      >
        {hasPointer && (
          <Button disabled={current === null} onClick={() => run(pointTo(null))}>
            {texts.clearCurrentButton}
          </Button>
        )}
      </ButtonRow>
    </>
  );
}

const pointTo = (memberId: string | null) => ({ cmd: 'memberBoard.setCurrent' as const, memberId });

const pointerButton = (id: string) => <PointerButton id={id} />;

/** Gifts that name nobody count for the member on stage. */
function PointerButton({ id }: { id: string }) {
  const isCurrent = useLiveState((room) => currentMemberOf(room) === id);
  // The second click of a double click must not take the member off the stage again.
  const { run } = useLiveActions(String(isCurrent));
  return (
    <Button tone={isCurrent ? 'primary' : 'ghost'} onClick={() => run(pointTo(isCurrent ? null : id))}>
      {isCurrent ? texts.currentLabel : texts.setCurrentButton}
    </Button>
  );
}

/** Scores that count something else can't be continued. */
function LastSessionPrompt() {
  const isOffered = useLiveState((room) => {
    const last = room.memberBoard?.lastSession;
    return Boolean(last) && (last?.source ?? 'diamonds') === sourceOf(room);
  });
  const { isBusy, run } = useLiveActions();
  if (!isOffered) return null;
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset would bring a look and a legend
    <div role="group" aria-label={texts.lastSessionPrompt}>
      <Banner
        action={
          <span className={styles.answers}>
            <Button
              tone="primary"
              disabled={isBusy}
              onClick={() => run({ cmd: 'memberBoard.continueLastSession' })}
            >
              {texts.lastSessionContinue}
            </Button>
            <Button
              tone="ghost"
              disabled={isBusy}
              onClick={() => run({ cmd: 'memberBoard.dismissLastSession' })}
            >
              {texts.lastSessionDismiss}
            </Button>
          </span>
        }
      >
        {texts.lastSessionPrompt}
      </Banner>
    </div>
  );
}
