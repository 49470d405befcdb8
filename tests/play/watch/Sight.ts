import { clippingNodes } from '#engine/input/hitTest';
import { player } from '#engine/input/player';
import { nodeToScreen } from '#engine/input/touch';
import { flexOf } from '#engine/layout/flex';
import { type Node, NodeEvent } from '#engine/node';
import { screen } from '#engine/screen';
import { Button } from '#engine/widgets/button';
import { Sprite } from '#engine/widgets/sprite';
import { TextWidget } from '#engine/widgets/textWidget';
import { contrastOf } from './contrast';
import { type Note, pathOf } from './places';

interface Box {
  left: number;
  right: number;
  bottom: number;
  top: number;
}

const rubbish = /undefined|NaN|Infinity|\bnull\b|\[object |\{\d+\}|(?<![\d级])-\d+[天次级秒]/;
/** The root node of the map. Texts on the map may stand anywhere, so only their content is checked. */
const mapScene = 'GameScene';
/** Design units by which a text may stick out of its background. */
const tolerance = 2;
/** The smallest factor by which a text may be scaled down to fit its box. */
const smallestScale = 0.6;
/** The smallest font size, in design units, at which words can be read on a phone. Numbers may be smaller. */
const smallestWords = 20;
/** The lowest accepted contrast ratio of letters to their background: 4.5 when rounded. */
const leastContrast = 4.45;
const words = /\p{Script=Han}{2}/u;

/** Finds texts that are garbled, too small, cut off or hard to read, and buttons without a click handler. */
export class Sight {
  /** True to check contrasts as well. That is slow, so only the tour does it, which sees every view. */
  judgesContrast = false;
  private readonly note: Note;
  /**
   * The state of each text and button at the previous check. A state counts only if it is the same in two checks, since views move in and
   * fill.
   */
  private seenBefore = new WeakMap<object, string>();
  private seen = new WeakMap<object, string>();

  constructor(note: Note) {
    this.note = note;
  }

  look(scene: Node): void {
    [this.seenBefore, this.seen] = [this.seen, new WeakMap()];
    this.lookInto(scene, false);
  }
  private lookInto(node: Node, isOnMap: boolean): void {
    if (!node.active || !node.visible || !node.opacity || !node.scaleX) return;
    for (const component of node.components) {
      if (!component.isRunning) continue;
      if (component instanceof TextWidget && component.string) this.checkText(component, isOnMap);
      else if (component instanceof Button) this.checkButton(component);
    }
    for (const child of node.children) this.lookInto(child, isOnMap || child.name === mapScene);
  }

  private checkText(text: TextWidget, isOnMap: boolean): void {
    const say = (fault: string): void => this.note(`${fault}: "${text.string.slice(0, 30)}" in ${pathOf(text.node)}`);
    if (rubbish.test(text.string)) say('rubbish');
    if (isOnMap) return;
    if (text.fontSize < smallestWords && words.test(text.string)) say('too small');
    const letters = lettersOf(text);
    if (!this.stays(text, `${text.string} ${letters.left} ${letters.right} ${letters.top}`)) return;
    if (text.shownFontSize < text.fontSize * smallestScale) say('shrunk');
    if (this.judgesContrast && contrastOf(text) < leastContrast) say('hard to read');
    const ground = groundOf(text.node);
    // The box of a single line is higher than its letters, so its height isn't checked.
    const isBlock = text.textHeight > text.lineHeight * 1.5;
    if (ground && !holds(boxOf(ground, ground.left, ground.bottom, ground.width, ground.height), letters, isBlock)) say('overflows');
    const middle = (letters.top + letters.bottom) / 2;
    const window = { left: 0, right: screen.width, bottom: 0, top: screen.height };
    if (!isClipped(text.node) && !holds(window, isBlock ? letters : { ...letters, top: middle, bottom: middle }, true)) say('off screen');
  }

  /** Notes a button without a click handler. A button that shows no press, such as a mask, needs none. */
  private checkButton(button: Button): void {
    const { node } = button;
    const hasOwnWay = button.click !== Button.prototype.click;
    const isDead = button.interactable && button.transition !== 'none' && !hasOwnWay && !node.hasListener(NodeEvent.Click);
    if (!this.stays(button, String(isDead)) || !isDead || !player.reaches(node)) return;
    const caption = node.getComponentsInChildren(TextWidget).find(text => text.string)?.string ?? '';
    this.note(`dead button: "${caption}" in ${pathOf(node)}`);
  }

  private stays(thing: object, state: string): boolean {
    this.seen.set(thing, state);
    return this.seenBefore.get(thing) === state;
  }
}

function boxOf(node: Node, left: number, bottom: number, width: number, height: number): Box {
  const a = nodeToScreen(node, left, bottom);
  const b = nodeToScreen(node, left + width, bottom + height);
  return { left: Math.min(a.x, b.x), right: Math.max(a.x, b.x), bottom: Math.min(a.y, b.y), top: Math.max(a.y, b.y) };
}

export function lettersOf({ node, textWidth, textHeight, align, verticalAlign }: TextWidget): Box {
  const left = node.left + (node.width - textWidth) * { left: 0, center: 0.5, right: 1 }[align];
  const bottom = node.bottom + (node.height - textHeight) * { bottom: 0, center: 0.5, top: 1 }[verticalAlign];
  return boxOf(node, left, bottom, textWidth, textHeight);
}

const holds = (outer: Box, inner: Box, inHeight: boolean): boolean =>
  inner.left >= outer.left - tolerance &&
  inner.right <= outer.right + tolerance &&
  (!inHeight || (inner.bottom >= outer.bottom - tolerance && inner.top <= outer.top + tolerance));

/**
 * The nearest ancestor with a picture, which has to contain the text. Null for pinned texts, which may stick out, and clipped ones, which
 * may scroll.
 */
function groundOf(node: Node): Node | null {
  const { parent } = node;
  if (!parent || clippingNodes.has(parent) || flexOf(node).pin) return null;
  return parent.getComponent(Sprite)?.frame ? parent : groundOf(parent);
}
const isClipped = ({ parent }: Node): boolean => !!parent && (clippingNodes.has(parent) || isClipped(parent));
