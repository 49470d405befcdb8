import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { waitSeconds } from '#framework/util/waits';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import type { BaseActivityData } from '../core/BaseActivityData';
import { type BannerKind, checkActivityIsExist, type EntranceItemConfig } from './banners';

/** Seconds between two banners. */
const BANNER_GAP = 0.04;

export class EntranceBanner extends BaseComponent {
  bg!: Part<Sprite>;
  tittleText!: Part<Label>;
  descText!: Part<Label>;
  timerView!: Part<CDTimerView>;
  clickBtn!: Part<BaseButton>;
  redDotItemView!: Part<RedDotItemView>;

  /** Fills in the banner. It counts down to the time when `member` closes, and disappears then. */
  updateItem(item: EntranceItemConfig, member: BaseActivityData): void {
    void this.setSpriteFrame(this.bg, item.bannerPath);
    this.tittleText.string = languages[item.tittleLangKey];
    this.descText.string = languages[item.descLangKey];
    this.clickBtn.addClick(item.clickFunc);
    RedDotModule.Instance.bindingWithRedDotItemView(item.redDotEnum, this.redDotItemView);
    this.timerView.init(member.closeTime, TimeFormatType.AUTO_THIRD, languages.common_dec_time_text, undefined, () => {
      this.node.active = false;
    });
  }
}

/** The banners of a festival's running activities. The list is built once; activities that start later appear when it is next opened. */
export class EntranceList extends BaseComponent {
  itemParent!: Part<Node>;
  itemPrefab!: Part<(kind: BannerKind) => EntranceBanner>;

  /**
   * Adds the banners. `timerOf` returns the activity whose end a banner counts down to. By default, this is the banner's first running
   * activity.
   */
  async show(items: readonly EntranceItemConfig[], timerOf?: (item: EntranceItemConfig) => BaseActivityData | undefined): Promise<void> {
    for (const item of items) {
      const member = checkActivityIsExist(item.checkActivityTypes);
      if (!member) continue;
      const banner = this.itemPrefab(item.kind);
      this.itemParent.add(banner.node);
      banner.updateItem(item, timerOf?.(item) ?? member);
      await waitSeconds(BANNER_GAP);
      if (!this.isValid) return;
    }
  }
}
