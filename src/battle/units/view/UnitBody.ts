/*
 * Places the children of a unit's node as its layout table says, and owns the tint, the life bar
 * and the fade shown on it. The figure's kind selects the table, and the resource ID selects the
 * list of entries in it. `onLoad` applies the list, and `onReleaseBegin` undoes it, because the
 * node is used again. Anchors such as the one for the life bar are looked up by name in the same
 * list, and some are computed when it lacks them.
 */
import type { LayoutEntry, LayoutList, LayoutTable } from '#battle/display/layoutTables';
import { stopTweens, type Tween, tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { TiledRecord } from '#engine/tiled/tiledRecord';
import type { BaseUnit } from '../core/BaseUnit';
import { type FigureKind, type FigureTables, figureTables } from '../figure/figureTables';
import { LifeBar } from './LifeBar';
import { Tint } from './Tint';

/** Anchors that a layout need not list: the entry that they come from, and how far up its height they lie. */
const derivedAnchors: Readonly<Record<string, readonly [source: string, up: number]>> = {
  Top: ['CollisionNode', 0.7],
  Middle: ['CollisionNode', 0],
  Bottom: ['BlockNode', 0],
};

/** The first layer of `UnitController`: the children of the unit's node, where they sit, their tint. */
export abstract class UnitBody {
  readonly node: Node;
  protected readonly _unit: BaseUnit;
  /** The kind that it is drawn as. */
  protected _animatorNamePrefix: FigureKind | undefined;
  protected _spriteConfig: LayoutEntry | undefined;
  protected _tiledUserData: TiledRecord | undefined;
  protected _blockNode: Node | undefined;
  protected _collisionNode: Node | undefined;
  protected _spriteNode: Node | undefined;
  readonly tint = new Tint();
  lifeBar: LifeBar | undefined;
  protected _opacityTween: Tween<Node> | undefined;
  private _nodeConfigList: LayoutList | undefined;

  constructor(unit: BaseUnit) {
    this._unit = unit;
    this.node = unit.node;
  }

  get CollisionNode(): Node | undefined {
    return this._collisionNode;
  }

  onLoad(): void {
    const { node } = this;
    // Places and sizes come first, so that `onInitCollision` and the life bar find the children
    // where the layout puts them.
    this._initSubNodeTransform();
    this._blockNode = node.child('BlockNode');
    this._collisionNode = node.child('CollisionNode');
    if (this._collisionNode) this._unit.onInitCollision();
    this._spriteNode = node.child('Sprite');
    if (!this._spriteNode) return;
    node.opacity = 255;
    const bar = node.child('HpBg');
    this.lifeBar = bar && new LifeBar(bar);
    this.setHpPosition();
  }
  /** The node will serve another unit: nothing of this one may stay on it, or reach it later. */
  onReleaseBegin(): void {
    this._restoreSubNodeTransform();
    // A fade still running would go on changing the opacity of the node under its next unit.
    this._opacityTween?.stop();
    if (this._spriteNode) stopTweens(this._spriteNode);
    this.lifeBar?.onHideHpProgress();
    this.tint.reset();
  }

  /**
   * The rectangle comes from the `Sprite` entry, which is known once the layout has been applied,
   * so call this after `onLoad`.
   */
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

  getUnitNodePos(): Readonly<Point> {
    return this.node.position;
  }
  getUnitNodeWorldPos(): Point {
    return this.node.worldPosition;
  }
  getUnitCollisionNodePos(): Readonly<Point> | undefined {
    return this._collisionNode?.position;
  }

  // --- layout

  protected get tables(): FigureTables | undefined {
    return this._animatorNamePrefix && figureTables[this._animatorNamePrefix];
  }
  protected _getSubNodeConfig(): LayoutTable | undefined {
    return this.tables?.layouts;
  }
  getNodeConfigList(): LayoutList | undefined {
    // A list that was found is kept, so loading and release work on the same entries even if the
    // resource ID changes between them. A failed lookup isn't kept and is tried again.
    return (this._nodeConfigList ??= this._getSubNodeConfig()?.get(this._unit.getResID()));
  }
  /** The stage of a transformed unit, which may have entries of its own. */
  protected get transformIndex(): number {
    return 0;
  }
  getSubNodeConfig(name: string): LayoutEntry | undefined {
    const list = this.getNodeConfigList();
    if (!list) return undefined;
    // At stage 2, `Top` is looked up as `Top_2` first and then as plain `Top`.
    const staged = this.transformIndex > 0 ? list.find(entry => entry.name === `${name}_${this.transformIndex}`) : undefined;
    const listed = staged ?? list.find(entry => entry.name === name);
    if (listed || !derivedAnchors[name]) return listed;
    const [sourceName, up] = derivedAnchors[name];
    const source = this.getSubNodeConfig(sourceName);
    if (!source) return undefined;
    // For `Top`, a collision entry with y 20 and height 100 gives y = 20 + 0.7 * 100 = 90. Adding
    // the anchor to the list lets later calls find it directly.
    const anchor = { name, x: source.x, y: source.y + up * source.h, w: 0, h: 0 };
    list.push(anchor);
    return anchor;
  }

  protected _initSubNodeTransform(): void {
    this.loadPrefabConfigList(this.getNodeConfigList());
  }
  loadPrefabConfigList(list: readonly LayoutEntry[] | undefined): void {
    for (const entry of list ?? []) this._loadPrefabConfig(entry);
  }
  protected _loadPrefabConfig(entry: LayoutEntry): void {
    if (entry.name === 'Sprite') this._spriteConfig = entry;
    const child = this.node.child(entry.name);
    if (!child) return;
    if (entry.active) child.active = true;
    child.setPosition(entry.x, entry.y);
    child.setSize(entry.w, entry.h);
    // A missing or zero scale keeps the child's present one.
    child.setScale(entry.scaleX || child.scaleX, entry.scaleY || child.scaleY);
  }
  protected _restoreSubNodeTransform(): void {
    this.restorePrefabConfigList(this.getNodeConfigList());
  }
  restorePrefabConfigList(list: readonly LayoutEntry[] | undefined): void {
    for (const entry of list ?? []) this._restorePrefabConfig(entry);
  }
  protected _restorePrefabConfig(entry: LayoutEntry): void {
    const child = this.node.child(entry.name);
    if (!child) return;
    // The sprite goes back switched on, whatever its entry says, because `UnitAnimator` hides it
    // when the figure isn't a flip-book.
    if (entry.name === 'Sprite') child.active = true;
    else if (entry.active) child.active = false;
    child.setPosition(0, 0);
    child.setSize(0, 0);
    child.setScale(1);
  }

  // --- tint and opacity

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
    // Strength 0 leaves the picture unchanged, as the multiplier becomes 65025 / 255 = 255 for
    // each channel.
    const { r, g, b, a } = this._unit.Attribute.defaultSubColor ?? { r: 0, g: 0, b: 0, a: 0 };
    this.tint.setSubColor(r, g, b, a);
  }
  playHurtAnimation(): void {
    this.tint.playHurtAnimation();
  }
  playCDCompleteAnimation(): void {
    // A white flash. It is dropped if another flash is still running.
    this.tint._playMixColorAnimation(255, 255, 255, 0.1, 0.1);
  }

  setOpacity(opacity: number): void {
    this.node.opacity = opacity;
  }
  /** In place of a fade that runs. */
  onPlayFadeAnimation(opacity: number, seconds = 1, delay = 0, done?: () => void): void {
    // Stopped first, since two fades would both write the node's opacity.
    this._opacityTween?.stop();
    this._opacityTween = tween(this.node)
      .delay(delay)
      .to(seconds, { opacity })
      .call(() => done?.())
      .start();
  }

  // --- the life bar's place

  /** From the anchor "Top". */
  getHpFixPos(): readonly [x: number, y: number] {
    return [0, 15];
  }
  setHpPosition(): void {
    const top = this.lifeBar && this.getSubNodeConfig('Top');
    const [x, y] = this.getHpFixPos();
    // With `Top` at y 90 and the default offset, the bar sits at 90 + 15 = 105. Without that
    // anchor it stays where it is.
    if (top) this.lifeBar?.node.setPosition(top.x + x, top.y + y);
  }
  /** Where numbers rise from. */
  getLabelEffectPos(): readonly [x: number, y: number] {
    const bar = this.lifeBar?.node;
    // The bar's place is relative to the unit's node: a node at (300, 200) with a bar at (0, 105)
    // gives (300, 305). Without a bar the node's own position is used.
    return [this.node.x + (bar?.x ?? 0), this.node.y + (bar?.y ?? 0)];
  }
  onShowHpProgress(hp: number, maxHp: number, shield = 0): void {
    this.lifeBar?.onShowHpProgress(hp, maxHp, shield);
  }
}
