/*
 * Rows for the two candidate lists, one for a mode's line-ups and one for the world's line-up. The
 * base class draws the card, guards the tap and loads missing attributes; the subclasses decide
 * what a tap means. A mode's row changes the shared records through its parent view, which then
 * redraws, while a world row asks `TeamModule` to change the real team.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { askFirst } from '#heroes/team/widgets/askFirst';
import type { HeroItemView } from '#heroes/team/widgets/HeroItemView';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import type { BaseSelectTeamView } from './BaseSelectTeamView';
import type { HeroDeployedView } from './HeroDeployedView';
import type { SelectTeamHeroData } from './SelectTeamData';

/** A hero in a list of candidates for a line-up. Ignores taps while the previous one is being handled. */
abstract class Candidate<Data> extends BaseComponent {
  clickBtn!: Part<BaseButton>;
  hero!: Part<HeroItemView>;
  selectedNode!: Part<Node>;
  powerVal!: Part<Label>;
  list!: ListView<Data>;
  protected data!: Data;

  override onLoad(): void {
    // Reads `this.data` at the time of the tap, because `onBindItem` can give the same row another
    // hero later.
    this.clickBtn.addClick(onePress(() => this.onTap(this.data)));
  }
  protected abstract onTap(data: Data): Promise<void>;

  protected showCard(hero: HeroData, power: number, isSelected: boolean): void {
    this.hero.setUI(hero);
    this.hero.hideUpgradeNode();
    this.powerVal.string = String(power);
    this.selectedNode.active = isSelected;
  }
  /** Fetches the hero's attributes if they are missing. Returns false if the request fails or the view is closed. */
  protected async ensureAttributes(hero: HeroData): Promise<boolean> {
    // Taken before the request, so that a view closed during the wait is noticed afterwards.
    const token = this.getCancelToken();
    // Attributes already present skip the request, but the token is still checked.
    return (!!hero.AttributeData || (await TeamModule.Instance.refreshHero(hero))) && !token.isCancellationRequested;
  }
}

/** A hero in the list for a mode's line-up. */
export class BaseSelectHeroesItemView extends Candidate<SelectTeamHeroData> {
  lineUpBg!: Part<Sprite>;
  lineUpText!: Part<Label>;

  private get lineUpView(): BaseSelectTeamView {
    return this.list.getParentView();
  }

  onBindItem(_index: number, entry: SelectTeamHeroData): void {
    this.data = entry;
    const shownTab = this.lineUpView.getCurrentSelectTeamIndex();
    this.showCard(entry.heroData, entry.getPower(), entry.getSelected(shownTab));
    // Must follow `showCard`, which hides the upgrade node. Heroes selected in the shown tab get
    // no mark.
    if (!entry.getSelected(shownTab)) this.hero.setUpgradeImg(entry.getUpgradePath());
    this.lineUpBg.node.active = entry.isTakenFrom(shownTab);
    // The picture and text name the tab that holds the hero, so they're needed only when another
    // tab has him. With index 1, for example, the path ends in `lineUp_2` and the text gets the
    // number 2.
    if (!entry.isTakenFrom(shownTab)) return;
    void this.setSpriteFrame(this.lineUpBg, entry.getLineUpImagePath());
    this.lineUpText.string = entry.getLineUpText();
  }

  protected async onTap(entry: SelectTeamHeroData): Promise<void> {
    const { lineUpView } = this;
    const shownTab = lineUpView.getCurrentSelectTeamIndex();
    if (entry.isTakenFrom(shownTab)) return tell(languages.guild_boss_already_in_other_team);
    // The player may switch tabs during the request. `setSelectHero` acts on the tab shown at that
    // moment, so without this comparison the hero could land in the wrong line-up.
    if (!(await this.ensureAttributes(entry.heroData)) || lineUpView.getCurrentSelectTeamIndex() !== shownTab) return;
    // Redraws only after a real change: removing the last hero or exceeding the limit returns
    // false.
    if (lineUpView.setSelectHero(entry, !entry.getSelected(shownTab))) lineUpView.updateTeam();
  }
}

/** A hero in the list for the world's line-up, the team that walks the map. */
export class SelectHeroesItemView extends Candidate<HeroData> {
  /** Visible if the hero assists another one. */
  deployedNode!: Part<Node>;

  onBindItem(_index: number, hero: HeroData): void {
    this.data = hero;
    this.showCard(hero, hero.PowerVal, hero.IsSelected);
    this.deployedNode.active = hero.ToAssistHeroID > 0;
  }

  protected async onTap(hero: HeroData): Promise<void> {
    // Even a tap that is refused below clears the hero's mark as new.
    hero.setNewHeroGetTime(0);
    this.hero.updateNewTip();
    if (!this.list.getParentView<HeroDeployedView>().mayChange()) return;
    const assisted = TeamModule.Instance.getHeroDataById(hero.ToAssistHeroID)?.HeroName;
    // With no assisted hero found, there is nothing to confirm and the hero is toggled directly.
    if (!assisted) return this.toggle(hero);
    const richContent = Formatter.formatText(languages.hero_go_battle_tips, hero.HeroName, assisted, assisted);
    askFirst(languages.hero_go_battle_title, richContent, () => void this.toggle(hero));
  }
  private async toggle(hero: HeroData): Promise<void> {
    // `IsSelected` is read after the wait, so the request reflects the hero's state at that time
    // and not at the tap.
    if (await this.ensureAttributes(hero)) await TeamModule.Instance.setSelectHero(hero, !hero.IsSelected);
  }
}
