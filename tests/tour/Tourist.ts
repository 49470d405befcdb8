import type { Node } from '#engine/node';
import type { Visitor } from '#tests/play/Visitor';
import { enterTown } from '#tests/world/tour';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { ViewLayer } from '#ui/lists/ViewLayer';
import type { Happening } from './happenings';
import { type Leg, type Step, type Stop, tab } from './stops';

/** What a tour needs from where it runs: a test without a window, or a page in a browser. */
export interface Guide {
  /** Makes the peer do something that the tour needs. */
  arrange(happening: Happening): void;
  /** Called when a stop is on screen. */
  look?(title: string): Promise<void>;
}

const windowLayers: readonly ViewLayer[] = [ViewLayer.Content, ViewLayer.Popup];
/** Buttons that close a window without a cross, in the order in which they are tried. */
const waysOut = ['closeBtn', 'btnClose', 'closeButton', 'fanhuibtn', 'backBtn', 'btnCancel', 'cancelBtn', 'returnBtn'];
const patience = { seconds: 12, taps: 12 };

/** Walks from stop to stop. A stop that he can't reach is a fault for the watch, and he goes on with the next. */
export class Tourist {
  private readonly game: Visitor;
  private readonly guide: Guide;
  private readonly been = new Set<Stop>();
  private isHasty = false;

  constructor(game: Visitor, guide: Guide) {
    this.game = game;
    this.guide = guide;
  }

  /** Goes to the town after the login, and waits until the activities' icons have appeared. */
  async arrive(): Promise<void> {
    await enterTown(this.game);
    await this.game.run(4);
  }

  async walk(leg: Leg): Promise<void> {
    for (const stop of leg) await this.visit(stop);
    await this.closeAllBut([]);
    await enterTown(this.game);
  }

  /**
   * Walks a leg once more, but presses the largest button of every view and closes the view at once. Nothing may keep running after that.
   * Earlier presses may block the way, so a stop that he can't reach is no fault.
   */
  async hurry(leg: Leg): Promise<void> {
    this.isHasty = true;
    for (const stop of leg) {
      await this.visit(stop);
      await this.giveUp([]);
    }
    this.isHasty = false;
  }
  private async pressAndClose(form: ViewFormName): Promise<void> {
    const { game } = this;
    const { Button, EditBox, player, services } = game.client;
    const ui = services.GameUIManager;
    const view = services.ViewForms[form];
    const root = ui.getUIComponent(view)?.node;
    const sizeOf = ({ node }: { node: Node }): number => node.width * node.height;
    const buttons = root ? game.shown(Button, root).filter(({ node, interactable }) => interactable && player.reaches(node)) : [];
    const [largest] = buttons.filter(({ node }) => node !== root).sort((a, b) => sizeOf(b) - sizeOf(a));
    if (!largest) return;
    // A button may do nothing while a box is empty. A phone number is valid in every box.
    for (const box of game.shown(EditBox, root)) if (player.reaches(box.node)) box.type('13800000000');
    player.tap(largest.node);
    await game.run(0.1);
    await game.finish(ui.closeView(view));
    await game.run(3);
  }

  /** Visits a stop and all that is reached from it. The `outer` views stay open. A fight may close them and open them again. */
  private async visit(stop: Stop, outer: readonly ViewFormName[] = []): Promise<void> {
    if (stop.isOnce && this.been.has(stop)) return;
    this.been.add(stop);
    const { game } = this;
    const { form, way, settles = 1 } = stop;
    const title = [form ?? outer.at(-1), stop.caption].filter(Boolean).join(' ');
    const before = [...this.windows(), ...outer].filter(open => open !== form);
    const inner = form ? [...outer, form] : outer;
    try {
      for (const [i, step] of way.entries()) await this.take(step, i === way.length - 1);
      if (form) await game.until(() => game.isOpen(form), 'it to open', patience.seconds);
      await game.run(settles);
      await this.guide.look?.(title);
      for (const next of stop.onward) await this.visit(next, inner);
      for (const [i, page] of ((await stop.pages?.(game)) ?? []).entries()) await this.visit(tab(`page ${i + 1}`, page), inner);
      if (form && this.isHasty && !stop.reason) await this.pressAndClose(form);
      if (!stop.isLeftOpen) await this.closeAllBut(before);
    } catch (error) {
      if (!this.isHasty)
        game.watch.note(`lost at ${title}, in ${this.windows().join(' > ')}: ${(error as Error).message.split(/; on screen|\n/)[0]}`);
      await this.giveUp(before);
    }
  }

  /** Takes a step. No time passes after the last tap, since some views are gone within a moment. */
  private async take(step: Step, isLast: boolean): Promise<void> {
    const { game } = this;
    if (typeof step === 'function') await step(game);
    else if (typeof step === 'object') {
      this.guide.arrange(step.peer);
      await game.run(0.2);
    } else {
      const [target, nth = -1] = step.split('@');
      await (isLast ? game.press(target, Number(nth)) : game.tap(target, Number(nth)));
    }
  }

  /** The open windows, in the order of their opening. */
  private windows(): ViewFormName[] {
    const open = [...this.game.client.services.GameUIManager.showingViews.values()];
    return open.filter(({ layer }) => windowLayers.includes(layer)).map(({ name }) => name);
  }

  private async closeAllBut(kept: readonly ViewFormName[]): Promise<void> {
    for (let taps = 0; ; taps++) {
      const form = this.windows().findLast(open => !kept.includes(open));
      if (!form) return;
      if (taps === patience.taps) throw new Error(`${form} doesn't close`);
      const way = this.wayOutOf(form);
      await (way ? this.game.tap(way) : this.game.tapBeside());
    }
  }
  private wayOutOf(form: ViewFormName) {
    const { game } = this;
    const { CloseView, player, services } = game.client;
    const root = services.GameUIManager.getUIComponent(services.ViewForms[form])?.node;
    const crosses = root ? game.shown(CloseView, root).map(({ node }) => node) : [];
    return [...crosses, ...waysOut.flatMap(name => game.all(`${form}/${name}`))].find(player.reaches);
  }

  private async giveUp(kept: readonly ViewFormName[]): Promise<void> {
    const { GameUIManager, ViewForms } = this.game.client.services;
    // Waits until a map that is still loading has opened.
    await this.game.until(() => !this.game.isOpen('MapTransitionView'), 'the map');
    for (const form of this.windows().reverse()) if (!kept.includes(form)) await this.game.finish(GameUIManager.closeView(ViewForms[form]));
    const maps = this.game.client.services.GameMapManager;
    if (!kept.length && maps.CurMapManager !== maps.WorldMapManager) await this.game.finish(maps.turnBackToWorldMapView());
    await this.game.run(1);
  }
}
