/*
 * Builds a new scene in which a camera at (360, 640) shows a canvas, and returns that canvas for
 * the caller to fill.
 */
import { Camera, Canvas } from '#engine/canvas';
import { Node } from '#engine/node';
import { openScene } from '#engine/scene';

export function openCanvas(): Node {
  const scene = openScene();
  const eye = scene.add(new Node('Camera'));
  eye.setPosition(360, 640);
  const canvas = new Node('Canvas');
  scene.add(canvas);
  const camera = eye.addComponent(Camera);
  canvas.addComponent(Canvas, { camera, fit: false });
  return canvas;
}
