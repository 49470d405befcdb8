import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { FitsScreen } from '../views/FitsScreen';
import { isBesideHostButton } from '../views/SafeAreaComponent';

/** The width from the screen's left edge to the player's power. */
const FACE = 122;
/** The width that the power and the purse need together. */
const NEEDED = 534;
/** The room between the purse and the screen's edge. */
const MARGIN = 10;
/** The room between the purse and a host's own button. */
const GAP = 6;

/** Where the purse ends, from the screen's right edge, and how large it is there. */
export function purseRoom(): { right: number; scale: number } {
  if (!isBesideHostButton()) return { right: MARGIN, scale: 1 };
  const right = screen.hostCorner.width + GAP;
  return { right, scale: Math.min(1, (screen.width - right - FACE) / NEEDED) };
}

/** Makes the purse and the power smaller where a host's own button lies beside the top bar, so that all fit. */
export class TopBarWidth extends FitsScreen {
  purse!: Part<Node>;
  userPlate!: Part<Node>;

  protected fit(): void {
    const { right, scale } = purseRoom();
    pin(this.purse, { right });
    this.purse.scale = scale;
    this.userPlate.scale = scale;
  }
}
