/*
 * Drives the widgets with simulated touches and checks what they emit and how they look. Each test
 * puts boxes on a fresh stage, attaches widgets, touches them through `touchInput` or the simpler
 * `player`, and then compares a log of events with the expected order. A box that is given no
 * position lies under the point (360, 640), which is why so many touches start there.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Camera, Canvas } from '../canvas';
import { player } from '../input/player';
import { touchInput } from '../input/touch';
import { Node, NodeEvent } from '../node';
import { Button } from './button';
import { EditBox, EditEvent } from './editBox';
import { Label } from './label';
import { Mask } from './mask';
import { ProgressBar } from './progressBar';
import { SlideEvent, Slider } from './slider';
import { Sprite } from './sprite';
import { box, openStage } from './stage.testing';
import { useTextInput } from './textInput';
import { Toggle, ToggleEvent } from './toggle';
import { GroupEvent, ToggleGroup } from './toggleGroup';

let stage: Node;
beforeEach(() => {
  stage = openStage();
});

/**
 * The returned array is live: it goes on filling after the call, in the order in which the events
 * of all the given types arrive.
 */
const heard = (node: Node, ...types: string[]): string[] => {
  const log: string[] = [];
  for (const type of types) node.on(type, () => log.push(type));
  return log;
};

describe('a button', () => {
  test('shrinks while pressed, clicks, and keeps a mirrored scale', () => {
    const node = stage.add(box(100, 40));
    node.setScale(-1, 1);
    const log = heard(node, NodeEvent.Click);
    node.addComponent(Button);
    touchInput.begin(1, 360, 640);
    // The zoom covers 0.1 in 0.06 seconds, so after 0.03 it stands at 0.95. Multiplied by the
    // normal scale of -1 this gives -0.95, and the mirroring survives.
    player.wait(0.03, 0.01);
    expect(node.scaleX).toBeCloseTo(-0.95);
    player.wait(0.03, 0.01);
    expect(node.scaleY).toBeCloseTo(0.9);
    touchInput.end(1, 360, 640);
    // Longer than the 0.06 seconds that the way back takes. The last step lands on a zoom of
    // exactly 1, so the comparison below needs no tolerance.
    player.wait(0.1);
    expect([node.scaleX, node.scaleY, log]).toEqual([-1, 1, ['click']]);
  });

  test('shrinks another node in its place', () => {
    const node = stage.add(box(100, 40));
    const target = node.add(box(20, 20));
    node.addComponent(Button, { target });
    touchInput.begin(1, 360, 640);
    player.wait(0.1);
    expect([node.scaleX, target.scaleX]).toEqual([1, 0.9]);
  });

  test('takes no drag for a tap when it has little slack', () => {
    const node = stage.add(box(400, 400));
    const log = heard(node, NodeEvent.Click);
    node.addComponent(Button, { slack: 40 });
    // Both fingers end inside the box, which reaches 200 to either side, so the slack of 40 alone
    // tells them apart: 30 clicks, 90 does not.
    for (const distance of [30, 90]) {
      touchInput.begin(1, 360, 640);
      touchInput.move(1, 360 + distance, 640);
      touchInput.end(1, 360 + distance, 640);
    }
    expect(log).toEqual(['click']);
  });

  test('over ground that is dragged, it lets a drag go on to that, but none whose finger was lost', () => {
    const ground = stage.add(box(720, 1280));
    const node = stage.add(box(100, 100));
    const clicks = heard(node, NodeEvent.Click);
    const drags = heard(ground, NodeEvent.TouchStart, NodeEvent.TouchMove, NodeEvent.TouchEnd);
    node.addComponent(Button, { slack: 40, yieldsDrags: true });
    // Leaves the finger down, so that each case can decide what becomes of the touch.
    const drag = (by: number): void => {
      touchInput.begin(1, 360, 640);
      touchInput.move(1, 360 + by, 640);
    };
    drag(30);
    // Within the slack the button has kept the touch, so there is nothing to hand to the ground,
    // and the release clicks.
    touchInput.assignUnused(ground);
    touchInput.end(1, 390, 640);
    expect([clicks, drags]).toEqual([['click'], []]);
    drag(45);
    // 45 exceeds the slack of 40, so the button's move handler has released the touch. The ground
    // now gets it, beginning with a start of its own, and the button does not click.
    touchInput.assignUnused(ground);
    touchInput.end(1, 405, 640);
    expect([clicks.length, drags]).toEqual([1, ['touch-start', 'touch-move', 'touch-end']]);
    drag(45);
    // A cancelled touch is gone. The ground may not pick it up, so its log stays at the three
    // events of the drag before.
    touchInput.cancelAll();
    touchInput.assignUnused(ground);
    expect(drags).toHaveLength(3);
    // A window between them blocks it, too.
    heard(stage.add(box(720, 1280)), NodeEvent.TouchStart);
    // Lifts the button over the window just added, which leaves the order ground, window, button.
    node.siblingIndex = 2;
    drag(45);
    touchInput.assignUnused(ground);
    expect(drags).toHaveLength(3);
  });

  test('clicks nothing when the finger leaves it, or when its press was cleared', () => {
    class Deaf extends Button {
      /**
       * Clearing `pressed` first makes the base method read false, so it animates back without a
       * click. A parameter of type `never` fits whatever event type the base method declares.
       */
      protected override onRelease(event: never): void {
        this.pressed = false;
        super.onRelease(event);
      }
    }
    const node = stage.add(box(100, 40));
    const log = heard(node, NodeEvent.Click);
    const button = node.addComponent(Button);
    touchInput.begin(1, 360, 640);
    // The box reaches only 50 to either side of 360, so 500 lies well outside.
    touchInput.end(1, 500, 640);
    button.destroy();
    node.addComponent(Deaf);
    player.tap(node);
    expect(log).toEqual([]);
  });

  test('switched off, leaves touches to those above it in the tree and to nobody behind it', () => {
    const behind = stage.add(box(100, 100, 'behind'));
    behind.addComponent(Button);
    const parent = stage.add(box(100, 100));
    const child = parent.add(box(50, 50));
    const button = child.addComponent(Button);
    const log = heard(parent, NodeEvent.TouchStart, NodeEvent.TouchEnd);
    const clicks = heard(behind, NodeEvent.Click);
    player.tap(child);
    expect(log).toEqual([]);
    // From here on `began` returns before it stops the event, which therefore reaches the parent.
    // The box behind is no ancestor, so it hears nothing although it lies under the same point.
    button.interactable = false;
    player.tap(child);
    expect(log).toEqual(['touch-start', 'touch-end']);
    expect(clicks).toEqual([]);
  });

  test('can’t be tapped under something else', () => {
    const node = stage.add(box(100, 40, 'covered'));
    node.addComponent(Button);
    stage.add(box(720, 1280, 'cover')).addComponent(Button);
    // `player.tap` throws when another node would get the touch, so a test cannot pass by tapping
    // what a player could not reach.
    expect(() => player.tap(node)).toThrow('would touch "cover"');
  });
});

