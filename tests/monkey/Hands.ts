import type { Node } from '#engine/node';
import { pb } from '#protocol/pb';
import { type Draw, oneOf } from '../journey/mishaps';
import type { Game } from '../play/Game';
import type { Curiosity } from './Curiosity';

const exits = /^(退出|放弃|离开|返回|跳过|确定|确认|关闭)/;
/** Views that can be opened from nearly everywhere. The monkey would spend all its time on them. */
const commonplace = /^(PropItemView|Modal|TopView|CommonGetWayView|RewardDisplayView|OperationView)$|TipView$/;
const scribbles = ['', '0', '-1', '99999999999', '  ', '晨星', '<color=#ff0000>x</b>', '%s$&', '🙂'.repeat(40)];
/** Seconds to try to get back to the map. Even the longest fight ends by itself sooner. */
const PATIENCE = 900;

/** Touches things in the game. What was rarely touched is preferred. */
export class Hands {
  private readonly game: Game;
  private readonly draw: Draw;
  private readonly curiosity: Curiosity;

  constructor(game: Game, draw: Draw, curiosity: Curiosity) {
    this.game = game;
    this.draw = draw;
    this.curiosity = curiosity;
  }

  get isHome(): boolean {
    const { GameMapManager: maps, GameUIManager } = this.game.client.services;
    const isOnWorld = maps.checkCurrentMapType(pb.MAP_TYPE.MAP_TYPE_WORLD) && !!maps.CurMapView && !maps.isMapPaused();
    return isOnWorld && !GameUIManager.hasShowingView() && this.game.all('更多').some(this.game.client.player.reaches);
  }

  /** Taps something and returns its name. */
  tapSomething(): string {
    const node = this.choose(this.touchables());
    if (node) this.game.client.player.tap(node);
    return node ? (this.nameOf(node) ?? node.name) : 'nothing';
  }
  tapAnywhere(): void {
    const { player, screen } = this.game.client;
    player.tapAt(this.draw(0, screen.width), this.draw(0, screen.height));
  }
  async dragSomething(): Promise<void> {
    const node = this.choose(this.touchables());
    if (node) await this.game.drag(node, this.draw(-300, 300), this.draw(-600, 600));
  }
  scribble(): void {
    const box = this.game.shown(this.game.client.EditBox).findLast(({ node }) => this.game.client.player.reaches(node));
    if (box) this.game.type(box.placeholder, oneOf(scribbles, this.draw));
  }

  /** Closes views and leaves fights until the map is free or the game restarts. Returns false if neither happens. */
  async goHome(): Promise<boolean> {
    const { game } = this;
    const { player, services } = game.client;
    let shown = '';
    let idle = 0;
    for (let tries = 0; tries < PATIENCE && !game.restarts; tries++) {
      if (this.isHome) return true;
      const views = [...services.GameUIManager.showingViews.keys()].join();
      [shown, idle] = [views, views === shown ? idle + 1 : 0];
      const exit = idle % 2 === 0 && this.exit();
      if (exit) player.tap(exit);
      // Some views want a choice.
      else if (idle % 10 === 9) this.tapSomething();
      else await game.tapBeside();
      await game.run(1);
    }
    return game.restarts > 0;
  }

  /** Returns a random button that may lead out of what is open. Always the same one might not help: a question's cross only answers no. */
  private exit(): Node | undefined {
    const { game } = this;
    // An arrow holds the map until the button at which it points is pressed.
    const pointedAt = game.isOpen('BlockClickTransitionView') ? [...game.all('回城'), ...game.all('酒馆')] : [];
    const crosses = [...game.shown(game.client.CloseView).map(({ node }) => node), ...game.all('closeBtn'), ...game.all('fanhuibtn')];
    const worded = this.touchables().filter(node => /exit|quit|skip/i.test(node.name) || exits.test(this.wordsOn(node).at(0) ?? ''));
    return oneOf([...crosses, ...worded, ...pointedAt].filter(game.client.player.reaches), this.draw);
  }
  private wordsOn(node: Node): string[] {
    return node.getComponentsInChildren(this.game.client.TextWidget).map(({ string }) => string);
  }
  /** Identifies a node by its path and its first words, without digits. Undefined for commonplace things. */
  private nameOf(node: Node): string | undefined {
    const names: string[] = [];
    for (let n: Node | null = node; n?.parent?.parent?.parent; n = n.parent) if (n.name) names.unshift(n.name);
    if (names.some(name => commonplace.test(name))) return undefined;
    return `${names.join('/')} ${this.wordsOn(node).at(0)?.replace(/\d+/g, '').slice(0, 8) ?? node.siblingIndex}`;
  }
  private touchables(): Node[] {
    const { director, hearsTouches, services } = this.game.client;
    const found: Node[] = [];
    const visit = (node: Node): void => {
      if (!node.active || !node.visible || node === services.GameUIManager.DevLayer) return;
      if (hearsTouches(node)) found.push(node);
      node.children.forEach(visit);
    };
    visit(director.scene!);
    return found;
  }
  private choose(nodes: readonly Node[]): Node | undefined {
    const drawn = nodes.map(node => {
      const name = this.nameOf(node);
      return { node, name, turn: this.draw(1, 1000) / (name ? this.curiosity.weightOf(name) : 0.01) };
    });
    const chosen = drawn.sort((a, b) => a.turn - b.turn).find(({ node }) => this.game.client.player.reaches(node));
    if (chosen?.name) this.curiosity.touch(chosen.name);
    return chosen?.node;
  }
}
