/*
 * Checks what an emitter does when listeners change during a call or subscribe repeatedly.
 */
import { beforeEach, expect, it } from 'vitest';
import { Emitter } from './emitter';

let emitter: Emitter;
let heard: string[];
beforeEach(() => {
  emitter = new Emitter();
  heard = [];
});

it('skips who leaves while it delivers, and calls who comes only next time', () => {
  const last = (): void => void heard.push('last');
  emitter.once('e', () => {
    heard.push('first');
    emitter.off('e', last);
    emitter.on('e', () => heard.push('new'));
    // The `once` listener is already gone here, so this inner call reaches only the new one. The
    // outer call goes on with its old list, where `last` is marked as removed.
    emitter.emit('e');
  });
  emitter.on('e', last);
  emitter.emit('e');
  expect(heard).toEqual(['first', 'new']);
});

it('keeps a repeated subscription once, and for good when one of them was', () => {
  const call = (): void => void heard.push('call');
  emitter.once('e', call, heard);
  emitter.on('e', call, heard);
  // A later `once` doesn't turn the lasting subscription back.
  emitter.once('e', call, heard);
  emitter.emit('e');
  emitter.emit('e');
  expect(heard).toEqual(['call', 'call']);
  emitter.offTarget(heard);
  expect(emitter.size).toBe(0);
});
