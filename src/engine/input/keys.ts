import { Emitter } from '../emitter';

/** Keys by their place on the keyboard ('KeyW', 'ArrowUp'). Emits 'key-down' and 'key-up' with that code. */
class KeyInput extends Emitter {
  private readonly held = new Set<string>();

  isDown(code: string): boolean {
    return this.held.has(code);
  }
  down(code: string): void {
    if (this.held.has(code)) return;
    this.held.add(code);
    this.emit('key-down', code);
  }
  up(code: string): void {
    if (this.held.delete(code)) this.emit('key-up', code);
  }
  /** The window lost the keyboard: no key stays stuck. */
  releaseAll(): void {
    for (const code of [...this.held]) this.up(code);
  }
}

export const keyInput = new KeyInput();
