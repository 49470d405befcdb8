/*
 * Adds to the shared tower page the rules of the element tower: a time that may hold fights back,
 * and a floor limit that blocks them. The time, the truce flag and the limit are read from the
 * module's data whenever they are needed, so nothing is cached here. build() starts the countdown
 * to the end time, and its end reloads the page through show(). showMainButton() displays the
 * limit, while mayFight() enforces it.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { GameTime } from '#framework/clock/GameTime';
import { TimeFormatType } from '#framework/text/CommonConst';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatTimeToHMS } from '#framework/text/utilsTexts';
import { setBtnNodeGray } from '#framework/util/looks';
import type { SelectTeamConfig } from '#heroes/team/lineUp/BaseSelectTeamView';
import { ElementTowerModule } from '#modes/towers/ElementTowerModule';
import { pb } from '#protocol/pb';
import { askAtEnd } from '#ui/helpers/askAtEnd';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { CDTimerView } from '#ui/widgets/CDTimerView';
import { BaseTowerMainView } from './BaseTowerMainView';

export class ElementTowerMainView extends BaseTowerMainView {
  limitFightNode!: Part<Node>;
  limitFightDesc!: Part<Label>;
  limitFightTipBtn!: Part<BaseButton>;
  recommandBtn!: Part<BaseButton>;
  statusTimerView!: Part<CDTimerView>;

  protected readonly module = ElementTowerModule.Instance;
  protected readonly rankType = pb.USER_RANK_TYPE.USER_RANK_TYPE_ELEMENT_TOWER;
  protected readonly couponTime = [TimeFormatType.AUTO_THIRD, languages.element_tower_counp_resume_time] as const;

  /** Reloads the page when the tower's time ends, since another tower may be open then. */
  private readonly onStatusTimeComplete = askAtEnd(this, () => this.show(this.hub));

  override onLoad(): void {
    super.onLoad();
    const views = GameViewCtrl.Instance;
    const data = this.module.Data;
    // Both clicks read the data when they happen, and do nothing while there is no current floor
    // or the detail list is empty.
    this.recommandBtn.addClick(() => data.currentTowerItemData && views.showElementTowerUpAttrView(data.currentTowerItemData));
    this.limitFightTipBtn.addClick(() => data.floorDetailDatas.length && views.showElementTowerFloorDetailView(data.floorDetailDatas));
  }

  protected override build(): void {
    super.build();
    const { elementTowerStatusTime: end } = this.module.Data;
    const timer = this.statusTimerView;
    // The limit notice stays hidden until showMainButton() has compared the floor limit.
    this.limitFightNode.active = timer.node.active = false;
    // Stops a countdown left from an earlier build, which matters when the new end time has
    // already passed and init() is skipped.
    timer.stopTime(true);
    if (end > GameTime.getGameTime()) timer.init(end, TimeFormatType.AUTO_THIRD, '{0}', undefined, this.onStatusTimeComplete);
  }

  protected override showMainButton(): void {
    super.showMainButton();
    const { limitFloor } = this.module.Data;
    this.limitFightNode.active = limitFloor > 0;
    this.limitFightDesc.string = Formatter.formatText(languages.element_tower_limtit_tip, limitFloor);
    // The grey look follows the same test that makes mayFight() refuse, so the two must change
    // together.
    setBtnNodeGray(this.fightBtn, limitFloor > 0);
  }

  /**
   * A floor limit refuses without a message, as the notice on the page already gives the reason.
   * In a truce, 90 seconds left refuses with a tip showing that time, and exactly 0 still refuses;
   * from -1 on, or outside a truce, the fight may start.
   */
  protected override mayFight(): boolean {
    const { isInTruce, elementTowerStatusTime, limitFloor } = this.module.Data;
    if (limitFloor > 0 || !super.mayFight()) return false;
    const left = elementTowerStatusTime - GameTime.getGameTime();
    if (!isInTruce || left < 0) return true;
    tell(languages.element_tower_start_open_tip, formatTimeToHMS(left));
    return false;
  }

  protected chooseFirstTeam(config: SelectTeamConfig): unknown {
    return GameViewCtrl.Instance.showBaseSelectTeamView(config);
  }
}
