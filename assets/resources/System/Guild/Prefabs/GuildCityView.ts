/*
 * Builds the window on the guild's town, with five buildings set on a meadow backdrop. door()
 * makes each building from its picture, a lock, a name tag and a red dot, and turns the whole of
 * it into a button. The view gets the buttons under its own key names, along with the dots of the
 * hall and the tasks.
 */
import { theme } from '#art/scenes/themes';
import { buildings } from '#content/world';
import { pictureAt } from '#engine/assets/picture';
import { clickable, redDot } from '#kit/buttons';
import { popup } from '#kit/frames';
import { type Box, edges, node, stack } from '#kit/node';
import { backdrop } from '#kit/scenes';
import { label, sprite } from '#kit/show';
import { GuildCityView } from '#modes/guild/city/GuildCityView';
import { view } from '#resources/Common/view';

function door({ id, name }: { id: number; name: string }, w: number, pin: Box['pin']) {
  const dot = redDot({ right: -6, top: -8 });
  // The lock disc is not among the returned parts, so its node name suo is the handle by which it
  // can be found. Keep the name when changing the layout.
  const root = stack({ w, h: w, pin }, [
    sprite(pictureAt(`System/BuildingIcon/${id}`), w),
    stack({ name: 'suo', w: 76, h: 76, bg: 'disc' }, [sprite('lock', 44)]),
    stack({ bg: 'tag', pad: [4, 18], pin: { bottom: -6 } }, [label(name, { look: 'rim', size: 23 }), dot]),
  ]);
  return { root, dot, button: clickable(root, 0.95) };
}

/** A window on the guild's town, low enough to leave the top bar and the team in sight. */
export default () => {
  const hall = door(buildings.guildHall, 250, { top: 34 });
  const tasks = door(buildings.guildTask, 180, { left: 16, top: 130 });
  const shop = door(buildings.guildShop, 180, { right: 16, top: 130 });
  const chest = door(buildings.guildResearch, 190, { left: 104, bottom: 26 });
  const boss = door(buildings.guildGame, 190, { right: 104, bottom: 26 });
  // The backdrop is the first child and so lies behind the buildings, which are placed by their
  // pins within the height of 550.
  const town = stack({ h: 550 }, [backdrop(theme('meadow', '#5ca8e8', null)), hall, tasks, shop, chest, boss]);
  const frame = popup('', { pad: [30, 20, 22, 20], pin: { bottom: 150 } }, [town]);
  // The outer node covers the whole parent, so the popup's bottom pin of 150 is measured from the
  // parent's lower edge.
  return view({ root: node({ pin: edges }, [frame]) }, GuildCityView, {
    gonghuidatingbtn: hall.button,
    richangrenwubtn: tasks.button,
    gonghuishangdianbtn: shop.button,
    zhuanshuwuqibtn: chest.button,
    gonghuitiaozhanbtn: boss.button,
    fanhuibtn: frame.closeBtn,
    titleLabel: frame.title,
    hallRedDot: hall.dot,
    taskRedDot: tasks.dot,
  });
};
