/** A static host like the cheapest one a player might meet: files from a folder, and nothing else. */
import { createReadStream, statSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize, sep } from 'node:path';
import { createGzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
};

interface StaticSite {
  /** Address of the folder, with a slash at its end. */
  address: string;
  close(): void;
}

/** Serves `folder` below `path` (such as "/games/house/"); everything outside of it is missing. */
export async function serveFolder(folder: string, path: string): Promise<StaticSite> {
  // The separator at the end keeps a neighbour out: `/tmp/site-old/a.js` begins with `/tmp/site`,
  // but not with `/tmp/site/`.
  const root = normalize(folder + sep);
  const server = createServer((request, response) => {
    const missing = () => response.writeHead(404).end();
    const asked = decodeURIComponent(new URL(request.url ?? '/', 'http://host').pathname);
    if (!asked.startsWith(path)) return missing();
    const name = asked.slice(path.length);
    // `join` resolves any `..` left in the decoded name, so the result may lie outside of `root`;
    // the comparison below depends on that.
    const file = join(root, name === '' || name.endsWith('/') ? `${name}index.html` : name);
    const found = statSync(file, { throwIfNoEntry: false });
    if (!file.startsWith(root) || !found?.isFile()) return missing();

    const type = TYPES[extname(file)] ?? 'application/octet-stream';
    // The `^` belongs to `text` alone; `json` and `svg` match anywhere in the type. The packed
    // size is not known beforehand, so no length is sent, and a range is ignored here.
    if (/^text|json|svg/.test(type) && request.headers['accept-encoding']?.includes('gzip')) {
      response.writeHead(200, { 'content-type': type, 'content-encoding': 'gzip' });
      createReadStream(file).pipe(createGzip()).pipe(response);
      return;
    }
    const range = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '');
    const start = Number(range?.[1] ?? 0);
    // Both ends are inclusive. Of 1000 bytes, `bytes=100-` leaves the second group empty, which
    // `||` replaces by 999, and the length is 900. A header of another form gets the whole file
    // with status 200.
    const end = Math.min(Number(range?.[2] || found.size - 1), found.size - 1);
    response.writeHead(range ? 206 : 200, {
      'content-type': type,
      'content-length': end - start + 1,
      'accept-ranges': 'bytes',
      ...(range && { 'content-range': `bytes ${start}-${end}/${found.size}` }),
    });
    // For an empty file `end` is -1, which `createReadStream` does not accept.
    if (found.size === 0) response.end();
    else createReadStream(file, { start, end }).pipe(response);
  });
  // Port 0 lets the system pick a free one, which is known only once the server listens.
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const { port } = server.address() as AddressInfo;
  return {
    address: `http://127.0.0.1:${port}${path}`,
    close: () => {
      // `close` alone takes no new connections but waits for the open ones, which a browser may
      // keep alive; the next call ends them.
      server.close();
      server.closeAllConnections();
    },
  };
}
