import { STR } from '../../locales';
import { useConsole } from '../../store/console';
import { ChoiceCard } from './ChoiceCard';

/** Overlay links that are made from now on carry it. */
export function OverlayPerfCard() {
  const level = useConsole((console) => console.overlayPerf);
  const { label, full, lite, hint } = STR.overlayPerf;
  return (
    <ChoiceCard
      title={label}
      hint={hint}
      value={level}
      options={[
        { value: 'full', label: full },
        { value: 'lite', label: lite },
      ]}
      onChange={useConsole.getState().setOverlayPerf}
    />
  );
}
