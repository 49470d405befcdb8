import { type Tween, tween } from '#engine/animation/tween';
import type { Node, Point } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { screen } from '#engine/screen';
import type { ViewBox } from '#engine/tiled/viewBox';
import { Label } from '#engine/widgets/label';
import { Sprite } from '#engine/widgets/sprite';
import { Singleton } from '#framework/base/Singleton';
import { Logger } from '#framework/log/Logger';
import { MemoryUtility } from '#framework/memory/MemoryUtility';
import { services } from '#framework/services';
import { GameMapManager } from '#map/GameMapManager';
import { addMapCleaner } from '#map/mapCleaners';
import { type Box, ceilingOf, updateVisibleArea } from './blockedAreas';
import type { LabelledUnit } from './contracts';
import { findPlace, isCrowded, type Placed, placeLootCount, registerNumber, type Weight } from './numberPlaces';
import { type LabelKind, UnitPoolManager } from './UnitPoolManager';

type MapView = NonNullable<GameMapManager['CurMapView']>;

const logger = new Logger('UnitLabelEffect');

/** Number of labels from which a new text reuses an idle label before another label is created. */
const REUSE_FROM = 50;
/** Passed for the miss label, whose prefab has its own text. */
const noText = '';
/** The letter that the labels' font draws as a burst. */
const burst = 'A';

/** Idle labels by kind and by text. */
const idleLabels = new Map<LabelKind, Record<string, LabelEffectItem[] | undefined>>();
let createdCount = 0;

function idleLabelsOf(kind: LabelKind): Record<string, LabelEffectItem[] | undefined> {
  let byText = idleLabels.get(kind);
  if (!byText) idleLabels.set(kind, (byText = {}));
  return byText;
}

interface Look {
  readonly scale: number;
  readonly opacity: number;
  readonly weight: Weight;
  /** Icon to the left of the number. */
  readonly picture?: SpriteFrame | null;
}
/** The scale of small numbers. Smaller ones can't be read on a phone. */
const SMALL_SCALE = 0.85;
const looks = {
  plain: { scale: 1, opacity: 255, weight: 'plain' },
  mighty: { scale: 1, opacity: 255, weight: 'mighty' },
  /** For fighters in a crowd. */
  small: { scale: SMALL_SCALE, opacity: 255, weight: 'plain' },
  /** For damage and healing over time. */
  tick: { scale: SMALL_SCALE, opacity: 230, weight: 'minor' },
  /** For healing a unit that already has full HP. */
  needless: { scale: SMALL_SCALE, opacity: 175, weight: 'needless' },
} satisfies Record<string, Look>;
/** Scale of numbers on a wide screen, where they would look too small. */
const WIDE_SCREEN_SCALE = 1.25;
/** Resolution of the letters on a wide screen, where the camera may enlarge them. */
const WIDE_SCREEN_DETAIL = 5 / 3;
const lookOf = (isTick: boolean, otherwise: Look = looks.plain): Look => (isTick ? looks.tick : otherwise);

/** Seconds that a label takes to pop up, and as many to settle. */
const POP_SECONDS = 0.13;
/** Seconds that a label stays at full opacity. */
const STAY_SECONDS = 0.5;
const FADE_SECONDS = 0.3;
/** Milliseconds before a label can be reused. */
const REUSE_AFTER_MS = 1500;

class LabelEffectItem implements Placed {
  readonly labelType: LabelKind;
  readonly labelNode: Node;
  text = noText;
  x = 0;
  y = 0;
  half = 0;
  height = 0;
  readUntil = 0;
  private view: MapView | null = null;
  private readonly tweens = new Map<number, readonly Tween<Node>[]>();
  private playing: readonly Tween<Node>[] = [];

  constructor(labelType: LabelKind, node: Node) {
    this.labelType = labelType;
    this.labelNode = node;
  }

  write(text: string): this {
    if (text !== this.text) this.labelNode.need(Label).string = this.text = text;
    return this;
  }

