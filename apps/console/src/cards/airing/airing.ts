import { pageEnvironment } from '../environment';
import { CardAiring } from './cardAiring';

/** Puts the streamer's cards into the live room. */
export const cardAiring = new CardAiring(pageEnvironment);
