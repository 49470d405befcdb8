/*
 * Shows how many lattices of a page are filled and lists the attributes configured for each
 * quality. onShow waits for the page from RuneModule, writes the headline, and then starts filling
 * one section for each quality without waiting for the rows.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setQualityLabel } from '#framework/util/qualityLabels';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { COLOR_445B6A } from '#ui/widgets/looks/ColorConst';
import { LoadedRows } from '../LoadedRows';
import { RUNE_QUALITIES, RuneConst } from './RuneConst';
import { RuneModule } from './RuneModule';
import { RuneQualityAttrItem } from './rows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RuneQualityAttrView: RuneQualityAttrView;
  }
}

/** Shows the bonus of a full page for each quality. */
export class RuneQualityAttrView extends BaseUIComponent {
  /** The sections of the qualities, in the order of `RUNE_QUALITIES`. */
  attrParents!: Part<readonly Node[]>;
  qualityActiveAttrText!: Part<Label>;

  override async onShow(pageId: number): Promise<void> {
    const page = await RuneModule.Instance.getRunePageData(pageId);
    // The window may have gone away during the wait, and its labels must not be touched then. A
    // missing page ends here too.
    if (!page || !this.isValid) return;
    const reached = page.getRuneActivedQuality();
    const headline = this.qualityActiveAttrText;
    headline.string = Formatter.formatText(
      languages.rune_quality_active,
      page.getCurrentPickUpCount(),
      RuneConst.RUNE_TOTAL_PLATE_LATTICE_COUNT,
    );
    if (reached) setQualityLabel(headline, reached);
    // The colours of qualities are light and need an outline. This colour is dark and doesn't.
    else Object.assign(headline, { colour: COLOR_445B6A, outline: undefined });

    for (const [i, quality] of RUNE_QUALITIES.entries()) {
      // Rows of other qualities contribute an empty list, so several rows of one quality are
      // joined into one list of attributes.
      const lines = RuneModule.Instance.getRuneTotalAttrConfigs(pageId).flatMap(row => (row.PropQuality === quality ? row.AttrInfos : []));
      const rows = new LoadedRows(this, this.attrParents[i], RuneConst.RUNE_QUALITY_ATTR_ITEM, RuneQualityAttrItem);
      // Only the section that equals the reached quality is marked. If the third quality is
      // reached, the first two stay white.
      void rows.fill(lines, (row, { AttrType, Value }) => row.init(AttrType, Value, quality === reached));
    }
  }
}
