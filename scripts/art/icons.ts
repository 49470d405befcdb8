/** Writes the outlines of the icons that the game uses into small committed files. Run it after a change of icons/names.ts. */
import { readFileSync, writeFileSync } from 'node:fs';
import { commonIcons, laterIcons } from '#art/icons/names';
import { wholeNumbers } from './outline';

const set = new URL('../../node_modules/@iconify-json/game-icons/icons.json', import.meta.url);
const folder = new URL('../../assets/resources/art/icons/', import.meta.url);
const icons: Record<string, { body: string }> = JSON.parse(readFileSync(set, 'utf8')).icons;

function write(file: string, names: readonly string[]): void {
  // Checked before anything is written, so an unknown name leaves the old file as it was, and the
  // error lists all missing names at once.
  const missing = names.filter(name => !icons[name]);
  if (missing.length) throw new Error(`not in the icon set: ${missing.join(', ')}`);
  // Sorting keeps the file independent of the order in names.ts. Only the first path's outline is
  // taken, and an icon without a path stops the script.
  const outlines = names.toSorted().map(name => [name, wholeNumbers(icons[name].body.match(/ d="([^"]+)"/)![1])]);
  // Puts each icon on its own line, so a changed icon changes one line of the committed file.
  const text = JSON.stringify(Object.fromEntries(outlines), null, 0).replaceAll('","', '",\n"');
  writeFileSync(new URL(file, folder), `${text}\n`);
  console.log(`${file}: ${names.length} icons, ${text.length} bytes`);
}

write('common.gen.json', commonIcons);
write('items.gen.json', laterIcons);
