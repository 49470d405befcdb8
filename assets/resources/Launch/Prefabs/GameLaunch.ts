import { Camera, Canvas } from '../../../../src/engine/canvas';
import type { Node } from '../../../../src/engine/node';
import { ScreenCentre } from '../../../../src/ui/views/ScreenCentre';
import { attach, node } from '../../kit/node';
import launchView from './LaunchView';

/** All that is seen until the game is entered. */
export default (): Node => {
  const camera = attach(node({ name: 'Camera' }), Camera, {});
  camera.priority = 10;
  attach(camera, ScreenCentre, {});
  const canvas = node({ name: 'Canvas' }, [launchView()]);
  attach(canvas, Canvas, { camera });
  return node({ name: 'GameLaunch' }, [camera, canvas]);
};
