/*
 * Runs the leaderboard window: it builds the tabs, loads the list page and the data for the chosen
 * one, and shows the player's own entry beside the list. A tab click goes through `chooseTab` to
 * `onRankTypeChanged`, which settles scope and type, updates the decoration and then waits for
 * page and data together. The scope buttons enter at the same method. Element towers branch off in
 * `chooseTab` and are left to their own support item. The rows report back by event to get their
 * background, which depends on the player's rank stored here.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import type { ScrollView } from '#engine/widgets/scrollView';
import type { Sprite } from '#engine/widgets/sprite';
import { Latest } from '#framework/async/Latest';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { setNodeGray } from '#framework/util/looks';
import { PeakArenaModule } from '#modes/arena/PeakArenaModule';
import { DragonNestModule } from '#modes/dragonNest/DragonNestModule';
import { ElementTowerModule } from '#modes/towers/ElementTowerModule';
import type { ElementTowerRankMainSupportItem } from '#modes/towers/ElementTowerRankMainSupportItem';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { ReusedRows } from '#ui/helpers/ReusedRows';
import { tell } from '#ui/helpers/tell';
import type { ViewLayer } from '#ui/lists/ViewLayer';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { revealTab } from '#ui/widgets/hub/revealTab';
import { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { isElementTowerRank, RANK_TAB_BTN_TYPES } from './RankConst';
import type { RankData } from './RankData';
import { RankInfoItemView } from './RankInfoItemView';
import { TOTAL_LIKE_TIMES } from './RankLikeData';
import { RankMainBtn } from './RankMainBtn';
import { RankModule } from './RankModule';
import {
  getRankBottomImgPath,
  getRankItemBgPath,
  getRankListViewPath,
  getRankTittleImgPath,
  getRankTopImgPath,
  getSelfRankItemBgPath,
} from './rankLooks';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    RankMainView: RankMainView;
  }
}

type Type = pb.USER_RANK_TYPE;

export interface RankOptions {
  rankType?: Type;
  rankSvrType?: pb.USER_RANK_SRV_TYPE;
  /** Not used, since the top bar returns to its layer by itself. */
  viewLayer?: ViewLayer;
}

const T = pb.USER_RANK_TYPE;
const { USER_RANK_SRV_TYPE_CURRENT: THIS_SERVER, USER_RANK_SRV_TYPE_COSSVR: ALL_SERVERS } = pb.USER_RANK_SRV_TYPE;

/** Leaderboards whose tab is hidden until their mode has started. */
const startChecks = new Map<Type, () => Promise<boolean>>([
  [T.USER_RANK_TYPE_ELEMENT_TOWER, () => ElementTowerModule.Instance.elementTowerIsStart()],
  [T.USER_RANK_TYPE_DRAGON_NEST, () => DragonNestModule.Instance.dragonNestIsStart()],
]);
const isAlwaysCrossServer = (type: Type): boolean => type === T.USER_RANK_TYPE_DRAGON_NEST || isElementTowerRank(type);

/** The window of all leaderboards. Only the arena has two: its own for this server, and the peak arena's across servers. */
export class RankMainView extends BaseUIComponent {
  btnParent!: Part<ScrollView>;
  rankBtnPrefab!: Part<RowTemplate>;
  rankViewParent!: Part<Node>;
  rankItemViewMineParent!: Part<Node>;
  notArriveNode!: Part<Node>;
  tittleSprite!: Part<Sprite>;
  topBg!: Part<Sprite>;
  bottomBg!: Part<Sprite>;
  rewardBtn!: Part<BaseButton>;
  rewardRedDotItemView!: Part<RedDotItemView>;
  rankLikeNumText!: Part<Label>;
  serverTabNode!: Part<Node>;
  currentServerBtn!: Part<BaseButton>;
  crossServerBtn!: Part<BaseButton>;
  rankCurrentServerSelectImg!: Part<Node>;
  rankCrossServerSelectImg!: Part<Node>;
  rankLockNode!: Part<Node>;
  elementTowerRankSupportItem!: Part<ElementTowerRankMainSupportItem>;