  play(view: MapView, scale: number, opacity: number): void {
    const node = this.labelNode;
    this.view = view;
    if (this.labelType === 'MissLabel') view.addNode(node);
    else view.addLabelUnit(node);
    node.setPosition(this.x, this.y);
    node.scale = 0.4 * scale;
    node.opacity = opacity;
    this.playing = this.tweensOf(scale);
    for (const tween of this.playing) tween.start();
    setTimeout(this.becomeIdle, REUSE_AFTER_MS);
  }
  private tweensOf(scale: number): readonly Tween<Node>[] {
    const known = this.tweens.get(scale);
    if (known) return known;
    const { labelNode: node } = this;
    const made = [
      tween(node)
        .to(POP_SECONDS, { scale: 1.2 * scale })
        .to(POP_SECONDS, { scale })
        .delay(STAY_SECONDS)
        .by(FADE_SECONDS, { scale: -0.1 * scale, y: 15 }),
      tween(node)
        .delay(2 * POP_SECONDS + STAY_SECONDS)
        .to(FADE_SECONDS, { opacity: 0 }),
    ];
    this.tweens.set(scale, made);
    return made;
  }
  hideAtOnce(): void {
    for (const tween of this.playing) tween.stop();
    this.labelNode.opacity = this.readUntil = 0;
  }

  showIcon(picture: SpriteFrame | null, half = 0): void {
    const icon = this.labelNode.child('Icon');
    if (!icon) return;
    icon.active = !!picture;
    icon.x = -half - ICON_WIDTH / 2;
    icon.need(Sprite).frame = picture;
  }

  recycle(): void {
    this.showIcon(null);
    if (this.labelNode.isValid) UnitPoolManager.Instance.recycleLabelNode(this.labelType, this.write(noText).labelNode);
  }

  private readonly becomeIdle = (): void => {
    const { view, labelNode } = this;
    this.view = null;
    // It would take up room until then, if the player has set the device's clock back.
    this.readUntil = 0;
    if (!view || view !== GameMapManager.Instance.CurMapView) return;
    if (this.labelType === 'MissLabel') view.removeNode(labelNode);
    else view.removeLabelUnit(labelNode);
    if (labelNode.isValid) (idleLabelsOf(this.labelType)[this.text] ??= []).push(this);
  };
}

/** Takes an idle label that has another text. Texts without idle labels are deleted from the cache on the way. */
function takeAnyIdle(kind: LabelKind): LabelEffectItem | undefined {
  const byText = idleLabelsOf(kind);
  for (const text in byText) {
    const item = byText[text]?.pop();
    if (item?.labelNode.isValid) return item;
    delete byText[text];
  }
  return undefined;
}

function takeLabel(kind: LabelKind, text: string): LabelEffectItem | undefined {
  const known = idleLabelsOf(kind)[text]?.pop() ?? (createdCount > REUSE_FROM && text !== noText ? takeAnyIdle(kind) : undefined);
  if (known) return known.labelNode.isValid ? known.write(text) : undefined;
  const node = UnitPoolManager.Instance.getLabelNode(kind);
  if (!node) return undefined;
  createdCount++;
  return new LabelEffectItem(kind, node).write(text);
}

/** Size of a label in pixels: half the width of a letter, and the height. */
const letterSizes: Readonly<Record<LabelKind, readonly [halfWidth: number, height: number]>> = {
  RedLabel: [6.5, 26],
  YellowLabel: [10.5, 35],
  PurpleLabel: [12.5, 41],
  GreenLabel: [6.5, 26],
  WhiteLabel: [7.5, 25],
  MissLabel: [6.5, 23],
};
/** Width in pixels of the icon beside a loot count. */
const ICON_WIDTH = 30;
/** Pixels between a loot count and the screen's left or right edge. */
const EDGE_MARGIN = 12;
/** Pixels by which a tall boss's numbers are lowered, from above its life bar to beside its face. */
const TALL_BOSS_DROP = 50;

/** Area of the number that is about to be shown. Reused for every number. */
const nextNumber: Box = { x: 0, y: 0, half: 0, height: 0 };

/** Returns all idle labels to their pools. Visible labels aren't affected. */
export function ReleaseAllLabelEffect(): void {
  logger.info('ReleaseAllLabelEffect', createdCount);
  createdCount = 0;
  for (const byText of idleLabels.values()) for (const item of Object.values(byText).flat()) item?.recycle();
  idleLabels.clear();
}
MemoryUtility.pushReleaseFunc(ReleaseAllLabelEffect);
addMapCleaner({ caches: ReleaseAllLabelEffect });

