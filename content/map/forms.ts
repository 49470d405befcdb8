import { banner, forms, hud, page, popup, transition } from '../forms';

export default {
  ...forms('System/Map/Prefabs', {
    MapTransitionView: transition,
    // Hints speak of the map, so they lie under its windows.
    MapHintView: hud,
    FunctionTipsView: { ...hud, forceFreshWhenIsShowing: true },
    BattleTipsView: banner,
    // The story asks for its buttons also while it is hidden.
    MainCityView: { ...hud, destroyOnHide: false },
    FunctionChestPreviewView: popup,
    TeleportSelectView: page,
    ResourceBuildingView: popup,
  }),
};
