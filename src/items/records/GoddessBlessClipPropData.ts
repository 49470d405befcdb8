import { ConsumePropData } from './ConsumePropData';

/** Shards of a blessing: a class of its own only to have a pool of its own. */
export class GoddessBlessClipPropData extends ConsumePropData {}
