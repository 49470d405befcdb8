/*
 * Provides a service whose activity list is always empty, and merges its name into the `Services`
 * interface so that lookups by that name are typed.
 */
import { provide } from '#framework/services';
import { BaseModule } from '#net/BaseModule';

declare module '#framework/services' {
  interface Services {
    NewServerActivitesModule: NewServerActivitesModule;
  }
}

/** Stand-in until new servers have activities of their own. */
export class NewServerActivitesModule extends BaseModule<NewServerActivitesModule>() {
  getData(): readonly object[] {
    return [];
  }
}
provide('NewServerActivitesModule', () => NewServerActivitesModule.Instance);
