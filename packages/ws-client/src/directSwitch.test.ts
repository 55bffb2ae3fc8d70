/*
 * Follows a whole client as it moves between the canonical address and a direct host. A greeting
 * with an offer makes the client close its socket, and the end of that socket makes it open the
 * next one on the other host. The setup goes through the first move, so each test begins with a
 * direct socket that has not opened yet. The list of hosts and the list of events then show where
 * the client went and what its owner was told.
 */
import { beforeEach, expect, test } from 'vitest';
import { WsClient } from './client';
import { FakePage, serverMessage } from './fakePage';
import { createClientPage } from './page';

const offer = serverMessage('sys', { kind: 'hello', directWsUrl: 'wss://direct.example.com' });
const noOffer = serverMessage('sys', { kind: 'hello' });

let page: FakePage;
let client: WsClient;
let events: string[];

const hosts = () => page.sockets.map(({ address }) => address.match(/^wss:\/\/(\w+)/)?.[1]);

beforeEach(() => {
  page = new FakePage();
  events = [];
  client = new WsClient(
    {
      url: 'wss://rooms.example.com',
      room: 'room-1',
      role: 'console',
      onStatus: (status) => events.push(status),
      onClose: (code) => events.push(`onClose ${code}`),
      onPathSwitch: () => events.push('onPathSwitch'),
    },
    createClientPage(page),
  );
  client.connect();
  page.socket.open().receive(offer);
  page.socket.end(1000, 'direct path', true);
});

test('the client moves to the direct host and back as the server offers it, which is no loss', () => {
  expect(page.sockets[0]?.closes).toEqual([[1000, 'direct path']]);
  page.socket.open().receive(offer);
  expect(page.socket.closes).toEqual([]);
  expect(client.getDiagnostics()).toEqual({ attempt: 0, lastClose: null, direct: true });

  page.socket.receive(noOffer);
  // The repeated greeting arrives while the socket is already closing and must not close it a
  // second time.
  page.socket.receive(noOffer);
  expect(page.socket.closes).toEqual([[1000, 'direct path']]);
  page.socket.end(1000, 'direct path', true);
  page.socket.open();

  expect(hosts()).toEqual(['rooms', 'direct', 'rooms']);
  // A move reports neither a close nor a retry, and `onPathSwitch` comes before the new socket
  // opens.
  const move = ['connecting', 'onPathSwitch', 'open'];
  expect(events).toEqual(['connecting', 'open', ...move, ...move]);
  expect(client.getDiagnostics()).toEqual({ attempt: 0, lastClose: null });
  expect(page.socket.sent).toEqual([]);
});

test('a direct socket that does not open in 5 seconds gives way to the canonical address at once', () => {
  page.advance(4999);
  expect(page.socket.closes).toEqual([]);
  page.advance(1);
  // The client only asks for the close here; the canonical socket is made once the end is
  // reported, with no retry delay.
  expect(page.socket.closes).toEqual([[]]);
  page.socket.end();
  expect(hosts()).toEqual(['rooms', 'direct', 'rooms']);
  expect(events).not.toContain('onClose 1006');

  // The penalty holds although the server offers the host again.
  page.socket.open().receive(offer);
  expect(page.socket.closes).toEqual([]);
});

test('a direct host for which no socket can be made gives way too', () => {
  // Set after the first direct socket was made, so only the retry is refused. A refused socket is
  // not in the list, which is why "direct" appears once.
  page.refuses = (address) => address.includes('direct');
  page.socket.open().end();
  page.advance(1000);
  expect(hosts()).toEqual(['rooms', 'direct', 'rooms']);
});

test('two direct sockets in a row that die young rest the direct path', () => {
  const lose = (openFor: number) => {
    page.socket.open();
    page.advance(openFor);
    // Counted before the end, because a socket made at once would otherwise be missed and the loop
    // would wait for one more.
    const opened = page.sockets.length;
    page.socket.end();
    while (page.sockets.length === opened) page.advance(100);
  };
  // 4999 ms is young, but 5000 ms is long enough to clear the count. Only the two sockets of 100
  // ms are young in a row, and the canonical address follows them.
  for (const openFor of [4999, 5000, 100, 100]) lose(openFor);
  expect(hosts()).toEqual(['rooms', 'direct', 'direct', 'direct', 'direct', 'rooms']);
});
