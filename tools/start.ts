/** Builds the game and serves it on this machine. The address stays the same, and with it the saved games. */
import { build, preview } from 'vite';

const PORT = 4173;

await build({ logLevel: 'warn' });
const server = await preview({ preview: { port: PORT, open: false }, logLevel: 'warn' });
console.log(`\nThe game is ready: ${server.resolvedUrls?.local[0]}\nCtrl+C ends it.`);
