import { useLiveActions } from '../../../commands/editing/liveActions';
import { Button } from '../../../components/kit';
import { STR } from '../../../locales';
import { useConsole } from '../../../store/console';
import { useSetting } from '../../common/settings';
import { knownSkin, type MachineGame } from '../games';
import { useBingo } from '../useBingo';
import styles from './live.module.css';

/** In one line: how the machine looks, and what can be won. */
export function MachineSummary({ game }: { game: MachineGame }) {
  const { strings, settings } = game;
  const { minNumber, maxNumber } = useBingo();
  const [skin] = useSetting(settings, 'skin');
  const [prizes] = useSetting(settings, 'prizes');
  const { skinLabel, skinNames, prizeCountLabel } = strings;
  const gap = skinLabel.endsWith(':') ? ' ' : '';
  const range = game.prizes ? prizeCountLabel(prizes.length) : STR.bingo.rangeSummary(maxNumber, minNumber);
  return (
    <div className={styles.summary}>
      <p>{`${skinLabel}${gap}${skinNames[knownSkin(game, skin)] ?? ''} · ${range}`}</p>
      {game.kind === 'pinball' && <PinballTest game={game} />}
    </div>
  );
}

/** Launches a marble that nobody has paid for. */
function PinballTest({ game }: { game: MachineGame }) {
  const [isEnabled] = useSetting(game.settings, 'enabled');
  const isConnected = useConsole(({ status }) => status === 'open');
  const { isBusy, run } = useLiveActions();
  const { launchTestButton, testNickname } = STR.pinball;
  return (
    <Button
      disabled={!isEnabled || !isConnected || isBusy}
      onClick={() => void run({ cmd: 'pinball.launchTest', nickname: testNickname })}
    >
      {launchTestButton}
    </Button>
  );
}
