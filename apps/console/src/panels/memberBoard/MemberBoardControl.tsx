import { Panel } from '../../components/kit';
import { STR } from '../../locales';
import type { ToolPanelProps } from '../panelProps';
import { MemberBoardLive } from './MemberBoardLive';
import { MemberBoardSetup } from './MemberBoardSetup';

/** The members of a group, and what each has earned in this live. */
export function MemberBoardControl({ mode, pin }: ToolPanelProps) {
  return (
    <Panel title={STR.interactTools.memberBoardPanelTitle} action={pin}>
      {mode === 'config' ? <MemberBoardSetup /> : <MemberBoardLive />}
    </Panel>
  );
}
