/**
 * Tells the game's own site that somebody plays, and where. Nothing is loaded or sent anywhere else, and the
 * game never waits for it.
 */
import type { SceneName } from '../../rules/state';

/** One player as the site sees them. */
interface Announcement {
  name: string;
  scene: SceneName;
  /** Milliseconds since the epoch. */
  at: number;
}

/** What a backend must offer; the module at `backend` exports it as `connect`. */
interface PresenceBackend {
  signedInUser(): Promise<{ id: string; email?: string } | null>;
  displayName(userId: string): Promise<string | null>;
  /** Resolves when the channel is joined. */
  join(channel: string, key: string): Promise<{ announce(player: Announcement): Promise<unknown> }>;
}

/** Set when the site is built; without both, presence never starts. */
const SITE_HOST: string = import.meta.env.VITE_SITE_HOST ?? '';
const BACKEND: string = import.meta.env.VITE_PRESENCE_BACKEND ?? '';
const CHANNEL = 'players';

type Channel = Awaited<ReturnType<PresenceBackend['join']>>;

let channel: Channel | 'pending' | null = null;
let playerName = 'Guest';
let lastScene: SceneName = 'village';

function isGameHost(host: string): boolean {
  return SITE_HOST !== '' && (host === SITE_HOST || host.endsWith(`.${SITE_HOST}`));
}

function newPresenceKey(): string {
  return crypto.randomUUID?.() ?? `s-${Date.now()}-${Math.floor(Math.random() * 1e9)}`;
}

async function nameOfPlayer(backend: PresenceBackend): Promise<string> {
  try {
    const user = await backend.signedInUser();
    if (!user) return 'Guest';
    return (await backend.displayName(user.id)) || user.email?.split('@')[0] || 'Player';
  } catch {
    return 'Guest';
  }
}

export async function startPresence(): Promise<void> {
  if (channel || BACKEND === '' || !isGameHost(location.hostname)) return;
  channel = 'pending';
  try {
    const { connect } = (await import(/* @vite-ignore */ BACKEND)) as { connect(): Promise<PresenceBackend> };
    const backend = await connect();
    playerName = await nameOfPlayer(backend);
    channel = await backend.join(CHANNEL, newPresenceKey());
    announce();
  } catch {
    channel = null;
  }
}

function announce(): void {
  if (!channel || channel === 'pending') return;
  channel.announce({ name: playerName, scene: lastScene, at: Date.now() }).catch(() => {});
}

export function reportPresenceScene(scene: SceneName): void {
  lastScene = scene;
  announce();
}