test('a toggle clicks before it flips and tells after; code changes it in silence', () => {
  const node = stage.add(box(40, 40));
  const toggle = node.addComponent(Toggle);
  const states: unknown[] = [];
  node.on(NodeEvent.Click, () => states.push(['click', toggle.isOn]));
  node.on(ToggleEvent, () => states.push(['toggle', toggle.isOn]));
  player.tap(node);
  // Set from code, so it may add no third entry to the states below.
  toggle.isOn = false;
  expect(states).toEqual([
    ['click', false],
    ['toggle', true],
  ]);
});

test('of a group exactly one is on', () => {
  const toggles = [-100, 0, 100].map(x => {
    const node = stage.add(box(40, 40));
    node.x = x;
    return node.addComponent(Toggle);
  });
  const group = stage.addComponent(ToggleGroup, { toggles });
  const chosen = vi.fn();
  stage.on(GroupEvent, chosen);
  group.selected = 0;
  player.tap(toggles[2].node);
  // This tap hits the toggle that is already on, and `choose(1)` below names one whose node is
  // inactive. Neither changes the choice or emits, so a single call remains: 2 chosen, 0 before
  // it.
  player.tap(toggles[2].node);
  toggles[1].node.active = false;
  group.choose(1);
  expect(chosen.mock.calls.map(c => c.slice(0, 2))).toEqual([[2, 0]]);
  expect(toggles.map(t => t.isOn)).toEqual([false, false, true]);
});

