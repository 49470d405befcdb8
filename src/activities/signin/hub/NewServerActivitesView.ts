/*
 * Draws the hub page for new-server activities, its rows and the menu icon that opens it. The view
 * takes the list from NewServerActivitesModule and pairs each activity with a shared `back`
 * callback. A row passes both to the matching action in hubRows, and calling `back` makes the hub
 * claim the top bar again. Closing the view releases the top bar and rechecks the menu entry.
 */
import { ActivityMenuIconView } from '#activities/core/ActivityMenuIconView';
import type { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListRow } from '#engine/widgets/listRow';
import type { Sprite } from '#engine/widgets/sprite';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { MenuItemData } from '#ui/menu/MenuItemData';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { endOf, hubRows } from './hubRows';
import { NewServerActivitesModule } from './NewServerActivitesModule';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    NewServerActivitesView: NewServerActivitesView;
  }
}

/** The position of a row before it slides in. */
export const OFF_STAGE = { x: -700, y: -8 };
const secondsBetweenRows = 0.06;

const { ACTIVITY_TYPE: T } = pb;
const gold = 0xffd76a;
/** The colours of descriptions that aren't golden, by activity type. */
const colours = new Map<pb.ACTIVITY_TYPE, number>([
  [T.ACTIVITY_TYPE_NEW_SERVER_TASK, 0xd8f4ff],
  [T.ACTIVITY_TYPE_RANK_FIRST_KILL_BOSS, 0xffd8b8],
  [T.ACTIVITY_TYPE_RANK_ARENA_SCORE, 0xffffff],
  [T.ACTIVITY_TYPE_RANK_TOWER, 0xc4d4ff],
]);

export interface HubEntry {
  readonly info: pb.ActivityInfo;
  back(): void;
}

/** Lists the activities for new servers. The list isn't updated while the view is open. */
export class NewServerActivitesView extends BaseUIComponent {
  listView!: Part<CommonListView<HubEntry>>;
  /**
   * Set by takeTopBar and called on closing; undefined until the view has been shown.
   */
  private lowerTopBar: (() => void) | undefined;

  override onShow(): void {
    this.takeTopBar();
    // An activity's view may close after the hub is gone, so `back` does nothing once the hub is
    // invalid.
    const back = (): unknown => this.isValid && this.takeTopBar();
    this.listView.setDataSource(NewServerActivitesModule.Instance.getData().map(info => ({ info, back })));
  }
  override onClose(): void {
    EventManager.Instance.emit(EventEnum.SET_TOPVIEW_LAYER, null);
    this.lowerTopBar?.();
    void NewServerActivitesModule.Instance.checkActiviyIsEmpty();
  }
  private takeTopBar(): void {
    EventManager.Instance.emit(EventEnum.SET_TOPVIEW_LAYER, ViewLayer.Popup);
    this.lowerTopBar = liftTopBar(this, { hideMenu: true, keepButtons: true });
  }
}

export class NewServerActivitesItem extends BaseComponent implements ListRow<HubEntry> {
  bgSprite!: Part<Sprite>;
  descTxt!: Part<Label>;
  timeTxt!: Part<Label>;
  btn!: Part<BaseButton>;
  redDot!: Part<RedDotItemView>;
  nodeAnimation!: Part<ClipAnimation>;
  private entry: HubEntry | undefined;

  override onLoad(): void {
    // The handler is added once and reads the entry at the time of the tap, so it stays right when
    // the row is bound to another activity.
    this.btn.addClick(() => this.entry && hubRows.get(this.entry.info.ActivityType)?.open(this.entry.info, this.entry.back));
  }
  onBindItem(index: number, entry: HubEntry): void {
    this.entry = entry;
    const { ActivityType, ResID } = entry.info;
    // A row can be bound again while timers of its former entry are pending. They have to go
    // before the new slide and countdown are scheduled, or the old countdown would keep writing
    // into timeTxt.
    this.unscheduleAll();
    this.nodeAnimation.node.setPosition(OFF_STAGE.x, OFF_STAGE.y);
    // Later rows start later: row 5 waits 0.06 × 5 = 0.3 seconds. Until then the row stays at
    // OFF_STAGE.
    this.scheduleOnce(() => this.nodeAnimation.play('Move'), secondsBetweenRows * index);
    void this.setSpriteFrame(this.bgSprite, `${ResourceConst.ACTIVITES_ENTRANCE_PATH}grand_bg_${ResID}`);
    this.descTxt.string = languages[`new_server_activites_${ActivityType}`];
    this.descTxt.colour = colours.get(ActivityType) ?? gold;
    this.countDown(entry.info);
    RedDotModule.Instance.rebind(hubRows.get(ActivityType)?.redDot ?? 0, this.redDot);
  }

  /**
   * Counts down to the activity's end, or to the settlement if it has already ended. It doesn't change from one to the other while the row
   * is shown.
   */
  private countDown(info: pb.ActivityInfo): void {
    // Cleared first because a novice sign-in shows no time and returns below, while a reused row
    // may still hold another activity's text.
    this.timeTxt.string = '';
    if (info.ActivityType === T.ACTIVITY_TYPE_NOVICE_SIGN) return;
    const isRunning = endOf(info) > GameTime.getGameTime();
    // With an end of 1000 and a CloseTime of 1600, a row bound at 900 counts down 100 seconds to
    // the end. Bound at 1200, it counts down 400 seconds to the settlement.
    const [end, text] = isRunning ? [endOf(info), languages.common_leave_time] : [info.CloseTime, languages.common_settlement_time];
    const show = (): void => {
      // Kept at 0 or above, so a late tick shows zero rather than a negative time, and the check
      // for 0 below still stops the timer.
      const left = Math.max(0, end - GameTime.getGameTime());
      this.timeTxt.string = Formatter.formatText(text, Utility.formatTime_day(left));
      if (!left) this.unschedule(show);
    };
    // Scheduled before the direct call to show, so that show can cancel the timer at once if no
    // time is left. The direct call fills in the text without waiting for the first tick.
    this.schedule(show, 1);
    show();
  }
}

/**
 * The menu icon that opens the hub. Its badge is bound to the hub's own red dot, under which
 * NewServerActivitesModule registers the dots of the listed rows.
 */
export class NewServerActMenuIconView extends ActivityMenuIconView {
  override onInit(item: MenuItemData): void {
    super.onInit(item);
    RedDotModule.Instance.bindingWithRedDotItemView(RedDotEnum.RED_DOT_TYPE_NEW_SERVER_ACTIVITY, this.redDotItemView);
  }
  override onBtnClicked(): unknown {
    return GameViewCtrl.Instance.showNewServerActivitesView();
  }
}
