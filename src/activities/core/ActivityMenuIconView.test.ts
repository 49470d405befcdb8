/*
 * Checks that a menu icon follows its item's remaining time until it is destroyed, both in an
 * active menu and in an inactive one, where the icon itself is never active.
 */
import { expect, it } from 'vitest';
import { Node } from '#engine/node';
import { endScene, openScene } from '#engine/scene';
import { Label } from '#engine/widgets/label';
import { pb } from '#protocol/pb';
import { MenuPageEnum } from '#ui/lists/MenuPageEnum';
import { MenuActivityItemData } from '#ui/menu/MenuActivityItemData';
import { MenuItemData } from '#ui/menu/MenuItemData';
import { ActivityMenuIconView } from './ActivityMenuIconView';

it.each(['shown', 'folded'])("in a %s menu it has the activity's time while it lives; a hub's icon has none", state => {
  const menu = openScene().add(Object.assign(new Node('menu'), { active: state === 'shown' }));
  const open = (item: MenuItemData): ActivityMenuIconView => {
    const root = menu.add(new Node('icon'));
    const icon = root.addComponent(ActivityMenuIconView, { timeTxt: root.add(new Node('time')).addComponent(Label) });
    icon.onInit(item);
    return icon;
  };
  const item = new MenuActivityItemData().initWithActivityInfo(new pb.ActivityInfo(), null, MenuPageEnum.MAIN);
  const icon = open(item);
  const label = icon.timeTxt!;
  // 90061 seconds are 25 * 3600 + 60 + 1, which gives 25:01:01: the hours run past 24 instead of
  // turning into days.
  item.LeftTime.Value = 90_061;
  expect([label.string, open(new MenuItemData()).timeTxt!.string]).toEqual(['25:01:01', '']);
  icon.node.destroy();
  // The label must keep its old text, which shows that destroying the node removed the listener.
  item.LeftTime.Value = 5;
  expect(label.string).toBe('25:01:01');
  endScene();
});
