/*
 * Nests each task under its break, leaving out `text`, which growthTexts.ts publishes.
 */
import { table } from '#content/table';
import { breakTasks } from '../breakTasks';

export default table(
  'TeamLevelBreakTask',
  breakTasks.map(({ index, text: _, ...BreakTask }) => ({ BreakIndex: index, BreakTask })),
);
