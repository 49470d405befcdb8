import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node, Point } from '#engine/node';
import type { Part } from '#engine/parts';
import { nameClass } from '#framework/base/classNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { services } from '#framework/services';
import { PropModule } from '#items/props/PropModule';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import type { NoviceTarget } from '#tasks/core/NoviceTarget';
import { tell } from '#ui/helpers/tell';
import { MenuIDEnum } from '#ui/lists/MenuIDEnum';
import { MenuViewManager } from '#ui/menu/MenuViewManager';
import { NoviceStartPoint } from '#ui/menu/NoviceStartPoint';
import { releaseClickBlocker } from '#ui/popups/clickBlocker';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { buildingActions, goToGuild } from '../buildings/buildingActions';
import { FunctionBuildingUnit } from '../buildings/FunctionBuildingUnit';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    MainCityView: MainCityView;
  }
}

const B = pb.FUNCTION_BUILDING_TYPE;
const TRAINING_TASK_ID = 1015;
/** The row in the features' table with the team level needed for the guild. */
const GUILD_FEATURE_TASK_ID = 50;

interface Shortcut {
  readonly type: pb.FUNCTION_BUILDING_TYPE;
  /** The building's unit id, as passed to `GetUIPos`. */
  readonly unitID?: number;
  /** What a tap opens, if it differs from the building's own action. */
  readonly open?: () => unknown;
}
const shortcuts = {
  gonghuibtn: { type: B.FUNCTION_BUILDING_TYPE_GUILD, open: goToGuild },
  fubenbtn: { type: B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL, unitID: 4000009 },
  tianfubtn: { type: B.FUNCTION_BUILDING_TYPE_TRAINING, unitID: 4000002 },
  shouhulingbtn: { type: B.FUNCTION_BUILDING_TYPE_GUARDIAN, unitID: 4000005 },
  zhaomubtn: { type: B.FUNCTION_BUILDING_TYPE_PUB, unitID: 4000003 },
  xuantianbaojianbtn: { type: B.FUNCTION_BUILDING_TYPE_GODDESS, unitID: 4000001 },
  jingjichangbtn: { type: B.FUNCTION_BUILDING_TYPE_ARENA, unitID: 4000012, open: () => GameViewCtrl.Instance.showArenaMainView() },
  lunhuitabtn: { type: B.FUNCTION_BUILDING_TYPE_TRIAL_POWER, unitID: 4000013 },
  fumobtn: { type: B.FUNCTION_BUILDING_TYPE_EQUIP_ENCHANT, unitID: 4000017 },
} satisfies Record<string, Shortcut>;
type ButtonName = keyof typeof shortcuts;
const buttonNames = Object.keys(shortcuts) as ButtonName[];
const shortcutOf = (name: ButtonName): Shortcut => shortcuts[name];

const lessonSteps: Readonly<Partial<Record<NoviceStartPoint, readonly [step: number, button: ButtonName]>>> = {
  [NoviceStartPoint.NoviceNewStart]: [3, 'zhaomubtn'],
  [NoviceStartPoint.NoviceNewTraining]: [2, 'tianfubtn'],
};
function taughtButton(point: NoviceStartPoint, step: number): ButtonName | undefined {
  const lesson = lessonSteps[point];
  return lesson?.[0] === step ? lesson[1] : undefined;
}

function isOpen(name: ButtonName): boolean {
  const isBuilt = !!GameMapManager.Instance.WorldMapManager?.isBuildingTypeUnlock(shortcuts[name].type);
  return isBuilt && (name !== 'gonghuibtn' || services.GuildModule.IsOpen);
}

/** The town's shortcuts, with a button for each main building. Each button has its lock as the child "lock". */
export class MainCityView extends BaseUIComponent implements NoviceTarget {
  gonghuibtn?: Part<Node>;
  fubenbtn?: Part<Node>;
  tianfubtn?: Part<Node>;
  shouhulingbtn?: Part<Node>;
  zhaomubtn?: Part<Node>;
  xuantianbaojianbtn?: Part<Node>;
  jingjichangbtn?: Part<Node>;
  lunhuitabtn?: Part<Node>;
  fumobtn?: Part<Node>;
  /** The red dot of the training. It lights at most once each time the view is shown. */
  tianfured!: Part<Node>;
  /** True once the training's red dot was lit or its button pressed. The dot then isn't lit again. */
  private istianfuclick = false;
  /** The lock's animation for the building that the player last tried to unlock. */
  private selectsuoanimation: ClipAnimation | null = null;

