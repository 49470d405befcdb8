import { Emitter } from '../emitter';

/** The keyboard. Keys are named by their place ('KeyW', 'ArrowUp'); it emits 'key-down' and 'key-up' with that code. */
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
  /** Releases all keys. Called when the window loses the keyboard, so that no key stays stuck. */
  releaseAll(): void {
    for (const code of [...this.held]) this.up(code);
  }
}

export const keyInput = new KeyInput();
