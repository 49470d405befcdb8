/*
 * Builds the node tree of every kind of unit, looked up by prefab name. Small functions make the
 * shared pieces, such as boxes, life bars, rings and beams, and the table at the end combines
 * them. Children are listed from back to front, so their order decides what covers what. Many
 * pieces start hidden or without a picture and size, and wait for their controller.
 */
import { AlarmView } from '#battle/units/hero/AlarmView';
import { HeroBubbleView } from '#battle/units/hero/HeroBubbleView';
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { MotionStreak } from '#engine/animation/motionStreak';
import { track } from '#engine/animation/track';
import type { PrefabFunction } from '#engine/assets/prefab';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { recordPlayer } from '#kit/figure';
import { attach, type Child, node, type Picture } from '#kit/node';
import { label, sprite } from '#kit/show';
import { at } from '#resources/Common/shows/show';
import { controlPicture } from '#resources/Main/Operation/pictures';
import { SeeThrough } from '#ui/helpers/SeeThrough';
import { CDTimerView } from '#ui/widgets/CDTimerView';
import { RedDotItemView } from '#ui/widgets/redDots/RedDotItemView';
import { PlaceSign } from '#world/functions/PlaceSign';
import { lootLight } from './lootLight';

/** Controllers find these children by name; the layout of a unit's resource gives them their place and size. */

const empty = (name: string, w = 0, h = 0): Node => node({ name, w, h });
/**
 * The name "Sprite" is the default that controllers look for; picture and size start empty.
 */
const picture = (name = 'Sprite'): Node => sprite(null, 0, 0, { name }).node;
const boxes = (): Node[] => [empty('BlockNode'), empty('CollisionNode')];

/**
 * Hands back the node it was given, so the call can stand inside a list of children.
 */
function raised<N extends Node>(made: N): N {
  made.view.raise();
  return made;
}
/** A bar with fillings that grow from the left, the last on top. It is drawn above all fighters. */
function bar(name: string, w: number, h: number, fillings: Readonly<Record<string, Picture>>): Node {
  // Every filling has the full size of the bar and shows only a part of it, so a later one hides
  // an earlier one as far as it reaches.
  const filled = Object.entries(fillings).map(([name, look]) => Object.assign(sprite(look, w, h, { name }), { fill: 'horizontal' }));
  return raised(node({ name, w, h, bg: 'lifeBack', hidden: true }, filled));
}
/**
 * The shield lies under the life, so only the part that reaches further than the life is seen.
 * Fillings in "more" come last and cover both.
 */
const life = (look: Picture, w = 70, h = 15, more: Readonly<Record<string, Picture>> = {}): Node =>
  bar('HpBg', w, h, { ShieldHpProgress: 'lifeShield', HpProgress: look, ...more });
/**
 * The danger filling is added last and so covers the normal colour when it is shown.
 */
const heroLife = (): Node => life('lifeOurs', 70, 15, { DangerProgress: 'lifeLow' });

/**
 * The ground comes first and lies under the figure. Skill animations also stay behind the figure,
 * while bars and beams passed as children lie in front of it.
 */
const body = (ground: Child[], children: Child[]): Node =>
  node({}, [...ground, ...boxes(), empty('SkillAnimation'), recordPlayer(), picture(), ...children]);
const fighter = (...children: Child[]): Node => body([], children);
/**
 * Hidden at first; its tint tells the sides apart, blue for ours and red for theirs.
 */
const ring = (tint: number): Child => sprite('teamRing', 96, 46, { name: 'TeamRing', hidden: true, tint });
const ours = (...children: Child[]): Node => body([ring(0x4aa8ff)], children);
const theirs = (...children: Child[]): Node => body([ring(0xff4a38)], children);

const beam = (): Node => sprite('beam', 110, 130, { name: 'TransitionSprite', hidden: true }).node;
const respawn = (): Node => at(0, 64, bar('RespawnBg', 66, 11, { RespawnProgress: 'lifeMana' }));

/** A copy of a hero, pale and half transparent. */
function phantasm(): Node {
  // Built like an enemy but without a team ring. The tint and opacity below reach into the record
  // player by path, so a renamed node there would make these lines fail.
  const made = fighter(life('lifeTheirs'), beam());
  made.find('Animation/Sprite')!.need(Sprite).colour = 0x9fc4ff;
  // 205 of 255 lets about a fifth of the ground show through. Set on the parent, it leaves the
  // life bar as it is.
  made.find('Animation')!.opacity = 205;
  return made;
}

/**
 * The streak starts hidden. Loot leaves one for 0.2 seconds, a bullet a thinner one for 0.16.
 */
const tail = (seconds: number, lineWidth: number, colour: number): MotionStreak =>
  attach(node({ name: 'Tail', hidden: true }), MotionStreak, { seconds, lineWidth, colour });

function loot(): Node {
  // The small icon is a child of the picture and so moves and scales with it. The picture comes
  // after the light and is drawn in front of it.
  const icon = picture();
  icon.add(sprite(null, 30, 30, { name: 'Icon', hidden: true }).node);
  return node({}, [empty('BlockNode'), tail(0.2, 20, 0xfff0b0), lootLight(), icon]);
}

function reviveTime(): CDTimerView {
  const timeLabel = label('', { look: 'count', size: 20, colour: 'gold' });
  const place = at(0, -22, node({ name: 'ReviveTime', w: 114, h: 30, bg: 'pill' }, [timeLabel]));
  return attach(place, CDTimerView, { timeLabel });
}

