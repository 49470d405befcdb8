import { BaseModule } from '../net/BaseModule';

/** Stand-ins for modules whose rooms are being built: each goes when the real one comes. */
export class SubscriptionModule extends BaseModule<SubscriptionModule>() {}
export class BindTelephoneModule extends BaseModule<BindTelephoneModule>() {}
export class EvaluationModule extends BaseModule<EvaluationModule>() {}
