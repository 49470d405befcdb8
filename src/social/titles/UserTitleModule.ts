import { BaseModule } from '#net/BaseModule';

/** Stand-in until players wear titles. */
export class UserTitleModule extends BaseModule<UserTitleModule>() {}
