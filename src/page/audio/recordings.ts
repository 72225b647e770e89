/** The recorded themes: each is fetched once, when it is first wanted. */
import { RECORDED_THEMES } from '../../data/music';

/**
 * A recording is played from memory, because a browser that streams one leaves a gap where it begins anew.
 * Ready to play it takes some 40 MB, so only the last few are kept so; the others wait as they came.
 */
const MOST_READY = 3;

interface Recordings {
  files: Map<string, Promise<ArrayBuffer>>;
  /** The one played last stands last. */
  ready: Map<string, AudioBuffer>;
  coming: Set<string>;
  missing: Set<string>;
}

export function emptyShelf(): Recordings {
  return { files: new Map(), ready: new Map(), coming: new Set(), missing: new Set() };
}

/** The recording when it can be played now. One that exists is otherwise sent for; `settled` is called when it has come or failed. */
export function takeRecording(
  shelf: Recordings,
  context: BaseAudioContext,
  key: string,
  settled: () => void,
): AudioBuffer | null {
  const recording = shelf.ready.get(key);
  if (recording) {
    shelf.ready.delete(key);
    shelf.ready.set(key, recording);
    return recording;
  }
  if (RECORDED_THEMES.includes(key) && !shelf.missing.has(key) && !shelf.coming.has(key)) {
    shelf.coming.add(key);
    prepare(shelf, context, key)
      .catch(() => shelf.missing.add(key))
      .then(() => {
        shelf.coming.delete(key);
        settled();
      });
  }
  return null;
}

async function prepare(shelf: Recordings, context: BaseAudioContext, key: string): Promise<void> {
  const file = shelf.files.get(key) ?? fetchFile(`./music/${key}.mp3`);
  shelf.files.set(key, file);
  // Whoever decodes a file empties it.
  shelf.ready.set(key, await context.decodeAudioData((await file).slice(0)));
  for (const oldest of shelf.ready.keys()) {
    if (shelf.ready.size <= MOST_READY) break;
    shelf.ready.delete(oldest);
  }
}

async function fetchFile(address: string): Promise<ArrayBuffer> {
  const answer = await fetch(address);
  if (!answer.ok) throw new Error(`${answer.status}: ${address}`);
  return answer.arrayBuffer();
}
