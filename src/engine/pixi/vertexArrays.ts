import type { WebGLRenderer } from 'pixi.js';

/**
 * Makes PixiJS draw on devices without vertex array objects. The game has a single vertex layout, which stays in force once it is set. Call
 * this before the renderer has its context.
 */
export function drawWithoutVertexArrays(renderer: WebGLRenderer): void {
  const silent = (): void => {};
  const one = {};
  renderer.runners.contextChange.add({
    contextChange() {
      const { webGLVersion, extensions, supports } = renderer.context;
      if (webGLVersion > 1 || extensions.vertexArrayObject) return;
      supports.vertexArrayObject = true;
      extensions.vertexArrayObject = { createVertexArrayOES: () => one, bindVertexArrayOES: silent, deleteVertexArrayOES: silent } as never;
    },
  });
}
