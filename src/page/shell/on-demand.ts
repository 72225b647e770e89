/** What is fetched when somebody first wants it. Idle time has brought it by then; whoever is faster waits a moment in the shade. */
import { askPlayer, openLayer, removeModal } from './modals';
import { whenIdle } from './when-idle';

type Fetch = () => Promise<unknown>;

const toCome = new Set<Fetch>();

/** The first scene has its pictures by then. */
const FIRST_SCENE_MS = 6000;
let isBringing = false;

/** Called by each scene that begins: from the first on, the rest comes one by one while nothing else is asked for. */
export function bringTheRest(): void {
  if (isBringing) return;
  isBringing = true;
  setTimeout(bringNext, FIRST_SCENE_MS);
}

function bringNext(): void {
  const [fetch] = toCome;
  if (!fetch) return;
  toCome.delete(fetch);
  // What does not arrive is asked for again when it is wanted.
  whenIdle(() => void fetch().then(bringNext, bringNext));
}

/** Stands for `open` and calls it with the same words, at once or as soon as it is there. */
export function onDemand<Words extends unknown[]>(
  fetch: () => Promise<(...words: Words) => unknown>,
): (...words: Words) => void {
  let open: ((...words: Words) => unknown) | null = null;
  const arrive = async () => {
    open ??= await fetch();
    return open;
  };
  toCome.add(arrive);
  const openSoon = async (words: Words): Promise<void> => {
    const shade = document.createElement('div');
    let isWanted = true;
    openLayer(shade, () => {
      isWanted = false;
    });
    const arrived = await arrive().catch((fault) => {
      console.error('[on demand]', fault);
      return null;
    });
    if (!isWanted) return;
    removeModal(shade);
    if (arrived) arrived(...words);
    else if (await askPlayer(UNREACHED, { seal: '道', yes: 'Try again', no: 'Let it be' })) openSoon(words);
  };
  return (...words) => {
    if (open) open(...words);
    else openSoon(words);
  };
}

const UNREACHED = 'Try again? This could not be fetched. Your game is saved as it stands.';
