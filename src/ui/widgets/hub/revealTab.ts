import type { Node } from '#engine/node';
import type { ScrollView } from '#engine/widgets/scrollView';

const GLIDE_SECONDS = 0.2;

/** Scrolls a tab into view, together with half of the next one as a hint that there are more. */
export function revealTab(strip: ScrollView, tab: Node, seconds = GLIDE_SECONDS): void {
  if (tab.parent === strip.content) strip.scrollIntoSight(tab, tab.width / 2, seconds);
}
