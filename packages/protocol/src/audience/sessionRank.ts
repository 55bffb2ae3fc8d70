/** A host who received gifts in the session. */
export interface SessionRankHost {
  key: string;
  name: string;
}

export interface SessionRankEntry {
  id: string;
  name: string;
  diamonds: number;
}

/** What one viewer gave to each host. */
export interface SessionRankDetail {
  id: string;
  hosts: (SessionRankHost & { diamonds: number })[];
}

/** The viewers who gave most in the session, to all hosts or to one. */
export interface SessionRankState {
  /** False when some gifts of the session are missing. */
  complete: boolean;
  topN: number;
  /** Null for all hosts. */
  hostKey: string | null;
  hosts: SessionRankHost[];
  /** Best first. */
  entries: SessionRankEntry[];
  detail: SessionRankDetail | null;
}

/** How far a ranked host is behind the one above. */
export interface HostRankGap {
  /** The host's side, or the slot id on the grid. */
  key: string;
  gap: number;
}
