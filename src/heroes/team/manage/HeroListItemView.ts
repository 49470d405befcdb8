/*
 * Paints one hero as a list entry and opens that hero's window on a click. Binding stores the
 * item, and later painting reads from it, so the callback handed to the window can repaint the
 * entry without being given the hero again. A click first has the team module refresh the hero; if
 * that fails, the player gets a message and no window opens.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import { type HeroData, isShort } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import type { HeroItemView } from '#heroes/team/widgets/HeroItemView';
import type { HeroLvProgressBarView } from '#heroes/team/widgets/HeroLvProgressBarView';
import { PropConsume } from '#items/records/PropConst';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { StarListView } from '#ui/widgets/props/StarListView';

/** The parameters with which a hero's window opens. */
export interface DetailParams {
  /** The index of the tab to open, as in `HeroTab`. Without it, the level tab opens. */
  selectedIdx?: number;
  /** Offers the player's daemons as soon as the window is open. */
  isAutoDaemon?: boolean;
}
export interface HeroItem {
  params?: DetailParams | null;
  heroData: HeroData;
}

/** A hero in the list of all heroes. */
export class HeroListItemView extends BaseComponent {
  btn!: Part<BaseButton>;
  heroItem!: Part<HeroItemView>;
  proNode!: Part<HeroLvProgressBarView>;
  /** Visible if the player doesn't have the hero. */
  ungetNode!: Part<Node>;
  deployedNode!: Part<Node>;
  heroStatusText!: Part<Label>;
  starListView!: Part<StarListView>;
  private item!: HeroItem;

  /**
   * Takes the item before the first wait, because rebinding the entry during the request would
   * replace `this.item`. The window thus still opens for the hero that was clicked.
   */
  readonly onClickItem = onePress(async () => {
    const { item } = this;
    if (!(await TeamModule.Instance.refreshHero(item.heroData))) return tell(languages.hero_manager_get_hero_info_error);
    // Reached only after a successful refresh, so a failed request leaves the time as it was.
    item.heroData.setNewHeroGetTime(0);
    if (this.isValid) await GameViewCtrl.Instance.showHeroDetailView(item, () => this.onRefresh());
  });

  override onLoad(): void {
    this.btn.addClick(() => void this.onClickItem());
  }
  onBindItem(_index: number, item: HeroItem): void {
    this.item = item;
    this.init(item.heroData);
  }
  init(hero: HeroData): void {
    this.onRefresh();
    this.deployedNode.active = hero.IsSelected || hero.ToAssistHeroID > 0;
    // Being lined up takes precedence over assisting if both apply.
    this.heroStatusText.string = hero.IsSelected ? languages.hero_is_selected_txt : languages.hero_is_assist_txt;
  }
  onRefresh(): void {
    // The hero's window holds this method as a callback and may call it when the entry no longer
    // exists.
    if (!this.isValid) return;
    this.heroItem.setUI(this.item.heroData);
    this.setUI();
  }
  setUI(): void {
    const hero = this.item.heroData;
    this.heroItem.setHeroStatus(!hero.IsOwn);
    this.proNode.node.active = hero.IsOwn;
    this.ungetNode.active = !hero.IsOwn;
    this.starListView.setStar(hero.Star);
    if (!hero.IsOwn) return;
    const meat = hero.getUpgradeConsumeByPropID(PropConsume.Meat);
    this.proNode.setUI(hero.Level, hero.CurChip, hero.CurLvlChipMax);
    // The effect needs enough chips, and no shortage of meat. With 30 of 30 chips and no meat cost
    // it is on; with 29 of 30 it is off, whatever the meat.
    this.proNode.updateLvProgressEffect(hero.CurChip >= hero.CurLvlChipMax && !(meat && isShort(meat)));
  }
}
