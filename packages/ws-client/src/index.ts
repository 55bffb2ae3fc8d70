export { WsClient } from './client';
export { parentDomain } from './directPath';
export type { ClientSocket, Environment, KeyValueStorage } from './environment';
export { Generation } from './generation';
export type { DropInfo, WsClientOptions, WsDiagnostics, WsStatus } from './options';
export { browserPage, type ClientPage, createClientPage, serverNow, steadyClock } from './page';
export { SingleTimer } from './timer';