function speech(): HeroBubbleView {
  // The box for the words is 212 by 56 on a ground of 244 by 80, which leaves 16 at the sides and
  // 12 above and below. Longer texts wrap and then shrink to stay inside.
  const words = label('', { look: 'bold', size: 20, colour: 'text', w: 212, h: 56, wrap: true, align: 'center', overflow: 'shrink' });
  const ground = sprite('speech', 244, 80, { opacity: 235 }).node;
  const tail = sprite('speechTail', 24, 40, { opacity: 235 }).node;
  // Anchored at its top, the tail hangs down from wherever it is placed.
  tail.setAnchor(0.5, 1);
  return attach(raised(node({ name: 'Skin1', hidden: true }, [ground, tail, words])), HeroBubbleView, { label: words, ground, tail });
}
function alarm(): AlarmView {
  const ground = sprite('bandRed', 400, 38).node;
  const words = label('', { look: 'rim', size: 28 });
  return attach(raised(node({ name: 'Skin2', hidden: true }, [ground, words])), AlarmView, { label: words, ground });
}

/**
 * Lifts the sign by 12 and lowers it again once a second. The path needs the nodes "Bubble" and
 * "sign" below the animated root.
 */
const beckoning = new Clip({
  name: 'FunctionUnit_idle',
  wrapMode: WrapMode.Loop,
  tracks: [track('Bubble/sign', 'y', [0, 0], [0.5, 12, 'sineInOut'], [1, 0, 'sineInOut'])],
});
function functionUnit(): ClipAnimation {
  // The sign's tail touches the building.
  const face = node({ w: 70, h: 70 }, [
    at(0, -38, sprite(controlPicture('tail'), 26, 18)),
    sprite('discRed', 70),
    label('!', { look: 'count', size: 46 }),
  ]);
  attach(face, PlaceSign, {});
  // The clip writes the sign's own y, so the height of 46 belongs to the face inside it. The
  // tail's lower edge then lies at 46 - 38 - 9 = -1, right at the bubble's position.
  const sign = node({ name: 'sign' }, [at(0, 46, face)]);
  const bubble = attach(node({ name: 'Bubble', hidden: true }, [sign]), RedDotItemView, {});
  // Empty places, found by name, for what a building may get later, such as a worker, a progress
  // bar or a button.
  const marks = ['NPC', 'Progress', 'BuildingButton', 'LockButton', 'Trigger'].map(name => empty(name));
  const name = sprite(null, 0, 0, { name: 'NameSprite', hidden: true });
  return attach(node({}, [...boxes(), recordPlayer(), picture(), name, ...marks, bubble]), ClipAnimation, { clips: [beckoning] });
}

/** The arrow ahead of the leader. It fades while it covers a fighter's face. */
function arrow(): Node {
  const mark = sprite('heading', 48, 64, { name: 'arrowNode', hidden: true }).node;
  attach(mark, SeeThrough, {});
  return mark;
}
/** The team's own node, which has no body. Monsters move only in the middle of its collision tree, which must cover the widest window. */
const team = (): Node => node({}, [empty('CollisionTree', 6400, 3200), empty('BlockNode', 36, 20), arrow()]);

/**
 * Functions, not finished nodes, so each call gives a new tree. Loot and collectable units share
 * one function.
 */
export const units: Readonly<Record<string, PrefabFunction | undefined>> = {
  // Only this unit has a respawn bar and a bubble with speech and alarm.
  HeroUnit: () => ours(heroLife(), respawn(), beam(), raised(node({ name: 'Bubble' }, [speech(), alarm()]))),
  // Has no team ring, but a name above its other parts.
  GuildHeroUnit: () => fighter(life('lifeOurs'), beam(), label('', { name: 'NameText', look: 'rim', size: 'small', colour: 'sky' })),
  EnemyHeroUnit: () => theirs(life('lifeTheirs'), beam()),
  HeroPhantasmUnit: phantasm,
  // Small life bars: in a pack, larger ones would cover the faces behind them.
  MonsterUnit: () => theirs(life('lifeTheirs', 52, 11), beam()),
  BossUnit: () => theirs(life('lifeTheirs', 300, 20), beam()),
  // Offers an empty "Spine" node beside the usual player, and has neither ring nor beam.
  SpineBossUnit: () => fighter(empty('Spine'), empty('BulletNode'), life('lifeTheirs', 300, 20)),
  // Has no record player and no life bar; the shadow comes before the picture to lie under it.
  MaterialUnit: () => node({}, [...boxes(), sprite('groundShadow', 0, 0, { name: 'Shadow' }), picture()]),
  FunctionUnit: functionUnit,
  // Has a BlockNode but no CollisionNode, and shows the time until revival 22 below its position.
  InformationDisplayUnit: () => node({}, [empty('BlockNode'), recordPlayer(), picture(), reviveTime()]),
  // The streak comes before the picture, so the bullet is drawn over its own trail.
  BulletUnit: () => node({}, [...boxes(), tail(0.16, 14, 0xffffff), picture()]),
  // The next two units have no body, so their skills are measured from the node's position.
  DamageAreaUnit: () => node({}, [empty('BlockNode'), picture()]),
  TriggerSkillUnit: () => node({}, [empty('BlockNode'), picture()]),
  LootUnit: loot,
  CollectUnit: loot,
  TeamUnit: team,
};
