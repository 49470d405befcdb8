import { drawing } from './drawing';
import { sandbox } from './enterGame';
import { kit } from './kit';
import { shows } from './shows';
import { views } from './views';

/** The development pages, opened by `?page=hall` and the like. Each builds a scene of its own. */
const pages: Readonly<Record<string, () => unknown>> = { ...kit, ...shows, ...views, drawing, sandbox };
export const pageNames = Object.keys(pages);

export async function openPage(name: string): Promise<void> {
  const open = pages[name];
  if (!open) throw new Error(`there is no page "${name}"; there are ${pageNames.join(', ')}`);
  await open();
  // The title tells a script that the page is ready.
  document.title = name;
}
