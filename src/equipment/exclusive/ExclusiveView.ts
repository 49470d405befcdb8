import type { Part } from '#engine/parts';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import type { AssistHeroButton } from '#heroes/team/assist/AssistHeroButton';
import type { HeroPage } from '#heroes/team/detail/HeroDetailView';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { atkHpOf, type HeroAtkHpView } from '#heroes/team/widgets/HeroAtkHpView';

/** Stand-in until heroes have equipment of their own and daemons: of that tab, only the assistant's place. */
export class ExclusiveView extends BaseComponent implements HeroPage {
  atkHpView!: Part<HeroAtkHpView>;
  assistHeroButton!: Part<AssistHeroButton>;
  private hero!: HeroData;

  override onLoad(): void {
    this.addEvent(EventEnum.ASSIST_APPLY, async () => {
      await TeamModule.Instance.refreshHero(this.hero);
      EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI);
      if (this.isValid) this.setData(this.hero);
    });
  }
  setData(hero: HeroData): void {
    this.hero = hero;
    this.atkHpView.setData(hero, atkHpOf(hero));
    this.assistHeroButton.setData(hero);
  }
}
