import { BaseModule } from '#net/BaseModule';

/** Stand-in until daemons can be summoned. */
export class DaemonDrawModule extends BaseModule<DaemonDrawModule>() {}
