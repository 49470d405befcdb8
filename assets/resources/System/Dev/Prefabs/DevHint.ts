/*
 * Sets up an empty anchor node near the screen's bottom for developer hints.
 */
import { attach, free } from '#kit/node';
import { DevHintView } from '#tools/overlays/DevHintView';

export default () => {
  const center = free({});
  return attach(free({ pin: { bottom: 380 } }, [center]), DevHintView, { center });
};
