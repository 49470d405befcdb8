/*
 * Lays a bare shield over the whole screen, without any picture.
 */
import { attach, edges, node, shield } from '#kit/node';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';

export default () => attach(shield(node({ pin: edges })), BaseUIComponent, {});
