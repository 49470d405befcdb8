import type { pb } from '#protocol/pb';
import type { ActivityModuleBase } from './BaseActivityModule';

interface ModuleClass {
  readonly Instance: ActivityModuleBase;
}

const classes = new Map<pb.ACTIVITY_TYPE, ModuleClass>();

/**
 * Registers the module for a type of activity. Call it below the module's class. The file's name must end in `Module` or `Modules`, since
 * such files are loaded automatically. Activities without a module are never shown.
 */
export function enterActivityModule(type: pb.ACTIVITY_TYPE, Module: ModuleClass): void {
  if (classes.has(type)) throw new Error(`activities of type ${type} have two modules`);
  classes.set(type, Module);
}
export const activityModuleOf = (type: pb.ACTIVITY_TYPE): ActivityModuleBase | undefined => classes.get(type)?.Instance;
export const enteredTypes = (): pb.ACTIVITY_TYPE[] => [...classes.keys()];
