import type { Component } from '#engine/component';
import type { Node } from '#engine/node';
import { type PlayerKind, serverFor } from '#peer/servers';
import { pb } from '#protocol/pb';
import type { Opened, ShowArgs } from '#ui/lists/ViewFacade';
import type { ViewFormName } from '#ui/lists/ViewForms';
import { bringTab } from './hubTabs';
import type { Watch } from './watch/Watch';

export type Client = typeof import('./client');

/**
 * Something on screen: a label's whole text, a node's name, or the name of a component's part ("btnOK"). "MailView/领取" finds "领取" inside
 * "MailView".
 */
export type Target = string | Node | Component;

/** Seconds between two frames. */
export const frame = 0.05;
/** Seconds between two taps. Buttons ignore a second tap that comes sooner. */
const handRests = 0.6;
/** Seconds to wait for a tap's target to appear. */
const patience = 2;
/** The touch that drags and steers: its id, and the design units by which it moves the joystick. */
const thumb = { id: 1001, reach: 80 };
/** The corner of the screen, where no window reaches. */
const corner = { x: 5, y: 5 };

/**
 * Plays the client as a player does: looks at the screen and touches it. Works with and without a browser. Time passes only in `advance`.
 */
export abstract class Visitor {
  readonly client: Client;
  readonly watch: Watch;
  /** True to get today's pop-ups. Set it before the login. By default, the player has already seen them. */
  wantsPopups = false;
  /** The arguments with which each view was last opened, by the name of its form. */
  readonly openings = new Map<string, readonly unknown[]>();
  /** Callbacks that run after every frame. An error that one of them throws ends the visitor's current action. */
  readonly onFrame: (() => void)[] = [];

  constructor(client: Client) {
    this.client = client;
    this.watch = new client.Watch();
    const { openings } = this;
    const { onUIOpen } = client.BaseUIComponent.prototype;
    client.BaseUIComponent.prototype.onUIOpen = function (form, modal, ...args) {
      openings.set(form.name, args);
      return onUIOpen.call(this, form, modal, ...args);
    };
  }

  /** Lets the watch pass over a fault that the test causes on purpose. */
  expectFault(fault: RegExp): void {
    this.watch.expect(fault);
  }

  // --- time

  /** Moves clocks and client on by one frame. */
  protected abstract advance(): Promise<void>;

  private async step(): Promise<void> {
    await this.advance();
    this.watch.afterFrame();
    for (const callback of this.onFrame) callback();
  }
  async run(seconds: number): Promise<void> {
    this.watch.attend();
    for (let t = 0; t < seconds; t += frame) await this.step();
  }
  async until(isTrue: () => unknown, what = String(isTrue), limit = 60): Promise<void> {
    this.watch.attend();
    for (let t = 0; t < limit && !isTrue(); t += frame) await this.step();
    if (!isTrue()) throw new Error(`waited ${limit} s for ${what}; ${this.describe()}`);
  }
  /** Lets time pass until the promise settles. No time passes during a bare `await`, so a request would never return. */
  async finish<T>(work: Promise<T> | T, limit?: number): Promise<T> {
    let isSettled = false;
    const note = (): boolean => (isSettled = true);
    Promise.resolve(work).then(note, note);
    await this.until(() => isSettled, 'a promise to settle', limit);
    return work;
  }
  protected describe(): string {
    return [`on screen: ${this.texts().join(' | ')}`, ...this.watch.faults].join('\n  ');
  }

  // --- what the player sees

