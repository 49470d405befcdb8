import { ClipAnimation } from '#engine/animation/clipAnimation';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import type { Node } from '#engine/node';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { AudioManager } from '#framework/audio/AudioManager';
import { AudioNames } from '#framework/lists/AudioNames';
import { untilEvent } from '#ui/helpers/animationWaits';

export function sound(name: keyof typeof AudioNames): void {
  AudioManager.Instance.playSoundWithPath(AudioNames[name]);
}

export function placeOver(node: Node, target: Node): void {
  const { x, y } = target.worldPosition;
  node.setWorldPosition(x, y);
}

/** Shows a skeleton while it plays an animation once, then hides it. */
export function flash(player: SkeletonPlayer, animation: string, done?: () => void): void {
  player.node.active = true;
  player.onComplete = () => {
    player.node.active = false;
    done?.();
  };
  player.setAnimation(0, animation);
}

/** Creates an effect in `layer`, at the position of `over`. It plays its clip or its skeleton's "Anim", then destroys itself. */
export function spawnEffect(template: RowTemplate, layer: Node, over: Node): Node {
  const effect = layer.add(makeRow(template));
  placeOver(effect, over);
  const skeleton = effect.getComponent(SkeletonPlayer);
  const clip = effect.getComponent(ClipAnimation);
  skeleton?.setAnimation(0, 'Anim');
  clip?.play();
  void untilEvent(skeleton ?? clip).then(() => effect.destroy());
  return effect;
}
