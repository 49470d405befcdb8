import { ThreeKingDomsFundActivityMainView, ThreeKingDomsFundActivityPayView } from '#activities/themed/modes/modeFundViews';
import { ThreeKingDomsActivityMainView } from '#activities/themed/modes/modeHubs';
import { themes } from '#art/scenes/themes';
import { modeFolder } from '../Collection/ownFolders';

export default modeFolder('ThreeKingDoms', {
  look: themes.threeKingdoms,
  fundName: '三国基金',
  tracks: 'three_kingdoms_act_fund',
  Hub: ThreeKingDomsActivityMainView,
  Fund: ThreeKingDomsFundActivityMainView,
  Pay: ThreeKingDomsFundActivityPayView,
});
