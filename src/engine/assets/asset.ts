/** Base of everything that bundles load. Whoever keeps an asset calls `addRef`, and later `decRef`. */
export class Asset {
  /** The last segment of the path. Code that loads a clip may rename it. */
  name: string;
  /** The path in the bundle "resources", or "bundle:path". Content refers to assets by it. */
  id: string;
  /** False after the release. The next load then makes a new asset. */
  isValid = true;
  refCount = 0;
  /** Called once, at release. */
  onRelease: (() => void) | null = null;
  /** Called when the asset is added to a bundle. */
  onLoaded?(): void;

  constructor(id = '') {
    this.id = id;
    this.name = nameOf(id);
  }

  addRef(): this {
    this.refCount++;
    return this;
  }
  /** Releases the asset when its count falls to 0. With `release` false, the asset stays until somebody releases it. */
  decRef(release = true): this {
    if (this.refCount > 0) this.refCount--;
    if (release && this.refCount === 0) this.release();
    return this;
  }
  /** Releases the asset, whatever its count is. */
  release(): void {
    if (!this.isValid) return;
    this.isValid = false;
    this.onRelease?.();
    this.onRelease = null;
  }
}

/** The last segment of a path. A sprite frame is named by its picture: "a/b/spriteFrame" is "b". */
export function nameOf(path: string): string {
  const whole = path.endsWith(frameSuffix) ? path.slice(0, -frameSuffix.length) : path;
  return whole.slice(whole.lastIndexOf('/') + 1);
}
export const frameSuffix = '/spriteFrame';
