import { pageEnvironment } from '../environment';
import { CardSendings } from './cardSending';

export const cardSendings = new CardSendings(pageEnvironment);
