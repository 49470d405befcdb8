import { Component } from '#engine/component';
import type { Node } from '#engine/node';

/** One look of a speech bubble. Its node is active while it speaks. */
export abstract class BubbleSkin extends Component {
  /** Milliseconds. It hides itself afterwards. */
  abstract showBubble(text: string, duration: number, delay: number): void;
  abstract reset(): void;
}

/** The bubbles over one hero's head, of which one speaks at a time. */
export class HeroBubbles {
  private readonly skins: BubbleSkin[] = [];
  private current: BubbleSkin | undefined;

  /** The children "Skin1", "Skin2" and so on carry the skins. */
  constructor(node: Node) {
    for (let skin: BubbleSkin | null | undefined; (skin = node.child(`Skin${this.skins.length + 1}`)?.getComponent(BubbleSkin)); ) {
      silence(skin);
      this.skins.push(skin);
    }
    node.active = true;
  }

  get isActive(): boolean {
    return this.current?.node.active ?? false;
  }
  show(text: string, skin: number, duration: number, delay: number): void {
    if (this.isActive) return;
    this.current = this.skins[skin - 1];
    if (!this.current) return;
    this.current.node.active = true;
    this.current.showBubble(text, duration, delay);
  }
  hide(): void {
    if (this.current) silence(this.current);
    this.current = undefined;
  }
}

function silence(skin: BubbleSkin): void {
  skin.reset();
  skin.node.active = false;
}
