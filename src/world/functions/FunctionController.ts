import { FunctionAnimationConfig } from '#battle/animation/animationTables';
import { UnitAnimateName } from '#battle/animation/vocabulary';
import { currentMap } from '#battle/units/core/currentMap';
import { UnitNodeEvent, UnitToward } from '#battle/units/core/UnitConst';
import type { FigureKind } from '#battle/units/figure/figureTables';
import { UnitController } from '#battle/units/view/UnitController';
import type { PictureFrame } from '#engine/assets/picture';
import type { Prefab } from '#engine/assets/prefab';
import type { Node, Point } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { EventManager } from '#framework/bus/EventManager';
import { ResManager } from '#framework/content/ResManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { NOVICE_MAP_ID, NoviceUnitIDs } from '#tasks/core/NoviceConfig';
import type { FunctionUnit } from './FunctionUnit';
import { PlaceSign } from './PlaceSign';

export const CLAIM_REWARD_DISTANCE_X = 250;
export const CLAIM_REWARD_DISTANCE_Y = 250;
const SHOW_DISTANCE = 250;
const NOVICE_SHOW_DISTANCE = 200;
/** Pixels between the picture and the button above it. */
const HEAD_ROOM = 15;

/** Shows a function unit as locked or open, and shows its button while the team is near. */
export class FunctionController extends UnitController {
  declare protected readonly _unit: FunctionUnit;
  protected override _animatorNamePrefix: FigureKind = 'Function';
  /** True if the buttons are placed at the children "BuildingButton" and "LockButton" instead of above the picture. */
  protected _useBuildingButtonNodePos = false;
  /**
   * True from when the button is shown until the team leaves, even if the unit removes the button earlier. The button thus isn't shown
   * twice.
   */
  protected _isShowingBtn = false;
  private showDistance = SHOW_DISTANCE;
  private _triggerNode: Node | undefined;
  /** Nodes that were added to the pooled node. They are destroyed with the unit. */
  private readonly customNodes: Node[] = [];

  get isShowingBtn(): boolean {
    return this._isShowingBtn;
  }

  // --- life

  override onLoad(): void {
    super.onLoad();
    const { _unit: unit } = this;
    if (unit.MapID === NOVICE_MAP_ID && NoviceUnitIDs.includes(unit.UnitID)) this.showDistance = NOVICE_SHOW_DISTANCE;
    this._triggerNode = this.node.child('Trigger');
    unit.initActiviyBuilding();
    unit.getTeamUnit()?.node.on(UnitNodeEvent.TilePos3Changed, this.teamNodeTilePosChanged, this);
    EventManager.Instance.on(EventEnum.GUILD_LEVEL_CHANGED, this.onConditionChange, this);
    EventManager.Instance.on(EventEnum.MAIN_TASK_COMPLETE, this.onConditionChange, this);
    unit.setMistyAreaID(currentMap().getMistyAreaIDWithTilePos(...this.getTilePos()));
  }
  override async onLoadRes(): Promise<void> {
    await super.onLoadRes();
    await this.setFunctionNameSprite();
  }
  override onLoadFinish(): void {
    this.showNameSprite();
    this.setAnimationFrame();
    super.onLoadFinish();
  }
  override onReleaseBegin(): void {
    this._unit.getTeamUnit()?.node.off(UnitNodeEvent.TilePos3Changed, this.teamNodeTilePosChanged, this);
    EventManager.Instance.off(EventEnum.GUILD_LEVEL_CHANGED, this.onConditionChange, this);
    EventManager.Instance.off(EventEnum.MAIN_TASK_COMPLETE, this.onConditionChange, this);
    this._unit.dismissButton(true);
    this.removeCustomNode();
    super.onReleaseBegin();
  }
  private onConditionChange(): void {
    if (this._isShowingBtn) this._unit.refreshMapButton();
    this._unit.checkUnlock();
    this.showNameSprite();
  }

  /** Adds a prefab to the unit, and destroys it with the unit. Undefined if the unit was released in the meantime. */
  protected async addCustomNode(path: string, parent: Node | undefined): Promise<Node | undefined> {
    const prefab = await ResManager.loadAssetByPath<Prefab>(path);
    if (this._unit.isRelease || !parent) return undefined;
    const made = parent.add(prefab.instantiate());
    this.customNodes.push(made);
    return made;
  }
  removeCustomNode(): void {
    for (const made of this.customNodes.splice(0)) made.destroy();
  }

  // --- looks

