import { forms, page, popup } from '../forms';

const preview = { ...popup, clickEmptyEnabled: true };

export default {
  ...forms('Activity/Collection/Prefabs', {
    CommonActivityCollectionBussinessMainView: page,
    CommonActivityCollectionEntranceMainView: page,
    CommonActivityCollectionPreviewView: preview,
    DragonBoatHolidayView: popup,
  }),
  ...forms('Activity/ActivityDragonBoat/Prefabs', {
    ActivityDragonBoatBussinessMainView: page,
    ActivityDragonBoatEntranceMainView: page,
    ActivityDragonBoatPreviewView: preview,
  }),
  ...forms('Activity/ActivityEnergyForest/Prefabs', {
    ActivityEnergyForestBussinessMainView: page,
    ActivityEnergyForestEntranceMainView: page,
    ActivityEnergyForestPreviewView: preview,
  }),
  ...forms('Activity/HavocTemple/Prefabs', { HavocTempleActivityMainView: page, HavocTempleFundActivityPayView: popup }),
  ...forms('Activity/ThreeKingDoms/Prefabs', { ThreeKingDomsActivityMainView: page, ThreeKingDomsFundActivityPayView: popup }),
};
