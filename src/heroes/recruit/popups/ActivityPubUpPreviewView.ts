import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Button } from '#engine/widgets/button';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { TimeFormatType } from '#framework/text/CommonConst';
import { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ActivityPubUpPreviewView: ActivityPubUpPreviewView;
  }
}

/** Announces a rate-up pool at the login: the time until it opens, or the way there. */
export class ActivityPubUpPreviewView extends BaseUIComponent {
  timeView!: Part<CDTimerView>;
  jumpBtn!: Part<Button>;
  lock!: Part<Node>;
  unlock!: Part<Node>;
  private scheduleID = 0;
  private onClosed: (() => void) | undefined;

  override onLoad(): void {
    this.addButtonEvent(this.jumpBtn.node, () => {
      void GameViewCtrl.Instance.showPubMainView(null, null, this.scheduleID);
      this.close();
    });
  }
  override onShow(onClosed?: () => void): void {
    const activity = services.ActivityModule.Data.getActivityDataByActivityType(pb.ACTIVITY_TYPE.ACTIVITY_TYPE_HERO_PUB_UP);
    const start = activity?.starTime ?? 0;
    this.onClosed = onClosed;
    this.scheduleID = activity?.scheduleID ?? 0;
    this.showOpen(start <= GameTime.getGameTime());
    if (this.lock.active) this.timeView.init(start, TimeFormatType.HHMMSS, null, undefined, () => this.showOpen(true));
  }
  override onClose(): void {
    this.onClosed?.();
  }
  private showOpen(isOpen: boolean): void {
    this.lock.active = !isOpen;
    this.unlock.active = isOpen;
  }
}
