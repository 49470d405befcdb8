import { Camera, Canvas } from '#engine/canvas';
import type { Node } from '#engine/node';
import { attach, node } from '#kit/node';
import { ScreenCentre } from '#ui/views/ScreenCentre';
import launchView from './LaunchView';

/** Everything on the screen until the player enters the game. */
export default (): Node => {
  const camera = attach(node({ name: 'Camera' }), Camera, {});
  // Drawn over the map and its joystick, but under the game's own windows, which ask what to do when the connection is lost.
  camera.priority = 15;
  attach(camera, ScreenCentre, {});
  const canvas = node({ name: 'Canvas' }, [launchView()]);
  attach(canvas, Canvas, { camera });
  return node({ name: 'GameLaunch' }, [camera, canvas]);
};
