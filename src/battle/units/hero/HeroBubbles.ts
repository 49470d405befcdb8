import type { Node } from '#engine/node';
import { HeroBubbleView } from './HeroBubbleView';

/** The speech bubbles of one hero, one for each skin. Only one is visible at a time. */
export class HeroBubbles {
  private readonly skins: HeroBubbleView[] = [];
  private current: HeroBubbleView | undefined;

  /** Finds the skins in the children "Skin1", "Skin2" and so on. */
  constructor(node: Node) {
    for (let number = 1; ; number++) {
      const skin = node.child(`Skin${number}`)?.getComponent(HeroBubbleView);
      if (!skin) break;
      silence(skin);
      this.skins.push(skin);
    }
    node.active = true;
  }

  get isActive(): boolean {
    return this.current?.node.active ?? false;
  }
  show(text: string, skin: number, ...when: [duration: number, delay: number, atRest: boolean]): void {
    if (this.isActive) return;
    this.current = this.skins[skin - 1];
    this.current?.showBubble(text, ...when);
  }
  hide(): void {
    if (this.current) silence(this.current);
    this.current = undefined;
  }
}

function silence(skin: HeroBubbleView): void {
  skin.reset();
  skin.node.active = false;
}
