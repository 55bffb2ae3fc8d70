/*
 * Offers the skins of one machine as swatches and stores a pick straight away. The marked swatch
 * is what markedSkin makes of the stored value, not the raw setting.
 */
import { StyleSwatches } from '../../../components/blocks/styles/StyleSwatches';
import { SettingsField } from '../../../components/kit';
import { useKeyedFlash } from '../../../components/kit/flash';
import { STR } from '../../../locales';
import { useSetting } from '../../common/settings';
import { type MachineGame, markedSkin } from '../games';

/** The look of a machine, of its prizes and of what viewers miss. */
export function SkinPicker({ game }: { game: MachineGame }) {
  const { kind, skins, settings } = game;
  const [stored, setSkin] = useSetting(settings, 'skin');
  const [flashed, flash] = useKeyedFlash<string>();
  const current = markedSkin(game, stored);

  function choose(skin: string) {
    // The flash starts with the click and does not wait for setSkin, so it says nothing about
    // whether the skin was stored.
    flash(skin);
    void setSkin(skin);
  }

  return (
    <SettingsField label={STR.components.settingsKit.artStyle}>
      <StyleSwatches
        axis={kind}
        options={skins}
        isActive={(key) => key === current}
        isFlashed={(key) => key === flashed}
        onSelect={choose}
      />
    </SettingsField>
  );
}
