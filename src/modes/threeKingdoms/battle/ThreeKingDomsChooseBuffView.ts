import { AttributeUtility } from '#battle/units/attributes/AttributeUtility';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { AttrBadge } from '#modes/lobby/EnemyAttrs';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { giveTimeToRead, opensByItself } from '#ui/views/timeToRead';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import type { CommonCostItem } from '#ui/widgets/props/CommonCostItem';
import type { ThreeKingdomsBuffData, ThreeKingdomsBuffItemData } from '../run/buffs';
import { ThreeKingDomsModule } from '../ThreeKingDomsModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ThreeKingDomsChooseBuffView: ThreeKingDomsChooseBuffView;
  }
}

/** The last seconds of an offer, in which it can't be refreshed any more. */
const LAST_SECONDS = 5;
/** Seconds after which the reply to a refresh counts as late. The player then gets more time to choose. */
const LATE_REPLY_SECONDS = 5;

export class ThreeKingDomsChooseBuffItem extends AttrBadge {
  clickBtn!: Part<BaseButton>;
  attrName!: Part<Label>;
  buffLevelText!: Part<Label>;
  buffLevelDesc!: Part<RichText>;
  /** Marks a buff whose group is new in this run. */
  newTipNode!: Part<Node>;

  updateItem(buff: ThreeKingdomsBuffItemData | undefined): void {
    this.node.active = !!buff;
    if (!buff) return;
    const { groupID, buffLevel } = buff;
    const attributes = buff.getBuffAttrInfos();
    const effects = attributes.map(
      ({ AttrType, Value }) =>
        AttributeUtility.getAttrLabel(AttrType) + languages.common_add + AttributeUtility.getAttrValueText(AttrType, Value),
    );
    if (attributes.length) this.showType(attributes[0].AttrType);
    this.newTipNode.active = ThreeKingDomsModule.Instance.Data.currentBattleData.isNewBuff(groupID);
    this.attrName.string = languages[`three_kingdoms_buff_addition_name_${groupID}`];
    this.buffLevelText.string = languages.level_txt + buffLevel;
    this.buffLevelDesc.string = Formatter.formatText(
      languageRawGet(`three_kingdoms_buff_addition_desc_${groupID}`) ?? '{0}',
      effects.join('、'),
    );
  }
}

/**
 * Offers buffs, of which the player chooses one. When the time is up, the server chooses. The view stays open between offers, but hidden.
 */
export class ThreeKingDomsChooseBuffView extends BaseUIComponent {
  anim!: Part<ClipAnimation>;
  cards!: Part<ThreeKingDomsChooseBuffItem[]>;
  timeView!: Part<CDTimerView>;
  /** Parent of the refresh button and the number of refreshes left. */
  refreshNode!: Part<Node>;
  refreshBtn!: Part<BaseButton>;
  refreshCostItem!: Part<CommonCostItem>;
  refreshFreeNode!: Part<Node>;
  leaveRefreshNumText!: Part<Label>;

  private readonly module = ThreeKingDomsModule.Instance;
  private offer!: ThreeKingdomsBuffData;
  /** The time at which the server chooses. Late replies to a refresh extend it. */
  private endTime = 0;
  private closeCallback: (() => void) | undefined;
  private isBuffChoosing = false;
  private refreshing: Promise<void> | undefined;

  override onLoad(): void {
    for (const [i, card] of this.cards.entries())
      card.clickBtn.addClick(() => {
        // During a refresh, the cards still show the former offer.
        if (!this.refreshing) void this.choose(this.offer.buffItemDatas[i], card.attrBg.node.worldPosition);
      });
    this.refreshBtn.addClick(() => this.onRefreshBtnClick());
  }

  override onShow(offer: ThreeKingdomsBuffData, closeCallback: () => void): void {
    this.node.active = true;
    // Not left to the view manager, which takes no part in later offers.
    if (opensByItself()) giveTimeToRead(this);
    this.closeCallback = closeCallback;
    this.isBuffChoosing = false;
    this.endTime = GameTime.getGameTime() + offer.durationTime;
    this.showOffer(offer, 'ThreeKingDomsChooseBuffView_appear');
    this.timeView.node.active = false;
    if (offer.durationTime <= 0) return;
    this.timeView.init(this.endTime, TimeFormatType.SS, languages.common_dec_time_name, undefined, () => void this.onTimeEnd());
    this.addEvent(EventEnum.UPDATE_GAME_SECOND, this.showRefresh);
  }

  private showOffer(offer: ThreeKingdomsBuffData, clip: string): void {
    this.offer = offer;
    for (const [i, card] of this.cards.entries()) card.updateItem(offer.buffItemDatas[i]);
    this.refreshFreeNode.active = !offer.cost;
    this.refreshCostItem.node.active = !!offer.cost;
    this.refreshCostItem.init(offer.cost, false, 0.8, true);
    this.leaveRefreshNumText.string = Formatter.formatText(languages.common_leave_refresh_times, offer.remainTimes);
    this.showRefresh();
    this.anim.play(clip);
  }

  private showRefresh(): void {
    this.refreshNode.active = this.offer.remainTimes > 0 && this.endTime - GameTime.getGameTime() > LAST_SECONDS;
  }

  private onRefreshBtnClick(): void {
    const { remainTimes, cost } = this.offer;
    if (this.refreshing || this.isBuffChoosing) return;
    if (remainTimes <= 0) tell(languages.shop_refresh_times_not_enough);
    else if (!cost || this.refreshCostItem.isEnough(true, false)) this.refreshing = this.replaceOffer();
  }

  private async replaceOffer(): Promise<void> {
    const askedAt = GameTime.getGameTime();
    const offer = await this.module.RefreshThreeKingdomsBuff(this.offer.round, this.offer.remainTimes);
    this.refreshing = undefined;
    if (!offer || !this.isValid) return;
    // The time spent waiting for a late reply doesn't count.
    const waited = GameTime.getGameTime() - askedAt;
    if (waited >= LATE_REPLY_SECONDS) this.timeView.setEndTime((this.endTime += waited));
    this.showOffer(offer, 'ThreeKingDomsChooseBuffView_Refresh');
  }

  private async onTimeEnd(): Promise<void> {
    this.timeView.node.active = false;
    await this.refreshing;
    if (this.isValid && GameTime.getGameTime() >= this.endTime) await this.choose();
  }

  /** Chooses a buff. The offer ends even if the request fails. */
  private async choose(buff?: ThreeKingdomsBuffItemData, from?: Readonly<Point>): Promise<void> {
    if (this.isBuffChoosing) return;
    this.isBuffChoosing = true;
    await this.module.ChooseThreeKingdomsBuff(buff?.itemInfo, from);
    if (!this.isValid) return;
    this.timeView.stopTime(true);
    this.offEvent();
    this.node.active = false;
    this.closeCallback?.();
  }
}
