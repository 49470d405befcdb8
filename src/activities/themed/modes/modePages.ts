/*
 * Gives two sets of task and pack pages, with their item views, classes of their own. The bodies
 * are empty, so a change in a shared base class reaches both sets.
 */
import { PackItemView, PackPage } from '#activities/business/packs/PackPage';
import { TaskItemView, TaskPage } from '#activities/business/tasks/TaskPage';

export class HavocTempleTaskMainView extends TaskPage {}
export class HavocTempleTaskMainItemView extends TaskItemView {}
export class HavocTemplePackMainView extends PackPage {}
export class HavocTemplePackMainItemView extends PackItemView {}

export class ThreeKingDomsTaskMainView extends TaskPage {}
export class ThreeKingDomsTaskMainItemView extends TaskItemView {}
export class ThreeKingDomsPackMainView extends PackPage {}
export class ThreeKingDomsPackMainItemView extends PackItemView {}
