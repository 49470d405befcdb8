import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { screen } from '#engine/screen';
import { FitsScreen } from '../views/FitsScreen';
import { isBesideHostButton } from '../views/SafeAreaComponent';

/** Distance from the screen's left edge to the player's power, in pixels. */
const POWER_LEFT = 122;
/** Width that power and currencies need together, in pixels. */
const CONTENT_WIDTH = 534;
/** Distance from the currencies to the screen's edge, in pixels. */
const MARGIN = 10;
/** Distance from the currencies to a button of the host app, in pixels. */
const GAP = 6;

/** Right margin and scale of the currencies. */
export function currencyPlacement(): { right: number; scale: number } {
  if (!isBesideHostButton()) return { right: MARGIN, scale: 1 };
  const right = screen.hostCorner.width + GAP;
  return { right, scale: Math.min(1, (screen.width - right - POWER_LEFT) / CONTENT_WIDTH) };
}

/** Scales down the top bar's content if a button of the host app takes part of its width. */
export class TopBarWidth extends FitsScreen {
  currencies!: Part<Node>;
  userPlate!: Part<Node>;

  protected fit(): void {
    const { right, scale } = currencyPlacement();
    pin(this.currencies, { right });
    this.currencies.scale = scale;
    this.userPlate.scale = scale;
  }
}
