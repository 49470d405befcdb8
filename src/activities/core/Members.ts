import type { pb } from '#protocol/pb';
import { enterActivityModule } from './activityModules';
import type { ActivityModuleBase } from './BaseActivityModule';

/** A registry of activity modules of one kind. Shared views use it to find a module by activity type. */
export class Members<Module extends ActivityModuleBase> {
  private readonly classes = new Map<pb.ACTIVITY_TYPE, { readonly Instance: Module }>();

  /** Registers a module here and by `enterActivityModule`. */
  enter(type: pb.ACTIVITY_TYPE, Class: { readonly Instance: Module }): void {
    enterActivityModule(type, Class);
    this.classes.set(type, Class);
  }
  of(type: pb.ACTIVITY_TYPE): Module {
    const Class = this.classes.get(type);
    if (!Class) throw new Error(`activities of type ${type} have no module of this kind`);
    return Class.Instance;
  }
}
