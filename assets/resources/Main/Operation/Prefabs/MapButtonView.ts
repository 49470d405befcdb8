import { attach, edges, node } from '#kit/node';
import { FaintInFight } from '#map/operation/FaintInFight';
import { MapButtonView } from '#map/operation/MapButtonView';

export default () => {
  const root = node({ name: 'MapButtonView', pin: edges });
  attach(root, FaintInFight, {});
  return attach(root, MapButtonView, {});
};
