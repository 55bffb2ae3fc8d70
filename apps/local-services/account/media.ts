import type { Answer, Ask } from '../http';
import { startAvatarFrames } from './avatarFrames';
import { startEntranceVideos } from './entranceVideos';

/** The account's pictures and videos: the calls that manage them, and the addresses where their files lie. */
export function startMedia() {
  const frames = startAvatarFrames();
  const videos = startEntranceVideos();
  return {
    videos,
    calls: { ...frames.calls, ...videos.calls },
    answer(ask: Ask): Answer | Promise<Answer> | undefined {
      if (ask.method === 'POST' && ask.path === '/media/uploads') return videos.store(ask);
      const id = /^\/media\/files\/(.+)$/.exec(ask.path)?.[1] ?? '';
      const file = frames.files.get(id) ?? videos.files.get(id);
      return file && { body: file.content, headers: { 'content-type': file.mime } };
    },
  };
}
