import { Node } from '#engine/node';
import { runScene } from '#engine/scene';
import { fetchNeeded } from '#launch/fetchChunk';
import gameLaunch from '#resources/Launch/Prefabs/GameLaunch';

/** The scene that the program starts with: the launch screen, which goes when the game is entered, and the root component's node. */
export function openLaunchScene(): Node {
  const scene = new Node('Launch');
  const root = scene.add(new Node('GameManager'));
  scene.add(gameLaunch());
  runScene(scene);
  return root;
}

/** What decides on the launch screen is most of its code: the player sees the screen before. `host`: what else must be there by then. */
export async function addGameManager(root: Node, host?: Promise<unknown>): Promise<void> {
  const [{ GameManager }] = await Promise.all([fetchNeeded(() => import('./GameManager')), host]);
  root.addComponent(GameManager);
}
