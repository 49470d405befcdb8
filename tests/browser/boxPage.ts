// Runs in the page: a box to write in, with a button below it.
import { openEmptyCanvas } from '#app/pages/scene';
import { nodeToScreen } from '#engine/input/touch';
import { type Node, NodeEvent } from '#engine/node';
import { screen } from '#engine/screen';
import type { EditBox } from '#engine/widgets/editBox';
import { button } from '#kit/buttons';
import { type InputOptions, input } from '#kit/controls';
import { column, stack } from '#kit/node';
import { label } from '#kit/show';
import type { BaseButton } from '#ui/views/BaseButton';

let box: EditBox;
let send: BaseButton;
let window: Node;
let notice: Node | undefined;
const sent: string[] = [];

export function open(options: InputOptions): void {
  box = input('说点什么吧', options);
  send = button('main', '发送');
  send.addClick(() => sent.push(box.string));
  window = column({ w: 600, h: 400, bg: 'window', gap: 60, justify: 'center' }, [box, send]);
  notice = undefined;
  sent.length = 0;
  openEmptyCanvas().add(stack({ w: 720, h: 1280 }, [window]));
}

/** The middle of the box or of the button, in pixels of the page. */
export function placeOf(part: 'box' | 'send'): [x: number, y: number] {
  const { node } = { box, send }[part];
  const { x, y } = nodeToScreen(node, node.left + node.width / 2, node.bottom + node.height / 2);
  return [(x * innerWidth) / screen.width, innerHeight - (y * innerHeight) / screen.height];
}

export const state = () => ({ text: box.string, isFocused: box.isFocused, sent });

/** Lays a window or a toast over the box, or takes it away. A toast can't be touched. */
export function cover(by?: 'window' | 'toast'): void {
  notice?.destroy();
  notice = by && window.parent!.add(stack({ w: 500, h: 300, bg: 'card' }, [label('公告')]));
  if (by === 'window') notice!.on(NodeEvent.TouchEnd, () => {});
}
