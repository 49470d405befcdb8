/*
 * Searches the whole program for names that lead nowhere, comparing source text, the protocol and
 * the tables with one running game. That game is entered once and shared by the tests, which ask
 * it for services, prefabs and handlers. Each test gathers the offending names and expects an
 * exact list, so a failure shows what is missing.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { afterAll, beforeAll, expect, it } from 'vitest';
import type { Prefab } from '#engine/assets/prefab';
import { ConfigTables } from '#framework/lists/ConfigTables';
import { rows } from '#peer/tables';
import { gameProtocol } from '#protocol/pb';
import { endGame, Game } from './Game';

// Much is looked up by its name. These tests find missing entries, which otherwise only a player would notice who gets there.
let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(endGame);

/**
 * Keeps `Shop.ts` but drops `Shop.test.ts`, `Shop.testing.ts` and `Shop.gen.ts`, whose endings the
 * lookbehind excludes.
 */
const sourcesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(file => /(?<!\.test|\.testing|\.gen)\.ts$/.test(file))
    .map(file => ({ file, code: readFileSync(`${folder}/${file}`, 'utf8') }));
const sources = sourcesIn('src');

it('every service that the code takes from `services` has been loaded when the player is in the game', () => {
  const isMissing = (name: string): boolean =>
    !Object.hasOwn(game.client.services, name) && sources.some(({ code }) => code.includes(`services.${name}`));
  // Only a `provide` call at the very start of a line is found, so an indented one goes unchecked.
  const missing = sources.flatMap(({ file, code }) =>
    [...code.matchAll(/^provide\('(\w+)'/gm)].flatMap(([, name]) => (isMissing(name) ? [`${name} of ${file}`] : [])),
  );
  expect(missing, 'import the file in src/app/unlistedServices.ts').toEqual([]);
});

it('every view that takes arguments is entered in `Views`, so that the compiler checks its callers', async () => {
  const { services, BaseUIComponent } = game.client;
  // The body ends at the first closing brace indented by two spaces, so the interface has to stand
  // one level deep, as in a `declare` block.
  const entered = sources.flatMap(({ code }) => [...code.matchAll(/interface Views \{(.*?)\n {2}\}/gs)].map(([, body]) => body)).join();
  const missing: string[] = [];
  for (const { name, assetPath } of Object.values(services.ViewForms)) {
    // The space and the colon make this a match of the whole name: `ShopView` isn't found in `
    // MyShopView: `.
    if (entered.includes(` ${name}:`)) continue;
    // A prefab that can't be loaded is passed over here, as the last test reports it.
    const prefab = await game.finish(services.ResManager.loadAssetByPath<Prefab>(assetPath).catch(() => undefined));
    // `length` is the number of parameters declared before the first one with a default value, so
    // a view whose arguments all have defaults isn't listed.
    if (prefab?.instantiate().getComponent(BaseUIComponent)?.onShow.length) missing.push(name);
  }
  expect(missing).toEqual([]);
});

it('the peer handles every request of the protocol, and sends every broadcast', () => {
  const { byType, byPath } = game.peer.handlers;
  const answered = [...byType.keys(), ...[...byPath.values()].map(({ type }) => type.typeName)];
  const peerCode = sourcesIn('peer')
    .map(({ code }) => code)
    .join();
  const names = [...gameProtocol.commands.keys()];
  expect(names.filter(name => name.endsWith('Req') && !answered.includes(name))).toEqual([]);
  // The comma ends the name, so a longer name that begins the same way doesn't count as sending
  // this one.
  expect(names.filter(name => name.startsWith('Broadcast') && !peerCode.includes(`pb.${name},`))).toEqual([]);
});

it('every table has rows, except the one for corrections to released texts', () => {
  expect(Object.values(ConfigTables).filter(key => !rows(key).length)).toEqual(['LangUpdateList']);
});

it('every form has its prefab', async () => {
  const { ViewForms, ResManager } = game.client.services;
  const missing: string[] = [];
  for (const { name, assetPath } of Object.values(ViewForms))
    await game.finish(ResManager.loadAssetByPath<Prefab>(assetPath).catch(() => missing.push(name)));
  expect(missing).toEqual([]);
});
