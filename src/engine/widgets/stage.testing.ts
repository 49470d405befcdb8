import { Camera, Canvas } from '../canvas';
import { Node } from '../node';
import { openScene } from '../scene';

/** Opens a scene with one canvas of 720 by 1280, whose centre is the origin. */
export function openStage(): Node {
  const scene = openScene();
  const camera = scene.add(new Node('camera')).addComponent(Camera);
  camera.node.setPosition(360, 640);
  const canvas = scene.add(new Node('canvas'));
  canvas.addComponent(Canvas, { camera });
  return canvas;
}

export function box(width: number, height: number, name = ''): Node {
  const node = new Node(name);
  node.setSize(width, height);
  return node;
}
