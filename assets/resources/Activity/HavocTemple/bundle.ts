import { HavocTempleFundActivityMainView, HavocTempleFundActivityPayView } from '#activities/themed/modes/modeFundViews';
import { HavocTempleActivityMainView } from '#activities/themed/modes/modeHubs';
import { themes } from '#art/scenes/themes';
import { modeFolder } from '../Collection/ownFolders';

export default modeFolder('HavocTemple', {
  look: themes.havocTemple,
  fundName: '神殿基金',
  tracks: 'havoc_temple_act_fund',
  Hub: HavocTempleActivityMainView,
  Fund: HavocTempleFundActivityMainView,
  Pay: HavocTempleFundActivityPayView,
});
