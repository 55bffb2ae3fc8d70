export interface Viewer {
  id: string;
  handle: string;
  nickname: string;
  avatarUrl?: string | null;
}

/** What a viewer does in the live room. */
export type ViewerEvent =
  | {
      kind: 'gift';
      viewer: Viewer;
      giftId: string;
      count: number;
      /** The side, seat, slot or member whose picture the viewer tapped; else the gift itself decides. */
      to?: string;
    }
  | { kind: 'comment'; viewer: Viewer; text: string }
  | { kind: 'like'; viewer: Viewer; count: number }
  | { kind: 'follow' | 'join'; viewer: Viewer };