/** Shows numbers over units. Damage, healing and misses appear only if the player's setting allows them. */
export class UnitLabelEffect extends Singleton<UnitLabelEffect>() {
  onPlayDamageNumberAnimation(unit: LabelledUnit, value: number, isTick = false): void {
    this.showInFight(unit, `${value}`, 'RedLabel', lookOf(isTick));
  }
  onPlayCritDamageNumberAnimation(unit: LabelledUnit, value: number, isTick = false): void {
    this.showInFight(unit, `${value}`, 'YellowLabel', lookOf(isTick, looks.mighty));
  }
  onPlayHighCritDamageNumberAnimation(unit: LabelledUnit, value: number, isTick = false): void {
    this.showInFight(unit, burst + value, 'PurpleLabel', lookOf(isTick, looks.mighty));
  }
  onPlayRealDamageNumberAnimation(unit: LabelledUnit, value: number): void {
    this.showInFight(unit, burst + value, 'RedLabel');
  }
  onPlayHealingNumberAnimation(unit: LabelledUnit, value: number, isTick = false): void {
    this.showInFight(unit, `${value}`, 'GreenLabel', unit.isFullHp?.() ? looks.needless : lookOf(isTick));
  }
  onPlayMissNumberAnimation(unit: LabelledUnit): void {
    this.showInFight(unit, noText, 'MissLabel');
  }
  onPlayGatherNumberAnimation(unit: LabelledUnit, value: number): void {
    this.onPlayNumberAnimation(unit, `${value}`, false, 'WhiteLabel');
  }
  onPlayPropLootNumberAnimation(unit: LabelledUnit, value: number, picture: SpriteFrame | null = null): void {
    this.onPlayNumberAnimation(unit, `${value}`, true, 'WhiteLabel', { ...looks.plain, picture });
  }
  onPlayPropLootExpNumberAnimation(unit: LabelledUnit, value: number): void {
    this.onPlayNumberAnimation(unit, `EXP ${value}`, true, 'WhiteLabel');
  }

  onPlayNumberAnimation(unit: LabelledUnit, text: string, atBlockCenter: boolean, kind: LabelKind, look: Look = looks.plain): void {
    const map = GameMapManager.Instance.CurMapView;
    if (!map || unit.isRelease) return;
    if (look === looks.plain && !atBlockCenter && !unit.isBoss?.() && isCrowded(unit.node.x, unit.node.y)) look = looks.small;
    const { picture = null } = look;
    const [halfLetter, letterHeight] = letterSizes[kind];
    const isWide = screen.width > screen.height;
    const scale = look.scale * (isWide ? WIDE_SCREEN_SCALE : 1);
    // Counts the burst as two digits.
    const half = halfLetter * (text.startsWith(burst) ? text.length + 1 : text.length || 4) * scale;
    nextNumber.half = picture ? half + ICON_WIDTH : half;
    nextNumber.height = letterHeight * scale;
    const layer = unit.node.parent;
    const view = layer && updateVisibleArea(layer);
    const centre = atBlockCenter && unit.getBlockCenter();
    if (centre) this.placeAt(centre, view);
    else if (!this.placeOver(unit, look, view)) return;
    const item = takeLabel(kind, text);
    if (!item) return;
    Object.assign(item, nextNumber);
    item.readUntil = Date.now() + 1000 * (2 * POP_SECONDS + STAY_SECONDS);
    item.showIcon(picture, half);
    item.labelNode.view.sharpen(isWide ? WIDE_SCREEN_DETAIL : 1);
    item.play(map, scale, look.opacity);
    registerNumber(item);
  }
  /** Places a loot count between the screen's left and right edges, even if its unit fell outside them. */
  private placeAt({ x, y }: Readonly<Point>, view: Readonly<ViewBox> | null): void {
    const room = nextNumber.half + EDGE_MARGIN;
    nextNumber.x = view ? Math.max(view.left + room, Math.min(view.right - room, x)) : x;
    nextNumber.y = y;
    placeLootCount(nextNumber);
  }
  /** Places a number over its unit. Returns false if the number should be left out. */
  private placeOver(unit: LabelledUnit, look: Look, view: Readonly<ViewBox> | null): boolean {
    const [x, y] = unit.getLabelEffectPos();
    // Numbers of a unit above the screen stay there, unseen.
    const highest = view && y < view.top ? ceilingOf(view) : Infinity;
    const isBoss = unit.isBoss?.();
    const isTall = isBoss && y + 30 > highest;
    const room = isTall ? 'tall' : unit.isChief?.() ? 'broad' : 'others';
    nextNumber.x = x;
    nextNumber.y = Math.min(isTall ? y - TALL_BOSS_DROP : y + 30, highest);
    return findPlace(nextNumber, room, look.weight);
  }

  private showInFight(unit: LabelledUnit, text: string, kind: LabelKind, look?: Look): void {
    if (services.SettingPanelModule.Data.isShowDamageOn) this.onPlayNumberAnimation(unit, text, false, kind, look);
  }
}
