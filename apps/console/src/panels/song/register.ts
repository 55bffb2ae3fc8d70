import { registerGamePanel } from '../registry';

registerGamePanel('ride_song_request', async () => (await import('./SongControl')).SongControl);
