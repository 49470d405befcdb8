/*
 * Runs `ImageLoader` components against a fake HTTP transport, which records requested URLs and
 * answers 404 to those containing `missing`. Tests await `frames` to let downloads arrive. The
 * `remotePictures` singleton outlives a test, so its entries carry over, and a new test needs URLs
 * of its own.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { director } from '#engine/director';
import { useHttpTransport } from '#engine/host/http';
import { Node } from '#engine/node';
import { openScene } from '#engine/scene';
import { Sprite } from '#engine/widgets/sprite';
import { ImageLoader } from './ImageLoader';

let requests: string[];
let scene: Node;
beforeEach(() => {
  vi.spyOn(console, 'info').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  requests = [];
  scene = openScene();
  useHttpTransport(async ({ url }) => {
    requests.push(url);
    return { status: url.includes('missing') ? 404 : 200, statusText: '', body: new Uint8Array(1) };
  });
});
afterEach(() => {
  useHttpTransport();
  vi.restoreAllMocks();
});

const unknown = { name: 'unknown', id: 'unknown', width: 1, height: 1, isValid: true };

function portrait(url = ''): ImageLoader {
  const node = new Node('portrait');
  const loader = node.addComponent(ImageLoader);
  loader.renderSprite = node.addComponent(Sprite);
  loader.defaultSpriteFrame = unknown;
  // `onLoad` requests the picture too. That starts no second download, as viewers are a set and a
  // loading entry isn't queued again.
  loader.url = url;
  scene.add(node);
  return loader;
}
const shown = (loader: ImageLoader) => loader.render?.frame?.name;

/** Runs frames, and lets promises resolve between them. */
async function frames(count = 5): Promise<void> {
  for (let i = 0; i < count; i++) {
    director.tick(1 / 60);
    await new Promise(resolve => setImmediate(resolve));
  }
}

it('shows one download on every sprite that wants it, and the default before and after', async () => {
  const both = [portrait('http://host/anna'), portrait('http://host/anna')];
  expect(both.map(shown)).toEqual(['unknown', 'unknown']);
  await frames();
  expect(both.map(shown)).toEqual(['anna', 'anna']);
  expect(both[0]!.render!.frame).toBe(both[1]!.render!.frame);
  expect(requests).toEqual(['http://host/anna']);

  // Cancelling brings the default back, and the 404 leaves it there. The other loader remains a
  // viewer and keeps the frame.
  both[0]!.url = 'http://host/missing';
  await frames();
  expect(both.map(shown)).toEqual(['unknown', 'anna']);
});

it('keeps the last twenty pictures that nobody shows any more', async () => {
  const loader = portrait();
  // Showing picture 21 leaves 0 to 20 idle, one more than `MAX_IDLE`, so 0 is released.
  for (let i = 0; i <= 21; i++) {
    loader.url = `http://host/${i}`;
    await frames(3);
    expect(shown(loader)).toBe(`${i}`);
  }
  requests = [];
  // The setter cancels before it requests: 21 becomes idle and pushes out 1, so 2 is the oldest
  // picture still in memory.
  loader.url = 'http://host/2';
  await frames(3);
  expect([shown(loader), requests]).toEqual(['2', []]);
  loader.url = 'http://host/0';
  await frames(3);
  expect([shown(loader), requests]).toEqual(['0', ['http://host/0']]);
});
