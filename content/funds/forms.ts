/*
 * Registers the fund views in three prefab folders: the two main views fill the screen, the
 * purchase windows are pop-ups.
 */
import { forms, page, popup } from '../forms';

export default {
  ...forms('Activity/Fund/Prefabs', { FundEnterView: page, FundView: page, FundPayView: popup }),
  ...forms('Activity/AdventureTreasure/Prefabs', { AdventureTreasureBuyLevelView: popup, AdventureTreasurePayView: popup }),
  ...forms('Activity/HeroSupply/Prefabs', { HeroSupplyPayView: popup }),
};
