/*
 * Shows what a hero has gained with a new star by setting its state before the server's answer
 * against the state after it. onShow saves the old star, the old table row and the talents, writes
 * the new data into the hero, and then builds the stars, attribute rows and talent rows from both.
 * Closing the window runs the caller's callback, so work that must wait for the celebration
 * belongs there.
 */
import type { HeroFigure } from '#battle/display/HeroFigure';
import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { HeroData } from '#heroes/team/HeroData';
import { HeroStarTalentData } from '#heroes/team/model/talents';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroNode } from '#heroes/team/widgets/HeroNode';
import { cheer, showCrest } from '#heroes/team/widgets/motions';
import { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { UpgradeAttrItem } from '#ui/widgets/attributes/UpgradeAttrItem';
import type { StarListView } from '#ui/widgets/props/StarListView';
import { HeroStarTalentAttrNode } from './talentRows';

/**
 * Declaration merging adds the view to the shared Views interface, so that the type checker knows
 * its name and class. It does nothing at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    HeroUpgradeSuccView: HeroUpgradeSuccView;
  }
}

/** Celebrates a new star. `onShow` updates the hero's record after reading the old values. */
export class HeroUpgradeSuccView extends BaseUIComponent {
  rewardAnimation!: Part<ClipAnimation>;
  crest!: Part<SkeletonPlayer>;
  /** The figure in the crest. */
  cheering!: Part<HeroFigure>;
  hero!: Part<HeroNode>;
  nameTxt!: Part<Label>;
  powerTxt!: Part<Label>;
  oldStarListView!: Part<StarListView>;
  newStarListView!: Part<StarListView>;
  attrContainer!: Part<Node>;
  attrPrefab!: Part<RowTemplate>;
  starTalentPrefab!: Part<RowTemplate>;
  private closeCallbackFunc: (() => void) | undefined;

  override onShow(hero: HeroData, heroInfo: pb.RichHeroInfo, closeCallback?: () => void): void {
    this.closeCallbackFunc = closeCallback;
    // These reads must stay above updateWithRichInfo. After it hero.Star is the new star, and both
    // star lists would show the same number.
    const { Star: oldStar, NextStartConfig: before } = hero;
    const talents = TeamModule.Instance.getStarTalentByHeroData(hero);
    hero.updateWithRichInfo(heroInfo);

    this.rewardAnimation.play('HeroUpgradeSuccView_appear');
    showCrest(this.crest);
    void cheer(this.cheering, hero.UnitID);
    this.hero.setData(hero);
    this.nameTxt.string = hero.HeroName;
    this.powerTxt.string = String(hero.PowerVal);
    this.oldStarListView.setStar(oldStar, true);
    this.newStarListView.setStar(hero.Star);

    // Without this, a second onShow on the same instance would put its rows below the old ones.
    this.attrContainer.destroyChildren();
    const add = (template: RowTemplate): Node => this.attrContainer.add(makeRow(template));
    // Rates are divided by 100 for display: a rate of 1200 with a gain of 300 makes a row that
    // goes from 12 to 15. An attribute without a gain gets no row.
    for (const [type, rate, more] of [
      [pb.ATTR_TYPE.ATTR_TYPE_ATK_PERCENT, before.AtkTHPercent, before.DeltaAtkTHPercent],
      [pb.ATTR_TYPE.ATTR_TYPE_HP_PERCENT, before.HpTHPercent, before.DeltaHpTHPercent],
    ])
      if (more > 0)
        add(this.attrPrefab)
          .need(UpgradeAttrItem)
          .setData(AttributeUtility.getAttrLabel(type), 0, rate / 100, (rate + more) / 100, true);
    // The star compared here is already the new one, so a rise from 4 to 5 picks the talents
    // listed for star 5. Each is built afresh from its Cfg after the update instead of reusing the
    // object read before it.
    for (const { Cfg } of talents.filter(talent => talent.Star === hero.Star))
      add(this.starTalentPrefab)
        .need(HeroStarTalentAttrNode)
        .setData(new HeroStarTalentData().init(hero, Cfg, false, false));
  }
  /** Updates the rest of the team, however the window was closed. */
  override onClose(): void {
    // The callback is optional. Clearing the field afterwards keeps a second close from running it
    // again.
    this.closeCallbackFunc?.();
    this.closeCallbackFunc = undefined;
  }
}
