import { SOLO_CELEBRATE_STYLES, type SoloCelebrateStyle, soloCelebrateStyleOf } from '@kelvo/protocol';
import { useEffect, useReducer, useRef } from 'react';
import { requestRehearse } from '../../commands/stageEvents';
import { useConfigSend, useConfigState, useConfirmedState } from '../../commands/targetContext';
import { StyleSwatches } from '../../components/blocks/styles/StyleSwatches';
import { publicAsset, SettingsField, thumbSrc } from '../../components/kit';
import { useKeyedFlash } from '../../components/kit/flash';
import { STR } from '../../locales';
import { soloOf } from './record';
import styles from './solo.module.css';

const texts = STR.solo;
const AXIS = 'soloCelebrate';
const PREVIEW = { width: 344, height: 200 };
const CELEBRATE_OPTIONS = SOLO_CELEBRATE_STYLES.map((key) => ({
  key,
  label: texts.celebrateStyleNames[key],
}));

/** What plays when the goal is reached. The stage preview shows a choice once viewers would see it too. */
export function SoloCelebrateField() {
  const stored = useConfigState(storedStyle);
  const choose = useRehearsedChoice(useConfirmedState(storedStyle));
  const [flashed, flash] = useKeyedFlash<SoloCelebrateStyle>();
  return (
    <SettingsField label={texts.celebrateStyleTitle} help={texts.celebrateStyleHint}>
      <StyleSwatches
        axis={AXIS}
        options={CELEBRATE_OPTIONS}
        size={56}
        isActive={(key) => key === stored}
        isFlashed={(key) => key === flashed}
        onSelect={(key) => {
          flash(key);
          void choose(key);
        }}
        renderHover={(key) => <SoloCelebrateLoop look={key} />}
        hoverSize={PREVIEW}
      />
    </SettingsField>
  );
}

const storedStyle = (room: Parameters<typeof soloOf>[0]) => soloCelebrateStyleOf(soloOf(room).celebrateStyle);

interface Choice {
  style: SoloCelebrateStyle;
  isAccepted: boolean;
}

function useRehearsedChoice(shown: SoloCelebrateStyle) {
  const { sendChecked, getState } = useConfigSend();
  /** The last one, until it has been rehearsed or refused. */
  const latest = useRef<Choice>(undefined);
  const [, lookAgain] = useReducer((count: number) => count + 1, 0);

  function drop() {
    latest.current = undefined;
  }
  const rehearse = (style: SoloCelebrateStyle) => {
    drop();
    requestRehearse(`${AXIS}:${style}`);
  };

  useEffect(() => {
    const { current } = latest;
    if (current?.isAccepted && current.style === shown) rehearse(shown);
  });
  // An answer that comes for another room concerns nobody any more.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another room has another sender
  useEffect(() => () => drop(), [getState]);

  return async (style: SoloCelebrateStyle) => {
    const isUnderWay = latest.current && !(latest.current.isAccepted && latest.current.style === style);
    if (style === storedStyle(getState()) && !isUnderWay) return rehearse(style);
    const choice: Choice = { style, isAccepted: false };
    latest.current = choice;
    const isAccepted = await sendChecked({ cmd: 'solo.config', celebrateStyle: style });
    if (latest.current !== choice) return;
    if (isAccepted) choice.isAccepted = true;
    else drop();
    lookAgain();
  };
}

/** The celebration as it moves; its still picture for those who want no motion, and where it can't be loaded. */
function SoloCelebrateLoop({ look }: { look: SoloCelebrateStyle }) {
  const still = thumbSrc(AXIS, look);
  return (
    <picture>
      <source media="(prefers-reduced-motion: reduce)" srcSet={still} />
      <img
        className={styles.celebration}
        src={publicAsset(`styles/${AXIS}/${look}.webp`)}
        alt=""
        onError={({ currentTarget }) => {
          if (!currentTarget.src.endsWith('.png')) currentTarget.src = still;
        }}
      />
    </picture>
  );
}
