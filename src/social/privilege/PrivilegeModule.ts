import { BaseModule } from '#net/BaseModule';

/** Stand-in until there are privileges. */
export class PrivilegeModule extends BaseModule<PrivilegeModule>() {}
