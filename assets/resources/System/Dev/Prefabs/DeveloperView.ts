/*
 * Builds a small translucent overlay at the lower left, with a GM button above an environment
 * label that wraps within 90 pixels.
 */
import { button } from '#kit/buttons';
import { attach, column } from '#kit/node';
import { label } from '#kit/show';
import { DeveloperView } from '#tools/overlays/DeveloperView';

export default () => {
  const gmButton = button('rest', 'GM', { small: true, w: 64, h: 38 });
  const envLabel = label('', { look: 'rim', size: 'small', w: 90, wrap: true });
  return attach(column({ name: 'DeveloperView', pin: { left: 2, bottom: 300 }, opacity: 170 }, [gmButton, envLabel]), DeveloperView, {
    gmButton,
    envLabel,
  });
};
