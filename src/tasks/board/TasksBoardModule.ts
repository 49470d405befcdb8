import { BaseModule } from '#net/BaseModule';

/** Stand-in until there is a tasks board. */
export class TasksBoardModule extends BaseModule<TasksBoardModule>() {}
