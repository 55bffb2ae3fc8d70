import { HelpHint } from '../../../components/kit';
import { LOADED_LANG, STR } from '../../../locales';
import { gameDocUrl } from '../../../services/documentation';

/** Help that leads to the guide to battles. */
export function PkDocHelp({ text }: { text: string }) {
  const address = gameDocUrl('pk_duel_giftbind', LOADED_LANG);
  return <HelpHint text={text} docHref={address} docLabel={STR.customize.docLink} />;
}
