import type { FrameAnimationConfig } from '#battle/animation/animationTables';
import { UnitAnimationEvent } from '#battle/animation/vocabulary';
import {
  FunctionUnitPrefabNodeConfig,
  InfoDisplayUnitPrefabNodeConfig,
  type LayoutEntry,
  type LayoutTable,
  MaterialUnitPrefabNodeConfig,
  MonsterUnitPrefabNodeConfig,
} from '#battle/display/layoutTables';
import { playSounds } from '#battle/display/playSounds';
import type { UnitBuffData } from '#battle/skills/buffs/UnitBuffData';
import type { SkeletonEvent } from '#engine/animation/skeleton';
import type { TrackEntry } from '#engine/animation/skeletonPlayer';
import type { Node, Point } from '#engine/node';
import type { TiledRecord } from '#engine/tiled/tiledRecord';
import { AudioManager } from '#framework/audio/AudioManager';
import type { BaseUnitSaveData } from '#map/areas/BaseUnitSaveData';
import { pb } from '#protocol/pb';
import type { Area } from '#ui/helpers/areaOf';
import { UnitCollision } from '../collision/UnitCollision';
import { UnitCollisionManager } from '../collision/UnitCollisionManager';
import type { BattleUnit } from '../fighting/BattleUnit';
import type { UnitController } from '../view/UnitController';
import type { MoveDone } from '../view/Walk';
import { SpineLoop } from './SpineLoop';
import type { UnitAI } from './UnitAI';
import type { UnitAttribute } from './UnitAttribute';
import { UnitState, type UnitToward } from './UnitConst';
import { UnitIdentity } from './UnitIdentity';

const C = pb.UNIT_CATEGORY;
/** Layouts of units that the map places from a save record, by category. */
const placedLayouts = new Map<pb.UNIT_CATEGORY, LayoutTable>([
  [C.UNIT_CATEGORY_MONSTER, MonsterUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_MATERIAL, MaterialUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_FUNCTION, FunctionUnitPrefabNodeConfig],
  [C.UNIT_CATEGORY_INFORMATION_DISPLAY, InfoDisplayUnitPrefabNodeConfig],
]);

type Found = BattleUnit[] | null;
const fighters = (units: BaseUnit[] | undefined): Found => units?.filter(unit => unit.isBattleUnit()) ?? null;

/**
 * Base of everything that stands on a map. A unit uses a pooled node and up to three parts: an AI for decisions, attributes for its values,
 * and a controller for display and movement. Units of an area get them when first shown. A unit isn't reused after its release.
 *
 * The map calls `onLoad` first. To release the unit, it calls `onReleaseBegin`, returns the node to its pool and calls `onReleaseEnd`.
 */
export class BaseUnit extends UnitIdentity {
  /** Set by `createNode`, like the AI, the attributes and the controller. */
  node!: Node;
  /** Index in the map view's list; −1 if unlisted. */
  nodeListIndex = -1;
  Collision: UnitCollision | null = null;
  tiledUserData: TiledRecord | null = null;
  createNode: (() => Node | null) | null = null;
  spriteConfig: LayoutEntry | null = null;
  /** Initial position of the node, and the place to which the unit returns. */
  StartPos: Point | null = null;

  protected _ai?: UnitAI;
  protected _attribute!: UnitAttribute;
  protected _controller!: UnitController;
  protected _isLoad = false;
  private _isReleaseReady = false;
  private _loadResFunc: (() => void) | null = null;
  private _isIgnoreBigBlock = false;
  private readonly spineLoop = new SpineLoop();

  get Attribute(): UnitAttribute {
    return this._attribute;
  }
  getUnitAi(): UnitAI | undefined {
    return this._ai;
  }
  getUnitController(): UnitController {
    return this._controller;
  }
  getResID(): number {
    return this._attribute.resID;
  }

  // --- life

