import type { Clip } from '#engine/animation/clip';
import type { Node } from '#engine/node';
import { Logger } from '#framework/log/Logger';
import { nodesOf, RecordTarget, SpriteNumbers } from './RecordTarget';
import { getEventList, getSpriteList } from './recordTables';
import { Code, entriesOf, type RecordEntry, writeRecord } from './recordText';

const logger = new Logger('AnimRecord');

/** The sampled properties. Rotation is stored as an angle, so the quaternion's components are left out. */
const sampled = Object.values(Code).filter(code => code !== Code.RotationZ && code !== Code.RotationW);

export type RecordTexts = readonly [clipFile: string, record: string, spriteList: string, events: string];

/** Samples nodes frame by frame while a clip plays on them, and writes the samples as a record. */
export class RecordSampler {
  private readonly clip: Clip;
  private readonly sprites: SpriteNumbers;
  private readonly targets: readonly RecordTarget[];
  private readonly originals: readonly (readonly number[])[];
  private readonly samples: RecordEntry[][];
  private index = -1;

  /** Stores the nodes' current values, so create the sampler before the clip starts. */
  constructor(root: Node, clip: Clip) {
    this.clip = clip;
    this.sprites = new SpriteNumbers(getSpriteList(clip));
    this.targets = nodesOf(root).map(node => new RecordTarget(node, this.sprites));
    this.originals = this.targets.map(target => target.snapshot());
    this.samples = this.targets.map(() => []);
  }

  /** Samples the next frame. */
  record(): void {
    this.index++;
    for (const [i, target] of this.targets.entries()) {
      const sample: RecordEntry = [this.index];
      for (const code of sampled) sample[code] = target.get(code);
      this.samples[i].push(sample);
    }
  }

  /** Restores the values that the nodes had before the clip. */
  restore(): void {
    for (const [i, target] of this.targets.entries()) for (const code of sampled) target.set(code, this.originals[i][code]);
  }

  propsToString(): RecordTexts | 'no recordData' {
    if (this.index < 0) return 'no recordData';
    const { name, wrapMode } = this.clip;
    const ids = this.sprites.list.map(frame => frame.id);
    logger.info(`node count = ${this.targets.length}, frame count = ${this.index}, sprite count = ${ids.length}`);
    const text = writeRecord({ props: this.samples.map(samples => entriesOf(samples)), count: this.index, wrapMode });
    const events = this.clip.events.filter(event => event.func);
    const byFrame = Object.entries(getEventList(events) ?? {}).map(([frame, event]) => `${frame}:${JSON.stringify(event)}`);
    return [
      JSON.stringify({ name, wrapMode, tracks: [text, ids], events }),
      JSON.stringify(text),
      JSON.stringify([...ids, ids.length]),
      `{${byFrame.join(', ')}}`,
    ];
  }
}
