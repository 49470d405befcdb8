import { BaseUIComponent } from '../../../../../src/ui/views/BaseUIComponent';
import { attach, node, shield } from '../../../kit/node';

export default () =>
  attach(shield(node({ pin: { left: 0, right: 0, top: 0, bottom: 0 } })), BaseUIComponent, {
    destroyOnHide: false,
    showAudio: false,
    hideAudio: false,
  });
