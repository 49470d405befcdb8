import { gallery } from '../../../assets/resources/kit/gallery';
import { Camera, Canvas } from '../../engine/canvas';
import { Node } from '../../engine/node';
import { openScene } from '../../engine/scene';
import { screen } from '../../engine/screen';
import { AudioManager } from '../../framework/audio/AudioManager';

/** Development pages: `?page=controls` shows a page of the kit's gallery. */
const pages: Readonly<Record<string, () => Node | Promise<Node>>> = {
  ...gallery,
};
export const pageNames = Object.keys(pages);

export async function openPage(name: string): Promise<void> {
  const page = pages[name];
  if (!page) throw new Error(`there is no page "${name}"; there are ${pageNames.join(', ')}`);
  const scene = openScene();
  scene.add(new Node('AudioManager')).addComponent(AudioManager);
  const camera = scene.add(new Node('Camera')).addComponent(Camera);
  const centre = (): void => camera.node.setPosition(screen.width / 2, screen.height / 2);
  screen.on('resize', centre);
  centre();
  const canvas = scene.add(new Node('Canvas'));
  canvas.addComponent(Canvas, { camera });
  canvas.add(await page());
}
