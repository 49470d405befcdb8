import { Node } from '#engine/node';
import { runScene } from '#engine/scene';
import { fetchNeeded } from '#launch/fetchChunk';
import gameLaunch from '#resources/Launch/Prefabs/GameLaunch';

/**
 * Opens the scene with which the program starts: the launch screen, which is removed when the player enters the game, and the root
 * component's node.
 */
export function openLaunchScene(): Node {
  const scene = new Node('Launch');
  const root = scene.add(new Node('GameManager'));
  scene.add(gameLaunch());
  runScene(scene);
  return root;
}

/**
 * Adds the root component, whose code is most of what the launch needs, so the player sees the launch screen before it is loaded. `host`
 * has to settle before it starts.
 */
export async function addGameManager(root: Node, host?: Promise<unknown>): Promise<void> {
  const [{ GameManager }] = await Promise.all([fetchNeeded(() => import('./GameManager')), host]);
  root.addComponent(GameManager);
}
