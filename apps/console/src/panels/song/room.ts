import { emptyRoomState, type RoomState, type SongRequestState, type SongRound } from '@kelvo/protocol';

const { songRequest: NO_SONGS } = emptyRoomState('') as Required<RoomState>;

export const songsOf = ({ songRequest = NO_SONGS }: RoomState): SongRequestState => songRequest;
export const roundOf = (room: RoomState): SongRound => songsOf(room).round;