  private readonly choices = new Latest(this);
  private buttons!: ReusedRows<RankMainBtn>;
  private lists!: PageHost<Type>;
  /**
   * The selected tab. It stays on the arena while the peak arena's board is displayed, so it can
   * differ from `rankType`.
   */
  private tab: Type | undefined;
  /** The type of the displayed leaderboard. */
  private rankType: Type = T.USER_RANK_TYPE_INIT;
  private scope: pb.USER_RANK_SRV_TYPE = THIS_SERVER;
  /**
   * The player's rank on the displayed board, 0 if not listed; `showRowBackground` compares each
   * row with it.
   */
  private selfRankNum = 0;
  /**
   * Type and scope of the last chosen board, used to tell a refetch of the same board from a
   * change to another.
   */
  private shownBoard = '';

  override onLoad(): void {
    this.buttons = new ReusedRows(this.btnParent.content, this.rankBtnPrefab, RankMainBtn);
    this.lists = new PageHost<Type>(this, { container: this.rankViewParent, sourceOf: getRankListViewPath });
    this.rewardBtn.addClick(() => void GameViewCtrl.Instance.showRankRewardView(this.rankType));
    this.currentServerBtn.addClick(() => void this.switchScope(THIS_SERVER));
    this.crossServerBtn.addClick(() => void this.switchScope(ALL_SERVERS));
    this.elementTowerRankSupportItem.setParentView(this);
    this.addEvent(EventEnum.RANK_MAINVIEW_LIKENUM_REFRESH, this.showLikesLeft);
    // Rows emit this while they are being bound, so it has to be registered before the first list
    // is filled.
    this.addEvent(EventEnum.RANK_LISTVIEWITEM_ACTIVE, this.showRowBackground);
  }
  override async onShow({ rankType = T.USER_RANK_TYPE_POWER, rankSvrType = THIS_SERVER }: RankOptions = {}): Promise<void> {
    liftTopBar(this);
    this.scope = rankSvrType;
    const types: Type[] = [];
    // Types without a start check count as started. If neither the element towers nor the dragon's
    // nest have begun, four of the six tabs remain.
    for (const type of RANK_TAB_BTN_TYPES) if ((await startChecks.get(type)?.()) ?? true) types.push(type);
    // The start checks are awaited, so the window may have been closed in the meantime.
    if (!this.isValid) return;
    this.buttons.fill(types, (button, type) =>
      button.init(type, () => {
        revealTab(this.btnParent, button.node);
        this.chooseTab(type);
      }),
    );
    // Up to four tabs stay fixed; only a longer row can be dragged.
    this.btnParent.draggable = types.length > 4;
    if (!types.includes(rankType)) return;
    // Does not aim at the exact tab: a start on any but the first moves the row to its end.
    if (rankType !== types[0]) this.scheduleOnce(() => this.btnParent.scrollToEnd());
    this.chooseTab(rankType);
  }
  /** Refetches the displayed leaderboard. Others are fetched when the player selects their tabs. */
  override async ask(): Promise<void> {
    // Does nothing before a board has been chosen, or on the element towers, which do not use
    // these lists.
    if (this.tab === undefined || this.lists.chosen === undefined || isElementTowerRank(this.tab)) return;
    // Without this, `getRankDataByType` would answer from the cache and nothing would be
    // refetched.
    RankModule.Instance.clearRankDatas();
    await this.onRankTypeChanged(this.tab);
  }
  override onClose(): void {
    // The next opening thus fetches the leaderboards again.
    RankModule.Instance.clearRankDatas();
  }

  /** Shows a leaderboard for one of the scopes that it supports. If the player selects several in a row, only the last one is shown. */
  async onRankTypeChanged(type: Type): Promise<void> {
    const choice = this.choices.begin();
    // The season is queried only for the arena, the one tab that can offer both scopes.
    const hasBoth = type === T.USER_RANK_TYPE_ARENA && (await PeakArenaModule.Instance.peakSeasonIsStart());
    if (choice.isCancellationRequested) return;
    // A scope left over from the arena must not carry over. After the peak arena, the power tab
    // returns to this server, while the dragon's nest is set to all servers.
    if (!hasBoth) this.scope = isAlwaysCrossServer(type) ? ALL_SERVERS : THIS_SERVER;
    // The peak arena has no tab of its own: it is the arena tab with the scope of all servers, and
    // has its own type for data, pictures and list page.
    this.rankType = hasBoth && this.scope === ALL_SERVERS ? T.USER_RANK_TYPE_ARENA_PEAK : type;
    const name = `${this.rankType} ${this.scope}`;
    const isOther = name !== this.shownBoard;
    this.shownBoard = name;
    // Skipped on a refetch, so the pictures and the player's own row stay in place until the new
    // data arrives.
    if (isOther) this.updateNodes(hasBoth);
    // Page and data load side by side, but both are needed before anything can be shown.
    const [page, board] = await Promise.all([
      this.lists.choose(this.rankType),
      RankModule.Instance.getRankDataByType(this.scope, this.rankType),
    ]);
    // Checked again after the second wait, since another tab may have been selected while this one
    // was loading.
    if (page && !choice.isCancellationRequested) this.showBoard(page.need(CommonListView), board, isOther);
  }

