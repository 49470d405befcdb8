/*
 * Animates one item in either of two directions. A dropped item flies from its creator to a random
 * spot nearby, may flash, settles, and is then picked up and destroyed. A paid item flies from a
 * hero's hand to the place where its node already stands, then is destroyed and reported to the
 * caller. Both share `fly` for the arc, and both run as a tween on the node, so releasing the unit
 * must stop that tween before its callbacks can reach a released unit.
 */
import { AnimationEx } from '#battle/animation/AnimationEx';
import { updateVisibleArea, wouldHide } from '#battle/display/blockedAreas';
import { type LayoutTable, LootUnitPrefabNodeConfig } from '#battle/display/layoutTables';
import { UnitLabelEffect } from '#battle/display/UnitLabelEffect';
import { stopTweens, type Tween, tween } from '#engine/animation/tween';
import type { PictureFrame } from '#engine/assets/picture';
import type { Node, Point } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { ResManager } from '#framework/content/ResManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { EventEnum } from '#framework/lists/EventEnum';
import { ResourceConst } from '#framework/lists/ResourceConst';
import { services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { isEquipment } from '#framework/util/propKinds';
import { Utility } from '#framework/util/Utility';
import { GameMapManager } from '#map/GameMapManager';
import { pb } from '#protocol/pb';
import { currentMap } from '../core/currentMap';
import type { HeroUnit } from '../hero/HeroUnit';
import { UnitController } from '../view/UnitController';
import type { LootUnit } from './LootUnit';

/**
 * Types the event's payload for the event bus through declaration merging.
 */
declare module '#framework/bus/Events' {
  interface Events {
    [EventEnum.DUNGEON_PLAY_COLLECT_EFFECT]: [icon: Node];
  }
}

const { PROP_QUALITY_PURPLE, PROP_QUALITY_RED } = pb.PROP_QUALITY;
const dungeons = [pb.MAP_TYPE.MAP_TYPE_SCROLL_DUNGEON, pb.MAP_TYPE.MAP_TYPE_SUMMON_DUNGEON];

/** Items other than equipment that flash when dropped, with the quality whose light they use. */
const propIDToLightMap = new Map([...[61, 10002, 10006, 10012, 10016, 10020, 10026].map(id => [id, 5] as const), [4, 6], [701011, 6]]);
const LARGE_ICON = 58;
const SMALL_ICON = 50;
const FLIGHT_SECONDS = 0.6;
/**
 * The icon's wobble and the node's hops both use this length, which keeps their three steps in
 * time with each other.
 */
const BOUNCE_SECONDS = 0.06;
const LANDING_TRIES = 6;
/** Pixels by which an item's flight curves upwards. */
const ARC_HEIGHT = 150;

export class LootController extends UnitController {
  declare protected readonly _unit: LootUnit;
  /**
   * Must be initialised before `_iconNode`, which is looked up inside it. The prefab has to
   * contain this child, while the tail and the light may be absent.
   */
  private readonly icon = this.node.child('Sprite')!;
  /** The symbol on a rune's stone. */
  private readonly _iconNode = this.icon.child('Icon');
  private readonly _tailNode = this.node.child('Tail');
  private readonly light = this.node.child('LightAnimation')?.getComponent(AnimationEx);

  protected override _getSubNodeConfig(): LayoutTable {
    return LootUnitPrefabNodeConfig;
  }
  /** Does nothing: the item's own picture is used. */
  override async _loadAnimationFrameSet(): Promise<void> {}
  protected override _initNodePosition(): void {
    const { x, y } = this._unit.CreatorUnit.getLootThrowPos();
    // This is also where a flight begins or ends: `startMoveAction` reads the position as its
    // start, `startThrowAction` as its target.
    this.setBlockCenter(x, y);
  }
  override onLoad(): void {
    super.onLoad();
    const prop = this._unit.propData;
    const type = prop.getPropType();
    const rune = this._unit.getRuneTexturePath();
    // A throw starts the icon at 0.7, so a node that is loaded again needs its full scale back.
    this.icon.setScale(1);
    if (rune) {
      show(this.icon, rune[0], SMALL_ICON);
      // The symbol is drawn at 0.6 * 50 = 30 pixels on a stone of 50.
      show(this._iconNode, rune[1], 0.6 * SMALL_ICON);
    } else if (type === pb.PROP_TYPE.PROP_TYPE_CONSUME_CURRENCY) {
      show(this.icon, Formatter.formatText(ResourceConst.CURRENCY_RESOURCE_ICON_PATH, prop.getResID()), SMALL_ICON);
    } else show(this.icon, this._unit.getTexturePath(), isEquipment(type) || prop.isRandomChest() ? LARGE_ICON : SMALL_ICON);
  }
  override onReleaseBegin(): void {
    stopTweens(this.node);
    // Clearing the path also makes a picture that is still loading arrive in vain, since `show`
    // compares paths before it assigns a frame.
    show(this.icon, null, 0);
    show(this._iconNode, null, 0);
    this.light?.stop();
    // Drops a pending `disappear` listener, which would otherwise call `settle` on a released
    // unit.
    this.light?.offTarget(this);
    if (this.light) this.light.node.active = false;
    super.onReleaseBegin();
  }

  // --- dropping

  startMoveAction(): void {
    const from = this.getBlockCenter();
    const { side, ...to } = this.findLanding(from);
    const light = this.lightLevel();
    this.setOpacity(255);
    this.showTail(true);
    this.icon.angle = 0;
    // The icon overshoots two full turns by 30 degrees (750 - 720), wobbles around 730 and is set
    // upright by `settle`. Multiplying by `side` makes it roll in the direction of flight.
    const spin = tween(this.icon).to(FLIGHT_SECONDS, { angle: -750 * side }, 'cubicOut');
    for (const angle of [-730, -735, -732]) spin.to(BOUNCE_SECONDS, { angle: angle * side });
    spin.start();
    // The three hops add up to 9 pixels sideways and 10 - 10 + 5 = 5 upwards. `settle` takes the 5
    // back, so the item rests at the landing height, 9 pixels farther out than `to`.
    this.fly(tween(this.node), from, to, to.y + ARC_HEIGHT, 'sineInOut')
      .by(BOUNCE_SECONDS, { x: 5 * side, y: 10 })
      .call(() => this.showTail(false))
      .by(BOUNCE_SECONDS, { x: 3 * side, y: -10 })
      .by(BOUNCE_SECONDS, { x: side, y: 5 })
      .call(() => (light ? this.flash(light, () => this.settle(side)) : this.settle(side)))
      .start();
  }
  /** Returns a random landing place. Several are tried for one at which the item covers no face and no life bar. */
  private findLanding({ x, y }: Readonly<Point>): Point & { side: number } {
    // Refreshed once before the loop, as the creator and the area stay the same for all tries.
    if (this.node.parent) updateVisibleArea(this.node.parent);
    for (let tries = 1; ; tries++) {
      const side = Math.random() < 0.5 ? -1 : 1;
      const landing = { side, x: x + side * Utility.rand(80, 99), y: y + Utility.rand(-30, 29) };
      // The sixth try is accepted unchecked, so the loop ends even where every spot would hide
      // something.
      if (tries === LANDING_TRIES || !wouldHide(landing.x, landing.y, SMALL_ICON / 2, SMALL_ICON)) return landing;
    }
  }
  /** Returns the quality whose light flashes for the item, or 0 for none. */
  private lightLevel(): number {
    const { _unit: unit } = this;
    const isPrecious = isEquipment(unit.getPropType()) && unit.getPropQuality() >= PROP_QUALITY_PURPLE;
    // The table comes first, so a listed item flashes whatever its quality: ID 4 gives 6. Other
    // items flash only if they are equipment of at least purple quality, with the level capped at
    // red.
    return propIDToLightMap.get(unit.getPropID()) ?? (isPrecious ? Math.min(unit.getPropQuality(), PROP_QUALITY_RED) : 0);
  }
  private flash(level: number, onEnd: () => void): void {
    const { light } = this;
    if (!light) {
      // `onEnd` has to run even without a light, because it leads to `settle` and thus to the
      // pickup. Otherwise the item would stay on the ground.
      onEnd();
      return;
    }
    light.node.setPosition(this.icon.x, this.icon.y);
    light.node.active = true;
    light.resume();
    // Registered before `play`, so that the event can't be missed, and with `this` as target, so
    // that `offTarget` can remove it.
    light.once('disappear', onEnd, this);
    light.play(`LootLight${level}`);
    AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_ITEM_FLASH);
  }
  private settle(side: number): void {
    // -720 is two whole turns, so the item ends upright without turning back.
    tween(this.icon)
      .to(0.1, { angle: -720 * side })
      .start();
    tween(this.node)
      .by(0.1, { y: -5 })
      .call(() => currentMap().moveLootUnitToUnitLayer(this._unit))
      .delay(0.3)
      .call(() => this.pickUp())
      .start();
  }
  private pickUp(): void {
    const { _unit: unit } = this;
    // Runs before the branch, so it happens for both ways of collecting.
    unit.updateUserProp();
    if (isEquipment(unit.getPropType()) && dungeons.some(type => GameMapManager.Instance.checkCurrentMapType(type))) {
      // Listeners get the icon before the unit is destroyed, since a release clears its picture.
      EventManager.Instance.emit(EventEnum.DUNGEON_PLAY_COLLECT_EFFECT, this.icon);
      unit.onDestroyLoot();
      return;
    }
    const picture = this.icon.getComponent(Sprite)?.frame;
    UnitLabelEffect.Instance.onPlayPropLootNumberAnimation(unit, unit.getDisplayNum(), picture);
    tween(this.node).by(0.4, { y: 30 }).start();
    // The unit is destroyed only in the fade's callback, because the number animation and the rise
    // start while it still exists.
    this.onPlayFadeAnimation(0, 0.4, 0, () => unit.onDestroyLoot());
  }

  // --- paying

  startThrowAction(delay: number, done?: () => void): void {
    // The unit is destroyed before `done` runs, so the callback must not rely on it.
    const arrive = (): void => {
      this._unit.onDestroyLoot();
      done?.();
    };
    const hand = thrower()?.getBlockCenter();
    // Without a thrower the payment still completes: `done` is called at once and `delay` is
    // ignored.
    if (!hand) {
      arrive();
      return;
    }
    const lift = Utility.rand(10, 19);
    const from = { x: hand.x + Utility.rand(-10, 9), y: hand.y + lift };
    // Must be read before `setBlockCenter` below moves the node to the hand, or the flight would
    // end where it starts.
    const to = this.getBlockCenter();
    this.showTail(false);
    this.setBlockCenter(from.x, from.y);
    this.icon.angle = Utility.rand(20, 359);
    this.icon.setScale(0.7);
    tween(this.icon)
      .to(FLIGHT_SECONDS, { scale: 1, angle: Utility.rand(180, 719) }, 'sineOut')
      .start();
    // The node waits at the hand, and opacity and tail are switched on just before it leaves.
    const waiting = tween(this.node)
      .delay(delay)
      .call(() => {
        this.setOpacity(255);
        this.showTail(true);
      });
    // `lift` counts twice, in the start and in the control point: with the hand at y = 0 and a
    // lift of 15, the flight starts at 15 and is pulled towards 15 + 15 + 150 = 180.
    this.fly(waiting, from, to, from.y + lift + ARC_HEIGHT, 'sineOut')
      .by(BOUNCE_SECONDS, { y: 10 })
      .call(() => this.showTail(false))
      .call(arrive)
      .start();
  }

  /**
   * Appends the arc to `motion` and returns it unstarted, so callers can add steps before and
   * after, and must call `start` themselves.
   */
  private fly(motion: Tween<Node>, from: Point, to: Point, controlY: number, easing: 'sineInOut' | 'sineOut'): Tween<Node> {
    const control = { x: (from.x + to.x) / 2, y: controlY };
    // One point is reused for all steps of the flight.
    const now = { x: 0, y: 0 };
    const onStep = (ratio: number): void => {
      Utility.bezierCurve(ratio, from, control, to, now);
      this.setBlockCenter(now.x, now.y);
    };
    // The tween has no properties of its own; it only supplies the eased ratio from which `onStep`
    // places the node.
    return motion.to(FLIGHT_SECONDS, {}, { easing, onStep });
  }
  private showTail(on: boolean): void {
    if (this._tailNode) this._tailNode.active = on;
  }
}

