import { registerToolPanel } from '../registry';

registerToolPanel(['soundLibrary'], async () => (await import('./SoundLibraryControl')).SoundLibraryControl);
