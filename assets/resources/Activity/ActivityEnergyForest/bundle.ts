import { ActivityEnergyForestEntranceModule } from '#activities/themed/energyForest/ActivityEnergyForestEntranceModule';
import { themedFolder } from '../Collection/ownFolders';

export default themedFolder('ActivityEnergyForest', ActivityEnergyForestEntranceModule);
