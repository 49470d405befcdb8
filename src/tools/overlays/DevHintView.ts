/*
 * Each call of onShow loads the item's prefab and adds one line to the center node, where the line
 * runs its own tweens and then destroys itself. The node's children are the only record of the
 * lines still showing, and the view closes when none are left.
 */
import { tween } from '#engine/animation/tween';
import type { Prefab } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { RichText } from '#engine/widgets/richText';
import { BaseComponent } from '#framework/base/BaseComponent';
import { nameClass } from '#framework/base/classNames';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    DevHint: DevHintView;
  }
}

export class DevHintItemView extends BaseComponent {
  /** The text may have colours in markup. The background grows with it. */
  hintTxt!: Part<RichText>;

  setText(text = ''): void {
    this.hintTxt.string = text;
  }
}

/** Shows developers' hints as lines that fade by themselves. New lines appear below the others. */
export class DevHintView extends BaseUIComponent {
  center!: Part<Node>;
  itemSpace = 10;

  override async onShow(...pieces: (string | undefined)[]): Promise<void> {
    const prefab = await this.loadAssetByPath<Prefab>('System/Dev/Prefabs/DevHintItemView').catch(error => this.logger.error(error));
    // The view may have been destroyed while the prefab was loading, and its nodes can't be used
    // then.
    if (!this.isValid) return;
    if (prefab) this.addLine(prefab, pieces.join(''));
    else this.closeWhenEmpty();
  }

  private addLine(prefab: Prefab, text: string): void {
    // The copy is taken before the new line is added, so that only the older ones move. With a
    // text 40 high they move by 50.
    const older = [...this.center.children];
    const item = this.center.add(prefab.instantiate()).need(DevHintItemView);
    item.setText(text);
    const line = item.node;
    for (const node of older)
      tween(node)
        .by(0.1, { y: item.hintTxt.node.height + this.itemSpace })
        .start();
    line.scale = 0.5;
    line.opacity = 0;
    tween(line).to(0.12, { scale: 1.07 }, 'sineOut').to(0.12, { scale: 1 }).delay(1).to(0.12, { scale: 0.9 }).start();
    const end = (): void => {
      line.destroy();
      this.closeWhenEmpty();
    };
    // Both tweens last 1.36 seconds: 0.12 + 0.12 + 1 + 0.12 for the scale and 0.12 + 1.12 + 0.12
    // for the opacity. The line is therefore removed just as it has faded out.
    tween(line).to(0.12, { opacity: 255 }, 'sineOut').delay(1.12).to(0.12, { opacity: 0 }).call(end).start();
  }

  private closeWhenEmpty(): void {
    if (this.center.children.length === 0) this.close();
  }
}
nameClass('DevHintView', DevHintView);
