import { BigGiftEffectCard } from './BigGiftEffectCard';
import { LaggingSceneCard } from './LaggingSceneCard';
import { PkMvpCard } from './PkMvpCard';
import { PkScoreSoundCard } from './PkScoreSoundCard';

interface PkEffectSettingsProps {
  seats: number;
  showLagging?: boolean;
  /** The gauntlet has its effects for any number of seats, and no score sound. */
  gauntlet?: boolean;
}

/** What plays on the screen while hosts battle. */
export function PkEffectSettings({ seats, showLagging = false, gauntlet = false }: PkEffectSettingsProps) {
  if (seats > 2 && !gauntlet) return null;
  return (
    <>
      {seats <= 2 && <BigGiftEffectCard />}
      {showLagging && <LaggingSceneCard />}
      <PkMvpCard />
      {!gauntlet && <PkScoreSoundCard />}
    </>
  );
}
