/*
 * Shows who assists a hero and opens the view for choosing an assistant. The owner hands over a
 * hero with setData, which draws the slot and keeps the hero for later clicks. Both the icon and
 * the click depend on whether the assist feature is unlocked.
 */
import type { Part } from '#engine/parts';
import type { SpriteFrame } from '#engine/picture';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { services } from '#framework/services';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroNode } from '#heroes/team/widgets/HeroNode';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';

const isAssistOpen = (): boolean => services.FeatureUnlockModule.isFeatureUnlock(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_HERO_ASSIST);

/** The slot for the hero who assists this one. */
export class AssistHeroButton extends BaseComponent {
  btn!: Part<BaseButton>;
  btnIcon!: Part<Sprite>;
  assistant!: Part<HeroNode>;
  lockSpriteFrame!: Part<SpriteFrame>;
  addSpriteFrame!: Part<SpriteFrame>;
  redDotItem!: Part<RedDotItemView>;
  private hero!: HeroData;

  override onLoad(): void {
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_HERO_ASSIST, this.redDotItem);
    // Reads the hero and the unlock state at click time, so one handler serves whichever hero was
    // set last. The icon, in contrast, changes only with the next setData.
    this.btn.addClick(() => {
      if (isAssistOpen()) void GameViewCtrl.Instance.showAssistHeroSelectView(this.hero);
      else tell(services.FeatureUnlockModule.getAssistFeatureUnlockTips());
    });
  }
  setData(hero: HeroData): void {
    this.hero = hero;
    this.btnIcon.frame = isAssistOpen() ? this.addSpriteFrame : this.lockSpriteFrame;
    // AssistHeroID is 0 while nobody assists the hero. If the lookup finds no hero, the portrait
    // is hidden and left without new data.
    const assistant = TeamModule.Instance.getHeroDataById(hero.AssistHeroID);
    this.assistant.node.active = !!assistant;
    if (assistant) this.assistant.setData(assistant);
  }
}
