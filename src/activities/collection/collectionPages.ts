/*
 * Gives the shared lists, cards and pages class names of their own for the festival collection.
 * The subclasses add no behaviour, so a change to a parent such as TaskPage or EntranceList takes
 * effect here too, and anything meant for these festivals alone belongs in the subclass.
 */
import { FestivalFundPage } from '#activities/business/funds/FestivalFundPage';
import { PackItemView, PackPage } from '#activities/business/packs/PackPage';
import { TaskItemView, TaskPage } from '#activities/business/tasks/TaskPage';
import { EntranceBanner, EntranceList } from './EntranceList';
import { PreviewCard } from './PreviewCard';

export class CommonActivityCollectionEntranceView extends EntranceList {}
export class CommonActivityCollectionEntranceMainItem extends EntranceBanner {}
export class CommonActivityCollectionPreviewItemView extends PreviewCard {}
export class CommonActivityCollectionFundMainView extends FestivalFundPage {}
export class CommonActivityCollectionTaskMainView extends TaskPage {}
export class CommonActivityCollectionTaskMainItemView extends TaskItemView {}
export class CommonActivityCollectionPackMainView extends PackPage {}
export class CommonActivityCollectionPackMainItemView extends PackItemView {}
