import { Emitter } from './emitter';

/** The size of the portrait frame that the layouts fit. */
export const designSize = { width: 720, height: 1280 } as const;

/**
 * The window, and the part of the design space that it shows. This part always contains the design frame, and is wider or higher to fill
 * the window. Emits 'resize'.
 */
class Screen extends Emitter {
  /** The window's width in device-independent pixels. */
  windowWidth: number = designSize.width;
  windowHeight: number = designSize.height;
  pixelRatio = 1;
  /** The visible width in design units. */
  width: number = designSize.width;
  height: number = designSize.height;
  /** How far notches and bars reach in from the edges, in design units. */
  safeInsets = { top: 0, right: 0, bottom: 0, left: 0 };
  /** The size of the host's own button in the upper right corner, in design units. */
  hostCorner = { width: 0, height: 0 };

  /** Window pixels per design unit. */
  get scale(): number {
    return this.windowWidth / this.width;
  }

  /** `notch` is what reaches in from the upper edge, in device-independent pixels. Without it, the insets stay. */
  resize(windowWidth: number, windowHeight: number, pixelRatio = this.pixelRatio, notch?: number): void {
    const scale = Math.min(windowWidth / designSize.width, windowHeight / designSize.height);
    this.windowWidth = windowWidth;
    this.windowHeight = windowHeight;
    this.pixelRatio = pixelRatio;
    this.width = windowWidth / scale;
    this.height = windowHeight / scale;
    if (notch !== undefined) this.safeInsets.top = notch / scale;
    this.emit('resize');
  }
}

export const screen = new Screen();
