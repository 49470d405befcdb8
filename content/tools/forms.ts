import { ViewLayer } from '#ui/lists/ViewLayer';
import { banner, forms } from '../forms';

export default {
  ...forms('System/Dev/Prefabs', {
    DevHint: { ...banner, forceFreshWhenIsShowing: true },
    DevPlayerInfoView: { layer: ViewLayer.Dev },
    GMView: { layer: ViewLayer.Dev },
  }),
};