test('a slider follows the finger, and tells of the player’s moves only', () => {
  const node = stage.add(box(200, 40));
  const bar = node.addComponent(ProgressBar, { bar: node.add(box(200, 10)).addComponent(Sprite) });
  const slider = node.addComponent(Slider, { handle: node.add(box(20, 20)), bar });
  const log = heard(node, SlideEvent);
  slider.progress = 0.2;
  // The track is 200 wide and centred, so a progress of 0.2 puts the handle at -100 + 0.2 * 200 =
  // -60.
  expect([log.length, slider.handle.x]).toEqual([0, -60]);
  // Overshoots the right end by far; the progress must stop at 1 and the handle at 100.
  player.drag(node, 500, 0);
  expect([slider.progress, bar.bar.fillRange, slider.handle.x]).toEqual([1, 1, 100]);
  expect(log.length).toBeGreaterThan(1);
});

test('an edit box ends its editing before the next control hears of the touch', () => {
  const log: string[] = [];
  const field = stage.add(box(200, 40));
  const edit = field.addComponent(EditBox, { label: field.add(box(0, 0)).addComponent(Label), maxLength: 3 });
  const other = stage.add(box(100, 40));
  // Moves the button clear of the field, so that a tap on it counts as outside.
  other.y = 100;
  other.addComponent(Button).onClick(() => log.push(`click ${edit.string}`));
  for (const type of Object.values(EditEvent)) field.on(type, () => log.push(type));
  player.tap(field);
  // Cut to '123' by `maxLength`, this emits one change. The assignment after it emits none.
  edit.type('12345');
  edit.string = '99';
  player.tap(other);
  // The box blurs when the touch begins and the button clicks when it ends, so the click listener
  // comes last and reads the final text.
  expect(log).toEqual(['editing-began', 'text-changed', 'editing-ended', 'click 99']);
  expect(edit.isFocused).toBe(false);
});

test('a keyboard opens with the text that is in the box once its listeners have heard of it', () => {
  // Returns the text as it is when the keyboard opens, so the recorded result shows whether the
  // listener's change came first.
  const open = vi.fn(({ string }: EditBox) => string);
  useTextInput({ open, update: vi.fn(), close: vi.fn(), showsText: false });
  const field = stage.add(box(200, 40));
  const edit = field.addComponent(EditBox, { label: field.add(box(0, 0)).addComponent(Label) });
  edit.string = '不限';
  // `focus` emits `Began` before it marks the box as focused, so this assignment does not call
  // `update` on an input that is not open yet.
  field.on(EditEvent.Began, () => (edit.string = ''));
  player.tap(field);
  expect(open).toHaveReturnedWith('');
});

test('a camera on top is touched first, and hidden or clipped nodes not at all', () => {
  const scene = stage.parent!;
  const camera = scene.add(new Node('upper camera')).addComponent(Camera);
  camera.node.setPosition(360, 640);
  const canvas = scene.add(new Node('upper canvas'));
  canvas.addComponent(Canvas, { camera });
  const window = canvas.add(box(100, 100));
  const over = window.add(box(100, 400));
  over.addComponent(Button);
  const under = stage.add(box(100, 100));
  under.addComponent(Button);
  const clicks: string[] = [];
  over.on(NodeEvent.Click, () => clicks.push('over'));
  under.on(NodeEvent.Click, () => clicks.push('under'));
  player.tapAt(360, 640);
  // Once the upper button is hidden, the same tap falls through to the lower canvas.
  over.visible = false;
  player.tapAt(360, 640);
  over.visible = true;
  // The window now spans 70 to 170 above the centre, but its child is 400 high and still reaches
  // down to -80, so the next tap hits it. When the mask clips the child to the window, that point
  // belongs to the lower button again.
  window.y = 120;
  player.tapAt(360, 640);
  window.addComponent(Mask);
  player.tapAt(360, 640);
  expect(clicks).toEqual(['over', 'under', 'over', 'under']);
});
