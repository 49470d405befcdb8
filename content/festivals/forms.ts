/*
 * Registers the views of the events, grouped by prefab folder, and says how each opens: main views
 * as pages, previews as dismissible views, and the fund payments and the holiday view as popups.
 */
import { dismissible, forms, page, popup } from '../forms';

/**
 * The groups are spread into one object, so a view name must be unique across folders: a later
 * entry would replace an earlier one.
 */
export default {
  ...forms('Activity/Collection/Prefabs', {
    CommonActivityCollectionBussinessMainView: page,
    CommonActivityCollectionEntranceMainView: page,
    CommonActivityCollectionPreviewView: dismissible,
    DragonBoatHolidayView: popup,
  }),
  ...forms('Activity/ActivityDragonBoat/Prefabs', {
    ActivityDragonBoatBussinessMainView: page,
    ActivityDragonBoatEntranceMainView: page,
    ActivityDragonBoatPreviewView: dismissible,
  }),
  ...forms('Activity/ActivityEnergyForest/Prefabs', {
    ActivityEnergyForestBussinessMainView: page,
    ActivityEnergyForestEntranceMainView: page,
    ActivityEnergyForestPreviewView: dismissible,
  }),
  ...forms('Activity/HavocTemple/Prefabs', { HavocTempleActivityMainView: page, HavocTempleFundActivityPayView: popup }),
  ...forms('Activity/ThreeKingDoms/Prefabs', { ThreeKingDomsActivityMainView: page, ThreeKingDomsFundActivityPayView: popup }),
};
