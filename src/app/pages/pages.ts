import { drawing } from './drawing';
import { sandbox } from './enterGame';
import { kit } from './kit';
import { shows } from './shows';
import { views } from './views';

/** Development pages, `?page=hall`: each builds a scene of its own. */
const pages: Readonly<Record<string, () => unknown>> = { ...kit, ...shows, ...views, drawing, sandbox };
export const pageNames = Object.keys(pages);

export async function openPage(name: string): Promise<void> {
  const open = pages[name];
  if (!open) throw new Error(`there is no page "${name}"; there are ${pageNames.join(', ')}`);
  await open();
  // Tells a script that there is something to look at.
  document.title = name;
}
