import { clamp, isFiniteNumber } from '@kelvo/protocol';
import type {
  UpdateErrorKind,
  UpdateEvent,
  UpdateEventType,
  UpdatePhase,
  UpdateSnapshot,
} from '../../common/records';

/** A version that the updater knows of. */
export type UpdateTarget = Pick<UpdateSnapshot, 'version' | 'notes' | 'required'>;

/** Keeps the state that the page shows. Every publication raises its revision, so that the page can drop old ones. */
export class UpdateSnapshotTracker {
  #state: UpdateSnapshot | undefined;
  /** The version being downloaded; a failed request or a finished download releases it. */
  #target: UpdateTarget | undefined;
  /** The newest version that the feed announced in this run. */
  #latest: UpdateTarget | undefined;
  #last: UpdateEvent | undefined;

  /** The last publication. */
  getState(): UpdateEvent | undefined {
    return this.#last;
  }

  publish(type: UpdateEventType, payload: unknown, notes?: string): UpdateEvent {
    if (this.#state) this.#state = { ...this.#state, revision: this.#state.revision + 1 };
    this.#last = { type, payload, notes, required: this.#state?.required, snapshot: this.#state };
    return this.#last;
  }

  /** Without a version it is the newest one known. */
  startDownload(version?: string, notes?: string, required = false): UpdateEvent {
    const target = version === undefined ? this.#latest : { version, notes, required };
    if (target) {
      this.#target = target;
      this.#state = this.#forTarget(target, 'downloading');
    }
    return this.publish('progress', 0, target?.notes);
  }

  failDownload(kind: UpdateErrorKind = 'other'): UpdateEvent {
    return this.#fail('downloading', kind);
  }

  failInstall(kind: UpdateErrorKind): UpdateEvent {
    return this.#fail('downloaded', kind);
  }

  /** Takes in what the update client tells, and publishes it. */
  record(type: UpdateEventType, payload: unknown, notes?: string, required = false): UpdateEvent {
    if (type === 'available' && typeof payload === 'string') this.#announce(payload, notes, required);
    if (type === 'progress') this.#progress(payload);
    if (type === 'downloaded') this.#finish(payload, notes, required);
    return this.publish(type, payload, notes);
  }

  #fail(phase: UpdatePhase, kind: UpdateErrorKind): UpdateEvent {
    if (this.#state?.phase === phase) this.#state = { ...this.#state, phase: 'error', errorKind: kind };
    this.#target = undefined;
    return this.publish('error', kind);
  }

  #announce(version: string, notes: string | undefined, required: boolean) {
    const known = this.#latest?.version === version ? this.#latest.notes : undefined;
    this.#latest = { version, notes: notes ?? known, required };
    if (this.#state?.phase === 'downloading') return;
    const isReady = this.#state?.phase === 'downloaded' && this.#state.version === version;
    this.#state = isReady
      ? this.#forTarget(this.#latest, 'downloaded', 100)
      : this.#forTarget(this.#latest, 'available');
  }

  #progress(payload: unknown) {
    if (!this.#target || this.#state?.phase === 'downloaded') return;
    const percent = isFiniteNumber(payload) ? clamp(payload, 0, 100) : 0;
    this.#state = this.#forTarget(this.#target, 'downloading', percent);
  }

  #finish(payload: unknown, notes: string | undefined, required: boolean) {
    const version = typeof payload === 'string' ? payload : (this.#target ?? this.#state)?.version;
    if (version !== undefined) {
      const known = [this.#target, this.#latest].find((target) => target?.version === version);
      const target = { version, notes: notes ?? known?.notes, required: known?.required ?? required };
      this.#state = this.#forTarget(target, 'downloaded', 100);
    }
    this.#target = undefined;
  }

  #forTarget({ version, notes, required }: UpdateTarget, phase: UpdatePhase, percent = 0): UpdateSnapshot {
    const revision = this.#state?.revision ?? 0;
    return { version, notes, required, revision, phase, percent, errorKind: 'other' };
  }
}
