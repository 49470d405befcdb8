/*
 * Describes the Three Kingdoms mode to `modeFolder`: its look, the fund's name and tracks, and the
 * view classes for the hub, the fund, tasks and packs. No page is laid out here; tasks and packs
 * each pair a page class with a row class.
 */
import {
  ThreeKingDomsFundActivityMainItemView,
  ThreeKingDomsFundActivityMainView,
  ThreeKingDomsFundActivityPayView,
} from '#activities/themed/modes/modeFundViews';
import { ThreeKingDomsActivityMainView } from '#activities/themed/modes/modeHubs';
import * as pages from '#activities/themed/modes/modePages';
import { themes } from '#art/scenes/themes';
import { modeFolder } from '../Collection/ownFolders';

export default modeFolder('ThreeKingDoms', {
  look: themes.threeKingdoms,
  fundName: '三国基金',
  tracks: 'three_kingdoms_act_fund',
  Hub: ThreeKingDomsActivityMainView,
  Fund: ThreeKingDomsFundActivityMainView,
  Level: ThreeKingDomsFundActivityMainItemView,
  Pay: ThreeKingDomsFundActivityPayView,
  tasks: { Page: pages.ThreeKingDomsTaskMainView, Row: pages.ThreeKingDomsTaskMainItemView },
  packs: { Page: pages.ThreeKingDomsPackMainView, Row: pages.ThreeKingDomsPackMainItemView },
});
