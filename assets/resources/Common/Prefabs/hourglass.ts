import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { type PinEdges, pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import { attach, edges, node, stack } from '#kit/node';
import { sprite } from '#kit/show';
import { Hourglass } from '#ui/popups/Hourglass';
import { currencyPlacement } from '#ui/topBar/TopBarWidth';
import { BothLooks } from '#ui/views/BothLooks';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

/** The sand runs through, then the glass is turned over. */
const turning = new Clip({
  name: 'turning',
  wrapMode: WrapMode.Loop,
  tracks: [track('glass', 'angle', [0, 0], [0.9, 0], [1.4, -180, 'backInOut'])],
});

function glass(pin: PinEdges): Node {
  const disc = stack({ w: 40, h: 40, bg: 'disc', pin, hidden: true }, [sprite('icon/hourglass', 26, 26, { name: 'glass' })]);
  attach(disc, ClipAnimation, { clips: [turning], defaultClip: turning, playOnLoad: true });
  return disc;
}

/**
 * The hourglass that turns while the client waits for a reply: in the top bar, in the corner of pages without one, or beside the exit
 * button of a fight.
 */
export function hourglass(): Node {
  const inTopBar = glass({});
  const onPage = glass({ left: 14, top: 14 });
  const onMap = glass({ left: 104, bottom: 60 });
  const root = node({ name: 'Hourglass', pin: edges }, [inTopBar, onPage, onMap]);
  attach(root, SaveAreaComponent, {});
  const arrange = (): void => {
    const { right, scale } = currencyPlacement();
    pin(inTopBar, scale < 1 ? { right, top: 98 } : { right: right + 356, top: 14 });
  };
  attach(root, BothLooks, { arrange });
  attach(root, Hourglass, { inTopBar, onPage, onMap });
  return root;
}
