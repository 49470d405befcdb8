import { drawing } from './drawing';
import { sandbox } from './enterGame';
import { kit } from './kit';
import { shows } from './shows';
import { views } from './views';

/** The development pages by name. For example, `?page=hall` opens a page. Each one builds its own scene. */
const pages: Readonly<Record<string, () => unknown>> = { ...kit, ...shows, ...views, drawing, sandbox };
export const pageNames = Object.keys(pages);

export async function openPage(name: string): Promise<void> {
  const open = pages[name];
  if (!open) throw new Error(`there is no page "${name}"; there are ${pageNames.join(', ')}`);
  await open();
  // Scripts wait for this title, which marks the page as ready.
  document.title = name;
}
