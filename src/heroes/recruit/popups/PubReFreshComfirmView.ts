import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import { PropModule } from '#items/props/PropModule';
import { VideoOffer } from '#platform/ads/VideoOffer';
import { PlayerUtils } from '#player/PlayerUtils';
import { pb } from '#protocol/pb';
import { GamePlatform } from '#settings/GamePlatform';
import { holdingInput } from '#ui/helpers/holdInput';
import { onePress, PressGuard } from '#ui/helpers/onePress';
import { tell } from '#ui/helpers/tell';
import { ViewLayer } from '#ui/lists/ViewLayer';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { NOT_ENOUGH_RED_COLOR, WHITE_COLOR } from '#ui/widgets/looks/ColorConst';
import { PUB_PERMANENT_SCHEDULE_ID } from '../PubEnum';
import { PubModule } from '../PubModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    PubReFreshComfirmView: PubReFreshComfirmView;
  }
}

const { AD_SCENE_HERO_PUB_REFRESH, AD_SCENE_HERO_PUB_UP_REFRESH } = pb.AD_SCENE;
const { HERO_PUB_REFRESH_TYPE_DIAMOND, HERO_PUB_REFRESH_TYPE_AD } = pb.HERO_PUB_REFRESH_TYPE;

/** Offers a new board immediately, for gems or for watching a video. */
export class PubReFreshComfirmView extends BaseUIComponent {
  /** The price in gems. */
  ticketNumTxt!: Part<Label>;
  /** Replaces the board for gems. */
  ticketNode!: Part<Button>;
  adBtn!: Part<Button>;
  remainTimesLabel!: Part<Label>;
  private scheduleID = 0;
  /** When the board that the price is for is replaced for free. */
  private changeTime = 0;
  private onRefreshed: (() => void) | undefined;
  private isEnough = false;
  private video!: VideoOffer;

  override onLoad(): void {
    const guard = new PressGuard();
    this.addButtonEvent(
      this.ticketNode.node,
      onePress(() => this.onClickTicket(), guard),
    );
    this.addButtonEvent(
      this.adBtn.node,
      onePress(async () => (await this.video.watch()) && this.renew(HERO_PUB_REFRESH_TYPE_AD), guard),
    );
  }
  /** `onRefreshed` is called even if the server refused. */
  override onShow(scheduleID: number, onRefreshed?: () => void): void {
    const price = PubModule.Instance.refreshCost(scheduleID);
    const board = PubModule.Instance.getHeroPubInfoData(scheduleID);
    this.scheduleID = scheduleID;
    this.changeTime = board.ChangeTime;
    this.onRefreshed = onRefreshed;
    this.video = new VideoOffer(scheduleID === PUB_PERMANENT_SCHEDULE_ID ? AD_SCENE_HERO_PUB_REFRESH : AD_SCENE_HERO_PUB_UP_REFRESH);
    this.adBtn.node.active = !!price && this.video.tryOffer();
    if (!price) return;
    this.isEnough = PropModule.Instance.getConsumePropCount(price.pid) >= price.num;
    this.ticketNumTxt.string = String(price.num);
    this.ticketNumTxt.colour = this.isEnough ? WHITE_COLOR : NOT_ENOUGH_RED_COLOR;
    this.remainTimesLabel.string = board.getRemainRefreshLabel();
    this.remainTimesLabel.node.active = !!this.remainTimesLabel.string;
  }

  private async onClickTicket(): Promise<void> {
    if (this.isEnough) {
      EventManager.Instance.emit(EventEnum.PUB_CLICK_REFRESH);
      return this.renew(HERO_PUB_REFRESH_TYPE_DIAMOND);
    }
    tell(languages.common_tip_not_enough);
    if (GamePlatform.isByteDancePlatform() && PlayerUtils.isJumpPayClose()) return;
    await GameViewCtrl.Instance.showShopView(pb.STORE_FIRST_TYPE.STORE_FIRST_TYPE_GEM, ViewLayer.Popup);
  }
  /**
   * Requests the new board. Input is blocked until the reply, since a second press would cost the price again. If the next board has come
   * for free meanwhile, it is only shown: replacing that one as well would cost more than the player has read.
   */
  private async renew(kind: pb.HERO_PUB_REFRESH_TYPE): Promise<void> {
    await holdingInput(this, async () => {
      const board = PubModule.Instance.getHeroPubInfoData(this.scheduleID);
      if (GameTime.mayHavePassed(board.ChangeTime)) board.ChangeTime = 0;
      const { IsValid, ChangeTime } = await PubModule.Instance.onReqHeroPubInfo(this.scheduleID);
      if (!IsValid) tell(languages.common_net_error);
      else if (ChangeTime === this.changeTime) await PubModule.Instance.refreshPub(kind, this.scheduleID);
    });
    this.onRefreshed?.();
    if (this.isValid) this.close();
  }
}
