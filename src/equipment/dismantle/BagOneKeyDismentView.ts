/*
 * Fills in the hint for the bag page and lets the base view restore itself from the source. The
 * source then supplies both the ids that match the chosen qualities and the text of the warning.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import { type DismantleSource, DismantleView } from './DismantleView';
import { isValuable } from './warning';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BagOnekeyDismentView: BagOneKeyDismentView;
  }
}

const nameKeys: Partial<Record<pb.BAG_PAGE_TYPE, string>> = {
  [pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_EQUIPMENT]: 'common_equip_name',
  [pb.BAG_PAGE_TYPE.BAG_PAGE_TYPE_RUNE]: 'common_rune_name',
};

/** Dismantles runes by quality. */
export class BagOneKeyDismentView extends DismantleView<DismantleSource> {
  breakTipsLabel!: Part<Label>;

  override onShow(source: DismantleSource, pageType: pb.BAG_PAGE_TYPE): void {
    const key = nameKeys[pageType];
    // A page type without an entry in `nameKeys` gets the hint with an empty name.
    this.breakTipsLabel.string = Formatter.formatText(languages.equip_rune_break_tips, key ? languages[key] : '');
    this.restore(source);
  }
  protected matching(): number[] {
    return this.source.getDatasByQualitys(this.qualities);
  }
  protected warning(): string | false {
    // False means that no warning is needed; the source is asked for its tip only if a valuable
    // quality is chosen.
    return this.qualities.some(isValuable) && this.source.getDecomposeTip();
  }
}
