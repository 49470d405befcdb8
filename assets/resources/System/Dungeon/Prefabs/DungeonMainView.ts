/*
 * Builds the overlay shown during a run: name, difficulty and floor at the upper left, counters at
 * the upper right, and the bag, exit and attack icons below them. Texts start empty and
 * `DungeonMainView` gets them with the buttons. The glow behind the bag is hidden until its clip
 * is wanted.
 */
import { Clip } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { track } from '#engine/animation/track';
import { menuIcon } from '#kit/cells';
import { attach, column, edges, free, node, type Picture, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { DungeonMainView } from '#modes/dungeons/run/DungeonMainView';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

/**
 * Grows the glow from half size to 1.4 while it fades from 255 to 0 in 0.35 seconds. It ends fully
 * transparent, so nothing is left on screen even if the node stays active. The empty path means
 * the animated node itself.
 */
const hit = new Clip({
  name: 'bagHit',
  tracks: [track('', 'scale', [0, 0.5], [0.35, 1.4, 'cubicOut']), track('', 'opacity', [0, 255], [0.35, 0])],
});

/**
 * Gives back the row as well as the number in it, so that the view can hide a whole counter and
 * not just empty its text.
 */
function counter(sign: Picture, text: string) {
  const count = label('', { look: 'count', size: 26 });
  return {
    root: row({ h: 44, bg: 'pill', pad: [0, 18, 0, 8], gap: gap.s }, [sprite(sign, 34), label(text, { look: 'rim', size: 20 }), count]),
    count,
  };
}

export default () => {
  const dungeonName = label('', { look: 'title', size: 32 });
  const dungeonDifficulty = label('', { look: 'rim', size: 22, colour: 'gold' });
  const floorText = label('', { look: 'count', size: 36 });
  const propCount = label('', { look: 'count', size: 24, pin: { right: -4, top: -6 } });
  const monsters = counter('icon/wolf-head/steel', '怪物');
  const bosses = counter('icon/daemon-skull/red', '首领');
  const bag = menuIcon('icon/backpack', '战利品', { w: 92 });
  // The number hangs on the icon's root and so moves with it; the negative pins let it jut out
  // over the corner.
  bag.root.add(propCount.node);
  const exit = menuIcon('icon/exit-door/red', '退出', { w: 80, pin: { left: 20, bottom: 40 } });
  // Heroes always fight by themselves, so a tap on this icon changes nothing.
  const auto = menuIcon('icon/crossed-swords/gold', '松手攻击', { w: 80, pin: { right: 26, bottom: 40 } });
  // The glow is 170 wide against the bag's 92. It stands before the bag in its holder, so it
  // shines out from behind the icon.
  const hitAnimation = attach(sprite('glow', 170, 170, { tint: 'gold', hidden: true }), ClipAnimation, { clips: [hit], defaultClip: hit });
  const root = node({ pin: edges }, [
    // The counters stand in the corners, so that they don't cover the boss below the middle of the upper edge.
    row({ pin: { left: 16, top: 20 }, h: 92, bg: 'pill', pad: [0, 26, 0, 8], gap: gap.m }, [
      stack({ w: 76, h: 76, bg: 'discBlue' }, [floorText]),
      column({ gap: 2, align: 'start' }, [dungeonName, dungeonDifficulty]),
    ]),
    column({ pin: { right: 16, top: 20 }, gap: 4, align: 'stretch' }, [monsters, bosses]),
    free({ w: 92, h: 92, pin: { right: 20, bottom: 170 } }, [hitAnimation, bag]),
    exit,
    auto,
  ]);
  // Both components sit on the same root: this one fits the overlay to the screen, the next fills
  // it, and the second is what the prefab returns.
  attach(root, SaveAreaComponent, { clearsHostButton: true });
  return attach(root, DungeonMainView, {
    dungeonName,
    dungeonDifficulty,
    floorText,
    propCount,
    hitAnimation,
    btnBag: bag.button,
    btnExit: exit.button,
    btnAutoFight: auto.button,
    monsterNode: monsters.root,
    monsterCount: monsters.count,
    bossNode: bosses.root,
    bossCount: bosses.count,
  });
};
