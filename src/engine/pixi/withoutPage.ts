import { DOMAdapter } from 'pixi.js';
import { testUploads } from './uploads';

/** Stands in for the class of WebGL 1 contexts on hosts that don't name it. Contexts are recognised by a missing function. */
class FirstWebGL {
  static [Symbol.hasInstance](gl: object): boolean {
    return !('createVertexArray' in gl);
  }
}

/** Prepares PixiJS for hosts that have canvases but no page around them. To be called before the stage is opened. */
export function drawWithoutPage(screen: object): void {
  const silent = (): void => {};
  // PixiJS listens there for a lost context.
  if (!('addEventListener' in screen)) Object.assign(screen, { addEventListener: silent, removeEventListener: silent });
  testUploads();
  DOMAdapter.set({
    ...DOMAdapter.get(),
    getWebGLRenderingContext: () => FirstWebGL as never,
    getNavigator: () => ({ userAgent: '', gpu: null as never }),
    getBaseUrl: () => '',
  });
}
