import type { Node } from '#engine/node';
import { loadFaces } from '#engine/pixi/faces';
import type { Stage } from '#engine/pixi/openStage';
import type { PixiBackend } from '#engine/pixi/pixiBackend';
import { currentLanguage } from '#framework/text/currentLanguage';
import { type Client, frame, Visitor } from '#tests/play/Visitor';
import { ask } from './remotePeer';
import type { SteppedClock } from './SteppedClock';

/** The width of a strip's rows, in pixels. */
const stripWidth = 1800;
const stripColumns = 4;

/** Plays the client in a page and takes pictures of it. Other frames aren't drawn, since a software renderer is slow. */
export class Photographer extends Visitor {
  readonly backend: PixiBackend;
  private readonly clock: SteppedClock;
  private readonly canvas: HTMLCanvasElement;
  readonly draw: () => void;
  private readonly turns = new MessageChannel();

  constructor(client: Client, clock: SteppedClock, canvas: HTMLCanvasElement, { backend }: Stage) {
    super(client);
    this.backend = backend;
    this.clock = clock;
    this.canvas = canvas;
    const { render } = backend;
    backend.render = () => {};
    this.draw = () => {
      backend.refresh();
      backend.sheets.budget.hurry();
      render.call(backend);
    };
  }

  protected async advance(): Promise<void> {
    this.clock.advance(frame * 1000);
    this.client.director.tick(frame);
    // Counts frames that weren't drawn, too. Otherwise pictures that were last shown a minute ago would never make room.
    this.backend.sheets.frame++;
    await new Promise(turned => {
      this.turns.port1.onmessage = turned;
      this.turns.port2.postMessage(0);
    });
  }

  override all(name: string): Node[] {
    // The peer's texts, such as mails, are in the base language.
    const found = super.all(translated(name));
    return found.length || currentLanguage === 'zh_cn' ? found : super.all(name);
  }
  protected override painted(words: string): Node[] {
    return super.painted(translated(words));
  }
  override sees(text: string): boolean {
    return super.sees(translated(text)) || super.sees(text);
  }
  override type(placeholder: string, text: string): void {
    super.type(translated(placeholder), text);
  }

  async picture(file: string): Promise<void> {
    await this.expose();
    keep(file, this.canvas);
  }
  /** Joins several moments into one picture. The first moment is now. */
  async strip(file: string, moments = 8, secondsBetween = 0.15): Promise<void> {
    const columns = Math.min(moments, stripColumns);
    const width = Math.min(this.canvas.width, Math.floor(stripWidth / columns));
    const height = Math.round((this.canvas.height * width) / this.canvas.width);
    const sheet = Object.assign(document.createElement('canvas'), {
      width: width * columns,
      height: height * Math.ceil(moments / columns),
    });
    const context = sheet.getContext('2d', { willReadFrequently: true })!;
    context.imageSmoothingQuality = 'high';
    for (let i = 0; i < moments; i++) {
      if (i) await this.run(secondsBetween);
      await this.expose();
      context.drawImage(this.canvas, (i % columns) * width, Math.floor(i / columns) * height, width - 2, height - 2);
    }
    keep(file, sheet);
  }

  /** Draws a frame. The canvas keeps it until the page's next task. */
  async expose(): Promise<void> {
    // Browsers load a typeface when its letters are first drawn. Texts are then laid out again.
    this.draw();
    await loadFaces();
    await document.fonts.ready;
    this.client.director.settle();
    this.draw();
  }
}

const translations = new Map<string, string>();

/** Translates a step's text from the base language to the page's. */
function translated(text: string): string {
  if (currentLanguage === 'zh_cn') return text;
  if (!translations.has(text)) translations.set(text, ask('toTaiwan', text));
  return translations.get(text)!;
}

function keep(file: string, canvas: HTMLCanvasElement): void {
  ask('keep', file, canvas.toDataURL(file.endsWith('.jpg') ? 'image/jpeg' : 'image/png').split(',')[1]);
}
