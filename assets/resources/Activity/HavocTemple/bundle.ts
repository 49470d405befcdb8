/*
 * Describes the HavocTemple mode as one table and passes it to modeFolder, exporting the result.
 * The table joins a look, the fund's shown name and its track key to the view classes. Tasks and
 * packs come as Page and Row pairs, so a page and the row it lists must be changed together.
 */
import {
  HavocTempleFundActivityMainItemView,
  HavocTempleFundActivityMainView,
  HavocTempleFundActivityPayView,
} from '#activities/themed/modes/modeFundViews';
import { HavocTempleActivityMainView } from '#activities/themed/modes/modeHubs';
import * as pages from '#activities/themed/modes/modePages';
import { themes } from '#art/scenes/themes';
import { modeFolder } from '../Collection/ownFolders';

export default modeFolder('HavocTemple', {
  look: themes.havocTemple,
  fundName: '神殿基金',
  tracks: 'havoc_temple_act_fund',
  Hub: HavocTempleActivityMainView,
  Fund: HavocTempleFundActivityMainView,
  Level: HavocTempleFundActivityMainItemView,
  Pay: HavocTempleFundActivityPayView,
  tasks: { Page: pages.HavocTempleTaskMainView, Row: pages.HavocTempleTaskMainItemView },
  packs: { Page: pages.HavocTemplePackMainView, Row: pages.HavocTemplePackMainItemView },
});
