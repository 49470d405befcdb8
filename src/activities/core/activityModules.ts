import type { pb } from '#protocol/pb';
import type { ActivityModuleBase } from './BaseActivityModule';

interface ModuleClass {
  readonly Instance: ActivityModuleBase;
}

const classes = new Map<pb.ACTIVITY_TYPE, ModuleClass>();

/**
 * Lets a module serve a type of activity. The call stands below the module's class, in a file whose name ends in `Module` or `Modules`:
 * those are loaded without being listed anywhere. A type without a module never becomes live.
 */
export function enterActivityModule(type: pb.ACTIVITY_TYPE, Module: ModuleClass): void {
  if (classes.has(type)) throw new Error(`activities of type ${type} have two modules`);
  classes.set(type, Module);
}
export const activityModuleOf = (type: pb.ACTIVITY_TYPE): ActivityModuleBase | undefined => classes.get(type)?.Instance;
export const enteredTypes = (): pb.ACTIVITY_TYPE[] => [...classes.keys()];
