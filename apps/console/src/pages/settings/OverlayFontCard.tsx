import { DEFAULT_OVERLAY_FONT, OVERLAY_FONT_IDS, type OverlayFontId } from '@kelvo/protocol';
import { sendCmdChecked } from '../../commands/checkedSend';
import { useLiveState } from '../../commands/targetContext';
import { type MessageCatalogue, STR } from '../../locales';
import { ChoiceCard } from './ChoiceCard';

const OVERLAY_FONT_NAME_KEYS: Readonly<
  Record<OverlayFontId, keyof MessageCatalogue['overlayFont']['names']>
> = {
  iansui: 'iansui',
  noto_sans_tc: 'notoSansTc',
  taipei_sans_tc_beta: 'taipeiSansTcBeta',
  jf_open_huninn: 'jfOpenHuninn',
  chocolate_classical_sans: 'chocolateClassicalSans',
};

/** The font of everything that viewers see. */
export function OverlayFontCard() {
  const font = useLiveState(({ overlayFont }) => overlayFont ?? DEFAULT_OVERLAY_FONT);
  const { label, hint, names } = STR.overlayFont;
  return (
    <ChoiceCard
      title={label}
      hint={hint}
      value={font}
      options={OVERLAY_FONT_IDS.map((id) => ({ value: id, label: names[OVERLAY_FONT_NAME_KEYS[id]] }))}
      onChange={(chosen) => sendCmdChecked({ cmd: 'display.setFont', font: chosen })}
    />
  );
}
