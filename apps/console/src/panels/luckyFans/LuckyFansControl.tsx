import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { LuckyFansLive } from './LuckyFansLive';
import { LuckyFansSetup, LuckyFansTexts } from './LuckyFansSetup';

/** Draws winners among the viewers: out of a list of names, or in rounds that they enter by giving. */
export function LuckyFansControl({ mode, pin }: ToolPanelProps) {
  const { panelTitle, panelHelpHint } = STR.luckyFans;
  const isSetUp = mode === 'config';
  return (
    <>
      <Panel title={panelTitle} helpHint={panelHelpHint} action={pin}>
        {isSetUp ? <LuckyFansSetup /> : <LuckyFansLive />}
      </Panel>
      {isSetUp && <LuckyFansTexts />}
    </>
  );
}
