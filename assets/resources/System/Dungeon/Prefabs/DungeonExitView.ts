/*
 * Builds the question asked before a run is left. The confirming button continues the fight, and
 * the cancelling one leaves.
 */
import { confirm } from '#kit/frames';
import { DungeonExitView } from '#modes/dungeons/run/DungeonExitView';
import { view } from '#resources/Common/view';

export default () => {
  const frame = confirm('退出副本', { ok: '继续战斗', cancel: '离开' });
  frame.content.string = '现在离开，本次获得的战利品都会丢失。确定要离开吗？';
  return view(frame, DungeonExitView, { btnContinue: frame.ok.button, btnLeave: frame.cancel.button });
};
