import { execFile } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { promisify } from 'node:util';
import type { Browser, Page } from 'playwright-core';
import { transformWithOxc } from 'vite';
import { StorageKey } from '#framework/lists/StorageKey';
import { serveOnLoopback } from '#peer/network';
import { Peer } from '#peer/Peer';
import { serverFor } from '#peer/servers';
import { pb } from '#protocol/pb';
import { filesBelow } from '#scripts/filesBelow';
import { keepPicture } from '../browser';
import type { Lack } from './double';

const trafficKey = '0123456789abcdef';
export const agreement = 'https://game.example/agreement';
const double = 'tests/browser/miniGame/double.ts';
const lettersFolder = 'node_modules/@fontsource-variable/noto-sans-sc';
const letters = [...readFileSync(join(lettersFolder, 'index.css'), 'utf8').matchAll(/url\(\.(\S+?)\)[^}]*?unicode-range:\s*([^;}]+)/g)].map(
  ([, file, range]) => ({ url: `letters${file}`, range }),
);

/** The built package of a mini-game host, on a server that delivers it as the host's own runtime would. */
export class Package {
  readonly peer: Peer;
  readonly folder: string;
  /** How many more loads of the second package fail. */
  lostLoads = 0;
  private readonly servers: Server[] = [];

  private constructor(peer: Peer, folder: string) {
    this.peer = peer;
    this.folder = folder;
  }
  static async build(platform: string): Promise<Package> {
    const peer = await Peer.open({ trafficKey });
    peer.recommended = serverFor.settled.id;
    const made = new Package(peer, mkdtempSync(join(tmpdir(), 'package-')));
    made.servers.push(await serveOnLoopback(peer, 0), await made.serve());
    const server = { VITE_TRAFFIC_KEY: trafficKey, VITE_SERVER: `http://${peer.address}`, VITE_STAGE: 'TEST' };
    const settings = { ...server, VITE_PLATFORM: platform, VITE_AGREEMENT_PAGE: agreement };
    const env = { ...process.env, NODE_ENV: 'production', SDK_FILE: 'tests/browser/miniGame/sdk.js', ...settings };
    await promisify(execFile)(process.execPath, ['scripts/run.mjs', 'scripts/build.ts', '--out', made.folder], { env });
    return made;
  }
  get address(): string {
    return `http://127.0.0.1:${(this.servers[1].address() as AddressInfo).port}/`;
  }
  close(): void {
    for (const server of this.servers) server.close().closeAllConnections();
    rmSync(this.folder, { recursive: true });
  }

  /** The storage of a player who has seen today's pop-ups, which would cover what the test wants to tap. */
  seenPopups(player: string): Record<string, string> {
    const { roleID } = this.peer.enter(player, serverFor.settled.id);
    const today = new Date(this.peer.now()).toDateString();
    const kinds = Object.values(pb.AUTO_POPUP_TYPE);
    return Object.fromEntries(kinds.map(kind => [`${StorageKey.AUTO_POPUP_DAILY_COUNT}${kind}${roleID}`, `${today}|99`]));
  }

  /** The package's scripts, each wrapped in a function, as hosts load them. */
  private scripts(isMain: boolean): string {
    const files = filesBelow(this.folder).filter(file => file.endsWith('.js'));
    return files
      .filter(file => file.startsWith('game/') !== isMain)
      .map(
        file =>
          `define(${JSON.stringify(file)}, function (require, module, exports, tt) {${readFileSync(join(this.folder, file), 'utf8')}\n});`,
      )
      .join('\n');
  }
  private async serve(): Promise<Server> {
    const { code: worker } = await transformWithOxc(readFileSync(double, 'utf8'), double);
    const server = createServer((request, response) => {
      const path = new URL(request.url!, 'http://package').pathname.slice(1);
      const send = (type: string, body: string | Buffer, policy = ''): void =>
        void response.writeHead(200, { 'Content-Type': type, ...(policy && { 'Content-Security-Policy': policy }) }).end(body);
      const file = join(this.folder, relative('package', path));
      if (path === '') send('text/html', page);
      else if (path === 'double.js') send('text/javascript', `(() => {${worker.replace(/^export .*/gm, '')}})()`, "script-src 'self'");
      else if (path === 'package.js') send('text/javascript', this.scripts(true));
      else if (path === 'subpackage.js' && this.lostLoads-- <= 0) send('text/javascript', this.scripts(false));
      else if (path.startsWith('package/') && existsSync(file)) send('', readFileSync(file));
      else if (path.startsWith('letters/')) send('', readFileSync(join(lettersFolder, path.slice(8))));
      else response.writeHead(404).end();
    });
    await new Promise<void>(listening => server.listen(0, '127.0.0.1', listening));
    return server;
  }
}

/** The page around the host. It shows the host's own button where `double.ts` says that it lies. */
const page = `<!doctype html><meta charset=utf-8><style>body { margin: 0 } canvas { display: block; width: 100vw; height: 100vh }
  b { position: fixed; top: 24px; right: 7px; width: 85px; height: 30px; border: 1px solid #fffc; border-radius: 16px; background: #0006;
    color: #fff; text-align: center; font: 18px/30px sans-serif }</style><canvas></canvas><b>••• ◎</b>`;

