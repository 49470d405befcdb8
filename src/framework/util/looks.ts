import { type Tween, tween } from '#engine/animation/tween';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { Button } from '#engine/widgets/button';
import type { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { TextWidget } from '#engine/widgets/textWidget';
import { services } from '../services';
import { Formatter } from '../text/Formatter';

export function setSpriteGray(sprite: Sprite | null | undefined, gray: boolean): void {
  if (sprite) sprite.grey = gray;
}
export function setLabelGray(label: TextWidget | null | undefined, gray: boolean): void {
  if (label) label.grey = gray;
}
/** Turns a node and its children grey, or back to colour. Buttons stay clickable. */
export function setNodeGray(node: Node | null | undefined, gray: boolean): void {
  if (!node) return;
  for (const sprite of node.getComponentsInChildren(Sprite)) sprite.grey = gray;
  for (const text of node.getComponentsInChildren(TextWidget)) text.grey = gray;
}
/** Turns a button grey and disables it, or restores it. */
export function setBtnNodeGray(button: Button | null | undefined, gray: boolean): void {
  if (!button) return;
  button.interactable = !gray;
  setNodeGray(button.node, gray);
}
/** Colours a button that claims rewards and otherwise only leads to them: green if there is something to claim, else gold. */
export function colourClaimButton(button: Button, canClaim: boolean): void {
  button.node.need(Sprite).frame = pictureAt(`Art/button${canClaim ? 'Green' : 'Gold'}`);
}
/** Darkens the pictures of a node and its children. */
export function setNodeBlack(node: Node | null | undefined, dark: boolean): void {
  if (!node) return;
  for (const sprite of node.getComponentsInChildren(Sprite)) sprite.colour = dark ? 0x999999 : 0xffffff;
}
/** Sets a label's colour, by default red. */
export function changeLabelColor(label: TextWidget | null | undefined, colour = 0xec3a4a): void {
  if (label) label.colour = colour;
}

/**
 * Animates the number in a label from `from` to `to`, while the label grows and shrinks once. If `start` is false, the caller must start
 * the returned tween.
 */
export function playRollNumAnimation(
  label: Label,
  pattern: string,
  from: number,
  to: number,
  seconds: number,
  start: boolean,
): Tween<{ value: number }> {
  const onStep = (_: number, { value }: { value: number }) => {
    if (label.isValid) label.string = Formatter.formatText(pattern, Math.ceil(value));
  };
  const count = tween({ value: from }).to(seconds, { value: to }, { onStep });
  tween(label.node)
    .to(seconds / 2, { scale: 1.5 })
    .to(seconds / 2, { scale: 1 })
    .start();
  return start ? count.start() : count;
}

/** Durations are in seconds, the angle in degrees, and the width is a fraction of the sprite's. */
export interface FlashLightParams {
  duration?: number;
  timeInterval?: number;
  lightColor?: number;
  enableGradient?: boolean;
  enableFog?: boolean;
  cropAlpha?: boolean;
  lightAngle?: number;
  lightWidth?: number;
}
declare module '../services' {
  interface Services {
    /** Effect of a light that sweeps over a sprite. */
    FlashLight: { toggle(sprite: Sprite, on: boolean, params?: FlashLightParams): void };
  }
}
export function toggleFlashLight(sprite: Sprite, on: boolean, params?: FlashLightParams): void {
  services.FlashLight.toggle(sprite, on, params);
}
