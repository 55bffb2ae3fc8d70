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
  const [skin] = useSetting(settings, 'skin');
  const { skinLabel } = strings;
  const known = knownSkin(game, skin);
  const look = game.skins.find(({ key }) => key === known)?.label;
  const gap = skinLabel.endsWith(':') ? ' ' : '';
  return (
    <div className={styles.summary}>
      <p>
        {`${skinLabel}${gap}${look} · `}
        {game.prizes ? <PrizeCount game={game} /> : <NumberRange />}
      </p>
      {game.kind === 'pinball' && <PinballTest game={game} />}
    </div>
  );
}

function PrizeCount({ game: { strings, settings } }: { game: MachineGame }) {
  const [prizes] = useSetting(settings, 'prizes');
  return strings.prizeCountLabel(prizes.length);
}

function NumberRange() {
  const { minNumber, maxNumber } = useBingo();
  return STR.bingo.rangeSummary(maxNumber, minNumber);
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
