import { STR } from '../../locales/first';
import type { PinnedRef } from '../../store/consoleState';
import { Button } from '../kit';
import { goToConfig } from './route';

/** Leads from a pin of the home page to the page on which it is set up. */
export function EditConfigButton({ target }: { target: PinnedRef }) {
  const { editConfig, editConfigHint } = STR.home;
  return (
    <Button tone="ghost" title={editConfigHint} onClick={() => goToConfig(target)}>
      {`⚙ ${editConfig}`}
    </Button>
  );
}
