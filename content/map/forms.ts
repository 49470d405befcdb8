import { banner, forms, hud, page, popup, transition } from '../forms';

export default {
  ...forms('System/Map/Prefabs', {
    MapTransitionView: transition,
    MapHintView: banner,
    FunctionTipsView: { ...banner, forceFreshWhenIsShowing: true },
    BattleTipsView: banner,
    // The story asks for its buttons also while it is hidden.
    MainCityView: { ...hud, destroyOnHide: false },
    FunctionChestPreviewView: popup,
    TeleportSelectView: page,
    ResourceBuildingView: popup,
  }),
};
