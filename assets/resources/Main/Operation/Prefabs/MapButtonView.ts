import { attach, edges, node } from '#kit/node';
import { MapButtonView } from '#map/core/operation/MapButtonView';

export default () => attach(node({ name: 'MapButtonView', pin: edges }), MapButtonView, {});
