/*
 * Builds the display that lies over the battle: progress through the rounds and the enemy count at
 * the top, a warning band, the countdown to the next wave and the slots for buffs. The countdown
 * and the slots are built with views of their own, which the main view receives as parts. Pictures
 * and numbers start empty, and the warning and the countdown start hidden, until the views set
 * them.
 */
import { pin } from '#engine/layout/pin';
import type { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { languages } from '#framework/text/languages';
import { clickable, overMap } from '#kit/buttons';
import { bar } from '#kit/controls';
import { attrDisc, enemyAttrs } from '#kit/lobby';
import { attach, column, edges, frameOf, free, node, row, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { gap } from '#kit/theme';
import { exitButton, hudPill } from '#kit/timedModes';
import { BuffSlots, ThreeKingDomsBattleBuffItem } from '#modes/threeKingdoms/battle/BuffSlots';
import { ThreeKingDomsBattleMainView } from '#modes/threeKingdoms/battle/ThreeKingDomsBattleMainView';
import { WaveCountdown } from '#modes/threeKingdoms/battle/WaveCountdown';
import { BLOCK_SIZE } from '#modes/threeKingdoms/run/ThreeKingDomsBattleData';
import { burst } from '#resources/Common/effects';
import { appearClip, pulse } from '#resources/Common/shows/entrance';
import { BothLooks } from '#ui/views/BothLooks';
import { SaveAreaComponent } from '#ui/views/SafeAreaComponent';

const SLOT_SIZE = 76;
const SLOT_COUNT = 5;
const BAR_WIDTH = 440;
/**
 * `waveCountdown` also uses this width to find the right edge of the round row, so the row and the
 * countdown move together.
 */
const ROUND_ROW_WIDTH = 660;
const ROUND_NUMBER_SIZE = 150;

function buffItem(): Node {
  const levelText = label('', { look: 'rim', size: 20, pin: { bottom: -14 } });
  // `burst` returns a builder, hence the second call. The effect is switched off at once, so that
  // it doesn't show before the item's view turns it on.
  const effect = burst(150, 'gold')();
  effect.node.active = false;
  const { root, parts } = attrDisc(SLOT_SIZE, [levelText, effect]);
  return attach(root, ThreeKingDomsBattleBuffItem, { ...parts, levelText, effect, clickBtn: overMap(clickable(root)) }).node;
}

/** The slots for buffs, along the foot of the screen, clear of the fight. Empty slots are invisible, since enemies also come from there. */
function buffSlots(): BuffSlots {
  // The parents have a fixed size, so the row keeps its width of five slots while they are empty.
  // They are plain nodes without a picture, and BuffSlots gets the builder for the items that go
  // into them.
  const buffParents = Array.from({ length: SLOT_COUNT }, () => free({ w: SLOT_SIZE, h: SLOT_SIZE }));
  return attach(row({ pin: { right: 20, bottom: 54 }, gap: gap.m, reverse: true }, buffParents), BuffSlots, {
    buffParents,
    selfBuffPrefab: buffItem,
  });
}

function waveCountdown(): WaveCountdown {
  const roundNum = label('', { look: 'critical', size: ROUND_NUMBER_SIZE });
  // A second number of the same size in the same stack, so it lies exactly behind `roundNum`. It
  // is transparent until an animation raises its opacity.
  const roundNumAni = label('', { look: 'flare', colour: 'gold', size: ROUND_NUMBER_SIZE, opacity: 0 });
  const boss = row({ bg: 'bandRed', h: 72, pad: [0, 110], gap: gap.m }, [
    sprite('icon/daemon-skull/red', 52),
    label('敌将来袭', { look: 'title', size: 40 }),
  ]);
  const root = column({ gap: 6, hidden: true }, [
    boss,
    label('下一轮', { look: 'rim', size: 30 }),
    stack({ w: ROUND_NUMBER_SIZE, h: ROUND_NUMBER_SIZE }, [roundNumAni, roundNum]),
  ]);
  // On a wide screen heroes stand below the rounds, so the countdown stands beside them.
  const beside = (): number => (screen.width + ROUND_ROW_WIDTH) / 2 + 2 * gap.l;
  // `beside` is a function, so each call reads the current screen width. At a width of 1600 the
  // row's right edge is (1600 + 660) / 2 = 1130, and twice the large gap follows. The other layout
  // sets `left` to undefined, as it needs only the distance from the top.
  attach(root, BothLooks, { arrange: isWide => pin(root, isWide ? { top: 90, left: beside() } : { top: 266, left: undefined }) });
  return attach(root, WaveCountdown, { roundNum, roundNumAni, bossHintAnimation: pulse(boss, 'bossHint') });
}

export default () => {
  const roundText = label('', { look: 'count', size: 30, colour: 'gold' });
  // The bar comes in a wrapper: `progress` goes into the layout, while the view gets the inner
  // `progress.bar`.
  const progress = bar(BAR_WIDTH, { h: 20, colour: 'gold' });
  // One icon for each round of a block. They start without a picture, and the view gets both the
  // boss's and the common monster's frame to choose from.
  const monsterIcons = Array.from({ length: BLOCK_SIZE }, () => sprite(null, 36));
  // Each monster's sign stands where the bar ends when its round begins.
  const marks = monsterIcons.map((icon, i) =>
    stack({ w: 52, h: 52, bg: 'disc', pin: { left: (BAR_WIDTH * (i + 1)) / BLOCK_SIZE - 26 } }, [icon]),
  );
  // The marks share the bar's stack, so their `left` counts from the start of the bar. Subtracting
  // 26, half a mark's width, centres each on its point; the last one stands at 440 - 26 = 414 and
  // reaches 26 past the end.
  const rounds = row({ w: ROUND_ROW_WIDTH, h: 76, bg: 'glass', pad: [0, 20], gap: gap.m }, [
    column({ w: 130 }, [label('轮次', { look: 'rim', size: 20, colour: 'sky' }), roundText]),
    stack({ w: BAR_WIDTH, h: 52 }, [progress, ...marks]),
  ]);
  const aliveMonsterCount = label('', { look: 'bold', size: 28 });
  const limitMonsterCount = label('', { look: 'bold', size: 24 });
  const alive = hudPill('icon/wolf-head/steel', '场上敌人', [aliveMonsterCount, label('/', { look: 'bold' }), limitMonsterCount], 'card');
  const enemies = enemyAttrs(languages.three_kingdoms_enemy_attr_tip);
  const warningText = label('', { look: 'rim', size: 28 });
  const warningNode = stack({ w: 700, h: 64, bg: 'bandRed', pin: { top: 196 }, hidden: true }, [warningText]);
  const countdown = waveCountdown();
  const slots = buffSlots();
  const btnExit = exitButton();
  // Grouped in one row, so the start animation below can bring in both as a single piece.
  const figures = row({ gap: gap.m }, [alive, enemies]);
  const root = node({ pin: edges }, [column({ pin: { top: 20 }, gap: gap.m }, [rounds, figures]), warningNode, countdown, slots, btnExit]);
  attach(root, SaveAreaComponent, { clearsHostButton: true });
  return attach(root, ThreeKingDomsBattleMainView, {
    roundText,
    monsterIcons,
    aliveMonsterCount,
    limitMonsterCount,
    warningNode,
    warningText,
    countdown,
    btnExit,
    progressBar: progress.bar,
    bossSpriteFrame: frameOf('icon/daemon-skull/red'),
    monsterSpriteFrame: frameOf('icon/crossed-swords/steel'),
    enemyAttrs: enemies,
    buffSlots: slots,
    startAnimation: appearClip(root, 'ThreeKingDomsBattleMainView_start', [rounds, figures, slots]),
  });
};
