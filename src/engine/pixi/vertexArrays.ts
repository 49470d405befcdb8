import type { WebGLRenderer } from 'pixi.js';

/**
 * PixiJS draws nothing on devices that can't keep arrangements of vertices. Here there is only one, which stays in force once it is set:
 * nothing needs to be kept. To be called before the renderer has its context.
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
