import gameLaunch from '../../assets/resources/Launch/Prefabs/GameLaunch';
import { Node } from '../engine/node';
import { runScene } from '../engine/scene';
import { GameManager } from './GameManager';

/** The scene that the program starts with: the root component, and the launch screen, which goes when the game is entered. */
export function runLaunchScene(): void {
  const scene = new Node('Launch');
  const root = new Node('GameManager');
  root.addComponent(GameManager);
  scene.add(root);
  scene.add(gameLaunch());
  runScene(scene);
}
