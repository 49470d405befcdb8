import { banner, forms, hud, page, popup, transition } from '../forms';

export default {
  ...forms('System/Map/Prefabs', {
    MapTransitionView: transition,
    MapHintView: banner,
    FunctionTipsView: banner,
    BattleTipsView: banner,
    MainCityView: hud,
    TeleportSelectView: page,
    ResourceBuildingView: popup,
    TeamDefeatView: popup,
  }),
};
