/*
 * Binds the dragon boat festival and its view classes to the slots that `themedFolder` expects,
 * under this folder's name. Tasks and packs each pair a page class with the class of the rows in
 * its list.
 */
import { festivals } from '#activities/collection/festivals';
import * as views from '#activities/themed/dragonBoat/dragonBoatViews';
import { themedFolder } from '../Collection/ownFolders';

export default themedFolder('ActivityDragonBoat', {
  festival: festivals.dragonBoat,
  Entrance: views.ActivityDragonBoatEntranceMainView,
  Banner: views.ActivityDragonBoatEntranceMainItem,
  Preview: views.ActivityDragonBoatPreviewView,
  Hub: views.ActivityDragonBoatBussinessMainView,
  Fund: views.ActivityDragonBoatFundMainView,
  tasks: { Page: views.ActivityDragonBoatTaskMainView, Row: views.ActivityDragonBoatTaskMainItemView },
  packs: { Page: views.ActivityDragonBoatPackMainView, Row: views.ActivityDragonBoatPackMainItemView },
});
