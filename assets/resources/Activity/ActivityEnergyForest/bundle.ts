/*
 * Binds the energy forest festival and its view classes to the slots that `themedFolder` expects,
 * under this folder's name. The packs also set `showsRenewal`, the flag that makes `packRow` give
 * each row a second countdown.
 */
import { festivals } from '#activities/collection/festivals';
import * as views from '#activities/themed/energyForest/energyForestViews';
import { themedFolder } from '../Collection/ownFolders';

export default themedFolder('ActivityEnergyForest', {
  festival: festivals.energyForest,
  Entrance: views.ActivityEnergyForestEntranceMainView,
  Banner: views.ActivityEnergyForestEntranceMainItem,
  Preview: views.ActivityEnergyForestPreviewView,
  Hub: views.ActivityEnergyForestBussinessMainView,
  Fund: views.ActivityEnergyForestFundMainView,
  tasks: { Page: views.ActivityEnergyForestTaskMainView, Row: views.ActivityEnergyForestTaskMainItemView },
  packs: { Page: views.ActivityEnergyForestPackMainView, Row: views.ActivityEnergyForestPackMainItemView, showsRenewal: true },
});
