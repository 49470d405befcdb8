/*
 * Fills the list of all heroes and the count of owned ones, and rebuilds both whenever a hero
 * changes or a new one arrives. It also finds the rows that the novice guide points at and clicks
 * for the player.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { TeamModule } from '#heroes/team/TeamModule';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { DetailParams, HeroItem, HeroListItemView } from './HeroListItemView';

/** Lists all heroes, owned or not. */
export class HeroCultivateView extends BaseComponent implements NoviceTarget {
  heroListView!: Part<CommonListView<HeroItem>>;
  heroNumTxt!: Part<Label>;
  /** The parameters with which heroes' windows open. The owner sets them before the page is shown, and they are reset when it is hidden. */
  params: DetailParams | null = null;

  override onEnable(): void {
    this.initList();
    this.addEvent(EventEnum.UPDATE_HERO_UI, this.initList);
    this.addEvent(EventEnum.GET_NEW_HERO, this.initList);
  }
  override onDisable(): void {
    super.onDisable();
    // `onEnable` registers the events each time the page is shown, so they are dropped here to
    // keep them from piling up.
    this.offEvent();
    this.params = null;
  }

  /**
   * Each item takes `params` as they are now; a later change reaches the rows only through another
   * call. The count reads owned/listed, such as 12/40.
   */
  initList(): void {
    const team = TeamModule.Instance;
    const heroes = team.getSortHeroList();
    this.heroNumTxt.string = Formatter.formatText(languages.hero_manage_hero_num, `${team.Data.OwnHeroAry.length}/${heroes.length}`);
    this.heroListView.setDataSource(heroes.map(heroData => ({ params: this.params, heroData })));
  }
  /**
   * Picks the first hero in list order who can be upgraded; the search gives -1 if there is none.
   */
  getUpgradeAbleHeroItem(): HeroListItemView | null {
    return this.heroListView.getItemByListId(this.heroListView.DataSource.findIndex(item => item.heroData.checkUpgradeAble()));
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    return this.itemFor(point, step)?.node;
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    await this.itemFor(point, step)?.onClickItem();
  }
  /**
   * Both guides use step 4: one needs an upgradable hero, the other takes the first row. Other
   * steps have no target here, so the callers do nothing.
   */
  private itemFor(point: NoviceStartPoint, step: number): HeroListItemView | null {
    if (step !== 4) return null;
    if (point === NoviceStartPoint.NoviceUpgradeHero) return this.getUpgradeAbleHeroItem();
    return point === NoviceStartPoint.NoviceHeroEquipment ? this.heroListView.getItemByListId(0) : null;
  }
}
