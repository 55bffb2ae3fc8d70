import { registerToolPanel } from '../registry';

registerToolPanel(['memberBoard'], async () => (await import('./MemberBoardControl')).MemberBoardControl);
