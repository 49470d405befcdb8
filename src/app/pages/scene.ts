import { Camera, Canvas } from '#engine/canvas';
import { director } from '#engine/director';
import { Node } from '#engine/node';
import { openScene } from '#engine/scene';
import { AudioManager } from '#framework/audio/AudioManager';
import { EventManager } from '#framework/bus/EventManager';
import { GameTime } from '#framework/clock/GameTime';
import { EventEnum } from '#framework/lists/EventEnum';
import { ScreenCentre } from '#ui/views/ScreenCentre';

const { tick } = director;

/** Opens an empty scene with the clock, events and sound that views and widgets require. */
export function openGameScene(): Node {
  director.tick = tick;
  const scene = openScene();
  GameTime.init();
  EventManager.Instance.setEventEnum(EventEnum);
  scene.add(new Node('AudioManager')).addComponent(AudioManager);
  return scene;
}

/** Opens an empty game scene, and returns its canvas. */
export function openEmptyCanvas(): Node {
  const scene = openGameScene();
  const cameraNode = scene.add(new Node('Camera'));
  cameraNode.addComponent(ScreenCentre);
  const canvas = scene.add(new Node('Canvas'));
  canvas.addComponent(Canvas, { camera: cameraNode.addComponent(Camera) });
  return canvas;
}

/** Stops time after some seconds, so that short effects can be examined. */
export function standStillAfter(seconds: number): void {
  for (let t = 0; t < seconds; t += 0.02) director.tick(0.02);
  director.tick = () => tick.call(director, 0);
}
