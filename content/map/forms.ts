import { banner, forms, hud, page, popup, transition } from '../forms';

export default {
  ...forms('System/Map/Prefabs', {
    MapTransitionView: transition,
    // Hints are about the map, so they lie under its windows.
    MapHintView: hud,
    FunctionTipsView: { ...hud, forceFreshWhenIsShowing: true },
    BattleTipsView: banner,
    // Kept while hidden, since the story still looks for its buttons.
    MainCityView: { ...hud, destroyOnHide: false },
    FunctionChestPreviewView: popup,
    TeleportSelectView: page,
    ResourceBuildingView: popup,
  }),
};