  /** Sets the unit's ids and position from a save record, before the unit has a node. The saved position is that of its feet. */
  init(record: BaseUnitSaveData, resID: number): void {
    this._initWithSaveData(record);
    let feet: LayoutEntry | undefined;
    for (const entry of placedLayouts.get(record.Category)?.get(resID) ?? []) {
      if (entry.name === 'Sprite') feet = this.spriteConfig = entry;
      if (entry.name !== 'BlockNode') continue;
      feet &&= entry;
      break;
    }
    this.StartPos = { x: record.Pos.x - (feet?.x ?? 0), y: record.Pos.y - (feet?.y ?? 0) };
  }
  /** Creates the AI, the attributes and the controller. The node must be set before, since the controller reads it. */
  onInit(AI?: typeof UnitAI | null, Attribute?: typeof UnitAttribute | null, Controller?: typeof UnitController | null): void {
    if (AI) this._ai = new AI(this);
    if (Attribute) this._attribute = new Attribute(this);
    if (Controller) this._controller = new Controller(this);
    this._ai?.onInit();
  }
  initUnitData(_data: object, _config: unknown): void {}
  onInitCollision(): UnitCollision {
    this.Collision ??= UnitCollision.alloc();
    return this.Collision.initCollision(this, this._controller?.CollisionNode);
  }

  isLoad(): boolean {
    return this._isLoad;
  }
  onLoad(): void {
    if (this._isLoad) {
      this.handNodeToLayer();
      return;
    }
    this._isLoad = true;
    this._controller.onLoad();
    void this.loadRes();
  }
  async loadRes(): Promise<void> {
    await this._controller.onLoadRes();
    if (!this._isRelease && this._controller.animFrameLoaded) this.onLoadFinish();
  }
  onLoadFinish(): void {
    this.handNodeToLayer();
    this._controller.onLoadFinish();
    if (this._unitState === UnitState.INIT) this.setUnitState(UnitState.IDLE);
  }
  private handNodeToLayer(): void {
    const record = this.tiledUserData;
    if (!record || record.node) return;
    record.node = this.node;
    this.setActive(record.isActive);
    this._controller.setTiledUserData(record);
  }
  start(): void {
    this._controller.start();
  }

  /** Switches the unit on or off. An inactive unit isn't drawn and can't collide. */
  setActive(active: boolean): void {
    if (!this.tiledUserData) return;
    this.tiledUserData.isActive = active;
    const box = this.Collision;
    if (!box) return;
    box.canCollision = active && this._unitState !== UnitState.DEATH;
    box.dirty = true;
    box.xMin = 0;
    UnitCollisionManager.instance?.push(this);
    this._controller.needUpdate = box.isHero || this.isBoss() || this.isEnemyHero() || (box.isMonster && active && box.isInScreen);
  }
  onShow(): void {
    this._controller?.onShow();
  }
  onHide(): void {
    this._controller?.onHide();
  }
  isInScreen(): boolean {
    return !!this.tiledUserData?.node && this.tiledUserData.isTiledNodeShow;
  }

  /** True while the unit's area is about to be released. Until then, a unit without a node doesn't get one. */
  get isReleaseReady(): boolean {
    return this._isReleaseReady;
  }
  set isReleaseReady(ready: boolean) {
    if (ready === this._isReleaseReady) return;
    this._isReleaseReady = ready;
    const record = this.tiledUserData;
    if (!record) return;
    if (ready) [this._loadResFunc, record.loadRes] = [record.loadRes, null];
    else if (this._loadResFunc && !this._isLoad) record.loadRes = this._loadResFunc;
  }
  onReleaseBegin(): void {
    this._isRelease = true;
    this.setCanCollide(false);
    this.resetSpineLoop();
    this._ai?.onRelease();
    this._controller?.onReleaseBegin();
    this._attribute?.onReleaseBegin();
  }
  onReleaseEnd(): void {
    this.Collision &&= this.Collision.free();
    this._controller?.onReleaseEnd();
  }

