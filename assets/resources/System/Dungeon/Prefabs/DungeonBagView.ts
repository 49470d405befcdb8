/*
 * Builds the loot window of a run: a grid limited to a height of 246, above a reminder that only a
 * cleared dungeon lets the loot be kept.
 */
import { popup } from '#kit/frames';
import { label } from '#kit/show';
import { DungeonBagView } from '#modes/dungeons/run/DungeonBagView';
import { view } from '#resources/Common/view';
import { bagGrid } from '../pieces';

export default () => {
  const grid = bagGrid(246);
  const frame = popup('战利品', { w: 640, theme: 'dungeon', motto: '本次收获' }, [
    grid,
    label('通关之后才能带走战利品', { colour: 'sky', size: 22 }),
  ]);
  return view(frame, DungeonBagView, { grid });
};
