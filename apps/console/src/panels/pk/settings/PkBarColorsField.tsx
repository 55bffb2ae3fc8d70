/*
 * Connects the bar colour editor to the barColors field of the score display settings. Seats and
 * labels pass straight through to the editor.
 */
import { PK_BAR_COLORS_DEFAULT } from '@kelvo/protocol';
import { BarColorsEditor } from '../../common/barColors/BarColorsEditor';
import { useLiveSetting } from '../../common/settings';
import { scoreDisplay } from '../records';

interface PkBarColorsFieldProps {
  seats: number;
  /** The hosts' names in seat order, where there are hosts. */
  seatLabels: readonly (string | undefined)[];
}

export function PkBarColorsField(props: PkBarColorsFieldProps) {
  // The default applies only while the setting is undefined; it is shown, not stored.
  const [colors = PK_BAR_COLORS_DEFAULT, change] = useLiveSetting(scoreDisplay, 'barColors');
  return <BarColorsEditor {...props} value={colors} onChange={change} />;
}
