/*
 * Offers to save the defender, then shows how far the gifts have come. The phase in the room
 * decides which of the two is on screen: starting or declining only sends a command, and the view
 * changes once the room reports another phase.
 */
import { useId, useState } from 'react';
import { useLiveActions } from '../../../commands/editing/liveActions';
import { useConfigState } from '../../../commands/targetContext';
import { Banner, Button, Input } from '../../../components/kit';
import { STR } from '../../../locales';
import { phaseOf } from '../rules';
import styles from './Revive.module.css';

const texts = STR.gauntlet;

/** A defender who has lost a long streak may be saved by gifts. */
export function Revive() {
  const phase = useConfigState(phaseOf);
  const revive = useConfigState(({ gauntlet }) => gauntlet?.revive);
  if (phase === 'revive_offer') return <ReviveOffer />;
  // Without a target there is nothing to measure the progress against, so the banner waits for it.
  if (phase !== 'reviving' || revive?.targetDiamonds === undefined) return null;
  return <Banner>{texts.reviveProgress(revive.progressDiamonds ?? 0, revive.targetDiamonds)}</Banner>;
}

function ReviveOffer() {
  const name = useConfigState(({ gauntlet }) => gauntlet?.defender?.name ?? '');
  const usual = useConfigState(({ gauntlet }) => gauntlet?.reviveTargetDiamonds ?? 1000);
  // The usual target only fills the field at first; a later change of the setting doesn't
  // overwrite what was typed. It is kept as text so that the field can be empty for a while.
  const [target, setTarget] = useState(String(usual));
  const { isBusy, run } = useLiveActions();
  // An empty field gives 0 and unreadable text NaN. Neither is above 0, so the start button stays
  // disabled for both; this is why it tests !(x > 0) and not x <= 0.
  const targetDiamonds = Number(target);
  const id = useId();
  return (
    <Banner tone="warning" role="alert">
      {texts.reviveOfferTitle(name)}
      <div className={styles.offer}>
        <label htmlFor={id}>{texts.reviveNeedLabel}</label>
        <Input
          id={id}
          type="number"
          min={1}
          value={target}
          onChange={(event) => setTarget(event.target.value)}
        />
        <Button
          tone="primary"
          disabled={!(targetDiamonds > 0)}
          pending={isBusy}
          onClick={() => run({ cmd: 'gauntlet.reviveStart', targetDiamonds })}
        >
          {texts.reviveStartButton}
        </Button>
        <Button pending={isBusy} onClick={() => run({ cmd: 'gauntlet.reviveDecline' })}>
          {texts.reviveDeclineButton}
        </Button>
      </div>
    </Banner>
  );
}