  /** Calls back after a delay in real time, which also passes while the map is paused. Skipped if the unit has been released. */
  scheduleOnce(callback: () => void, seconds: number): void {
    setTimeout(() => this._isRelease || callback(), seconds * 1000);
  }

  setUnitState(state: UnitState): void {
    if (state === UnitState.DEATH || this._unitState === UnitState.DEATH) this.setCanCollide(state !== UnitState.DEATH);
    this._unitState = state;
  }
  private setCanCollide(can: boolean): void {
    if (!this.Collision) return;
    this.Collision.canCollision = can;
    this.Collision.dirty = true;
  }

  // --- place and movement

  /** Moves the unit so that its feet are at the point. */
  setPosition(x: number, y: number): void {
    this._controller.setBlockCenter(x, y);
    if (this.Collision) this.Collision.dirty = true;
  }
  /** Returns the node's position, or the position that it will have after loading. */
  getRealPosition(): Readonly<Point> {
    return (this._isLoad && !this._isRelease ? this.node.position : null) ?? this.StartPos ?? this.node.position;
  }
  /** Returns the position of the unit's feet on the map. */
  getBlockCenter(): Point {
    return this._controller.getBlockCenter();
  }
  getLootThrowPos(): Point {
    return this.getBlockCenter();
  }
  getTilePos(): [x: number, y: number] {
    return this._controller.getTilePos();
  }
  /** Returns the third-cell in which the unit stands. The point is shared. */
  getTripleTilePos(): Readonly<Point> {
    return this._controller.getTripleTilePos();
  }
  getUnitNodePos(): Readonly<Point> {
    return this._controller.getUnitNodePos();
  }
  getUnitNodeWorldPos(): Point {
    return this._controller.getUnitNodeWorldPos();
  }
  getUnitCollisionNodePos(): Readonly<Point> | undefined {
    return this._controller.getUnitCollisionNodePos();
  }
  getLabelEffectPos(): readonly [x: number, y: number] {
    return this._controller.getLabelEffectPos();
  }
  /** Writes the area of the unit's face on the map into `out`. Returns false if the unit has no face. */
  readFace(out: Area): boolean {
    return this._controller.readFace(out);
  }
  getToward(): UnitToward | undefined {
    return this._controller.getToward();
  }
  turnTowardToTarget(target: BaseUnit): void {
    this._controller.turnTowardToTarget(target);
  }
  unitTowardChange(toward: UnitToward): void {
    this._controller.unitTowardChange(toward);
  }
  moveToUnit(target: BaseUnit | null | undefined, range = 0, done?: MoveDone): boolean {
    return this._controller.moveToUnit(target, range, done);
  }
  moveToPos(x: number, y: number, range = 0, done?: MoveDone): boolean {
    return this._controller.moveToPos(x, y, range, done);
  }
  /** Returns to `StartPos`. Without a path the unit walks straight through obstacles. */
  moveToStartPos(done?: MoveDone): boolean {
    const { x, y } = this.StartPos ?? this.node.position;
    return this._controller.moveToPos(x, y, 0, done, true);
  }
  stopMoveToUnit(animate = true): void {
    this._controller?.stopMoveToUnit(animate);
  }
  /** True for a large unit that may walk straight like a small one. Evaluated when the unit loads. */
  isIgnoreBigBlock(): boolean {
    return this._isIgnoreBigBlock;
  }
  setIgnoreBigBlock(ignore: boolean): void {
    this._isIgnoreBigBlock = ignore;
  }

  // --- fighters nearby, in scene coordinates; null between two maps

