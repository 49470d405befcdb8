/*
 * Shows the equipped blessing, the attributes in force, the collection count and a sorted list of
 * all blessings. show and ask first request fresh data and then redraw, while the success events
 * redraw from the data already held by GoddessModule. A click on a list row or on the equipped
 * blessing ends in onBlessInfoItemClick, which opens the window for that blessing. An upgrade made
 * in that window queues effects here, and they play when the window closes.
 */
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import type { ProgressBar } from '#engine/widgets/progressBar';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { PropItemView } from '#items/widget/PropItemView';
import { flashOnce } from '#ui/helpers/animationWaits';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import { shownAttrs, totalsOf } from './blessAttributes';
import { type BlessAttrSection, type BlessSummonPanel, clipProgress, showBlessing } from './blessWidgets';
import type { GoddessBlessData } from './GoddessBlessData';
import type { GoddessBlessItemData } from './GoddessBlessItemData';
import { GODDESS_TYPE } from './GoddessConst';
import type { GoddessPage } from './GoddessMainView';
import { GoddessModule } from './GoddessModule';

/**
 * Limits of the page's two short summaries. With six collection attributes the page shows the
 * first four; the window behind attrBtn lists them all.
 */
const COLLECT_ROWS = 4;
const LINE_UP_ROWS = 2;

const blessData = (): GoddessBlessData => GoddessModule.Instance.BlessData;

/**
 * Sorts the equipped blessing first, then those that can be upgraded or activated, then active
 * ones, then by falling quality. A difference of 0 passes the choice to the next test: of two
 * unequipped blessings, an inactive one with enough fragments (1 - 0) comes before an active one
 * without. Complete ties keep the order of the map, as the sort is stable.
 */
const byStanding = (a: GoddessBlessItemData, b: GoddessBlessItemData): number =>
  Number(b.getIsEquiped()) - Number(a.getIsEquiped()) ||
  Number(b.canLevelUp()) - Number(a.canLevelUp()) ||
  Number(b.getIsActive()) - Number(a.getIsActive()) ||
  b.getQuality() - a.getQuality();

/** The page of blessings in the goddess's house. */
export class GoddessBlessMainView extends BaseComponent implements GoddessPage {
  /** The equipped blessing. */
  blessProp!: Part<PropItemView>;
  blessPropBtn!: Part<BaseButton>;
  blessCollectCount!: Part<Label>;
  attrBtn!: Part<BaseButton>;
  lineUpAttrs!: Part<BlessAttrSection>;
  collectAttrs!: Part<BlessAttrSection>;
  /** Effects over the attributes of the collection. The first plays if there are two rows or more, the second from three rows on. */
  collectEffects!: Part<readonly SkeletonPlayer[]>;
  listView!: Part<CommonListView<GoddessBlessItemData>>;
  summonPanel!: Part<BlessSummonPanel>;
  private type: GODDESS_TYPE = GODDESS_TYPE.GODDESS_TYPE_INIT;
  /** The effects to play when the blessing's window closes. */
  private queuedEffects: readonly SkeletonPlayer[] = [];

  override onLoad(): void {
    // The rows find this page through the list's parent view when they are clicked, so it must be
    // set for their clicks to work.
    this.listView.setParentView(this);
    this.blessPropBtn.addClick(() => this.openEquipped());
    this.blessProp.setClickCallBack(() => this.openEquipped(), true);
    this.attrBtn.addClick(() => void GameViewCtrl.Instance.showGoddessBlessTotalAttrInfoView());
    this.addEvent(EventEnum.GODDNESS_BLESS_RECRUIT_SUCCESS, this.updateView);
    this.addEvent(EventEnum.GODDNESS_BLESS_EQUIP_SUCCESS, this.updateView);
    this.addEvent(EventEnum.GODDNESS_BLESS_UPGRADE_SUCCESS, () => {
      this.updateView();
      // The effects wait in the queue because the upgrade happens while the blessing's window is
      // open. With one row the filter keeps nothing, with two it keeps index 0, and with three or
      // more indexes 0 and 1.
      this.queuedEffects = this.collectEffects.filter((_, i) => shownAttrs(blessData().getCollectAttrInfos()).length >= i + 2);
    });
  }
  override onDestroy(): void {
    super.onDestroy();
    GoddessModule.Instance.clearBlessRedPoint();
  }

