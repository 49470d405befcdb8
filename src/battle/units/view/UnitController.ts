import type { AnimationEx } from '#battle/animation/AnimationEx';
import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import { type AnimItem, animRecordSystem } from '#battle/animation/animRecordSystem';
import type { UnitFrameAnimation } from '#battle/animation/UnitFrameAnimation';
import { twoDigits, UnitAnimateName, UnitAnimationType } from '#battle/animation/vocabulary';
import type { LayoutEntry, LayoutList, LayoutTable } from '#battle/display/layoutTables';
import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { stopTweens, type Tween, tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { TiledRecord } from '#engine/tiled/tiledRecord';
import type { Area } from '#ui/helpers/areaOf';
import type { UnitCollision } from '../collision/UnitCollision';
import type { BaseUnit } from '../core/BaseUnit';
import { currentMap, currentView } from '../core/currentMap';
import { UnitAction, UnitToward } from '../core/UnitConst';
import { type Figure, noFigure, type Played } from '../figure/Figure';
import { figureOf } from '../figure/figureOf';
import { type FigureKind, type FigureTables, figureTables } from '../figure/figureTables';
import { LifeBar } from './LifeBar';
import { applyEntry, findEntry, restoreEntry } from './layout';
import { Tint } from './Tint';
import type { UnitStepper } from './UnitStepper';
import { type MoveDone, Walk } from './Walk';

const actions: Readonly<Record<string, UnitAction | undefined>> = {
  [UnitAnimateName.Idle]: UnitAction.IDLE,
  [UnitAnimateName.Move]: UnitAction.MOVING,
  [UnitAnimateName.Attack]: UnitAction.ATTACK,
  [UnitAnimateName.Gather]: UnitAction.GATHER,
  [UnitAnimateName.Die]: UnitAction.DIE,
};

/**
 * Displays and moves one unit. Most of the work is done by `figure`, `tint`, `lifeBar` and `walk`. It is updated only while the unit moves.
 */
export class UnitController implements AnimItem {
  readonly node: Node;
  protected readonly _unit: BaseUnit;
  /** Selects the tables with the unit's clips and layouts. */
  protected _animatorNamePrefix: FigureKind | undefined;
  protected figure: Figure = noFigure;
  protected _animFrameLoaded = false;
  readonly tint = new Tint();
  lifeBar: LifeBar | undefined;
  private _nodeConfigList: LayoutList | undefined;
  protected _spriteConfig: LayoutEntry | undefined;
  private _tiledUserData: TiledRecord | undefined;
  protected _blockNode: Node | undefined;
  private _collisionNode: Node | undefined;
  protected _spriteNode: Node | undefined;
  protected _animationNode: Node | undefined;
  private _opacityTween: Tween<Node> | undefined;

  animSysIndex = -1;
  readonly walk: Walk;
  protected _needUpdate = false;

  constructor(unit: BaseUnit) {
    this._unit = unit;
    this.node = unit.node;
    this.walk = new Walk(unit, this);
  }

  // --- life

  onLoad(): void {
    const { node, _unit: unit } = this;
    this._initSubNodeTransform();
    this._blockNode = node.child('BlockNode');
    this._collisionNode = node.child('CollisionNode');
    if (this._collisionNode) unit.onInitCollision();
    this._spriteNode = node.child('Sprite');
    this._animationNode = node.child('Animation');
    if (this._spriteNode) {
      node.opacity = 255;
      const bar = node.child('HpBg');
      this.lifeBar = bar && new LifeBar(bar);
      this.setHpPosition();
    }
    this.figure = figureOf(unit, this);
    this.tint.sprite = this.figure.sprite;
    if (this._animationNode) this._animationNode.active = this.isAnimator();
    if (this._spriteNode) this._spriteNode.active = this.isFrameAnimation();
    this.stepper.ground = currentView();
    this.getBlockPointsList();
    this._initMoveSpeed();
    this._initNodePosition();
    this._initNodeFlip();
  }
  async onLoadRes(): Promise<void> {
    this._animFrameLoaded = await this.figure.load();
  }
  get animFrameLoaded(): boolean {
    return this._animFrameLoaded;
  }
  onLoadFinish(): void {
    currentMap().onUnitLoadFinish(this._unit);
  }
  start(): void {}
  /** Stops all animations and resets the node, since the node returns to a pool. */
  onReleaseBegin(): void {
    this.stopMoveToUnit(false);
    this.needUpdate = false;
    this.figure.release();
    this._restoreSubNodeTransform();
    this._opacityTween?.stop();
    if (this._spriteNode) stopTweens(this._spriteNode);
    this.lifeBar?.release();
    this.tint.reset();
  }
  onReleaseEnd(): void {}

  setTiledUserData(record: TiledRecord): void {
    this._tiledUserData = record;
    if (this._spriteConfig) this._updateTiledUserData(this._spriteConfig);
  }
  protected _updateTiledUserData({ x, y, w, h }: LayoutEntry): void {
    this._tiledUserData?.setSpriteRect(x, y, w, h);
  }
  isInScreen(): boolean {
    return this._tiledUserData?.isTiledNodeShow ?? false;
  }
  onShow(): void {
    this.animation?.resume();
  }
  onHide(): void {
    this.animation?.pause();
  }

  // --- layout

  protected get tables(): FigureTables | undefined {
    return this._animatorNamePrefix && figureTables[this._animatorNamePrefix];
  }
  protected _getSubNodeConfig(): LayoutTable | undefined {
    return this.tables?.layouts;
  }
  getNodeConfigList(): LayoutList | undefined {
    return (this._nodeConfigList ??= this._getSubNodeConfig()?.get(this._unit.getResID()));
  }
  /** Index of the unit's transformation; 0 for none. */
  protected get transformIndex(): number {
    return 0;
  }
  getSubNodeConfig(name: string): LayoutEntry | undefined {
    const list = this.getNodeConfigList();
    return list && findEntry(list, name, this.transformIndex);
  }
  private _initSubNodeTransform(): void {
    this.loadPrefabConfigList(this.getNodeConfigList());
  }
  loadPrefabConfigList(list: readonly LayoutEntry[] | undefined): void {
    for (const entry of list ?? []) this._loadPrefabConfig(entry);
  }
  protected _loadPrefabConfig(entry: LayoutEntry): void {
    if (entry.name === 'Sprite') this._spriteConfig = entry;
    applyEntry(this.node, entry);
  }
  private _restoreSubNodeTransform(): void {
    this.restorePrefabConfigList(this.getNodeConfigList());
  }
  restorePrefabConfigList(list: readonly LayoutEntry[] | undefined): void {
    for (const entry of list ?? []) this._restorePrefabConfig(entry);
  }
  protected _restorePrefabConfig(entry: LayoutEntry): void {
    restoreEntry(this.node, entry);
  }

  // --- the figure

  get animation(): AnimationEx | UnitFrameAnimation | null {
    return this.figure.clips ?? this.figure.frames;
  }
  get spine(): SkeletonPlayer | null {
    return this.figure.spine;
  }
  isSpine(): boolean {
    return this.figure.type === UnitAnimationType.Spine;
  }
  isAnimator(): boolean {
    return this.figure.type === UnitAnimationType.Animator;
  }
  isFrameAnimation(): boolean {
    return this.figure.type === UnitAnimationType.FrameAnimation;
  }
  /** The node at which bullets start. */
  getBulletNode(): Node | undefined {
    return this.figure.bulletNode;
  }

  /** Names of the unit's clips. Undefined for units that play flip-books. */
  getAnimatorConfig(): readonly string[] | undefined {
    return this.tables?.clips.get(this._unit.getResID());
  }
  getAnimatorResPath(): string | undefined {
    const folder = this.tables?.folder;
    return folder && `${folder}${this._unit.getResID()}/`;
  }
  getAnimatorName(name: string, index: number): string | undefined {
    return this._animatorNamePrefix && `${this._animatorNamePrefix}${this._unit.getResID()}_${this.getSpineAnimationName(name, index)}`;
  }
  getSpineAnimationName(name: string, index: number): string {
    return `${name}_${twoDigits(index)}`;
  }
  async _loadAnimationFrameSet(fallbackID = -1, onlyName?: string): Promise<void> {
    const { _unit: unit } = this;
    await this.figure.frames?.loadAnimationAssetWithResID(unit.getResID(), unit.Category, fallbackID, onlyName);
  }

  /** Plays an animation. Its repeating section lasts `loopDuration` seconds; in a flip-book, `loopTimes` limits the passes. */
  playAnimation(name: string, loop = false, index = 1, loopDuration = 0, loopTimes = 0, speedRate?: number): Played {
    const { _unit: unit } = this;
    if (unit.isRelease) return undefined;
    unit.setUnitAction(actions[name] ?? unit.getUnitAction());
    const rate = speedRate ?? (name === UnitAnimateName.Move ? unit.Attribute.getMoveAnimationSpeedRate() : undefined);
    const played = this.figure.play(name, loop, index, loopDuration, loopTimes, rate);
    if (played && this.isAnimator() && !this._opacityTween?.isRunning) this.node.opacity = 255;
    return played;
  }
  stopAnimation(): void {
    this.figure.stop();
  }
  /** Shows one frame of a flip-book without playing it. */
  setAnimationFrame(name: string, index = 1, frame = 0): void {
    this.figure.frames?.setAnimationFrame(name, index, frame);
  }
  _onAnimationKeyFrame(name: string, index: number, frame: number, config: FrameAnimationConfig): void {
    this._unit.onAnimationKeyFrame(name, index, frame, config);
  }
  _onAnimationFinsh(name: string, index: number): void {
    this._unit.onAnimationFinshLoop(name, index);
  }

  /** The side that the unit faces; undefined for skeletons. */
  getToward(): UnitToward | undefined {
    return this.figure.toward;
  }
  unitTowardChange(toward: UnitToward, force = false): void {
    this.figure.turn(toward, force);
  }
  /** Called when a unit with clips has turned. */
  onTowardChanged(): void {}
  turnTowardToTarget(target: BaseUnit): void {
    this.unitTowardChange(this.stepper.footX > target.getUnitController().stepper.footX ? UnitToward.Left : UnitToward.Right);
  }

  // --- tint, opacity, life bar

  get addColor(): number {
    return this.tint.addColor;
  }
  set addColor(strength: number) {
    this.tint.addColor = strength;
  }
  setSubColor(r: number, g: number, b: number, a: number): void {
    this.tint.setSubColor(r, g, b, a);
  }
  resetSubColor(): void {
    const { r, g, b, a } = this._unit.Attribute.defaultSubColor ?? { r: 0, g: 0, b: 0, a: 0 };
    this.tint.setSubColor(r, g, b, a);
  }
  playHurtAnimation(): void {
    this.tint.playHurtAnimation();
  }
  playCDCompleteAnimation(): void {
    this.tint._playMixColorAnimation(255, 255, 255, 0.1, 0.1);
  }
  setOpacity(opacity: number): void {
    this.node.opacity = opacity;
  }
  /** Fades the unit to `opacity`. Replaces a running fade. */
  onPlayFadeAnimation(opacity: number, seconds = 1, delay = 0, done?: () => void): void {
    this._opacityTween?.stop();
    this._opacityTween = tween(this.node)
      .delay(delay)
      .to(seconds, { opacity })
      .call(() => done?.())
      .start();
  }

  /** Offset of the life bar from the anchor "Top". */
  getHpFixPos(): readonly [x: number, y: number] {
    return [0, 15];
  }
  setHpPosition(): void {
    const top = this.lifeBar && this.getSubNodeConfig('Top');
    const [x, y] = this.getHpFixPos();
    if (top) this.lifeBar?.place.setHome(top.x + x, top.y + y);
  }
  /** Position on the map at which numbers appear. */
  getLabelEffectPos(): readonly [x: number, y: number] {
    const bar = this.lifeBar?.node;
    return [this.node.x + (bar?.x ?? 0), this.node.y + (bar?.y ?? 0)];
  }
  onShowHpProgress(hp: number, maxHp: number, shield = 0): void {
    this.lifeBar?.onShowHpProgress(hp, maxHp, shield);
  }

  // --- where it is

  /** Writes the area of the unit's eyes and mouth on the map into `out`. Returns false if the layout has no face. */
  readFace(out: Area): boolean {
    const face = this.getSubNodeConfig('Face');
    if (!face) return false;
    const { x, y } = this.node;
    const middle = this.getToward() === UnitToward.Right ? x - face.x : x + face.x;
    out.left = middle - face.w / 2;
    out.right = middle + face.w / 2;
    out.bottom = y + face.y - face.h / 2;
    out.top = y + face.y + face.h / 2;
    return true;
  }
  get CollisionNode(): Node | undefined {
    return this._collisionNode;
  }
  getUnitNodePos(): Readonly<Point> {
    return this.node.position;
  }
  getUnitNodeWorldPos(): Point {
    return this.node.worldPosition;
  }
  getUnitCollisionNodePos(): Readonly<Point> | undefined {
    return this._collisionNode?.position;
  }
  /** The middle of the unit's feet, relative to its node. */
  get blockCenter(): Readonly<Point> {
    return this.stepper._blockCenter;
  }
  /** Returns the position of the unit's feet on the map. */
  getBlockCenter(): Point {
    return { x: this.stepper.footX, y: this.stepper.footY };
  }
  /** Moves the unit so that its feet are at the point. */
  setBlockCenter(x: number, y: number): void {
    this.node.setPosition(x - this.blockCenter.x, y - this.blockCenter.y);
  }
  getTilePos(): [x: number, y: number] {
    const { x, y } = currentView().tilePosFromLocalPos(this.stepper.footPoint());
    return [x, y];
  }
  /** Returns the third of a tile on which the unit stands. The point is shared, so copy it to keep it. */
  getTripleTilePos(): Readonly<Point> {
    return currentView().tileTriplePosFromLocalPos(this.stepper.getNoBlockPos());
  }
  /** Computes the box at the unit's feet that is tested against obstacles. */
  getBlockPointsList(): void {
    const { stepper, _blockNode: box } = this;
    const { x, y } = (box ?? this._spriteNode)?.position ?? this.blockCenter;
    Object.assign(stepper._blockCenter, { x, y });
    if (!box) return;
    const hw = Math.abs((box.width * box.scaleX) / 2);
    const hh = Math.abs((box.height * box.scaleY) / 2);
    stepper.setFootBox(hw, hh);
    stepper._isBigBlock = hw > 50 && hh > 30 && !this._unit.isIgnoreBigBlock();
  }

  // --- its walk

  get stepper(): UnitStepper {
    return this.walk.stepper;
  }
  /** True if an obstacle has stopped the unit. */
  get isBlocking(): boolean {
    return this.stepper._isBlocking;
  }
  /** True while the unit walks to a point or to another unit. */
  get isFollowAPath(): boolean {
    return this.stepper.isFollowAPath;
  }
  protected _initMoveSpeed(): void {}
  updateMoveSpeed(speed = 0): void {
    this.walk._moveSpeed = speed;
  }
  protected _initNodePosition(): void {
    const start = this._unit.StartPos;
    if (start) this.node.setPosition(start.x, start.y);
  }
  protected _initNodeFlip(): void {
    this.unitTowardChange(UnitToward.Left, true);
  }

  /** True if the unit may be updated, as it is active and near the screen. */
  get needUpdate(): boolean {
    return this._needUpdate;
  }
  set needUpdate(need: boolean) {
    if (need === this._needUpdate) return;
    this._needUpdate = need;
    this.setUpdate(need);
  }
  get needMove(): boolean {
    return this.walk.needMove;
  }
  set needMove(need: boolean) {
    this.walk.needMove = need;
  }
  /** Starts or stops the updates. The map stops them while it is paused. */
  setUpdate(on: boolean): void {
    if (!on) animRecordSystem.remove(this);
    else if (this._needUpdate && this.needMove && !this._unit.isRelease) animRecordSystem.insert(this);
  }
  update(dt: number): void {
    this.walk.update(dt);
  }
  /** True if something other than the map blocks the unit at this place. */
  isBarred(_place: Readonly<Point>): boolean {
    return false;
  }
  /** Called after every step. */
  onMoveActioin(_direction: Readonly<Point>): void {
    if (this._unit.Collision) this._unit.Collision.dirty = true;
    this.walk.checkArrival();
  }
  onUnitCollision(contacts: UnitCollision[], count: number): void {
    this.walk.onUnitCollision(contacts, count);
  }

  startMove(animate = true): void {
    this.walk.startMove(animate);
  }
  stopMove(animate = true): void {
    this.walk.stopMove(animate);
  }
  stopCollisonMove(): void {
    this.walk.stopCollisonMove();
  }
  startActiveMove(direction: Readonly<Point>): void {
    this.walk.startActiveMove(direction);
  }
  stopActiveMove(animate = true): void {
    this.walk.stopActiveMove(animate);
  }
  moveToPos(x: number, y: number, range = 0, done?: MoveDone, force = false): boolean {
    return this.walk.moveToPos(x, y, range, done, force);
  }
  moveToUnit(target: BaseUnit | null | undefined, range = 0, done?: MoveDone): boolean {
    return this.walk.moveToUnit(target, range, done);
  }
  stopMoveToUnit(animate = true): void {
    this.walk.stopMoveToUnit(animate);
  }

  /** Parent node for effects before a hit. Undefined, since no unit has one. */
  getHittingEffectParentNode(): Node | undefined {
    return undefined;
  }
}
