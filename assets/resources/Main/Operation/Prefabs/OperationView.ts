import { pin } from '#engine/layout/pin';
import { attach, edges, free, node } from '#kit/node';
import { sprite } from '#kit/show';
import { EyesOnMap } from '#map/operation/EyesOnMap';
import { OperationView } from '#map/operation/OperationView';
import { BothLooks } from '#ui/views/BothLooks';
import { controlPicture } from '../pictures';

export default () => {
  const joyStickInner = sprite(controlPicture('stickKnob'), 92, 92, { name: 'joyStickInner', opacity: 225 }).node;
  const joyStick = node({ name: 'joyStick', w: 220, h: 220, bg: controlPicture('stickBase') }, [joyStickInner]);
  const rest = free({ w: 0, h: 0, pin: {} }, [joyStick]);
  const root = node({ name: 'OperationView', pin: edges }, [rest]);
  // On a phone the stick rests in reach of the thumbs, above the menu; on a wide screen it rests below the fight.
  attach(root, BothLooks, { arrange: isWide => pin(rest, { bottom: isWide ? 170 : 330 }) });
  return attach(root, OperationView, { joyStick, joyStickInner, joyStickOpacity: rest, eyes: attach(root, EyesOnMap, {}) });
};
