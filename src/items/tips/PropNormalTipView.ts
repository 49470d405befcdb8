import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languageRawGet, languages } from '#framework/text/languages';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { PropConfigManager } from '../records/PropConfigManager';
import { PropUtils } from '../records/PropUtils';
import { ARROW_SHARE, type Corner, type PropBubbleViewAutoFit, TIP_DISTANCE } from './PropBubbleViewAutoFit';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PropNormalTipView: PropNormalTipView;
  }
}

/** Either `propId`, or the keys of the texts. */
export interface NameTipOptions {
  propId?: number;
  languageKeyName?: string;
  languageKeyDesc?: string;
  languageKeySource?: string;
  /** The node that was tapped. */
  propNode?: Node | null;
}

export const NAME_TIP_WIDTH = 268;
const NAME_TIP_HEIGHT = 138;

/**
 * The tip's corner that points to the node. The tip opens downwards and to the right if there is room. `edge` is the screen's upper right
 * corner, relative to its middle.
 */
export function nameTipCorner({ x, y }: Point, edge: Point): Corner {
  return `${x + NAME_TIP_WIDTH * (1 - ARROW_SHARE) < edge.x ? 'left' : 'right'}${y - TIP_DISTANCE - NAME_TIP_HEIGHT < -edge.y ? 'Down' : 'Top'}`;
}

export class PropNormalTipItem extends BaseComponent {
  propNameText!: Part<Label>;
  propDescText!: Part<Label>;
  propSourceText!: Part<Label>;
  /** The item's source, with a heading. */
  sourceLine!: Part<Node>;

  setTipData(id: number): void {
    if (PropConfigManager.Instance.getPropConfig(id))
      this.write(PropUtils.getPropName(id), PropUtils.getPropDesc(id), PropUtils.getPropSource(id));
  }
  setTipDataWithLanguageKey(nameKey = '', descKey = '', sourceKey = ''): void {
    this.write(nameKey && languages[nameKey], descKey && languages[descKey], languageRawGet(sourceKey));
  }
  private write(name: string, desc: string, source = ''): void {
    this.propNameText.string = name;
    this.propDescText.string = desc;
    this.propSourceText.string = source;
    this.sourceLine.active = source !== '';
  }
}

/** A tip with an item's name, use and source. */
export class PropNormalTipView extends BaseUIComponent {
  bubble!: Part<PropBubbleViewAutoFit>;
  tip!: Part<PropNormalTipItem>;

  override onShow(options?: NameTipOptions): void {
    if (!options) return;
    const { bubble, tip } = this;
    if (options.propId) tip.setTipData(options.propId);
    else tip.setTipDataWithLanguageKey(options.languageKeyName, options.languageKeyDesc, options.languageKeySource);
    bubble.displayBy(options.propNode, nameTipCorner);
  }
}
