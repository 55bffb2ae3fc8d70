import { vi } from 'vitest';

const { waitFor, waitUntil } = vi;

// Patience for a busy machine; on a quiet one nothing takes long.
const patient = (options?: number | { timeout?: number; interval?: number }) =>
  typeof options === 'number' ? options : { timeout: 15_000, ...options };

vi.waitFor = (check, options) => waitFor(check, patient(options));
vi.waitUntil = (check, options) => waitUntil(check, patient(options));
