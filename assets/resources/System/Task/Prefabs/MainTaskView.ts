/*
 * Builds the small main task card on the home screen, with its icon, text, progress bar, state
 * tags and guiding finger. The nodes are nested as root, place, taskNode, side and panel, so that
 * the safe area, the menu position, the fight behaviour and the clips each have a node of their
 * own to work on. Loading the module also registers the four background pictures. The two clips
 * play on taskNode and find their targets by node name.
 */
import { ui } from '#art/ui/ui';
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { registerPictures } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { clickable, overMap } from '#kit/buttons';
import { bar } from '#kit/controls';
import { attach, column, edges, free, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { pulse } from '#resources/Common/shows/entrance';
import { at } from '#resources/Common/shows/show';
import { iconLine, menuTop } from '#resources/System/Menu/entry';
import { finger } from '#resources/System/Novice/finger';
import { BelowLeftMenu } from '#tasks/story/BelowLeftMenu';
import { MainTaskView, PANEL_IN } from '#tasks/story/MainTaskView';
import { SmallInFight } from '#tasks/story/SmallInFight';
import { MapCover } from '#ui/helpers/MapCover';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

/** Pictures 1 to 4: the icon's frame for a claimable and for an open task, then the panel's ground for both. */
const grounds = [ui.quality5, ui.slotNight, ui.cardGold, ui.card];
// Only the last character counts: home_task_bg_3 gives 3, so index 2, the gold card. Numbers above
// 9 would need another way to read the name, and names without the prefix yield undefined.
registerPictures('System/Task/Textures', name => (name.startsWith('home_task_bg_') ? grounds[Number(name.slice(-1)) - 1] : undefined));

const [w, h] = [312, 92];
/**
 * Seconds until the panel has left in the switch clip. The slide, the fade and the event share it,
 * so they stay in step when it changes.
 */
const out = 0.2;

/**
 * In the switch clip the panel slides to -120 and fades out by 0.2, the event fires at that
 * moment, and the panel is opaque again at 0.35 and back in place at 0.5. The content can thus
 * change while nobody sees it. The paths start below taskNode, so the names side, panel and flash
 * must match the nodes built below.
 */
const clips = [
  new Clip({
    name: 'MainTaskView_Switch',
    tracks: [
      track('side/panel', 'x', [0, 0], [out, -120, 'sineIn'], [out + 0.3, 0, 'backOut']),
      track('side/panel', 'opacity', [0, 255], [out, 0], [out + 0.15, 255]),
    ],
    events: [{ time: out, func: 'switch' }],
  }),
  new Clip({
    name: 'MainTaskView_Unlock',
    tracks: [
      track('side/panel', 'scale', [0, 1], [0.12, 1.08, 'sineOut'], [0.4, 1, 'backOut']),
      track('side/panel/flash', 'opacity', [0, 0], [0.08, 220], [0.45, 0]),
    ],
  }),
];

export default () => {
  const iconBg = sprite('slotNight', 72);
  const icon = sprite(null, 60);
  // The pin lays the count over the icon's lower right corner, and it comes after the icon so that
  // it is drawn on top.
  const iconNum = label('', { look: 'count', size: 20, pin: { right: 4, bottom: 0 } });
  const desc = label('', { look: 'bold', size: 22, w: 206, h: 52, lineHeight: 25, wrap: true, align: 'left' });
  const progress = bar(206, { h: 22 });
  // Makes a small tag as wide as its text. Both task states use it, so they differ only in words
  // and colour.
  const tag = (text: string, bg: 'tagGreen' | 'tag') => stack({ bg, pad: [1, 12] }, [label(text, { look: 'rim', size: 20 })]);
  const idle = tag('主线', 'tag');
  const reward = tag('点击领取', 'tagGreen');
  // The pulse starts by itself on load, so nothing has to start it when a reward becomes
  // claimable.
  pulse(reward, 'beat').playOnLoad = true;
  const words = column({ gap: 2, pad: [8, 0, 0, 0] }, [desc, progress]);
  const tags = row({ pin: { left: 92, top: -16 } }, [idle, reward]);
  // The flash node covers the panel at opacity 0, and only the unlock clip lights it: up to 220 at
  // 0.08 and back to 0 at 0.45.
  const panel = row({ name: 'panel', w, h, bg: 'card', pad: [0, 10], gap: 10 }, [
    stack({ w: 72, h: 72 }, [iconBg, icon, iconNum]),
    words,
    node({ name: 'flash', pin: edges, bg: 'glow', opacity: 0 }),
    tags,
  ]);
  const guideSpine = finger({ hidden: true, scale: 0.8 });
  // The finger is a sibling of the panel, not its child, so the clips don't slide, fade or scale
  // it. With a width of 312 it stands at 312 / 2 - 28 = 128 to the right of the middle.
  const side = free({ name: 'side', w, h }, [panel, at(w / 2 - 28, -12, guideSpine)]);
  const taskNode = at(PANEL_IN, 0, free({ name: 'task', w, h }, [side]));
  const place = free({ name: 'place' }, [taskNode]);
  // The root is narrower than the card by twice PANEL_IN, while taskNode is shifted by PANEL_IN
  // once. Both must use the same constant to stay aligned. The top leaves room for the menu and
  // one line of its icons.
  const root = free({ w: w - 2 * PANEL_IN, h, pin: { left: 8, top: menuTop + iconLine + 26 } }, [place]);
  attach(root, SaveAreaComponent, {});
  attach(place, BelowLeftMenu, { rowHeight: iconLine });
  // The press is on the panel, but the fight component gets side as its card, so what it does to
  // the card includes the finger.
  attach(taskNode, SmallInFight, { card: side, button: overMap(clickable(panel, 1)) });
  attach(panel, MapCover, { fullSizeNode: taskNode });
  // The animation sits on taskNode because the track paths begin with side, its direct child. The
  // panel serves three fields: content, noviceMaskNode and, through its sprite, bg.
  return attach(root, MainTaskView, {
    nodeAnimation: attach(taskNode, ClipAnimation, { clips }),
    content: panel,
    noviceMaskNode: panel,
    bg: panel.need(Sprite),
    bar: progress.filling,
    proVal: progress.label,
    taskNode,
    desc,
    idle,
    reward,
    icon,
    iconBg,
    iconNum,
    guideSpine,
  });
};