  private chooseTab(type: Type): void {
    // A second click on the selected tab neither reloads the board nor moves its list.
    if (type === this.tab) return;
    this.tab = type;
    for (const button of this.buttons.shown) button.updateState(button.RankType === type);
    this.elementTowerRankSupportItem.setNodeActive(isElementTowerRank(type));
    if (isElementTowerRank(type)) this.elementTowerRankSupportItem.initItem();
    else void this.onRankTypeChanged(type);
  }
  private async switchScope(scope: pb.USER_RANK_SRV_TYPE): Promise<void> {
    if (scope === this.scope) return;
    // The lock is set by `updateNodes` while no peak season runs. Other tabs have a single scope,
    // so they get the same message.
    if (this.rankLockNode.active || this.tab !== T.USER_RANK_TYPE_ARENA) return tell(languages.common_tip_coming_soon);
    this.scope = scope;
    await this.onRankTypeChanged(this.tab);
  }

  private updateNodes(hasBoth: boolean): void {
    const { rankType: type, scope } = this;
    void this.setSpriteFrame(this.topBg, getRankTopImgPath(type));
    void this.setSpriteFrame(this.bottomBg, getRankBottomImgPath(type));
    void this.setSpriteFrame(this.tittleSprite, getRankTittleImgPath(type));
    this.serverTabNode.active = !isAlwaysCrossServer(type);
    this.rankLockNode.active = !hasBoth;
    setNodeGray(this.crossServerBtn.node, !hasBoth);
    this.rankCurrentServerSelectImg.active = scope === THIS_SERVER;
    this.rankCrossServerSelectImg.active = scope === ALL_SERVERS;
    this.rankLikeNumText.node.active = type !== T.USER_RANK_TYPE_DRAGON_NEST;
    this.rewardBtn.node.active = scope === THIS_SERVER;
    // Removes the previous board's own row at once, so it is not seen under the new title while
    // the data loads.
    this.rankItemViewMineParent.destroyChildren();
    this.notArriveNode.active = false;
    RedDotModule.Instance.rebind(RankModule.Instance.getRedDotEnum(type), this.rewardRedDotItemView);
  }

  /**
   * Also handles a failed request: without a board, the list is emptied, the notice for an empty
   * board appears and no own row is built.
   */
  private showBoard(list: CommonListView, board: RankData | undefined, isOther: boolean): void {
    const entries = board?.getRankItems(this.scope) ?? [];
    const own = board?.SelfRankItemInfo;
    // Must be set before the list gets its data, because binding the rows triggers
    // `showRowBackground`, which reads it.
    this.selfRankNum = own?.RankNum ?? 0;
    this.notArriveNode.active = entries.length === 0;
    list.setDataSource(entries);
    // A refetch of the same board keeps the scroll position.
    if (isOther) list.scrollTo(0);
    this.rankItemViewMineParent.destroyChildren();
    // Built from the list's own prefab, so it matches the rows above. `onBindItem` also emits the
    // event that gives it a background.
    if (own) this.rankItemViewMineParent.add(makeRow(list.getPrefab())).need(RankInfoItemView).onBindItem(0, own);
    this.showLikesLeft();
  }
  private showRowBackground(row: RankInfoItemView): void {
    const { RankType: type, RankNum: rank } = row.entry;
    // With an own rank of 7, both the seventh row and the separate own row get the highlighted
    // background. If the player is not listed, both sides are 0 for the own row, which is still
    // highlighted.
    row.setBgPath(rank === this.selfRankNum ? getSelfRankItemBgPath(type, rank) : getRankItemBgPath(type, rank));
  }
  private showLikesLeft(): void {
    const likes = RankModule.Instance.getRankLikeData();
    // Before the first reply with like data there is no number to show, so the label is left as it
    // is.
    if (likes) this.rankLikeNumText.string = Formatter.formatText(languages.rank_like_num, likes.LikeTimes, TOTAL_LIKE_TIMES);
  }
}
