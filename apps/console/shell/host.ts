import { EventEmitter } from 'node:events';
