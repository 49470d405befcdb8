/*
 * Shows the funds of the two event modes: the page with its rows, and the view that previews and
 * sells the paid rewards. The page finds its module by its activity type, while the pay view is
 * bound to a mode by its subclass. Paying goes to the module, whose `paid` event then comes back
 * to the page. The concrete classes choose only the mode or the pay view to open.
 */
import { FundPage, type Score } from '#activities/business/funds/FundPage';
import { BuyPreview } from '#activities/common/BuyPreview';
import { LadderRow } from '#activities/common/LadderRow';
import type { Part } from '#engine/parts';
import type { Sprite } from '#engine/widgets/sprite';
import { services } from '#framework/services';
import { languages } from '#framework/text/languages';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { ModeFundLevel } from './ModeFundData';
import { type ModeFund, modeFunds } from './ModeFundModules';
import { type ModeEvent, modeEvents } from './modeEvents';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    HavocTempleFundActivityPayView: HavocTempleFundActivityPayView;
    ThreeKingDomsFundActivityPayView: ThreeKingDomsFundActivityPayView;
  }
}

export abstract class ModeFundItemView extends LadderRow<ModeFundLevel> {
  iconSprite!: Part<Sprite>;

  /**
   * Sets the icon's visibility on every bind, both on and off, so a row bound again doesn't keep
   * the icon of its former level. A `spendPropID` of 0 skips the path lookup and hides the icon.
   */
  override onBindItem(index: number, level: ModeFundLevel): void {
    super.onBindItem(index, level);
    const icon = level.spendPropID && services.PropPathManager.getPropPathById(level.spendPropID);
    this.iconSprite.node.active = !!icon;
    if (icon) void this.setSpriteFrame(this.iconSprite, icon);
  }
  /**
   * A threshold of 120 gives "120"; a threshold of 0 gives the text for a free level.
   */
  protected override captionOf({ threshold }: ModeFundLevel): string {
    return threshold > 0 ? String(threshold) : languages.common_free;
  }
}

export class HavocTempleFundActivityMainItemView extends ModeFundItemView {}
export class ThreeKingDomsFundActivityMainItemView extends ModeFundItemView {}

abstract class ModeFundPage extends FundPage {
  protected get module(): ModeFund {
    return modeFunds.of(this.activityType);
  }
  /**
   * Undefined until the server has named the experience item. After that, a count of 30 is shown
   * as "30".
   */
  protected get score(): Score | undefined {
    const record = this.module.Data.activityExpInfo;
    return record && { PropID: record.PropID, text: String(record.Count) };
  }
  /**
   * The module emits `paid` after it has evaluated the ladder, so the page finds the new state
   * when it is told.
   */
  protected override listen(): void {
    this.addEvent(this.module.events.paid, this.onActivityChanged);
  }
  /**
   * Resolves to false if the server sent no info.
   */
  protected fetch(): Promise<boolean> {
    return this.module.initActivityData();
  }
}

export class HavocTempleFundActivityMainView extends ModeFundPage {
  protected showPayView(): unknown {
    return GameViewCtrl.Instance.showHavocTempleFundActivityPayView();
  }
}
export class ThreeKingDomsFundActivityMainView extends ModeFundPage {
  protected showPayView(): unknown {
    return GameViewCtrl.Instance.showThreeKingDomsFundActivityPayView();
  }
}

/**
 * The pay view is opened without arguments, so the subclass has to name the mode.
 */
abstract class ModeFundPayView extends BuyPreview {
  protected abstract readonly mode: ModeEvent;

  /**
   * Reads the ladder's rewards and the goods anew each time the view is shown. `goods` is null if
   * the activity has no purchase row.
   */
  override onShow(): void {
    const type = this.mode.members.fund;
    const { Data, ShopData } = modeFunds.of(type);
    this.preview({ atOnce: Data.ladder.atOnce, total: Data.ladder.total, goods: ShopData });
    AnalyticsService.Instance.onShowActivityReport(type, this.mode.reportPages.fund, 0, 1);
    AnalyticsService.Instance.onShowActivityPayReport(type);
  }
  protected pay(): void {
    modeFunds.of(this.mode.members.fund).payFund();
  }
}

export class HavocTempleFundActivityPayView extends ModeFundPayView {
  protected readonly mode = modeEvents.havocTemple;
}
export class ThreeKingDomsFundActivityPayView extends ModeFundPayView {
  protected readonly mode = modeEvents.threeKingdoms;
}
