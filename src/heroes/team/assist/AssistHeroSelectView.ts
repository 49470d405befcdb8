/*
 * Lets the player pick an assistant for one hero and sends the choice to the team module. Opening
 * the view stores the target, fills the list with candidates and selects the first. Each selection
 * redraws the preview and the button from the chosen hero and the target's present assistant. A
 * press then either explains why the choice is refused, asks for confirmation or sends the
 * request, and success closes the view.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { PNComponent } from '#framework/base/PNComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import type { DaemonHeroItem } from '#heroes/growth/daemons/DaemonItem';
import type { HeroData } from '#heroes/team/HeroData';
import { HeroUtils } from '#heroes/team/model/HeroUtils';
import { TeamModule } from '#heroes/team/TeamModule';
import { askFirst } from '#heroes/team/widgets/askFirst';
import { type AttrRow, AttrRowType, attrRows, namedValue } from '#heroes/team/widgets/HeroAttrItem';
import type { HeroNode } from '#heroes/team/widgets/HeroNode';
import { onePress } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { StarListView } from '#ui/widgets/props/StarListView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    AssistHeroSelectView: AssistHeroSelectView;
  }
}

/** A hero in the list of possible assistants. */
export class AssistHeroItem extends PNComponent {
  face!: Part<HeroNode>;
  levelTxt!: Part<Label>;
  starListView!: Part<StarListView>;
  selectedNode!: Part<Node>;
  /** A dark layer with a tick, shown over heroes who assist already. */
  maskNode!: Part<Node>;
  inBattleNode!: Part<Node>;
  /** The hero whom the listed one assists. */
  assistHeroNode!: Part<HeroNode>;
  /** Shows the dark layer over assisting heroes, and the mark of lined-up ones. */
  isShowMask = true;
  list?: ListView<HeroData>;

  /**
   * Also called directly by AssistHeroSelectView to draw its preview, not just for rows of a list.
   */
  onBindItem(index: number, hero: HeroData): void {
    const assisted = TeamModule.Instance.getHeroDataById(hero.ToAssistHeroID);
    this.face.setData(hero);
    this.levelTxt.string = String(hero.Level);
    this.starListView.setStar(hero.Star);
    // isShowMask governs the dark layer and the line-up mark only. The small portrait of the
    // assisted hero appears either way.
    this.maskNode.active = this.isShowMask && !!assisted;
    this.inBattleNode.active = this.isShowMask && hero.IsSelected;
    this.assistHeroNode.node.active = !!assisted;
    if (assisted) this.assistHeroNode.setData(assisted);
    // While list is unset, this compares undefined with the index, so the item is drawn as not
    // selected.
    this.onSelectItem(this.list?.selectedId === index);
  }
  onSelectItem(isSelected: boolean): void {
    this.selectedNode.active = isSelected;
  }
}

/** Lets the player choose an assistant, who stays out of the line-up and strengthens the hero. */
export class AssistHeroSelectView extends BaseUIComponent {
  /** The hero who gets an assistant. */
  toAssistHeroItem!: Part<DaemonHeroItem>;
  /** The selected assistant. */
  assistHeroItem!: Part<AssistHeroItem>;
  targetNameTxt!: Part<Label>;
  heroNameTxt!: Part<Label>;
  attrListView!: Part<CommonListView<AttrRow>>;
  heroListView!: Part<CommonListView<HeroData>>;
  emptyNode!: Part<Node>;
  assistBtn!: Part<BaseButton>;
  assistBtnTxt!: Part<Label>;
  helpBtn!: Part<BaseButton>;
  private target!: HeroData;
  /**
   * Not set by onShow itself but by onSelectItemHandle. With no candidates nothing is selected,
   * and the hidden button keeps this field from being used.
   */
  private chosen!: HeroData;

  private readonly assist = onePress(async () => {
    // Both heroes are read before the request, so selecting another row while it runs doesn't
    // change whom the following steps concern.
    const { target, chosen } = this;
    if (!(await TeamModule.Instance.assistHero(target.UnitID, chosen.UnitID))) return;
    EventManager.Instance.emit(EventEnum.ASSIST_APPLY);
    TeamModule.Instance.Data.calcStartingHeroPower();
    HeroUtils.checkHeroAssistantDotCheck(target);
    // The view may have gone while the reply was awaited, so it is closed only if it still exists.
    if (this.isValid) this.close();
  });

  override onLoad(): void {
    this.heroListView.setParentView(this);
    this.assistBtn.addClick(() => this.onAssistBtnClick());
    this.helpBtn.addClick(() => void GameViewCtrl.Instance.showCommonHelpView(null, languages.help_tittle_99, languages.help_desc_99));
  }
  override onShow(target: HeroData): void {
    this.target = target;
    // The candidates include heroes who are lined up or assist someone else already.
    // onAssistBtnClick deals with those cases.
    const candidates = TeamModule.Instance.getSortedAssistHeros(target.UnitID);
    this.toAssistHeroItem.setData(target);
    this.targetNameTxt.string = target.HeroName;
    this.emptyNode.active = candidates.length === 0;
    // Must come before the selection below, which may hide the button again if the first candidate
    // is already the target's assistant.
    this.assistBtn.node.active = this.assistHeroItem.node.active = candidates.length > 0;
    this.heroListView.setDataSource(candidates);
    // Comes after the target and the data source are set, because onSelectItemHandle reads both.
    // An empty list gets no selection, as there would be no hero at index 0.
    if (candidates.length) this.heroListView.selectedId = 0;
  }

  onSelectItemHandle(_item: unknown, index: number): void {
    const chosen = (this.chosen = this.heroListView.DataSource[index]);
    const { AssistHeroID } = this.target;
    this.heroNameTxt.string = chosen.HeroName;
    // With assistant 12, choosing 12 hides the button since nothing would change, while choosing
    // 15 shows it with the exchange text. With AssistHeroID 0, any choice shows it with the plain
    // assist text.
    this.assistBtn.node.active = AssistHeroID !== chosen.UnitID;
    this.assistBtnTxt.string = AssistHeroID ? languages.daemon_exchange_btn : languages.assist_btn_name;
    this.attrListView.setDataSource(attrRows(chosen.NextLevelConfig.AssistAttrInfos.map(namedValue), AttrRowType.Plain));
    this.assistHeroItem.onBindItem(0, chosen);
    Utility.setNodeGray(this.assistBtn.node, chosen.IsSelected);
  }

  /**
   * Checks run from refusal to consent: a lined-up hero can't assist, and a target the player
   * doesn't own can't be assisted. A chosen hero with ToAssistHeroID 0 is free, so the request
   * goes out at once. One who assists another hero would be taken from them, so the player is
   * asked first, with both names in the question.
   */
  private onAssistBtnClick(): void {
    const { chosen, target } = this;
    const former = TeamModule.Instance.getHeroDataById(chosen.ToAssistHeroID);
    if (chosen.IsSelected) tell(languages.assist_in_battle_tips);
    else if (!target.IsOwn) tell(languages.daemon_no_own_hero);
    else if (!former) void this.assist();
    else
      askFirst(
        languages.daemon_exchange_btn,
        Formatter.formatText(languages.assist_confirm_tips, chosen.HeroName, former.HeroName),
        this.assist,
      );
  }
}
