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
import { WindowSize, windowScale } from '#ui/views/WindowSize';

/** Pixels from the upper edge to the toast on a phone's page: below the title, above the head of the hero who grows. */
const PAGE_TOP = topBarHeight + 127;
/** Pixels from the upper edge to the toast on a wide page, in the left half, above the hero who grows. */
const WIDE_TOP = topBarHeight + 79;
/** Pixels from the upper edge to the toast over a phone's window, so that it doesn't cover the window's rows. */
const WINDOW_TOP = topBarHeight + 8;
/** Pixels from the middle to the toast on a wide screen with a window, which leaves only the sides free. */
const BESIDE_WINDOW = 680;
/** Pixels above the middle at which `ToastPopupView` places these toasts: between a celebration's crest and card. */
const TOAST_RISE = 128;

/** What lies behind the toast. */
function groundOf(): 'window' | 'triumph' | 'page' | 'map' {
  const views = GameUIManager.Instance;
  const modal = [...views.showingViews.values()].findLast(({ isModal }) => isModal);
  if (!modal) return views.hasShowingView() ? 'page' : 'map';
  const frames = views.getUIComponent(modal)?.node.getComponentsInChildren(WindowSize);
  return frames?.some(({ isPopup }) => isPopup) ? 'window' : 'triumph';
}

const below = (top: number): number => screen.height / 2 - top - TOAST_RISE;
/** Scale of a celebration on a wide screen, which the toast follows. */
const triumphScale = (): number => windowScale(triumphHeight);
const places: Readonly<Record<ReturnType<typeof groundOf>, (isWide: boolean) => [x: number, y: number]>> = {
  window: isWide => (isWide ? [-BESIDE_WINDOW, 0] : [0, below(WINDOW_TOP)]),
  triumph: () => [0, (TOAST_RISE - triumphDrop) * triumphScale() - TOAST_RISE],
  page: isWide => (isWide ? [-stageMiddle(), below(WIDE_TOP)] : [0, below(PAGE_TOP)]),
  map: () => [0, below(PAGE_TOP)],
};

export default () => {
  const before = label('', { look: 'rim', size: 30 });
  const after = label('', { look: 'rim', size: 34 });
  const strip = row({ bg: 'band', h: 46, pad: [0, 80], gap: 14 }, [
    sprite('icon/crossed-swords/gold', 40),
    before,
    sprite('arrowRight', 24),
    after,
  ]);
  const ground = groundOf();
  const root = free({ w: 0, h: 46 }, [strip]);
  attach(root, BothLooks, {
    arrange(isWide) {
      enlarge(strip, ground === 'triumph' ? triumphScale() : 1);
      strip.setPosition(...places[ground](isWide));
    },
  });
  return attach(root, HeroPowerToastItemView, { before, after });
};
