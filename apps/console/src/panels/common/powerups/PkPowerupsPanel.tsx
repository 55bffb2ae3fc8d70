import { supportsPkOfficialMatch } from '@kelvo/protocol';
import { useConfigState } from '../../../commands/targetContext';
import { Banner, SettingsGroup } from '../../../components/kit';
import { STR } from '../../../locales';
import type { PkSeatLabels } from '../pkSides';
import { PowerupOperations } from './PowerupOperations';
import { PowerupSettings } from './PowerupSettings';

const texts = STR.pkPowerups;

interface PkPowerupsPanelProps {
  /** "configure" sets the rules, "operate" uses power-ups in the running round. */
  mode: 'configure' | 'operate';
  /** For the gauntlet, whose rounds have a phase of their own. */
  arena?: boolean;
  seatLabels?: PkSeatLabels;
}

/** Short effects on the scores, which viewers fire with gifts and the streamer by hand. */
export function PkPowerupsPanel({ mode, arena = false, seatLabels = {} }: PkPowerupsPanelProps) {
  const isOfficial = useConfigState(
    ({ activeGame, pk }) => !arena && supportsPkOfficialMatch(activeGame) && pk.playMode === 'official',
  );
  if (mode === 'configure' && !isOfficial) return <PowerupSettings />;
  return (
    <SettingsGroup title={texts.title} hint={texts.incomeHint}>
      {isOfficial ? (
        <Banner>{texts.officialHint}</Banner>
      ) : (
        <PowerupOperations arena={arena} seatLabels={seatLabels} />
      )}
    </SettingsGroup>
  );
}