  override onLoad(): void {
    for (const name of buttonNames) if (this[name]) this.addButtonEvent(this[name], () => this.handleButtonClick(name));
  }
  override onShow(): void {
    this.istianfuclick = this.tianfured.active = false;
    this.selectsuoanimation = null;
    for (const event of [EventEnum.FEATURE_UNLOCK_EVENT, EventEnum.MAP_PLACE_CHANGED, EventEnum.MAP_RESUME, EventEnum.BUILDING_UNIT_CLICK])
      this.addEvent(event, this.checkBuildingUnlockStatus);
    this.addEvent(EventEnum.MainCityBtnUnlock, () => this.selectsuoanimation?.play());
    this.addEvent(EventEnum.BlueOreChange, this.tianfuredactive);

    this.checkBuildingUnlockStatus();
    if (!isOpen('tianfubtn') && services.MainTaskModule.getCurMainTaskID() === TRAINING_TASK_ID)
      services.NoviceModule.startNewTrainingNovice();
    void this.tianfuredactive();
    if (!isOpen('zhaomubtn')) void services.NoviceModule.startNovice(NoviceStartPoint.NoviceNewStart);
  }
  override onClose(): void {
    this.offEvent();
  }

  checkBuildingUnlockStatus(): void {
    for (const name of buttonNames) {
      const lock = this[name]?.child('lock');
      if (lock) lock.active = !isOpen(name);
      // The lock's animation may have played for a request that was refused.
      lock?.getComponent(ClipAnimation)?.rewind();
    }
  }
  /** Lights the training's red dot if the player can pay for the next training. */
  async tianfuredactive(): Promise<void> {
    if (this.istianfuclick || !isOpen('tianfubtn')) return;
    const training = services.TrainingModule;
    await training.knowProgress();
    if (this.istianfuclick || !this.isValid) return;
    const price = training.getConsumeByIndex(training.Data.CurIndexNormal + 1, false)?.getPropCount() ?? Infinity;
    this.istianfuclick = this.tianfured.active = PropModule.Instance.getConsumePropCount(pb.PROP_ID.PROP_ID_MINE) >= price;
  }

  private handleButtonClick(name: ButtonName): void {
    const { type, unitID = 0, open = buildingActions[type] } = shortcutOf(name);
    const isBarred = name === 'gonghuibtn' && this.isTooWeakForGuild();
    if (!isBarred && isOpen(name)) void open?.(unitID);
    else if (!isBarred) this.tryUnlockBuilding(name);
    if (name === 'tianfubtn') this.istianfuclick = true;
    if (name === 'tianfubtn' || (name === 'fubenbtn' && isOpen(name))) this.tianfured.active = false;
    releaseClickBlocker();
  }
  /** Whether the team's level is too low for the guild. If so, shows the reason. */
  private isTooWeakForGuild(): boolean {
    const features = services.FeatureUnlockModule;
    if (services.TeamModule.Data.TeamLevel.Value >= (features.getFeatureUnlockData(GUILD_FEATURE_TASK_ID)?.TaskValue ?? 0)) return false;
    const tip = features.getFeatureUnLockTip(pb.FEATURE_UNLOCK_TYPE.FEATURE_UNLOCK_TYPE_GUILD_SYSTEM);
    if (tip) tell(tip);
    return true;
  }
  /** Acts like a tap on the building itself, which checks whether it can be unlocked. */
  private tryUnlockBuilding(name: ButtonName): void {
    const view = GameMapManager.Instance.CurMapView;
    const buildings = view?.getUnitList().filter(unit => unit instanceof FunctionBuildingUnit);
    const building = buildings?.find(({ BuildType }) => BuildType === shortcuts[name].type);
    if (!building) return void this.logger.warn('the building is not on the map:', name);
    // A building that has never been on screen isn't loaded yet.
    if (!building.isLoad()) view?.forceLoadUnit(building);
    this.selectsuoanimation = this[name]?.child('lock')?.getComponent(ClipAnimation) ?? null;
    void building.unitButtonOnClick();
  }

  /**
   * The position of a building's button, or of the way out of town for id 0. Relative to the middle of the screen, or with `world` a world
   * position.
   */
  GetUIPos(id: number, world = false): Point | undefined {
    const name = buttonNames.find(one => shortcutOf(one).unitID === id);
    const backHomeIcon = MenuViewManager.Instance.getMenuViewCtrlWithPageEnum()?.getMenuIconView(MenuIDEnum.CONST_BACK_HOME)?.node;
    const at = (id === 0 ? backHomeIcon : name && this[name])?.worldPosition;
    const middle = this.node.worldPosition;
    return at && !world ? { x: at.x - middle.x, y: at.y - middle.y } : at;
  }

  getNoviceStepNode(point: NoviceStartPoint, step: number): Node | undefined {
    const name = taughtButton(point, step);
    return name && this[name];
  }
  async noviceStepNodeClickFunction(point: NoviceStartPoint, step: number): Promise<void> {
    const name = taughtButton(point, step);
    if (name) this.handleButtonClick(name);
  }
}
nameClass('MainCityView', MainCityView);
