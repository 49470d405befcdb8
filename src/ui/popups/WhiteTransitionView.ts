import { tween } from '#engine/animation/tween';
import { BaseUIComponent } from '../views/BaseUIComponent';

declare module '../lists/ViewFacade' {
  interface Views {
    WhiteView: WhiteTransitionView;
  }
}

/**
 * Fades the screen to white and back. `atWhite` is called in between, to change what lies below. The child "whiteSprite" covers the screen.
 */
export class WhiteTransitionView extends BaseUIComponent {
  override onShow(atWhite?: () => void, atEnd?: () => void, delay = 0): void {
    const white = this.node.child('whiteSprite');
    if (!white) throw new Error('the view has no child "whiteSprite"');
    tween(white)
      .delay(delay)
      .to(0.5, { opacity: 255 }, 'sineOut')
      .call(() => atWhite?.())
      .delay(0.5)
      .to(0.5, { opacity: 0 })
      .call(() => {
        atEnd?.();
        this.close();
      })
      .start();
  }
}
