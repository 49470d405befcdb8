/*
 * Shows the day slots of a festival's sign-in, with pictures chosen by activity type. onShow
 * stores the type that ask later uses to find the matching sign-in module, so it has to run first.
 * ask loads the module's detail and hands the days to the slots, and a slot's claim goes back to
 * the same module.
 */
import type { Part } from '#engine/parts';
import type { pb } from '#protocol/pb';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonSkinWidgetComponent } from '#ui/widgets/looks/CommonSkinWidgetComponent';
import { SignCommonActivityHelpTool as HelpTool, themedSignIns } from './SignCommonActivityModules';
import { type SignDayView, showDays } from './SignDayView';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    CommonSevenDaySignView: SignCommonActivityView;
  }
}

/** The sign-in view for all festivals. Its pictures depend on the festival. */
export class SignCommonActivityView extends BaseUIComponent {
  signList!: Part<readonly SignDayView[]>;
  skinWidget!: Part<CommonSkinWidgetComponent>;
  private callbackFunc: (() => void) | undefined;
  private activityType!: pb.ACTIVITY_TYPE;

  override onShow({ activityType, callbackFunc }: { activityType: pb.ACTIVITY_TYPE; callbackFunc?: () => void }): void {
    this.callbackFunc = callbackFunc;
    this.activityType = activityType;
    this.skinWidget.init();
    this.skinWidget.rootPath = HelpTool.GetCommonSevenSignResPathByActivityType(activityType);
    this.skinWidget.displaySkinList();
  }
  override async ask(): Promise<void> {
    const { activityType } = this;
    const module = themedSignIns.of(activityType);
    await module.getActivityDetail();
    // The view may have closed while the detail was loading; its slots must not be touched then.
    if (!this.isValid) return;
    // Item i goes to slot i, and slots beyond the last item are hidden. While SignItemAry is
    // undefined, no slot is bound.
    showDays(this.signList, module.Data.SignItemAry, {
      backgrounds: [
        `${HelpTool.CommonSevenSignResRootPath}Common/sign_in_02`,
        `${HelpTool.GetCommonSevenSignResPathByActivityType(activityType)}sign_in_01`,
      ],
      claim: day => module.getSignReward(day),
    });
  }
  override onClose(): void {
    this.callbackFunc?.();
  }
}
