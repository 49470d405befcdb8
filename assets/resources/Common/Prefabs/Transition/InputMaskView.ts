import { BaseUIComponent } from '../../../../../src/ui/views/BaseUIComponent';
import { attach, node } from '../../../kit/node';
import { shield } from '../../view';

export default () =>
  attach(shield(node({ pin: { left: 0, right: 0, top: 0, bottom: 0 } })), BaseUIComponent, {
    destroyOnHide: false,
    showAudio: false,
    hideAudio: false,
  });
