/**
 * Every variant of the buildings that this server has; `?folder=characters` shows another family of pictures.
 */
import '../styles/fonts.css';
import '../styles/index.css';
import './building-gallery.css';
import { html, nothing, render, type TemplateResult } from 'lit-html';

const BUILDING_VARIANT_TYPES: readonly (readonly [type: string, heading: string])[] = [
  ['manor', 'Lord Manor'],
  ['manor-grand', 'Imperial Palace'],
  ['store', 'General Store'],
  ['shrine', 'Shrine'],
  ['tavern', 'Tavern'],
  ['inn', 'Inn'],
  ['blacksmith', 'Blacksmith'],
  ['bookshop', 'Bookshop'],
  ['stable', 'Stable'],
  ['dojo', 'Dojo'],
];

const VARIANTS = 10;

/** What one folder of the server holds, by the folders inside it. */
type Shelves = Map<string, string[]>;

function cell(path: string, onload?: (event: Event) => void): TemplateResult {
  const name = path.slice(path.lastIndexOf('/') + 1, path.lastIndexOf('.'));
  // A picture that may be missing shows its place only when it has come.
  const optional = onload !== undefined;
  return html`<figure ?hidden=${optional}>
    <img
      src=${path}
      alt=""
      loading=${optional ? 'eager' : 'lazy'}
      @load=${onload}
      @error=${(event: Event) => (event.target as Element).closest('figure')?.remove()}
    />
    <figcaption>${name}</figcaption>
  </figure>`;
}

function section(heading: string, count: unknown, cells: unknown): TemplateResult {
  return html`<section>
    <h2 class="section">${heading} <small>${count}</small></h2>
    <div class="gallery-wall">${cells}</div>
  </section>`;
}

function showArrived(event: Event): void {
  const arrived = (event.target as Element).closest('figure')!;
  arrived.hidden = false;
  const wall = arrived.parentElement!;
  const count = wall.parentElement!.querySelector('small')!;
  count.textContent = `${wall.querySelectorAll('figure:not([hidden])').length}/${VARIANTS}`;
}

const buildings = () =>
  BUILDING_VARIANT_TYPES.map(([type, heading]) => {
    const variants = Array.from({ length: VARIANTS }, (_, n) => `buildings/${type}-${n}.png`);
    return section(
      heading,
      nothing,
      variants.map((path) => cell(path, showArrived)),
    );
  });

/** The server's own list of its pictures, sorted into top folders and the folders inside them. */
async function pictureFolders(): Promise<Map<string, Shelves>> {
  const contents: Record<string, { files: string[] }> = await (await fetch('pictures.json')).json();
  const folders = new Map<string, Shelves>();
  for (const path of Object.values(contents).flatMap(({ files }) => files)) {
    const top = path.slice(0, path.indexOf('/'));
    const inner = path.slice(0, path.lastIndexOf('/'));
    const shelves = folders.get(top) ?? new Map<string, string[]>();
    folders.set(top, shelves.set(inner, [...(shelves.get(inner) ?? []), path]));
  }
  return folders;
}

function folderLinks(folders: Iterable<string>, shown: string | null): TemplateResult[] {
  const link = (label: string, address: string, here: boolean) =>
    html`<a href=${address} aria-current=${here ? 'page' : nothing}>${label}</a>`;
  return [
    link('Variants', 'variants.html', shown === null),
    ...[...folders].sort().map((name) => link(name, `variants.html?folder=${name}`, shown === name)),
  ];
}

async function hang(): Promise<void> {
  const root = document.getElementById('root')!;
  const shown = new URLSearchParams(location.search).get('folder');
  if (shown === null) render(buildings(), root);
  const folders = await pictureFolders();
  render(folderLinks(folders.keys(), shown), document.getElementById('folders')!);
  if (shown === null) return;

  const shelves = [...(folders.get(shown) ?? [])];
  const total = shelves.reduce((sum, [, files]) => sum + files.length, 0);
  document.querySelector('h1')!.textContent = shown;
  document.querySelector('.panel-sub')!.textContent = total
    ? `${total} pictures at their own size.`
    : 'No pictures are in this folder.';
  render(
    shelves.map(([name, files]) =>
      section(
        name,
        files.length,
        files.map((path) => cell(path)),
      ),
    ),
    root,
  );
}

void hang();
