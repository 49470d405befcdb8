/*
 * Builds the frame of the arena screen: an empty area for the page of the chosen tab, the tabs at
 * its foot and one backdrop for each arena. The peak tab and both backdrops start out hidden.
 */
import { languages } from '#framework/text/languages';
import { fullScreen } from '#kit/frames';
import { edges, node } from '#kit/node';
import { backdrop } from '#kit/scenes';
import { footTabs } from '#kit/tabs';
import { ArenaMainView } from '#modes/arena/ArenaMainView';
import { view } from '#resources/Common/view';
import { topBarHeight } from '#ui/topBar/topBarHeight';

export default () => {
  const viewParent = node({ pin: { ...edges, top: topBarHeight + 4, bottom: 104 } });
  const strip = footTabs(['竞技场', languages.peak_arena_tittle]);
  strip.tabs[1].root.active = false;
  const { root, closeBtn } = fullScreen('', { untitled: true, double: true, pad: 0 }, [viewParent, strip]);
  const [normalBackdrop, peakBackdrop] = (['arena', 'peakArena'] as const).map(look => {
    // Backdrops are added after the frame's own content, so they are moved to the first place to
    // lie behind it.
    const scenery = root.add(backdrop(look, { hidden: true }).node);
    scenery.siblingIndex = 0;
    return scenery;
  });
  const parts = { viewParent, closeBtn, normalBackdrop, peakBackdrop };
  return view({ root }, ArenaMainView, { ...parts, tabGroup: strip.group, peakIconRedDotItem: strip.tabs[1].dot });
};