  /** All texts on screen, from back to front. */
  texts(within?: Target): string[] {
    return this.shown(this.client.TextWidget, within === undefined ? undefined : this.need(within))
      .map(({ string }) => string)
      .filter(Boolean);
  }
  sees(text: string): boolean {
    return this.texts().some(shown => shown.includes(text));
  }
  async read(text: string, limit?: number): Promise<void> {
    await this.until(() => this.sees(text), `"${text}"`, limit);
  }
  isOpen(form: ViewFormName): boolean {
    const { GameUIManager, ViewForms } = this.client.services;
    return GameUIManager.isViewShowing(ViewForms[form]);
  }
  /** Finds a node by its path from the scene, shown or not. */
  node(path: string): Node | undefined {
    return this.client.director.scene?.find(path);
  }
  /** The components of a class that are on screen, from back to front. */
  shown<C extends Component>(type: abstract new () => C, within = this.client.director.scene!): C[] {
    return within.getComponentsInChildren(type).filter(c => c.isRunning && this.client.player.sees(c.node));
  }
  /** All nodes on screen that match a name, from back to front. See `Target`. */
  all(name: string): Node[] {
    const scene = this.client.director.scene!;
    const whole = this.called(name, scene);
    if (whole.length || !name.includes('/')) return whole;
    return name.split('/').reduce((outer, inner) => [...new Set(outer.flatMap(node => this.called(inner, node)))], [scene]);
  }
  private called(name: string, within: Node): Node[] {
    const { Component, Node, TextWidget, player } = this.client;
    const found = new Set<Node>();
    const visit = (node: Node): void => {
      if (!node.active || !node.visible) return;
      if (node.name === name) found.add(node);
      for (const component of node.components) {
        if (component instanceof TextWidget && component.isRunning && component.string === name) found.add(node);
        const value: unknown = Object.getOwnPropertyDescriptor(component, name)?.value;
        for (const part of [value].flat()) {
          const held = part instanceof Component ? part.node : part;
          if (held instanceof Node && held.activeInHierarchy && player.sees(held)) found.add(held);
        }
      }
      node.children.forEach(visit);
    };
    visit(within);
    return [...found];
  }
  private candidates(target: Target): Node[] {
    if (typeof target !== 'string') return [target instanceof this.client.Node ? target : target.node];
    const named = this.all(target);
    return named.length ? named : this.painted(target);
  }
  /** Finds words that are painted as a picture, as on the tabs of hubs. */
  protected painted(words: string): Node[] {
    const pictures = this.shown(this.client.Sprite).filter(({ frame }) => frame?.drawing?.letters === words);
    return pictures.map(({ node }) => node);
  }
  private need(target: Target): Node {
    const node = this.candidates(target).at(-1);
    if (!node) throw new Error(`there is no "${target}"; ${this.describe()}`);
    return node;
  }

  // --- what the player does

  /** Taps a match that a finger can reach: the one with the index `nth`, or else the foremost, which in a list is the last. */
  async tap(target: Target, nth = -1): Promise<void> {
    await this.press(target, nth);
    await this.run(handRests);
  }
  /** Taps, and lets no time pass afterwards. */
  async press(target: Target, nth = -1): Promise<void> {
    const { player } = this.client;
    const find = () => this.candidates(target).filter(player.reaches).at(nth);
    for (let t = 0; t < patience && !find(); t += frame) await this.step();
    // If no match can be reached, `player.tap` throws an error that names what is in the way.
    const node = find() ?? this.candidates(target).at(nth);
    if (!node) throw new Error(`waited ${patience} s for "${target}"; ${this.describe()}`);
    await bringTab(this, node);
    player.tap(node);
  }
  /** Taps beside the foremost window. */
  async tapBeside(): Promise<void> {
    this.client.player.tapAt(corner.x, corner.y);
    await this.run(handRests);
  }
  /** Writes into the box with this placeholder. */
  type(placeholder: string, text: string): void {
    const box = this.shown(this.client.EditBox).findLast(b => b.placeholder === placeholder);
    if (!box) throw new Error(`no box asks for "${placeholder}"`);
    this.client.player.tap(box.node);
    box.type(text);
  }
  /** Drags a finger from the middle of the target. The distances are in design units, and positive `dy` is up. */
  async drag(target: Target, dx: number, dy: number): Promise<void> {
    const node = this.need(target);
    const { x, y } = this.client.nodeToScreen(node, node.left + node.width / 2, node.bottom + node.height / 2);
    await this.stroke(x, y, dx, dy, 6);
    await this.run(handRests);
    this.lift();
    await this.run(handRests);
  }
  /** Holds the joystick in a direction until `lift` is called. Positive `dy` is up. Another call changes the direction. */
  async steer(dx: number, dy: number): Promise<void> {
    const { screen, touchInput } = this.client;
    const [x, y] = [screen.width / 2, screen.height * 0.3];
    const scale = thumb.reach / Math.hypot(dx, dy);
    if (touchInput.touches.some(({ id }) => id === thumb.id)) touchInput.move(thumb.id, x + dx * scale, y + dy * scale);
    else await this.stroke(x, y, dx * scale, dy * scale, 1);
  }
  lift(): void {
    const { touchInput } = this.client;
    const touch = touchInput.touches.find(({ id }) => id === thumb.id);
    if (touch) touchInput.end(touch.id, touch.x, touch.y);
    else touchInput.cancel(thumb.id);
  }
  /** Steers for a number of seconds, or until a condition is true. */
  async walk(dx: number, dy: number, until: number | (() => unknown)): Promise<void> {
    await this.steer(dx, dy);
    await (typeof until === 'number' ? this.run(until) : this.until(until));
    this.lift();
    await this.step();
  }
  private async stroke(x: number, y: number, dx: number, dy: number, frames: number): Promise<void> {
    const { touchInput } = this.client;
    touchInput.begin(thumb.id, x, y);
    for (let i = 1; i <= frames; i++) {
      touchInput.move(thumb.id, x + (dx * i) / frames, y + (dy * i) / frames);
      await this.step();
    }
  }

