import { ActivityDragonBoatEntranceModule } from '#activities/themed/dragonBoat/ActivityDragonBoatEntranceModule';
import { themedFolder } from '../Collection/ownFolders';

export default themedFolder('ActivityDragonBoat', ActivityDragonBoatEntranceModule, { showsRenewal: false });
