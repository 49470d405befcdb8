import { backend } from '../backend';
import { findPicture, type SpriteFrame } from '../picture';
import { Asset, frameSuffix } from './asset';
import { assets } from './assets';
import { type AssetSource, mainBundle } from './bundle';

/** A sprite frame whose uses are counted. */
export class PictureFrame extends Asset implements SpriteFrame {
  readonly width: number;
  readonly height: number;
  readonly drawing?: SpriteFrame['drawing'];
  readonly quads?: SpriteFrame['quads'];
  readonly image?: SpriteFrame['image'];
  private pinned = false;

  constructor(id: string, picture: Pick<SpriteFrame, 'width' | 'height' | 'drawing' | 'quads' | 'image'>) {
    super(id);
    this.width = picture.width;
    this.height = picture.height;
    this.drawing = picture.drawing;
    this.quads = picture.quads;
    this.image = picture.image;
  }

  /** For users that don't count themselves: from now on nobody can release it. */
  pin(): this {
    this.pinned = true;
    return this;
  }
  override release(): void {
    if (this.pinned || !this.isValid) return;
    super.release();
    backend.release(this);
  }
}

function make(path: string): PictureFrame | undefined {
  const found = findPicture(path.slice(0, -frameSuffix.length));
  if (!found) return undefined;
  const { width, height } = found;
  return new PictureFrame(path, 'quads' in found ? found : { width, height, drawing: found });
}

/** Sprite frames "<path>/spriteFrame", painted by the recipes of their folders. */
export const pictureSource: AssetSource = {
  load: path => (path.endsWith(frameSuffix) ? make(path) : undefined),
};

/** The sprite frame of a picture, at once: for what prefabs show from the beginning. */
export function pictureAt(path: string): SpriteFrame {
  const id = assets.redirected(path + frameSuffix);
  const known = assets.getById(id);
  if (known instanceof PictureFrame) return known.pin();
  const frame = make(id);
  if (!frame) throw new Error(`no recipe paints the picture "${path}"`);
  assets.defineBundle(mainBundle).keep(id, frame);
  return frame.pin();
}
