import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    BuffPropModule: BuffPropModule;
  }
}

/** Stand-in until items give buffs for a time: none is active. */
export class BuffPropModule extends BaseModule<BuffPropModule>() {
  readonly Data = { getItemDatas: (): readonly unknown[] => [] };
}
provide('BuffPropModule', () => BuffPropModule.Instance);
