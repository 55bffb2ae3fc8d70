import { desktop } from '../../services/desktop';

const FALLBACK_KEY = 'moonrail.deviceId';
const DEVICE_ID_TIMEOUT_MS = 10_000;

/** Names this machine, always the same. Fails when the host does not answer or the page may store nothing. */
export async function getDeviceId(): Promise<string> {
  return (desktop && (await inTime(desktop.deviceId()))) || browserId();
}

function inTime<Value>(answer: Promise<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('device_id_timeout')), DEVICE_ID_TIMEOUT_MS);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

function browserId(): string {
  const stored = localStorage.getItem(FALLBACK_KEY);
  if (stored) return stored;
  const id = `web-${crypto.randomUUID()}`;
  localStorage.setItem(FALLBACK_KEY, id);
  return id;
}
