/*
 * Plays a short decorative animation with pooled nodes. Random spots around a tile's centre are
 * chosen first. Each spot then gets a cloud or a star, which takes its own node from a pool,
 * places it on the view, runs a tween and gives the node back. The caller gets no handle or
 * promise.
 */
import { tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { services } from '#framework/services';
import { Utility } from '#framework/util/Utility';
import type { BaseMapView } from '../BaseMapView';

const cloudPictures = ['Main/Unit/Textures/Common/y1-2', 'Main/Unit/Textures/Common/y1-3'];

const { rand } = Utility;
export const between = (min: number, max: number): number => min + Math.random() * (max - min);

/** Plays the effect of cleared mist on one tile: a cloud that blows away, and twinkling stars. */
export function playMistCleanEffect(view: BaseMapView, tileX: number, tileY: number): void {
  const middle = { ...view.localPosFromTilePos(tileX, tileY) };
  /** Returns random points in different ninths of the tile. */
  const spots = (count: number): Point[] => {
    // The nine offsets from the centre. A chosen one is removed, so the points of one call differ,
    // and `count` can't exceed 9. With a tile height of 120, a `dy` of -1 shifts y by -40.
    const free = [-1, 0, 1].flatMap(dx => [-1, 0, 1].map(dy => [dx, dy]));
    return Array.from({ length: count }, () => {
      const [[dx, dy]] = free.splice(rand(0, free.length - 1), 1);
      return { x: middle.x + (dx * view.TileWidth) / 3, y: middle.y + (dy * view.TileHeight) / 3 };
    });
  };
  for (const spot of spots(1)) cloud(view, spot).catch(error => view.logger.warn(error));
  for (const spot of spots(rand(2, 4))) star(view, spot);
}

/**
 * Sets every property that the tweens change, because a pooled node still has the values with
 * which its last effect ended, such as opacity 0.
 */
function put(view: BaseMapView, node: Node, { x, y }: Point, opacity: number, scale: number): void {
  node.setPosition(x, y);
  node.opacity = opacity;
  node.scale = scale;
  node.angle = rand(0, 359);
  node.active = true;
  view.addNode(node);
}

async function cloud(view: BaseMapView, at: Point): Promise<void> {
  const pools = services.UnitPoolManager;
  const node = pools.getMistCloudEffectNode();
  if (!node) return;
  const [sprite] = node.getComponentsInChildren(Sprite);
  await view.setSpriteFrame(sprite, cloudPictures[rand(0, 1)]);
  // The view may have gone while the picture loaded. The node isn't on it yet, so returning it to
  // the pool is enough.
  if (!view.isValid) return pools.recycleMistCloudEffectNode(node);
  put(view, node, at, 255, between(1, 2));
  const drift = { x: at.x + rand(-100, 99), y: at.y + rand(-100, 99), scale: 0.3, opacity: 0 };
  tween(node)
    .delay(0.2)
    .to(rand(1, 3), drift, 'sineIn')
    .call(() => {
      view.removeNode(node);
      pools.recycleMistCloudEffectNode(node);
    })
    .start();
}

function star(view: BaseMapView, at: Point): void {
  const pools = services.UnitPoolManager;
  const node = pools.getMistStarEffectNode();
  if (!node) return;
  // Starts invisible, so nothing shows during the random delay of up to 5 seconds.
  put(view, node, at, 0, 0);
  // Lasts as long as both steps of `twinkle` together: 0.6 + 0.3 seconds.
  const turn = tween(node).by(0.9, { angle: -rand(45, 90) });
  const twinkle = tween(node)
    .to(0.6, { scale: between(0.5, 1), opacity: 255 }, 'cubicOut')
    .to(0.3, { scale: 0, opacity: 0 }, 'cubicIn');
  tween(node)
    .delay(between(0.1, 5))
    .parallel(turn, twinkle)
    .call(() => {
      view.removeNode(node);
      pools.recycleMistStarEffectNode(node);
    })
    .start();
}