export interface Device {
  player: string;
  /** The name that the host's object has. */
  name?: 'wx' | 'tt';
  /** True for a device that was sold some years ago. */
  isPoor?: boolean;
  /** What the device can't do. */
  lacks?: readonly Lack[];
  width?: number;
  height?: number;
}
type News = Partial<{
  fault: string;
  beacon: number;
  sounds: number;
  isAudible: boolean;
  keyboard: boolean;
  copied: string;
  told: string;
  loads: number;
  isNamed: boolean;
}>;
type Condition = () => unknown;
type Place = [x: number, y: number];

export const wait = (seconds: number): Promise<void> => new Promise(done => setTimeout(done, seconds * 1000));
/** The longest wait, in seconds. A busy machine needs many times as long as a phone. */
const patience = 150;

/** A phone on which the host runs the package. */
export class Phone {
  readonly faults: string[] = [];
  /** The last step that the launch has reported. */
  beacon = 0;
  /** The number of sounds so far. */
  sounds = 0;
  isAudible = true;
  isTyping = false;
  copied = '';
  /** The text of the host's own window. */
  told = '';
  /** The number of times that the second package was requested. */
  loads = 0;
  /** True if the launch screen showed the game's name and the loading notice when the second package was requested. */
  isNamed = false;
  private readonly page: Page;

  private constructor(page: Page) {
    this.page = page;
  }
  static async open(
    browser: Browser,
    game: Package,
    { player, name = 'wx', isPoor = false, lacks = [], width = 360, height = 640 }: Device,
  ): Promise<Phone> {
    const page = await browser.newPage({ viewport: { width, height } });
    const phone = new Phone(page);
    await page.exposeFunction('hear', (news: News) => phone.hear(news));
    await page.goto(game.address);
    await page.evaluate(`
      const canvas = document.querySelector('canvas');
      canvas.width = innerWidth * devicePixelRatio;
      canvas.height = innerHeight * devicePixelRatio;
      const screen = canvas.transferControlToOffscreen();
      globalThis.host = new Worker('double.js');
      host.onmessage = ({ data }) => hear(data);
      const opening = ${JSON.stringify({ player, name, isPoor, lacks, letters, stored: game.seenPopups(player) })};
      host.postMessage({ ...opening, pixelRatio: devicePixelRatio, canvas: screen }, [screen])`);
    return phone;
  }
  private hear({ fault, beacon = 0, keyboard = this.isTyping, ...news }: News): void {
    // The game reports that the SDK's stand-in lacks functions. It can do without them.
    if (fault && !fault.includes('sdkInterfaceCheck')) this.faults.push(fault);
    this.beacon = Math.max(this.beacon, beacon);
    this.isTyping = keyboard;
    Object.assign(this, news);
  }

  async until(isTrue: Condition): Promise<void> {
    for (const end = Date.now() + patience * 1000; !(await isTrue()); await wait(0.1))
      if (Date.now() > end) throw new Error(`waited ${patience} s for ${isTrue}; ${this.faults.join('\n')}`);
  }
  private ask<T>(deed: object, answer: string): Promise<T> {
    return this.page.evaluate(`new Promise(done => {
      host.addEventListener('message', function hear({ data }) {
        if (!('${answer}' in data)) return;
        host.removeEventListener('message', hear);
        done(data.${answer});
      });
      host.postMessage(${JSON.stringify(deed)});
    })`);
  }
  /** The position of a text or of a component's part, in CSS pixels. Null if it isn't on screen. */
  find(thing: string): Promise<Place | null> {
    return this.ask({ find: thing }, 'found');
  }
  async sees(thing: string): Promise<boolean> {
    return (await this.find(thing)) !== null;
  }
  /** Taps until `worked` returns true, since a busy machine may miss a tap. */
  tap(thing: string, worked: Condition): Promise<void> {
    return this.tapPlace(() => this.find(thing), worked);
  }
  /** Taps the cross of the chat's window. */
  tapCross(worked: Condition): Promise<void> {
    return this.tapPlace(async () => [339, 80], worked);
  }
  private async tapPlace(find: () => Promise<Place | null>, worked: Condition): Promise<void> {
    await this.until(async () => {
      const at = await find();
      if (at) await this.tapAt(...at);
      for (let t = 0; t < 15; t++) {
        if (await worked()) return true;
        await wait(0.1);
      }
      return false;
    });
  }
  private async tapAt(x: number, y: number): Promise<void> {
    await this.tell({ touch: 'Start', x, y });
    await wait(0.1);
    await this.tell({ touch: 'End', x, y });
  }
  async tell(deed: object): Promise<void> {
    await this.page.evaluate(`host.postMessage(${JSON.stringify(deed)})`);
  }
  /** Takes a picture once nothing in it waits to be painted. */
  async picture(name: string): Promise<void> {
    await this.until(() => this.ask({ look: true }, 'isWhole'));
    // The browser shows a painted frame a little later.
    await wait(1);
    await keepPicture(this.page, name);
  }
  close(): Promise<void> {
    return this.page.close();
  }
}
