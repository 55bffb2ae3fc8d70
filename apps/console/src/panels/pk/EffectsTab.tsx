import { PkDividerFields } from '../common/pkEffects/PkDividerFields';
import { PkEffectSettings } from '../common/pkEffects/PkEffectSettings';

/** What happens on the screen while two hosts battle. */
export function EffectsTab({ sides }: { sides: number }) {
  return (
    <>
      <PkEffectSettings seats={sides} showLagging />
      <PkDividerFields seats={sides} />
    </>
  );
}
