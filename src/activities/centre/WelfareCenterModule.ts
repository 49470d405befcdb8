import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a welfare centre. */
export class WelfareCenterModule extends BaseModule<WelfareCenterModule>() {}
