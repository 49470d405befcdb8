import { BaseModule } from '#net/BaseModule';

/** Stand-in until offers open by themselves. */
export class AutoPopupModule extends BaseModule<AutoPopupModule>() {}
