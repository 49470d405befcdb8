import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is mail. */
export class MailModule extends BaseModule<MailModule>() {}
