import { AnimRecord } from '#battle/animation/AnimRecord';
import { animRecordSystem } from '#battle/animation/animRecordSystem';
import { parseRecord } from '#battle/animation/recordText';
import { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { type Measure, median } from './measure';

export const animationMeasures: Measure[] = [
  { name: 'bytes allocated by a frame of a unit that plays a record', goal: 0.1, better: 'lower', run: bytesOfFrame },
];

/** Bytes allocated by a frame of one walker. A thousand of them play, with a new picture every second frame, as in the content. */
function bytesOfFrame(): number {
  const pictures = Array.from({ length: 16 }, (_, i) => ({ name: `${i}`, id: `${i}`, width: 70, height: 95, isValid: true }));
  const walk = parseRecord(`@1f((y30w46h5fm)${'nm)'.repeat(15)}`);
  const players = Array.from({ length: 1000 }, () => {
    const node = new Node();
    node.add(new Node()).addComponent(Sprite);
    return new AnimRecord('walk', { node, emit() {}, stop() {} }, walk.wrapMode, pictures, walk);
  });
  for (const player of players) player.play();
  const frames = 200;
  const grown = (): number => {
    const before = process.memoryUsage().heapUsed;
    for (let i = 0; i < frames; i++) animRecordSystem.update(1 / 60);
    // A garbage collection in between makes the difference negative. The absolute value keeps it from looking like no allocation.
    return Math.abs(process.memoryUsage().heapUsed - before) / (frames * players.length);
  };
  grown();
  const bytes = median(Array.from({ length: 5 }, grown));
  for (const player of players) player.stop();
  return bytes;
}
