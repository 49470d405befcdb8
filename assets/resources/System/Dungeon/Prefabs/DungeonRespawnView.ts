/*
 * Builds the window that offers a revival during a run. It shows the loot gathered so far, a
 * countdown and a button with its price. `DungeonRespawnView` gets the grid, the countdown text,
 * the button and the price as separate parts.
 */
import { languages } from '#framework/text/languages';
import { costButton } from '#kit/buttons';
import { heading, popup, sheet } from '#kit/frames';
import { row } from '#kit/node';
import { label, rich, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { DungeonRespawnView } from '#modes/dungeons/run/DungeonRespawnView';
import { view } from '#resources/Common/view';
import { bagGrid } from '../pieces';

export default () => {
  const grid = bagGrid(240);
  const respawn = costButton('main', languages.common_relive, { w: 250, h: 88, self: 'center' });
  const leftTimeText = label('', { look: 'count', size: 40, colour: 'rose' });
  const { root, closeBtn } = popup(languages.common_relive, { w: 640 }, [
    sheet({ pad: [16, 24] }, [
      row({ gap: gap.l }, [
        sprite('icon/heart-wings/red', 104),
        rich(languages.dungeon_respawn_desc, { w: 410, wrap: true, lineHeight: 34 }),
      ]),
    ]),
    heading(languages.dungeon_received_reward, { colour: 'gold' }),
    grid,
    row({ justify: 'center', gap: gap.s }, [sprite('icon/hourglass', 36), leftTimeText]),
    respawn,
  ]);
  // The player must choose, so the window can't be closed.
  closeBtn.node.active = false;
  // Only the root is passed on, since no other part of the popup is needed. The button and its
  // price come from the same `costButton`, so the price always stands on the button that it
  // belongs to.
  return view({ root }, DungeonRespawnView, { grid, leftTimeText, respawnBtn: respawn.button, cost: respawn.cost });
};