  // --- short cuts

  /** Opens a view as the facade does, and waits until it has moved in. */
  async open<F extends ViewFormName>(form: F, ...args: ShowArgs<F>): Promise<Opened<F>> {
    const { GameUIManager, ViewForms } = this.client.services;
    const view = await this.finish(GameUIManager.showView(ViewForms[form], ...args));
    if (!view) throw new Error(`${form} didn't open; ${this.describe()}`);
    await this.run(handRests);
    return view as Opened<F>;
  }
  /** Closes the foremost window as a player would: by its cross, else by a tap beside it. */
  async close(): Promise<void> {
    const findCross = () => this.shown(this.client.CloseView).findLast(({ node }) => this.client.player.reaches(node));
    for (let t = 0; t < patience && !findCross() && this.isIgnored(); t += frame) await this.step();
    const cross = findCross();
    await (cross ? this.tap(cross) : this.tapBeside());
  }
  /** Whether a tap beside the foremost window does nothing, as in the first second of a window that has opened by itself. */
  private isIgnored(): boolean {
    const { touchInput, hearsTouches, NodeEvent } = this.client;
    const hit = touchInput.findTarget(corner.x, corner.y, hearsTouches);
    return hit?.name === 'Modal' && !hit.hasListener(NodeEvent.Click);
  }
  /** Goes from the first screen to the main screen. */
  async enterAs(kind: PlayerKind, id = 'Ann'): Promise<void> {
    await this.read('保存');
    await this.step();
    this.type('输入openID...', id);
    await this.tap('保存');
    // A player who has asked for another server finds the list of servers open.
    await this.until(() => this.sees('点击换区') || this.sees('选择服务器'));
    if (this.sees('选择服务器')) await this.close();
    await this.read('点击换区');
    await this.chooseServer(serverFor[kind].id);
    if (!this.all('Checkmark').length) await this.tap('我已经详细阅读并同意');
    if (!this.wantsPopups) this.skipPopups();
    await this.press('登录');
    await this.until(() => !this.node('GameLaunch'), 'the main screen');
    await this.run(handRests);
  }
  /** Marks today's pop-ups as seen, once the login has brought their activities. */
  skipPopups(): void {
    this.client.EventManager.Instance.on(this.client.EventEnum.ACTIVITY_INFO_INIT, this.markPopupsSeen, this);
  }
  private markPopupsSeen(): void {
    for (const type of Object.values(pb.AUTO_POPUP_TYPE)) this.client.setDailyCount(type, 99);
  }
  /** Selects a server as a tap in the list does, but without starting the game. */
  async chooseServer(id: number): Promise<void> {
    const servers = this.client.services.ServerListModule;
    const regions = servers.Data.RegionList.map(({ RegionID }) => RegionID).filter(region => region > 0);
    await this.finish(Promise.all(regions.map(region => servers.requestSeverList(region))));
    const server = regions.flatMap(region => servers.Data.getRegionServerList(region) ?? []).find(({ ServerID }) => ServerID === id);
    if (!server) throw new Error(`the peer offers no server ${id}`);
    servers.Data.SelectedServer = server;
  }
}