  override getAnimatorConfig(): readonly string[] | undefined {
    const clips = super.getAnimatorConfig();
    return this._unit.Unlock ? clips?.slice(0, 1) : clips;
  }
  protected override _initNodeFlip(): void {
    if (this._unit.StartFlipY) this.unitTowardChange(UnitToward.Right, true);
  }

  override setAnimationFrame(): void {
    const { Unlock: isOpen } = this._unit;
    const name = isOpen ? UnitAnimateName.Idle : UnitAnimateName.Lock;
    this.applyLayoutOf(name);
    this.playAnimation(name, isOpen);
  }
  playUnlockAnimation(): void {
    this.playAnimation(UnitAnimateName.Unlock);
  }
  private applyLayoutOf(name: UnitAnimateName): void {
    if (!this.isFrameAnimation()) return;
    const animations = name === UnitAnimateName.Idle ? undefined : FunctionAnimationConfig.get(this._unit.getResID());
    const own = animations?.find(({ animateName, nodeConfig }) => animateName === name && nodeConfig)?.nodeConfig;
    const box = own ?? this.getSubNodeConfig('Sprite');
    if (!box) return;
    this._loadPrefabConfig(box);
    this._updateTiledUserData(box);
  }
  /** Called when the unit has just been unlocked. */
  unlockSuccHandle(): void {}

  private async setFunctionNameSprite(): Promise<void> {
    const sign = this.getSubNodeConfig('NameSprite') && this.node.child('NameSprite')?.need(Sprite);
    if (!sign) return;
    const resID = this._unit.getResID();
    const frame = await ResManager.loadAssetByPath<PictureFrame>(`Main/Unit/Textures/Function/${resID}/Name/${resID}/spriteFrame`);
    if (this._unit.isRelease) return;
    sign.frame = frame;
    sign.node.getOrAdd(PlaceSign);
  }
  private showNameSprite(): void {
    const sign = this.getSubNodeConfig('NameSprite') && this.node.child('NameSprite');
    if (sign) sign.active = this.isNameShown();
  }
  protected isNameShown(): boolean {
    return this._unit.Unlock || this._unit.canUnlock();
  }

  // --- places

  getButtonWorldPos(): Point {
    return this.buttonPlace('BuildingButton');
  }
  getLockButtonWorldPos(): Point {
    return this.buttonPlace('LockButton');
  }
  private buttonPlace(mark: string): Point {
    const marked = this._useBuildingButtonNodePos && this.node.child(mark);
    if (marked) return marked.worldPosition;
    const body = (this.isAnimator() ? this._animationNode : this._spriteNode) ?? this.node;
    const { x, y } = body.worldPosition;
    return { x, y: y + body.height / 2 + HEAD_ROOM };
  }
  getSpriteCenterWorldPos(): Point {
    return (this._spriteNode ?? this.node).worldPosition;
  }
  getFunctionUnitCollisionPos(): Point {
    return this.getSpriteCenterWorldPos();
  }
  /** The point to which the price flies. */
  getLootThrowPos(): Point {
    return { ...this.getBlockCenter() };
  }

  // --- distance to the team

  triggerFunctionButton(): void {
    // A teleport removes all buttons without notifying their units.
    this._isShowingBtn &&= !!currentMap().MapButtonView?.hasButton(this._unit);
    this.teamNodeTilePosChanged();
  }
  /**
   * Shows or removes the button, depending on the team's distance. Called very often while the team walks, so it must not allocate
   * anything.
   */
  teamNodeTilePosChanged(): void {
    const { _unit: unit, _triggerNode: trigger, node } = this;
    const team = unit.getTeamUnit()?.node;
    if (!team || !trigger) return;
    const dx = Math.abs(team.x - node.x - trigger.x);
    const dy = Math.abs(team.y - node.y - trigger.y);
    const isNear = dx < this.showDistance && dy < this.showDistance;
    if (isNear === this._isShowingBtn) return;
    if (!isNear) unit.dismissButton();
    this._isShowingBtn = isNear && unit.showButton();
    if (this._isShowingBtn) this.onButtonOffered();
    if (dx < CLAIM_REWARD_DISTANCE_X && dy < CLAIM_REWARD_DISTANCE_Y) this._tryClaimReward();
  }
  /** Called when the button has been shown because the team is near. */
  protected onButtonOffered(): void {}
  /** Called when the team is near enough to collect what the unit has produced. */
  protected _tryClaimReward(): void {}
}
