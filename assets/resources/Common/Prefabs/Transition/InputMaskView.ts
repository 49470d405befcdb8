import { BaseUIComponent } from '../../../../../src/ui/views/BaseUIComponent';
import { attach, edges, node, shield } from '../../../kit/node';

export default () =>
  attach(shield(node({ pin: edges })), BaseUIComponent, {
    destroyOnHide: false,
    showAudio: false,
    hideAudio: false,
  });
