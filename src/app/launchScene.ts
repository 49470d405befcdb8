import { Node } from '#engine/node';
import { runScene } from '#engine/scene';
import { fetchNeeded } from '#launch/fetchChunk';
import gameLaunch from '#resources/Launch/Prefabs/GameLaunch';

/**
 * Opens the first scene. It has the launch screen, which is removed when the player enters the game, and the node for the root component.
 * Returns this node.
 */
export function openLaunchScene(): Node {
  const scene = new Node('Launch');
  const root = scene.add(new Node('GameManager'));
  scene.add(gameLaunch());
  runScene(scene);
  return root;
}

/**
 * Adds the root component as soon as its code has loaded and `host` has resolved. Most of the launch's code comes with it, so the launch
 * screen is shown before.
 */
export async function addGameManager(root: Node, host?: Promise<unknown>): Promise<void> {
  const [{ GameManager }] = await Promise.all([fetchNeeded(() => import('./GameManager')), host]);
  root.addComponent(GameManager);
}