  getSkillRangeUnitList(category: pb.UNIT_CATEGORY, range: number, living = true): Found {
    return fighters(UnitCollisionManager.instance?.getSurroundingUnit(this, category, range, living));
  }
  getSkillRangeUnitListByPos(x: number, y: number, category: pb.UNIT_CATEGORY, range: number, living = true): Found {
    return fighters(UnitCollisionManager.instance?.getSurroundingUnitByPos(x, y, category, range, living));
  }
  getSkillRangeUnitListByRect(...rectangle: Parameters<UnitCollisionManager['getSurroundingUnitByRect']>): Found {
    return fighters(UnitCollisionManager.instance?.getSurroundingUnitByRect(...rectangle));
  }
  getSkillRangeUnitListByFans(...sector: Parameters<UnitCollisionManager['getSurroundingUnitByArc']>): Found {
    return fighters(UnitCollisionManager.instance?.getSurroundingUnitByArc(...sector));
  }
  getSkillRangeUnitListByEllipse(...ellipse: Parameters<UnitCollisionManager['getSurroundingUnitByEllipse']>): Found {
    return fighters(UnitCollisionManager.instance?.getSurroundingUnitByEllipse(...ellipse));
  }
  getSkillRangeUnitListByEllipseRing(...ring: Parameters<UnitCollisionManager['getSurroundingUnitByEllipseRing']>): Found {
    return fighters(UnitCollisionManager.instance?.getSurroundingUnitByEllipseRing(...ring));
  }

  // --- callbacks of the collision manager

  /** Called with the current contacts. The list is reused in the next frame. */
  onUnitCollision(contacts: UnitCollision[], count: number): void {
    this._controller.onUnitCollision(contacts, count);
  }
  /** Called when the nearest target has changed. */
  onSurrounding(_target: BaseUnit | null, _distance = 0): void {}
  onOutofActivityRange(): void {}
  onScreenChange(inScreen: boolean): void {
    this._ai?.onScreenChange(inScreen);
  }

  // --- animation and sound

  onPlayFadeAnimation(opacity: number, seconds = 1, delay = 0, done?: () => void): void {
    this._controller.onPlayFadeAnimation(opacity, seconds, delay, done);
  }
  onPlayHurtAnimation(): void {
    this._controller.playHurtAnimation();
  }
  onPlayBeHealingAnimation(_value: number): void {}
  onAnimationKeyFrame(_name: string, _index: number, _frame: number, _config: FrameAnimationConfig): void {}
  onAnimationFinshLoop(_name: string, _index: number): void {}
  onCompletePlayAnimation(): void {}

  /** Handles an event of the unit's skeleton. Returns false for events inside a repeated section, which subclasses must ignore. */
  onSpineEvent(entry: TrackEntry, event: SkeletonEvent): boolean {
    if (event.name === UnitAnimationEvent.LoopEnd) this.spineLoop.repeat(entry);
    else if (this.spineLoop.isRunning) return false;
    else if (event.name === UnitAnimationEvent.Loop) this.spineLoop.begin(event);
    else if (event.name === UnitAnimationEvent.PlayAudio) this.onPlaySoundAnimationEvent(...(event.string ?? '').split(';'));
    return true;
  }
  setSpineLoopDuration(seconds: number): void {
    this.spineLoop.duration = seconds;
  }
  resetSpineLoop(): void {
    this.spineLoop.reset();
  }

  onPlaySoundAnimationEvent(...names: (string | undefined)[]): void {
    playSounds(...names);
  }
  playAudioWithFrameAnimation(_name: string, frame: number, config: FrameAnimationConfig): void {
    for (const sound of config.audioConfig ?? []) if (sound.frame === frame) AudioManager.Instance.playSoundWithPath(sound.resID);
  }

  // --- for units with HP

  addBuff(_buff: UnitBuffData | null | undefined): number {
    return 0;
  }
  isAlive(): boolean {
    return true;
  }
  getHpPercent(): number {
    return 0;
  }
  /** Takes damage. */
  oreMagVue(_damage: number): void {}
  setRespawnEnable(_enable: boolean): void {}
  isTimeToRespawn(): boolean {
    return this._attribute.isTimeToRespawn();
  }
}