  async show(type: GODDESS_TYPE): Promise<void> {
    this.type = type;
    // Drops effects left from an earlier upgrade, so that they can't play on a fresh visit.
    this.queuedEffects = [];
    await this.ask();
  }
  override async ask(): Promise<void> {
    await GoddessModule.Instance.getGoddessBlessingInfoReq();
    // The page may have been destroyed while the request was under way, and its nodes must not be
    // touched then.
    if (this.isValid) this.updateView();
  }
  getType(): GODDESS_TYPE {
    return this.type;
  }
  onBlessInfoItemClick(blessing: GoddessBlessItemData): void {
    void GameViewCtrl.Instance.showGoddessBlessInfoView(blessing, () => this.onBlessInfoViewClose());
  }
  onBlessInfoViewClose(): void {
    // The window can outlive the page, so the effects play only on a valid one. The queue is
    // emptied either way, which keeps a later close from repeating them.
    if (this.isValid) for (const effect of this.queuedEffects) void flashOnce(effect, 'appear');
    this.queuedEffects = [];
  }

  private updateView(): void {
    const data = blessData();
    const equipped = data.getEquipedBlessData();
    this.summonPanel.showCosts();
    this.collectAttrs.show(shownAttrs(data.getCollectAttrInfos()).slice(0, COLLECT_ROWS));
    this.lineUpAttrs.show(shownAttrs(totalsOf(equipped?.getAttrInfos())).slice(0, LINE_UP_ROWS));
    // The map's values are spread into a new array, so sorting doesn't change the order of the
    // stored blessings. Without a map the list is empty.
    this.listView.setDataSource([...(data.getBlessMaps()?.values() ?? [])].sort(byStanding));
    this.blessCollectCount.string = Formatter.formatText(
      languages.common_own_name,
      ` ${data.getActiveBlessIds().length}/${data.getTotalBlessCount()}`,
    );
    this.blessProp.setNodeActive(!!equipped);
    // The lines below need a blessing. With none equipped the prop is hidden and the rest of the
    // page is already up to date.
    if (!equipped) return;
    showBlessing(this.blessProp, equipped, { disableCountNum: false });
    // The count label carries the blessing's level here, not an amount.
    this.blessProp.setCountText(equipped.getLevel());
  }
  /**
   * Serves both the button and the prop. With nothing equipped it tells the player to equip a
   * blessing first.
   */
  private openEquipped(): void {
    const equipped = blessData().getEquipedBlessData();
    if (equipped) this.onBlessInfoItemClick(equipped);
    else tell(languages.goddess_bless_pickup_first);
  }
}

/** A blessing in the list, with its level and a bar of its fragments. The bar is green once there are enough. */
export class GoddessBlessMainItemView extends BaseComponent {
  propView!: Part<PropItemView>;
  level!: Part<Label>;
  count!: Part<Label>;
  levelUpTip!: Part<Node>;
  /** Marks an inactive blessing for whose activation the player has enough fragments. */
  canCompose!: Part<Node>;
  blueTittleImg!: Part<Node>;
  greenTittleImg!: Part<Node>;
  blueProgress!: Part<ProgressBar>;
  greenProgress!: Part<Node>;
  list?: ListView<GoddessBlessItemData>;

  onBindItem(_index: number, blessing: GoddessBlessItemData): void {
    const isActive = blessing.getIsActive();
    // The top level counts as full too: if no fragment cost is set there, hasEnoughClips is false
    // and the bar would turn blue.
    const isFull = blessing.hasEnoughClips() || blessing.isTopLevel();
    const { share, text } = clipProgress(blessing);
    // At most one of the two marks is on, because they share canLevelUp and differ only in whether
    // the blessing is active.
    this.levelUpTip.active = isActive && blessing.canLevelUp();
    this.canCompose.active = !isActive && blessing.canLevelUp();
    this.level.string = String(isActive ? blessing.getLevel() : 0);
    this.greenTittleImg.active = this.greenProgress.active = isFull;
    this.blueTittleImg.active = this.blueProgress.node.active = !isFull;
    this.blueProgress.progress = share;
    this.count.string = text;
    showBlessing(this.propView, blessing, { showCompleteGreenMask: blessing.getIsEquiped(), isGrey: blessing.getLevel() === 0 });
    void this.propView.activeLockEffect(!isActive);
    // Set at each bind, so that a row opens the blessing it shows now. The type argument relies on
    // the page having made itself the list's parent view in onLoad.
    this.propView.setClickCallBack(() => this.list?.getParentView<GoddessBlessMainView>().onBlessInfoItemClick(blessing), true);
  }
}
