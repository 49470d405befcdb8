/*
 * Builds the full-screen task board: a strip of four tabs over one empty panel that receives the
 * chosen page.
 */
import { fullScreen, tabbed } from '#kit/frames';
import { stack } from '#kit/node';
import { tabs } from '#kit/tabs';
import { view } from '#resources/Common/view';
import { TasksBoardView } from '#tasks/board/TasksBoardView';

export default () => {
  const strip = tabs(['每日', '每周', '成就', '公会']);
  const panel = stack({ grow: 1 });
  const frame = fullScreen('任务板', { theme: 'tasks', topBar: true, double: true }, [tabbed(strip, { pad: 10 }, [panel])]);
  // The dots are listed in the order of the tabs, so index 0 belongs to the daily tab and index 3
  // to the guild tab.
  return view(frame, TasksBoardView, { panel, taskTabGroup: strip.group, redDotList: strip.tabs.map(({ dot }) => dot) });
};
