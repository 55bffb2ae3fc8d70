/*
 * Shows a placeholder page for a console view, with the view's icon and title, a sentence on what
 * will appear there and, where it applies, a next step. The connection state from the store picks
 * that step: connect an account, with a button that focuses the handle input, or a note that the
 * room is connected.
 */
import { ownValue } from '@kelvo/protocol';
import { tiktokNotConnectedCopy } from '../commands/tiktokWarningTexts';
import { focusHandleInput } from '../components/blocks/handleInput';
import { Column } from '../components/frame/Column';
import { getConnectionDisplayState } from '../components/frame/connectionDisplay';
import { PageNotice } from '../components/frame/PageNotice';
import { TABS } from '../components/frame/TopNav';
import { Button } from '../components/kit';
import { LOADED_LANG } from '../locales';
import type { ConsoleLanguage } from '../locales/languages';
import { useConsole } from '../store/console';

const en = {
  home: 'The games and tools that you run during a stream will be here.',
  roster: 'Your hosts and their TikTok accounts will be here.',
  interact: 'Wheels, polls, draws and other tools for your audience will be here.',
  report: 'The figures of your stream will be here.',
  connect: 'For now, connect the TikTok account that goes live.',
  connected: 'Your live room is connected. Its diamonds are counted at the top.',
};

/**
 * A language may be absent, but one that is present must translate each key of en.
 */
const TEXTS: Readonly<Partial<Record<ConsoleLanguage, typeof en>>> = {
  en,
  'zh-TW': {
    home: '直播時要操作的玩法和工具會放在這裡。',
    roster: '主播和他們的 TikTok 帳號會放在這裡。',
    interact: '轉盤、投票、抽獎等觀眾互動工具會放在這裡。',
    report: '直播的各項數據會放在這裡。',
    connect: '現在可以先連上要開播的 TikTok 帳號。',
    connected: '已連上直播間，收到的鑽石會顯示在上方。',
  },
};

/** For a page that has no content yet: what it will hold, and what the streamer can do already. */
export function EmptyPage({ view }: { view: 'home' | 'roster' | 'interact' | 'report' }) {
  // Gives false until the status is 'open', so neither next step shows before then.
  const display = useConsole(
    ({ status, state: { connection } }) =>
      status === 'open' && getConnectionDisplayState(connection.source, connection.errorCode),
  );
  // The fallback swaps the whole set, so a page never mixes two languages within these texts.
  const texts = ownValue<typeof en>(TEXTS, LOADED_LANG) ?? en;
  const tab = TABS.find(({ id }) => id === view);
  const canConnect = display === 'idle' || display === 'error';
  // In any other state this is false, and filter(Boolean) below drops it: 'connected' gives two
  // lines, false gives one.
  const nextStep = canConnect ? texts.connect : display === 'connected' && texts.connected;
  return (
    <Column>
      <PageNotice
        icon={tab?.icon}
        title={tab?.label}
        text={[texts[view], nextStep].filter(Boolean).join('\n')}
        action={
          canConnect && <Button onClick={focusHandleInput}>{tiktokNotConnectedCopy().goConnect}</Button>
        }
      />
    </Column>
  );
}
