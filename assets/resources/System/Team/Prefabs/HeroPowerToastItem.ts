import { screen } from '#engine/screen';
import { attach, free, row } from '#kit/node';
import { label, sprite } from '#kit/show';
import { triumphDrop, triumphHeight } from '#kit/triumphs';
import { HeroPowerToastItemView } from '#ui/topBar/HeroPowerToastItemView';
import { topBarHeight } from '#ui/topBar/topBarHeight';
import { BothLooks } from '#ui/views/BothLooks';
import { enlarge } from '#ui/views/enlarge';
import { GameUIManager } from '#ui/views/GameUIManager';
import { stageMiddle } from '#ui/views/Half';
import { windowScale } from '#ui/views/WindowSize';

/** From the upper edge: below a page's title, above the head of who grows there. */
const TOP = topBarHeight + 127;
/** On a wide page it stands in the left half, above who grows there. */
const WIDE_TOP = topBarHeight + 79;
/** Where toasts of this kind are put, above the middle: between a triumph's crest and card. */
const PLACE = 128;

export default () => {
  const [before, after] = [label('', { look: 'rim', size: 30 }), label('', { look: 'rim', size: 34 })];
  const strip = row({ bg: 'band', h: 46, pad: [0, 80], gap: 14 }, [
    sprite('icon/crossed-swords/gold', 40),
    before,
    sprite('arrowRight', 24),
    after,
  ]);
  const views = GameUIManager.Instance;
  const isOverWindow = [...views.showingViews.values()].some(({ isModal }) => isModal);
  const isOnPage = views.hasShowingView() && !isOverWindow;
  const root = free({ w: 0, h: 46 }, [strip]);
  attach(root, BothLooks, {
    arrange(isWide) {
      // A triumph grows from the middle of a wide screen, and the strip with it.
      const times = isOverWindow ? windowScale(triumphHeight) : 1;
      enlarge(strip, times);
      if (isOverWindow) strip.y = (PLACE - triumphDrop) * times - PLACE;
      else strip.y = screen.height / 2 - (isWide && isOnPage ? WIDE_TOP : TOP) - PLACE;
      strip.x = isWide && isOnPage ? -stageMiddle() : 0;
    },
  });
  return attach(root, HeroPowerToastItemView, { before, after });
};
