/*
 * Shows the available funds as a list of cards and opens the view of the one that is clicked.
 * Binding a card draws the data at hand and requests the details if they haven't arrived since the
 * centre opened. `FUND_DATA_FRESH` then makes the centre note the type in `fresh` and the matching
 * card redraw its progress. The cards reach the centre through the parent view of their list, so
 * that must be set before the rows are filled.
 */
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { ListView } from '#engine/widgets/listView';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventEnum } from '#framework/lists/EventEnum';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { ViewForms } from '#ui/lists/ViewForms';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameUIManager } from '#ui/views/GameUIManager';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { type FundHeader, keysOf } from './FundHeader';
import { FUND_TEXTURES, FundHelpTool } from './FundHelpTool';
import type { FundInfo } from './FundInstance';
import { funds } from './FundModules';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    FundEnterView: FundEnterView;
  }
}

/** Opens the fund centre. Returns false if there is no fund to show. */
export function openFundCentre(): boolean {
  if (!FundHelpTool.GetAvaliableFund().length) return false;
  void GameUIManager.Instance.showView(ViewForms.FundEnterView);
  return true;
}

/**
 * Funds whose row has no `order` sort as 1. An `order` of 0 is kept, since `??` replaces only null
 * and undefined.
 */
const orderOf = ({ activityType }: FundInfo): number => FundHelpTool.GetCurConfig(activityType)?.order ?? 1;

/** The fund centre, with a card for each fund. */
export class FundEnterView extends BaseUIComponent {
  fundListView!: Part<CommonListView<FundInfo>>;
  /** The funds whose data has arrived since the view opened. */
  readonly fresh = new Set<pb.ACTIVITY_TYPE>();

  override onShow(): void {
    liftTopBar(this, { currency: 'PurpleGem', hideMenu: true });
    // Listens before the list is filled, because binding the cards already sends requests whose
    // replies must be noted.
    this.addEvent(EventEnum.FUND_DATA_FRESH, type => void this.fresh.add(type));
    this.fundListView.setParentView(this);
    // Leaves out funds without a table row, which would have neither a picture key nor a benefit.
    // `filter` returns a new array, so sorting it in place doesn't disturb the shared `fundList`.
    const funds = FundHelpTool.GetAvaliableFund().filter(info => FundHelpTool.GetCurConfig(info.activityType));
    this.fundListView.setDataSource(funds.sort((a, b) => orderOf(a) - orderOf(b)));
  }
  override onClose(): void {
    this.offEvent();
    // Forgets what has arrived, so that the next opening requests the details of each shown fund
    // again.
    this.fresh.clear();
  }
  async openFund(type: pb.ACTIVITY_TYPE): Promise<void> {
    // Closes only after the fund's view has opened. Otherwise the map would appear for a moment.
    if (await GameViewCtrl.Instance.showFundView(type, openFundCentre)) this.close();
  }
}

export class FundEnterGridViewCell extends BaseComponent implements ListRow<FundInfo> {
  clickNode!: Part<BaseButton>;
  red!: Part<RedDotItemView>;
  header!: Part<FundHeader>;
  shortCutSp!: Part<Sprite>;
  progressIcon!: Part<Sprite>;
  progressLabel!: Part<Label>;
  benefitLabel!: Part<Label>;
  list?: ListView<FundInfo>;
  /**
   * The fund shown at present; undefined until the first binding, which is why both listeners
   * check it.
   */
  private fundInfo: FundInfo | undefined;

  /**
   * Listeners are added once here and read `fundInfo` when they fire. Adding them in `onBindItem`
   * would pile them up whenever the row is bound to another fund.
   */
  override onLoad(): void {
    this.clickNode.addClick(() => this.fundInfo && this.centre?.openFund(this.fundInfo.activityType));
    this.addEvent(EventEnum.FUND_DATA_FRESH, type => {
      if (this.fundInfo && type === this.fundInfo.activityType) this.showProgress(this.fundInfo);
    });
  }
  onBindItem(_index: number, info: FundInfo): void {
    RedDotModule.Instance.rebind(info.redDotType, this.red);
    this.fundInfo = info;
    const type = info.activityType;
    const { key, suffix } = keysOf(info);
    void this.setSpriteFrame(this.shortCutSp, `${FUND_TEXTURES}/EnterView/fund_chaozhi_tab_${suffix}`);
    void this.setSpriteFrame(this.progressIcon, `${FUND_TEXTURES}/Common/fund_icon_${suffix}`);
    this.benefitLabel.string = Formatter.formatText(languages[`fund_multiple_tips_${key}`], FundHelpTool.GetCurConfig(type)?.benefit ?? 0);
    this.benefitLabel.colour = info.infoColor;
    this.showProgress(info);
    // A card that is bound again, for example after scrolling, doesn't repeat the request once its
    // data has arrived. If the centre can't be found, the condition holds and the request is sent.
    if (!this.centre?.fresh.has(type)) void funds.of(type).getActivityDetail();
  }

  private get centre(): FundEnterView | undefined {
    return this.list?.getParentView<FundEnterView>();
  }
  private showProgress(info: FundInfo): void {
    const data = funds.of(info.activityType).Data;
    const { curProgress, maxProgress } = data;
    // Without a description of its own, a fund with progress [3] and maximum [10] shows "3/10".
    // Empty progress joins to an empty string, which `|| 0` turns into "0/10".
    this.progressLabel.string = info.curProgressDesc?.(curProgress, maxProgress) ?? `${curProgress.join() || 0}/${maxProgress.join()}`;
    this.header.show(info, data);
  }
}
