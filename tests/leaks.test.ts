/*
 * Looks for memory, listeners and running work that destroyed nodes leave behind. Two equal rounds
 * make, show, move and destroy at least 10,000 nodes each, and after each round the garbage is
 * collected and the leftovers are counted. The second round is compared with the first instead of
 * an empty start, so that things built once and kept don't count as leaks.
 */
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { expect, it } from 'vitest';
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { MotionStreak } from '#engine/animation/motionStreak';
import { Skeleton } from '#engine/animation/skeleton';
import { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { track } from '#engine/animation/track';
import { tween } from '#engine/animation/tween';
import { AudioClip } from '#engine/audio/audioClip';
import { AudioSource } from '#engine/audio/audioSource';
import { director } from '#engine/director';
import { keyInput } from '#engine/input/keys';
import { player } from '#engine/input/player';
import { touchInput } from '#engine/input/touch';
import { Node } from '#engine/node';
import { screen } from '#engine/screen';
import { Graphics } from '#engine/widgets/graphics';
import { gallery } from '#kit/gallery';
import { openKitStage } from '#kit/stage.testing';

/**
 * The track, clip, skeleton and sound are made once and shared by the nodes, so they add nothing
 * per node.
 */
const swing = [track('', 'x', [0, 0], [0.1, 10])];
const clip = new Clip({ name: 'swing', wrapMode: WrapMode.Loop, tracks: swing });
const skeleton = new Skeleton({ swing: { tracks: swing } });
const sound = new AudioClip({ tone: [] });

/** A node with the components that the pages of the kit don't show. */
function moving(): Node {
  const node = new Node();
  node.addComponent(ClipAnimation, { clips: [clip], playOnLoad: true });
  node.addComponent(SkeletonPlayer, { skeleton, animation: 'swing' });
  node.addComponent(MotionStreak);
  node.addComponent(AudioSource, { clip: sound, loop: true, playOnLoad: true });
  node.addComponent(Graphics).circle(0, 0, 5, { fill: 0 });
  // Never ends by itself, so it is still running when the node is destroyed, and the destruction
  // has to stop it.
  tween(node)
    .repeatForever(tween(node).to(0.1, { y: 10 }).to(0.1, { y: 0 }))
    .start();
  return node;
}
const kinds = [moving, ...Object.values(gallery)];

/**
 * Counts the node itself too: a node with two childless children gives 3.
 */
const countNodes = (node: Node): number => node.children.reduce((sum, child) => sum + countNodes(child), 1);

/** Makes, shows, moves and destroys nodes of every kind. */
function playRound(stage: Node, count: number): void {
  // `made` grows by whole trees while `i` goes round the kinds, so a round can end slightly above
  // `count`.
  for (let made = 0, i = 0; made < count; i++) {
    const node = stage.add(kinds[i % kinds.length]());
    made += countNodes(node);
    player.wait(0.1, 0.05);
    node.destroy();
  }
  // Gives the director one more frame after the last destruction, before anything is counted.
  director.tick(0.05);
}

/**
 * These emitters outlive the nodes, so a listener that a node forgot to remove would stay in their
 * sizes.
 */
const countListeners = (): number => [director, screen, touchInput, keyInput].reduce((sum, emitter) => sum + emitter.size, 0);
const countRunning = (): number =>
  director.updating.size + director.lateUpdating.size + director.scheduled.size + director.unsettled.length;

it('10,000 destroyed nodes leave no more behind than the 10,000 before them', async () => {
  // Must come before the new context: `gc` appears only in contexts created after the flag is set.
  // This way Node needs no special start option.
  setFlagsFromString('--expose-gc');
  const collect = runInNewContext('gc') as () => void;
  const stage = openKitStage();
  const after = async () => {
    playRound(stage, 10_000);
    // Assets that were still loading for destroyed nodes arrive now, and are dropped.
    await new Promise(done => setTimeout(done, 50));
    collect();
    return { listeners: countListeners(), running: countRunning(), heap: process.memoryUsage().heapUsed };
  };
  const first = await after();
  const second = await after();
  // The counts must match exactly, while the heap gets some room: 1,000,000 bytes over 10,000
  // nodes are 100 bytes for each.
  expect([second.listeners, second.running]).toEqual([first.listeners, first.running]);
  // Compiled code still grows a little. One leaked object per node would take more than this.
  expect(second.heap - first.heap).toBeLessThan(1_000_000);
});
