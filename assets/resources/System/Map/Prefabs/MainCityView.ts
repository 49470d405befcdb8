/*
 * Builds the row of building shortcuts and hands them to MainCityView. Each shortcut is a stack of
 * the building's picture, a lock over it and a caption, and the lock carries the clip that springs
 * it open. Two shortcuts also get a red dot: one dot goes to the view, the other to a check of its
 * own.
 */
import { buildings } from '#content/world';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import { PubFreshRedDotCheck } from '#heroes/recruit/PubFreshRedDotCheck';
import { clickable, overMap, redDot } from '#kit/buttons';
import { attach, edges, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { shake } from '#resources/Common/shows/show';
import { MapCover } from '#ui/helpers/MapCover';
import { MainCityView } from '#world/city/MainCityView';

/**
 * The lock keeps its size and opacity while it shakes for 0.42 seconds. In the 0.28 seconds after
 * that it grows to 1.6 times its size and fades out.
 */
const springing = new Clip({
  name: 'lock_open',
  tracks: [
    shake('', 0, 0.42, 16),
    track('', 'scale', [0, 1], [0.42, 1], [0.7, 1.6]),
    track('', 'opacity', [0, 255], [0.42, 255], [0.7, 0]),
  ],
});

function shortcut({ id }: { id: number }, text: string): Node {
  const lock = stack({ name: 'lock', w: 66, h: 66, bg: 'veil', pin: { top: 4 } }, [sprite('lock', 34)]);
  attach(lock, ClipAnimation, { clips: [springing], defaultClip: springing });
  const root = stack({ w: 74, h: 92 }, [
    stack({ w: 72, h: 72, bg: 'night', pin: { top: 1 } }, [sprite(pictureAt(`System/BuildingIcon/${id}`), 68)]),
    lock,
    label(text, { look: 'rim', size: 20, pin: { bottom: 0 } }),
  ]);
  attach(root, MapCover, {});
  overMap(clickable(root, 0.92));
  return root;
}

/** Shortcuts to the village's buildings, one row above the menu's lowest. They stand in the order in which the story opens them. */
export default () => {
  // The keys are also the property names that the spread below gives to MainCityView, so they
  // can't be renamed here alone.
  const buttons = {
    zhaomubtn: shortcut(buildings.pub, '酒馆'),
    tianfubtn: shortcut(buildings.training, '训练场'),
    xuantianbaojianbtn: shortcut(buildings.goddess, '女神像'),
    lunhuitabtn: shortcut(buildings.tower, '试炼塔'),
    shouhulingbtn: shortcut(buildings.guardian, '祭坛'),
    fubenbtn: shortcut(buildings.summonPortal, '召唤门'),
    jingjichangbtn: shortcut(buildings.arena, '竞技场'),
    fumobtn: shortcut(buildings.enchanting, '附魔坊'),
    gonghuibtn: shortcut(buildings.guildGate, '公会'),
  };
  const tianfured = buttons.tianfubtn.add(redDot().node);
  const fresh = redDot();
  buttons.zhaomubtn.add(fresh.node);
  attach(buttons.zhaomubtn, PubFreshRedDotCheck, { redDot: fresh });
  // Object.values keeps the order in which the keys are written, so moving a line in `buttons`
  // moves its shortcut in the row.
  const root = node({ pin: edges }, [row({ pin: { bottom: 160 }, gap: 4 }, Object.values(buttons))]);
  return attach(root, MainCityView, { ...buttons, tianfured });
};
