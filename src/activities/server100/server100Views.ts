/*
 * Shows the announcement in three steps: the menu icon opens the preview, and the preview's button
 * opens the help page and closes the preview. The preview compares the activity's start time with
 * the game time to choose between its locked and unlocked look, and a countdown can switch that
 * look while the view is open. The help page only fills in fixed texts.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { RichText } from '#engine/widgets/richText';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { languages } from '#framework/text/languages';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { ClickableComponent } from '#ui/views/ClickableComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { addLinks } from '#ui/widgets/addLinks';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { ActivityMenuIconView } from '../core/ActivityMenuIconView';
import { Server100Module } from './Server100Module';

/**
 * Merges these views into the shared `Views` interface, which makes their names known to the type
 * checker. It has no effect at run time.
 */
declare module '#ui/lists/ViewFacade' {
  interface Views {
    Server100PlayPreviewView: Server100PlayPreviewView;
    Server100PlayHelpView: Server100PlayHelpView;
  }
}

export class Server100MenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    // The badge item is bound after the base class has handled `onInit`, and is tied to this
    // activity's own red dot.
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_ACTIVITY_SERVER_100_ICON, this.redDotItemView);
  }
  override onBtnClicked(): void {
    void GameViewCtrl.Instance.showServer100PlayPreviewView();
  }
}

export class Server100PlayPreviewView extends BaseUIComponent {
  timeView!: Part<CDTimerView>;
  jumpBtn!: Part<BaseButton>;
  /** Visible before the activity starts. */
  lock!: Part<Node>;
  /** Visible after the activity has started. */
  unlock!: Part<Node>;
  private closeCallback: (() => void) | undefined;

  override onLoad(): void {
    this.jumpBtn.addClick(() => {
      void GameViewCtrl.Instance.showServer100PlayHelpView();
      this.close();
    });
  }
  override onShow(closeCallback?: () => void): void {
    this.closeCallback = closeCallback;
    const { starTime } = Server100Module.Instance.Data;
    // The comparison is strict, so at the exact start time the activity already counts as started
    // and the unlocked look is shown.
    const isUpcoming = starTime > GameTime.getGameTime();
    this.showLock(isUpcoming);
    // The countdown runs only for a start that lies ahead. Its callback hands the flag it receives
    // to `showLock`, so the look can change without reopening the view.
    if (isUpcoming) this.timeView.init(starTime, TimeFormatType.HHMMSS, null, false, isLocked => this.showLock(isLocked));
  }
  override onClose(): void {
    // The callback is optional, since the view can be shown without one.
    this.closeCallback?.();
  }

  private showLock(isLocked: boolean): void {
    // The two nodes get opposite values, so exactly one of them is active after each call.
    this.lock.active = isLocked;
    this.unlock.active = !isLocked;
  }
}

export class Server100PlayHelpView extends BaseUIComponent {
  tittle!: Part<Label>;
  desc!: Part<RichText>;

  override onLoad(): void {
    this.desc.node.getOrAdd(ClickableComponent);
    this.tittle.string = languages.server_100_preview_title;
    this.desc.string = addLinks(languages.server_100_help_content);
  }
}
