/** What pictures are painted on. */
export type Ctx = CanvasRenderingContext2D | OffscreenCanvasRenderingContext2D;

/** A picture as a recipe: painted on a shared sheet, at the device's scale, when it is first shown. */
export interface Drawing {
  readonly width: number;
  readonly height: number;
  /** Nine-slice borders; without them the picture is painted at the size it is shown in. */
  readonly inset?: readonly [top: number, right: number, bottom: number, left: number];
  /** How far shadows and ornaments reach outside the box. */
  readonly bleed?: number;
  /** What is written in it: painted anew when the typeface of one of these letters arrives. */
  readonly letters?: string;
  /** Large and soft, like a backdrop: painted with few pixels and stretched. */
  readonly coarse?: boolean;
  /** Nothing but slow gradients: far fewer pixels still will do. */
  readonly smooth?: boolean;
  /** Paints the box from (0, 0) to (width, height), y down. `enlarged`: how many times its own size it is shown in. */
  draw(c: Ctx, width: number, height: number, enlarged?: number): void;
}

/** A piece of a drawing, placed anywhere: figures are lists of them. */
export interface Quad {
  readonly drawing: Drawing;
  /** x and y of the four corners (upper left, upper right, lower right, lower left), y up, from the middle of the lower edge of the sprite's box. */
  readonly corners: readonly number[];
  /** The part of the drawing's box, bleed included, that is shown: left, top, right, bottom as fractions. Whole when absent. */
  readonly cut?: readonly [number, number, number, number];
  readonly alpha?: number;
  /** Adds its light to what is behind it in place of covering it. */
  readonly light?: boolean;
  /** Lies on the ground: takes no flash or tint. */
  readonly ground?: boolean;
}

/** What a sprite shows. Frames are shared: compare them by identity. */
export interface SpriteFrame {
  /** The last segment of the path. */
  readonly name: string;
  /** Unique: the asset's id. */
  readonly id: string;
  readonly width: number;
  readonly height: number;
  readonly drawing?: Drawing;
  /** Called once, when the frame is first drawn. */
  readonly quads?: () => readonly Quad[];
  /** A loaded picture, from a file or the network. */
  readonly image?: CanvasImageSource;
  /** False once it was released: it then draws nothing. */
  isValid: boolean;
}

export type PictureRecipe = (name: string) => Drawing | { width: number; height: number; quads: () => readonly Quad[] } | undefined;

const recipes = new Map<string, PictureRecipe>();

/** Every picture path below the folder is then painted by the recipe; the name is the rest of the path. The longest folder wins. */
export function registerPictures(folder: string, recipe: PictureRecipe): void {
  recipes.set(folder, recipe);
}

export function findPicture(path: string): ReturnType<PictureRecipe> {
  for (let end = path.length; end > 0; end = path.lastIndexOf('/', end - 1)) {
    const recipe = recipes.get(path.slice(0, end));
    if (recipe) return recipe(path.slice(end + 1));
  }
  return undefined;
}
