import { baseGameOf, GAUNTLET_GAME, PK_CARD_GAME, pickerCardOf } from '@kelvo/protocol';
import { useEffect } from 'react';
import { editionOf } from '../../cards/cardStore';
import { usePresets } from '../../cards/presets';
import { gauntletStyleOffered, SCORING_GAMES } from '../../catalogue/scoringGames';
import { GameConfigTargetProvider } from '../../commands/targetContext';
import { Column } from '../../components/frame/Column';
import { Banner } from '../../components/kit';
import { LOADED_LANG, STR } from '../../locales';
import { PanelMemory } from '../../panels/common/panelMemory';
import { GameWorkbench } from '../../panels/workbench/GameWorkbench';
import { PanelToCome } from '../../panels/workbench/PanelHost';
import { gameDocUrl } from '../../services/documentation';
import { catalogReadStore, gameEntryId } from '../../store/room/catalogRead';
import { CardStrip } from './CardStrip';
import { useCardIssue, useHasChangedOver } from './cardIssue';
import { GamePicker } from './GamePicker';
import { pickGame, pickPkStyle, selectPkSides } from './gamePicks';
import { PkStylePicker } from './PkStylePicker';
import { SaveBar } from './SaveBar';
import styles from './ScoringEditor.module.css';
import { useCardOnStage } from './useCardOnStage';
import { type ScoringCard, useScoringCard } from './useScoringCard';

export function ScoringEditor() {
  const scoring = useScoringCard();
  const { gameId, retiredGame } = scoring;
  const game = baseGameOf(gameId);
  const edition = usePresets((cards) => editionOf(cards, cards.selectedSlotId));
  const issue = useCardIssue(scoring);
  const toldIssue = useHasChangedOver(scoring) ? issue : undefined;
  useCardOnStage(scoring);
  useEffect(() => catalogReadStore.markRead(gameEntryId(game)), [game]);
  const texts = STR.scoringPage;
  return (
    <Column wide>
      <section className={styles.section}>
        <h2 className={styles.title}>{texts.yourConfigsTitle}</h2>
        <CardStrip {...scoring} issue={toldIssue} />
      </section>

      {retiredGame !== null && <Banner tone="warning">{texts.retiredGameBanner}</Banner>}
      <section className={styles.step}>
        <StepHead n={1} title={texts.stepPickGame} />
        <GamePicker picked={game} onPick={(picked) => pickGame(scoring, picked)} />
      </section>

      <section className={styles.section}>
        <header className={styles.step}>
          <StepHead n={2} title={texts.stepSetParams} />
          <a className={styles.link} href={gameDocUrl(gameId, LOADED_LANG)} target="_blank" rel="noreferrer">
            {texts.gameDocLink} ↗
          </a>
          <p className={styles.hint}>{texts.configOnlyHint}</p>
        </header>
        {/* What is typed, chosen or still waits for one card may not reach another. */}
        <PanelMemory key={edition} subject={edition}>
          <Parameters {...scoring} />
        </PanelMemory>
      </section>

      <SaveBar {...scoring} issue={issue} toldIssue={toldIssue} />
    </Column>
  );
}

function StepHead({ n, title }: { n: number; title: string }) {
  return (
    <h2 className={styles.title}>
      <span className={styles.number}>{n}</span>
      {title}
    </h2>
  );
}

const IS_GAUNTLET_OFFERED = gauntletStyleOffered();
const IS_GAUNTLET_UNRELEASED = SCORING_GAMES.some(({ id, hidden }) => id === GAUNTLET_GAME && hidden);

function Parameters(scoring: ScoringCard) {
  const { card, gameId, retiredGame, editor } = scoring;
  const { liveCardNote, sandboxUnavailable } = STR.scoringPage;
  const isGauntlet = gameId === GAUNTLET_GAME;
  const hasStyles = pickerCardOf(baseGameOf(gameId)) === PK_CARD_GAME && (IS_GAUNTLET_OFFERED || isGauntlet);
  return (
    <>
      {editor.live && <Banner>{liveCardNote}</Banner>}
      {editor.sandboxStatus === 'unavailable' && <Banner tone="warning">{sandboxUnavailable}</Banner>}
      {hasStyles && (
        <PkStylePicker
          value={isGauntlet ? 'gauntlet' : 'normal'}
          onChange={(style) => pickPkStyle(scoring, style)}
          gauntletUnreleased={IS_GAUNTLET_UNRELEASED}
        />
      )}
      {editor.loading && <PanelToCome />}
      {/* A retired game has no room to edit until another one is picked. */}
      {!editor.loading && retiredGame === null && (
        <GameConfigTargetProvider
          target={editor.target}
          local={editor.local}
          onUserCommand={editor.onUserCommand}
          keepWithoutRoom={editor.keepWithoutRoom}
        >
          <GameWorkbench
            gameId={gameId}
            mode="config"
            slotId={card?.id ?? null}
            durationSec={editor.local.durationSec}
            onDurationChange={editor.local.setDurationSec}
            onSelectPkSides={(sides) => selectPkSides(scoring, sides)}
          />
        </GameConfigTargetProvider>
      )}
    </>
  );
}
