/*
 * Adds the moving parts of a building to what the base controller shows: a red dot with its
 * motion, a worker, and a bar for the store of a resource building. `onLoad` sets up the red dot,
 * and `onLoadRes` then loads the bar and after it the worker. The steps that depend on the unlock
 * return early for a locked building, and `unlockSuccHandle` runs them again. The bar and the
 * worker are linked, as the worker's animation depends on whether the store has room.
 * `onReleaseBegin` undoes the bindings and stops the timer before the base class releases the
 * rest.
 */
import { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { UnitAnimateName } from '#battle/animation/vocabulary';
import type { LayoutEntry } from '#battle/display/layoutTables';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import type { Node, Point } from '#engine/node';
import { GameTime } from '#framework/clock/GameTime';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { RedDotEnum } from '#ui/lists/RedDotEnum';
import { RedDotModule } from '#ui/redDot/RedDotModule';
import { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { FunctionController } from '../functions/FunctionController';
import { OutputBar } from '../resources/OutputBar';
import type { FunctionBuildingUnit } from './FunctionBuildingUnit';

const B = pb.FUNCTION_BUILDING_TYPE;
/**
 * A type that is missing from such a table simply lacks the feature, so lookups have to allow for
 * undefined.
 */
type ByType<T> = Readonly<Partial<Record<pb.FUNCTION_BUILDING_TYPE, T>>>;

const redDots: ByType<number> = {
  [B.FUNCTION_BUILDING_TYPE_TRAINING]: RedDotEnum.RED_DOT_TYPE_TRAINING_BUILDING,
  [B.FUNCTION_BUILDING_TYPE_PUB]: RedDotEnum.RED_DOT_TYPE_PUB_BUILDING,
  [B.FUNCTION_BUILDING_TYPE_GOLD_MINE]: RedDotEnum.RED_DOT_TYPE_GOLD_MINE,
  [B.FUNCTION_BUILDING_TYPE_MINE]: RedDotEnum.RED_DOT_TYPE_MINE,
  [B.FUNCTION_BUILDING_TYPE_LOGGING_CAMP]: RedDotEnum.RED_DOT_TYPE_LOGGING_CAMP,
  [B.FUNCTION_BUILDING_TYPE_GODDESS]: RedDotEnum.RED_DOT_TYPE_GODDESS,
  [B.FUNCTION_BUILDING_TYPE_SUMMON_PORTAL]: RedDotEnum.RED_DOT_TYPE_SUMMON_PORTAL,
  [B.FUNCTION_BUILDING_TYPE_TASK_BOARD]: RedDotEnum.RED_DOT_TYPE_TASKS_BOARD,
  [B.FUNCTION_BUILDING_TYPE_DRAGON_NEST]: RedDotEnum.RED_DOT_TYPE_DRAGON_NEST,
  [B.FUNCTION_BUILDING_TYPE_GUILD_HALL]: RedDotEnum.RED_DOT_TYPE_GUILD,
  [B.FUNCTION_BUILDING_TYPE_GUILD]: RedDotEnum.RED_DOT_TYPE_GUILD,
};
/** For each resource building, the name of the team's limit for what it yields. */
const capFields: ByType<'MaxMeat' | 'MaxWood' | 'MaxMine'> = {
  [B.FUNCTION_BUILDING_TYPE_GOLD_MINE]: 'MaxMeat',
  [B.FUNCTION_BUILDING_TYPE_LOGGING_CAMP]: 'MaxWood',
  [B.FUNCTION_BUILDING_TYPE_MINE]: 'MaxMine',
};

/** Pixels around the picture of a large building within which it still counts as on screen. */
function marginsOf(type: pb.FUNCTION_BUILDING_TYPE): readonly [x: number, y: number] {
  if (type === B.FUNCTION_BUILDING_TYPE_ARENA || type === B.FUNCTION_BUILDING_TYPE_GUILD) return [200, 200];
  if (type === B.FUNCTION_BUILDING_TYPE_GUILD_HALL) return [100, 100];
  // Relies on the numeric order of the enum: a type numbered after the guild hall, up to and
  // including guild research, gets this margin. A new type inserted between them would get it too.
  return type > B.FUNCTION_BUILDING_TYPE_GUILD_HALL && type <= B.FUNCTION_BUILDING_TYPE_GUILD_RESEARCH ? [150, 100] : [0, 0];
}

/** Shows a building with its red dot, its worker, and the bar for its store. */
export class FunctionBuildingController extends FunctionController {
  declare protected readonly _unit: FunctionBuildingUnit;
  protected override _useBuildingButtonNodePos = true;
  private bubble: RedDotItemView | null = null;
  private bubbleMotion: ClipAnimation | null = null;
  private output: OutputBar | undefined;
  private npcNode: Node | undefined;
  private npc: UnitFrameAnimation | undefined;
  private redDotTimer: number | null = null;

  override onLoad(): void {
    super.onLoad();
    // Puts the animation at the same place as the still picture.
    if (this._spriteNode) this._animationNode?.setPosition(this._spriteNode.x, this._spriteNode.y);
    this.bubble = this.node.child('Bubble')?.getComponent(RedDotItemView) ?? null;
    this.bubbleMotion = this.node.getComponent(ClipAnimation);
    this._initRedDotView();
    // The timer is kept so that the release can stop it; otherwise the check could run on a
    // released building.
    this.redDotTimer = GameTime.delayCall(() => this.checkRedDot(), 1);
  }
  override async onLoadRes(): Promise<void> {
    await super.onLoadRes();
    const { node, _unit: unit } = this;
    if (capFields[unit.BuildType]) {
      // Awaited before the worker is made, so that `poseNPC` can already ask the bar whether there
      // is room.
      this.output = (await this.addCustomNode('Main/Unit/Prefabs/FunctionBuilding/ProgressNode', node.child('Progress')))?.need(OutputBar);
      this._initProgressView(false);
    }
    if (unit.npcResID > 0) {
      // The node is loaded for a locked building too, so that `unlockSuccHandle` finds it when it
      // makes the worker.
      this.npcNode = await this.addCustomNode('Main/Unit/Prefabs/FunctionBuilding/NPCNode', node.child('NPC'));
      void this._initNPC();
    }
  }
  /** An unlocked building doesn't load the pictures of its ruin. */
  override _loadAnimationFrameSet(): Promise<void> {
    return super._loadAnimationFrameSet(-1, this._unit.Unlock ? UnitAnimateName.Idle : undefined);
  }
  /**
   * Repeats the steps that did nothing while the building was locked. A worker who was already
   * there is kept, because `_initNPC` returns if there is one.
   */
  override unlockSuccHandle(): void {
    this._initRedDotView();
    this.checkRedDot();
    this._initProgressView(true);
    void this._initNPC();
  }
  override onShow(): void {
    super.onShow();
    this.bubbleMotion?.resume();
    this.npc?.resume();
  }
  override onHide(): void {
    super.onHide();
    this.bubbleMotion?.pause();
    this.npc?.pause();
  }
  override onReleaseBegin(): void {
    const redDot = redDots[this._unit.BuildType];
    GameTime.stopTimer(this.redDotTimer);
    // Uses the same table as the binding, so a building without a red dot has nothing to clear.
    if (redDot && this.bubble) RedDotModule.Instance.clearWithRedDotItemView(redDot, this.bubble, false);
    this.bubble?.showRedDot(false);
    this.bubble?.setShowRedDotCallback(null);
    this.npc?.onRelease();
    super.onReleaseBegin();
  }

  protected override _updateTiledUserData(box: LayoutEntry): void {
    const [x, y] = marginsOf(this._unit.BuildType);
    // The margin applies to both sides, hence the factor 2: a guild hall of 300 by 200 counts as
    // 500 by 400. The size is changed in a copy, so the layout entry that was passed in stays as
    // it is.
    super._updateTiledUserData({ ...box, w: box.w + 2 * x, h: box.h + 2 * y });
  }
  protected override isNameShown(): boolean {
    return GameMapManager.Instance.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_GUILD) || super.isNameShown();
  }
  override getLootThrowPos(): Point {
    // Loot flies from the worker's place if the worker is visible. That place is relative to the
    // building: with the building at 500, 300 and the place at 40, -20, the result is 540, 280.
    // Without a visible worker, the base class decides.
    const post = this.npcNode?.active && this.npcNode.parent;
    return post ? { x: this.node.x + post.x, y: this.node.y + post.y } : super.getLootThrowPos();
  }

  private _initRedDotView(): void {
    const { bubble, bubbleMotion: motion } = this;
    const redDot = redDots[this._unit.BuildType];
    if (!bubble || !redDot || !this._unit.Unlock) return;
    // The motion follows the red dot. A clip that is already playing isn't started again, so
    // repeated reports don't make it jump.
    bubble.setShowRedDotCallback(isShown => {
      if (!isShown) motion?.stop();
      else if (!motion?.isPlaying()) motion?.play('FunctionUnit_idle');
    });
    RedDotModule.Instance.bindingWithRedDotItemView(redDot, bubble);
  }
  private checkRedDot(): void {
    const { Unlock, BuildType } = this._unit;
    if (Unlock && BuildType === B.FUNCTION_BUILDING_TYPE_TRAINING) void services.TrainingModule.reddotCheck();
    if (Unlock && BuildType === B.FUNCTION_BUILDING_TYPE_PUB) void services.PubModule.reddotCheck();
  }

  private _initProgressView(mustRefresh: boolean): void {
    // The bar gets `poseNPC` as a callback, so that the worker's animation can follow the state of
    // the store.
    if (this._unit.Unlock) void this.output?.follow(this._unit.UnitID, mustRefresh, () => this.poseNPC());
  }
  protected override _tryClaimReward(): void {
    // A building that isn't in the table has no store, and claiming does nothing. For the others,
    // the team's limit for that resource goes to the bar along with the place of the picture.
    const cap = capFields[this._unit.BuildType];
    if (cap) void this.output?.claim(services.TeamModule.Data[cap], this.getSpriteCenterWorldPos());
  }

  private async _initNPC(): Promise<void> {
    const { npcNode, _unit: unit } = this;
    const sprite = npcNode?.child('Sprite');
    // A locked building gets a worker just if `isNpcShow` is set. The check of `npc` keeps a
    // second call, such as the one after the unlock, from making another worker on the same
    // sprite.
    if (!npcNode || !sprite || this.npc || !(unit.Unlock || unit.isNpcShow)) return;
    npcNode.active = true;
    // Assigned before the loading is awaited, so that a call made in the meantime already finds it
    // and returns.
    this.npc = new UnitFrameAnimation();
    this.npc.onInit(sprite);
    await this.npc.loadAnimationAssetWithResID(unit.npcResID, pb.UNIT_CATEGORY.UNIT_CATEGORY_STATIC);
    this.poseNPC();
  }
  /** Shows the worker as busy while there is room in the store. */
  private poseNPC(): void {
    // The unit may have been released while the pictures were loading, so that is checked first.
    // The last argument is 2 while the store has room, and 1 if it is full or the building has no
    // bar.
    if (!this._unit.isRelease) this.npc?.playAnimation(UnitAnimateName.Idle, true, this.output?.hasRoom ? 2 : 1);
  }
}
