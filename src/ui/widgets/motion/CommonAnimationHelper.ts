import { tween } from '#engine/animation/tween';
import { convertBetween } from '#engine/canvas';
import { cameraOf } from '#engine/input/touch';
import type { Node, Point } from '#engine/node';
import { AudioManager } from '#framework/audio/AudioManager';
import { PNComponent } from '#framework/base/PNComponent';
import { AudioNames } from '#framework/lists/AudioNames';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import { pb } from '#protocol/pb';
import { ViewForms } from '#ui/lists/ViewForms';
import type { TopView } from '#ui/topBar/TopView';
import { GameUIManager } from '#ui/views/GameUIManager';

/** The part of the top bar that flying reward icons need: positions of the counters, and their reactions. */
export interface CounterBar {
  getCoinBtnPos(): Point;
  getDiamonBtnPos(): Point;
  getBlueOreBtnPos(): Point;
  getWoodBtnPos(): Point;
  getMeatBtnPos(): Point;
  playCoinHit(): void;
  playDiamondHit(): void;
  playBlueOreHit(): void;
  playWoodHit(): void;
  playMeatHit(): void;
}
interface Flight {
  readonly icon: `get${'Coin' | 'Diamond' | 'BlueOre' | 'Wood' | 'Meat' | 'EnergyForest' | 'PubPointAnimation'}Node`;
  readonly slot: keyof CounterBar & `get${string}`;
  readonly hit: keyof CounterBar & `play${string}`;
}

const P = pb.PROP_ID;
const flights: Readonly<Record<number, Flight | undefined>> = {
  [P.PROP_ID_COIN]: { icon: 'getCoinNode', slot: 'getCoinBtnPos', hit: 'playCoinHit' },
  [P.PROP_ID_GEM]: { icon: 'getDiamondNode', slot: 'getDiamonBtnPos', hit: 'playDiamondHit' },
  [P.PROP_ID_MINE]: { icon: 'getBlueOreNode', slot: 'getBlueOreBtnPos', hit: 'playBlueOreHit' },
  [P.PROP_ID_WOOD]: { icon: 'getWoodNode', slot: 'getWoodBtnPos', hit: 'playWoodHit' },
  [P.PROP_ID_MEAT]: { icon: 'getMeatNode', slot: 'getMeatBtnPos', hit: 'playMeatHit' },
  [P.PROP_ID_ENERGY_FOREST_LOTTERY]: { icon: 'getEnergyForestNode', slot: 'getMeatBtnPos', hit: 'playMeatHit' },
  [P.PROP_ID_HERO_PUB_UP_POINT]: { icon: 'getPubPointAnimationNode', slot: 'getWoodBtnPos', hit: 'playWoodHit' },
};
const ICON_COUNT = 15;

/** Animates reward icons that fly to the player's counters. */
export class CommonAnimationHelper extends PNComponent {
  /**
   * Plays the flight of a reward's icons. `from` is a position on the screen, or on the map if `fromMap` is true. Without it, the icons
   * start at the parent's centre.
   */
  static async PlayRewardCollectEffect(
    propId: number,
    parent: Node = GameUIManager.Instance.TopLayer,
    from: Point | null = null,
    fromMap = false,
  ): Promise<void> {
    const flight = flights[propId];
    if (!flight || !parent.isValid) return;
    const slot = counterBar()?.[flight.slot]() ?? parent.worldPosition;
    const path: FlightPath = {
      parent,
      start: from ? startOf(parent, from, fromMap) : { x: 0, y: 0 },
      control: { x: between(-5, 5), y: between(-20, -10) },
      target: parent.toLocal(slot.x, slot.y),
    };
    for (let n = 0; n < ICON_COUNT; n++) {
      const icon = services.UnitPoolManager[flight.icon]();
      if (!icon) break;
      fly(icon, path, n, () => {
        counterBar()?.[flight.hit]();
        if (n === 0) AudioManager.Instance.playSoundWithPath(AudioNames.COMMON_ITEM_COLLECT_02);
      });
    }
  }
  /** Enlarges a counter for a moment. */
  static iconCollectedAnimation(node: Node, scale = 1): void {
    tween(node)
      .to(0.03, { scale: 1.5 * scale })
      .to(0.06, { scale: 0.5 * scale })
      .to(0.06, { scale })
      .start();
  }
}

/** The top bar. Looked up at each use, since it is recreated after every battle mode. */
function counterBar(): CounterBar | undefined {
  const bar = GameUIManager.Instance.getUIComponent(ViewForms.TopView) as TopView | undefined;
  return bar?.isValid ? bar : undefined;
}

interface FlightPath {
  readonly parent: Node;
  readonly start: Point;
  readonly control: Point;
  readonly target: Point;
}

const between = (low: number, high: number): number => low + Math.random() * (high - low);

function startOf(parent: Node, from: Point, fromMap: boolean): Point {
  const mapCamera = fromMap ? services.GameMapManager.getMapCamera() : null;
  const camera = mapCamera && cameraOf(parent);
  return camera ? convertBetween(mapCamera, from.x, from.y, camera, parent) : parent.toLocal(from.x, from.y);
}

/** Animates one icon: it first moves outwards, then along a curve to its counter. */
function fly(icon: Node, { parent, start, control, target }: FlightPath, n: number, onArrival: () => void): void {
  const distance = Math.max(50, 100 * Math.random());
  const angle = between(-360, 360);
  const burst = { x: start.x + distance * Math.cos(angle), y: start.y + distance * Math.sin(angle) };
  const tail = icon.child('Tail');
  const position = { x: 0, y: 0 };
  const moveAlongCurve = (ratio: number): void => {
    Utility.bezierCurve(ratio, burst, control, target, position);
    icon.setPosition(position.x, position.y);
    // Fades in the tail at the beginning of the curve.
    if (tail) tail.opacity = 255 * Math.min(1, 4 * ratio);
  };
  const showTail = (on: boolean): void => {
    if (!tail) return;
    tail.active = on;
    tail.opacity = 0;
  };
  parent.add(icon);
  icon.setPosition(start.x, start.y);
  icon.scale = 0.7;
  icon.active = false;
  showTail(false);
  tween(icon)
    .delay(0.03 * n)
    .call(() => {
      icon.active = true;
    })
    .to(0.9, { ...burst, scale: 1 }, 'cubicOut')
    .call(() => showTail(true))
    .to(0.3, {}, { easing: 'quartIn', onStep: moveAlongCurve })
    .call(() => {
      showTail(false);
      onArrival();
      icon.destroy();
    })
    .start();
}
