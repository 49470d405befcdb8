import { towerFloor } from '../floorPlans';

export default towerFloor('ruins', ['column', 'redFlag'], 'redMedallion');
