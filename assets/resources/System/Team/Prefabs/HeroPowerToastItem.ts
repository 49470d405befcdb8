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

/** How far below the upper edge the toast stands on a phone's page: below the title, above the head of the hero who grows. */
const TOP = topBarHeight + 127;
/** How far below the upper edge it stands on a wide page, in the left half, above the hero who grows. */
const WIDE_TOP = topBarHeight + 79;
/** How far below the upper edge it stands over a phone's window, whose rows may say what has grown. */
const WINDOW_TOP = topBarHeight + 8;
/** How far left of the middle it stands on a wide screen with a window, which leaves only the sides free. */
const BESIDE_WINDOW = 680;
/** How far above the middle toasts of this kind are put: between a triumph's crest and card. */
const PLACE = 128;

/** What the toast comes up over. */
function groundOf(): 'window' | 'triumph' | 'page' | 'map' {
  const views = GameUIManager.Instance;
  const modal = [...views.showingViews.values()].findLast(({ isModal }) => isModal);
  if (!modal) return views.hasShowingView() ? 'page' : 'map';
  const frames = views.getUIComponent(modal)?.node.getComponentsInChildren(WindowSize);
  return frames?.some(({ isPopup }) => isPopup) ? 'window' : 'triumph';
}

const below = (top: number): number => screen.height / 2 - top - PLACE;
/** A triumph grows from the middle of a wide screen, and the strip with it. */
const triumphScale = (): number => windowScale(triumphHeight);
const places: Readonly<Record<ReturnType<typeof groundOf>, (isWide: boolean) => [x: number, y: number]>> = {
  window: isWide => (isWide ? [-BESIDE_WINDOW, 0] : [0, below(WINDOW_TOP)]),
  triumph: () => [0, (PLACE - triumphDrop) * triumphScale() - PLACE],
  page: isWide => (isWide ? [-stageMiddle(), below(WIDE_TOP)] : [0, below(TOP)]),
  map: () => [0, below(TOP)],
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
