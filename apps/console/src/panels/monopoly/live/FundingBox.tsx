import type { MonopolyFunding, MonopolyState } from '@kelvo/protocol';
import { useServerNow } from '../../../components/blocks/round/countdown';
import { SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import { formatCountdown } from '../../../store/room/round';
import { seatName, useGame } from './game';
import styles from './live.module.css';
import { secondsUntil, useSettlingSeconds } from './status';

const texts = STR.monopolyPanel;

/** What the fans of a seat raise money for, and how far they are. */
export function FundingBox() {
  const funding = useGame((game) => game.funding);
  return funding && <Funding funding={funding} />;
}

function Funding({ funding }: { funding: MonopolyFunding }) {
  const { raisedDiamonds, targetDiamonds } = funding;
  const title = useGame((game) => titleOf(game, funding));
  const time = useTimeText(funding);
  const hint = useHint(funding);
  return (
    <SettingsGroup title={title} hint={hint}>
      <progress
        className={styles.raised}
        value={raisedDiamonds}
        max={Math.max(1, targetDiamonds)}
        aria-label={title}
      />
      <p>
        {texts.fundingProgress(raisedDiamonds, targetDiamonds)} · {time}
      </p>
    </SettingsGroup>
  );
}

function titleOf(game: MonopolyState, funding: MonopolyFunding): string {
  const { side, tileIndex, toLevel = 0, propertyChoice, isAcquisition, isBail, isUpgrade } = funding;
  const name = seatName(game, side);
  if (propertyChoice) return texts.propertyChoiceTitle;
  if (isAcquisition) return texts.acquisitionTitle;
  if (isBail) {
    const tile = game.tiles.find(({ index }) => index === tileIndex);
    const isRansom = tile?.type === 'property' && tile.ownerSide !== null && tile.ownerSide !== side;
    return isRansom ? `${name} · ${texts.chooseRansom}` : texts.bailFundingTitle(name);
  }
  return isUpgrade
    ? texts.upgradeFundingTitle(name, tileIndex, toLevel)
    : texts.fundingTitle(name, tileIndex);
}

function useTimeText(funding: MonopolyFunding): string {
  const { started, endsAt, pausedRemainingMs } = funding;
  const isPaused = useGame(({ paused }) => paused === true);
  const settling = useSettlingSeconds(funding);
  const now = useServerNow(started && endsAt != null);
  const left = formatCountdown(pausedRemainingMs ?? (endsAt == null ? 0 : endsAt - now), 0);
  if (!started) return texts.fundingNotStarted;
  if (isPaused) return texts.fundingPausedAt(left);
  return settling === undefined ? texts.fundingRemain(left) : STR.goal.settlingIn(settling);
}

function useHint({
  started,
  propertyChoice,
  isAcquisition,
  autoStartAt,
  settlesAt,
}: MonopolyFunding): string {
  const now = useServerNow(!started && autoStartAt != null);
  if (started) return settlesAt == null ? texts.fundingHint : STR.goal.phaseEnded;
  if (propertyChoice) return texts.propertyChoiceHint;
  if (autoStartAt != null) return texts.autoStartIn(secondsUntil(autoStartAt, now));
  return isAcquisition ? texts.acquisitionPendingHint : texts.fundingNotStartedHint;
}
