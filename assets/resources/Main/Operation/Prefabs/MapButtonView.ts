/*
 * Builds a root that reaches all edges and carries both the fader and the returned view.
 */
import { attach, edges, node } from '#kit/node';
import { MapButtonFader } from '#map/operation/MapButtonFader';
import { MapButtonView } from '#map/operation/MapButtonView';

export default () => {
  const root = node({ name: 'MapButtonView', pin: edges });
  attach(root, MapButtonFader, {});
  return attach(root, MapButtonView, {});
};
