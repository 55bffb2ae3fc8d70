import {
  isSameJson,
  PK_SIDE_JOIN_MODES,
  type PkSideJoinMode,
  pkSideJoinOf,
  supportsSideJoin,
} from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { FeatureCard, FieldGrid, Hint, Segmented } from '../../../components/kit';
import { STR } from '../../../locales';
import { useSetting } from '../settings';
import { useJoinKeywords } from './joinKeywords';
import { joinableSides, joinRules } from './voteRules';
import styles from './votes.module.css';
import { WordsInput } from './WordsInput';

const texts = STR.votes;

const MODES: Readonly<Record<PkSideJoinMode, { label: string; hint: string }>> = {
  sticker: { label: texts.sideJoinSticker, hint: texts.sideJoinStickerHint },
  number: { label: texts.sideJoinNumber, hint: texts.sideJoinNumberHint },
  both: { label: texts.sideJoinBoth, hint: texts.sideJoinBothHint },
};

/** Whether viewers pick a side by its gift or by a comment. */
export function SideJoinPicker() {
  return useConfigState(({ activeGame }) => supportsSideJoin(activeGame)) && <SideJoinCard />;
}

function SideJoinCard() {
  const [mode, change] = useSetting(joinRules, 'sideJoin');
  return (
    <FeatureCard title={texts.sideJoinTitle} subtitle={MODES[mode].hint} enabled>
      <Segmented
        ariaLabel={texts.sideJoinTitle}
        value={mode}
        options={PK_SIDE_JOIN_MODES.map((value) => ({ value, label: MODES[value].label }))}
        onChange={change}
      />
      {mode !== 'sticker' && <SideJoinNumberMap />}
    </FeatureCard>
  );
}

/** What viewers comment to join each side. */
function SideJoinNumberMap() {
  const sides = useConfigState(joinableSides, isSameJson);
  const areNumbered = useConfigState(({ pk }) => pkSideJoinOf(pk.sideJoin).mode !== 'sticker');
  const [keywords, setKeywords] = useJoinKeywords();
  // The room server numbers the sides once it has heard that viewers join by a comment.
  if (sides.length === 0) return areNumbered && <Hint>{texts.sideJoinMapEmpty}</Hint>;
  return (
    <>
      <FieldGrid columns={2}>
        {sides.map(({ side, number, name }) => (
          <div key={side} className={styles.side}>
            <WordsInput
              label={texts.sideJoinKeywordFor(name)}
              placeholder={String(number)}
              value={keywords[side] ?? ''}
              onChange={(words) => setKeywords(side, words)}
            />
            <span className={styles.arrow} aria-hidden="true">
              →
            </span>
            <bdi className={styles.name} title={name}>
              {name}
            </bdi>
          </div>
        ))}
      </FieldGrid>
      <Hint>{texts.sideJoinKeywordHint}</Hint>
    </>
  );
}