/** Returns the hero who throws the items: the first living one of the line-up, else the last one. */
function thrower(): HeroUnit | undefined {
  const onMap = currentMap().UnitManager.getHeroUnitMap();
  // Heroes of the line-up that are not on the map become undefined here and are skipped by the
  // search.
  const heroes = services.TeamModule.Data.StartingHeroAry.map(({ UnitID }) => onMap.get(UnitID));
  // If nobody lives, the last entry throws. It may be undefined, as for an empty line-up, which
  // `startThrowAction` handles.
  return heroes.find(hero => hero && !hero.isDeathState()) ?? heroes.at(-1);
}

/**
 * Loads a picture into a node's sprite. Without a path the node is hidden. If the node gets another picture meanwhile, the earlier one is
 * ignored.
 */
function show(node: Node | undefined, path: string | null | undefined, size: number): void {
  const sprite = node?.getComponent(Sprite);
  if (!node || !sprite) return;
  const wanted = (sprite.targetFramePath = path ? `${path}/spriteFrame` : '');
  // Removes the previous picture at once, so a reused node doesn't show it while the new one
  // loads.
  sprite.frame = null;
  node.active = !!path;
  node.setSize(size, size);
  if (!path) return;
  void ResManager.loadAssetByPath<PictureFrame>(wanted).then(frame => {
    // The sprite may have been destroyed or given another path during loading, so both are checked
    // before the frame is assigned.
    if (sprite.isValid && sprite.targetFramePath === wanted) sprite.frame = frame;
  });
}
