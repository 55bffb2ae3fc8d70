import { Button } from '../../components/kit';
import { STR } from '../../locales';

interface PreviewRehearseButtonProps {
  onClick: () => void;
  label?: string;
}

/** Shows an effect to the streamer alone. */
export function PreviewRehearseButton({
  onClick,
  label = STR.pkWorkbench.rehearseInPreviewButton,
}: PreviewRehearseButtonProps) {
  return <Button onClick={onClick}>{label}</Button>;
}
