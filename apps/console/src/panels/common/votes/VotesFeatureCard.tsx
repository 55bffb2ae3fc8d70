import {
  isSameJson,
  supportsInteractionVotes,
  supportsPkOfficialMatch,
  supportsSideJoin,
} from '@kelvo/protocol';
import type { ReactNode } from 'react';
import { useConfigState } from '../../../commands/targetContext';
import { FeatureCard, FieldGrid, Hint, Segmented } from '../../../components/kit';
import { STR } from '../../../locales';
import { NumberSetting, type SettingsRecord, SwitchSetting, useSetting } from '../settings';
import { useJoinKeywords } from './joinKeywords';
import {
  COMMENT_RATE,
  commentRules,
  joinRules,
  LIKE_RATE,
  likeRules,
  voteSwitch,
  voteTargets,
} from './voteRules';
import styles from './votes.module.css';
import { WordsInput } from './WordsInput';

const texts = STR.votes;

/** Comments and likes that count as votes. */
export function VotesFeatureCard() {
  const activeGame = useConfigState((room) => room.activeGame);
  return supportsInteractionVotes(activeGame) && <VotesCard activeGame={activeGame} />;
}

function VotesCard({ activeGame }: { activeGame: string }) {
  const [isOn, setOn] = useSetting(voteSwitch, 'enabled');
  const [sideJoin] = useSetting(joinRules, 'sideJoin');
  const [joinsGridByComment] = useSetting(joinRules, 'gridCommentEnabled');
  const isOfficial = useConfigState(
    ({ pk }) => supportsPkOfficialMatch(activeGame) && pk.scores.length === 2 && pk.playMode === 'official',
  );
  const isGrid = activeGame === 'cheer_grid';
  const joinsBySide = supportsSideJoin(activeGame) && sideJoin !== 'sticker';
  const hasJoin = isGrid ? joinsGridByComment : !isOfficial && !joinsBySide;
  const numbers = isGrid || isOfficial ? [] : hasJoin ? ['①', '②', '③'] : ['', '①', '②'];
  return (
    <FeatureCard
      title={texts.enabledToggle}
      subtitle={
        isOfficial ? texts.officialPanelHelpHint : isGrid ? texts.gridPanelHelpHint : texts.panelHelpHint
      }
      enabled={isOn}
      onToggle={setOn}
    >
      {isGrid && <SwitchSetting of={joinRules} field="gridCommentEnabled" label={texts.gridCommentJoin} />}
      <div className={styles.comments}>
        {hasJoin && <JoinSection number={numbers[0]} isGrid={isGrid} />}
        <VoteCommentSection number={numbers[1]} />
      </div>
      <RulesSection number={numbers[2]} />
    </FeatureCard>
  );
}

interface SectionProps {
  number: string | undefined;
}

interface SectionContent {
  title: string;
  /** Stands in parentheses after the title. */
  note?: string;
  children: ReactNode;
}

function Section({ number, title, note, children }: SectionProps & SectionContent) {
  return (
    <section className={styles.section} aria-label={title}>
      <h4 className={styles.title}>
        {number ? `${number} ${title}` : title}
        {note && <span className={styles.note}>{STR.common.parenSuffix(note)}</span>}
      </h4>
      {children}
    </section>
  );
}

function JoinSection({ number, isGrid }: SectionProps & { isGrid: boolean }) {
  const [mode, change] = useSetting(joinRules, 'mode');
  return (
    <Section number={number} title={texts.joinTitle}>
      <Segmented
        ariaLabel={texts.joinTitle}
        value={mode}
        options={[
          { value: 'auto', label: texts.joinAutoOption },
          { value: 'custom', label: texts.joinCustomOption },
        ]}
        onChange={change}
      />
      {mode === 'custom' && <TeamKeywords />}
      <Hint>{isGrid ? texts.gridJoinCommentHint : texts.joinLockHint}</Hint>
    </Section>
  );
}

function TeamKeywords() {
  const teams = useConfigState(voteTargets, isSameJson);
  const [keywords, setKeywords] = useJoinKeywords();
  if (teams.length === 0) return <Hint>{texts.joinNoTeams}</Hint>;
  return (
    <FieldGrid columns={4}>
      {teams.map(({ key, name }) => (
        <div key={key} className={styles.team}>
          <bdi className={styles.name} title={name}>
            {name}
          </bdi>
          <WordsInput
            label={texts.sideJoinKeywordFor(name)}
            placeholder={texts.joinKeywordsPlaceholder(name)}
            value={keywords[key] ?? ''}
            onChange={(words) => setKeywords(key, words)}
          />
        </div>
      ))}
    </FieldGrid>
  );
}

function VoteCommentSection({ number }: SectionProps) {
  const [mode, changeMode] = useSetting(commentRules, 'mode');
  const [keywords, setKeywords] = useSetting(commentRules, 'keywords');
  return (
    <Section number={number} title={texts.voteTitle} note={texts.voteJoinedOnly}>
      <Segmented
        ariaLabel={texts.voteTitle}
        value={mode}
        options={[
          { value: 'any', label: texts.voteAnyOption },
          { value: 'keywords', label: texts.voteKeywordsOption },
        ]}
        onChange={changeMode}
      />
      {mode === 'keywords' && (
        <WordsInput
          label={texts.voteKeywordsOption}
          placeholder={texts.voteKeywordsPlaceholder}
          value={keywords}
          onChange={setKeywords}
        />
      )}
      <Hint>{texts.voteOwnTeamHint}</Hint>
    </Section>
  );
}

function RulesSection({ number }: SectionProps) {
  return (
    <Section number={number} title={texts.rulesTitle}>
      <FieldGrid columns={2}>
        <NumberSetting
          of={commentRules}
          field="votesPer"
          label={texts.commentVoteRow}
          unit={texts.commentVotesUnit}
          min={0}
          step={0.1}
          decimal
        />
        <CooldownField of={commentRules} label={texts.commentVoteRow} factorySec={COMMENT_RATE.cooldownSec} />
        <NumberSetting
          of={likeRules}
          field="likesPerVote"
          label={texts.likeTitle}
          unit={texts.likesPerVoteUnit}
          min={1}
        />
        <CooldownField of={likeRules} label={texts.likeTitle} factorySec={LIKE_RATE.cooldownSec} />
      </FieldGrid>
    </Section>
  );
}

interface CooldownFieldProps {
  of: SettingsRecord<{ cooldownSec: number }>;
  /** What has to cool down. */
  label: string;
  factorySec: number;
}

function CooldownField({ of, label, factorySec }: CooldownFieldProps) {
  const [cooldownSec] = useSetting(of, 'cooldownSec');
  const { cooldownLabel, secondsUnit, factoryCooldown, cooldownWarning } = texts;
  return (
    <>
      <NumberSetting
        of={of}
        field="cooldownSec"
        label={cooldownLabel}
        ariaLabel={`${label} · ${cooldownLabel}`}
        unit={`${secondsUnit} · ${factoryCooldown(factorySec)}`}
        min={1}
      />
      {cooldownSec < factorySec && <p className={styles.warning}>⚠ {cooldownWarning(factorySec)}</p>}
    </>
  );
}
