/*
 * Shows what a hero has gained from awakening so far: the attribute totals and the skills already
 * reached, both in a list with a placeholder for the empty case. onShow does the work in one pass
 * from the given hero and waits for no reply.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { HeroData } from '#heroes/team/HeroData';
import { type AttrRow, AttrRowType, attrRows } from '#heroes/team/widgets/HeroAttrItem';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { awakeningTotals } from './awakening';
import type { AwakeningSkill } from './awakeningRows';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroAwakeningInfoView: HeroAwakeningInfoView;
  }
}

/** Lists all attributes that a hero has from awakening. */
export class HeroAwakeningInfoView extends BaseUIComponent {
  attrListView!: Part<CommonListView<AttrRow>>;
  skillListView!: Part<CommonListView<AwakeningSkill>>;
  noAttrs!: Part<Node>;
  noSkills!: Part<Node>;

  override onShow(heroData: HeroData): void {
    // The limit is inclusive: at awakening level 10, a skill of level 10 is listed and one of
    // level 15 isn't.
    const spots = heroData.HeroAwakeSkillData.AllSkillAry.filter(spot => spot.getHeroLevel() <= heroData.AwakeLevel);
    this.attrListView.setDataSource(attrRows(awakeningTotals(heroData), AttrRowType.Advanced));
    this.skillListView.setDataSource(spots.map(awakeSkillSpotData => ({ heroData, awakeSkillSpotData })));
    this.noAttrs.active = this.attrListView.numItems === 0;
    this.noSkills.active = spots.length === 0;
  }
}
