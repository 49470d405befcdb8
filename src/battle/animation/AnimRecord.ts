import { WrapMode } from '#engine/animation/clip';
import { ClipAnimationEvent } from '#engine/animation/clipAnimation';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { type AnimItem, animRecordSystem, type EventOwner, type FrameEvent } from './animRecordSystem';
import { nodesOf, RecordTarget, SpriteNumbers } from './RecordTarget';
import { FRAME_RATE, type ParsedRecord, parseRecord } from './recordText';

export interface RecordOwner extends EventOwner {
  readonly node: Node;
  stop(): void;
}
/** Events of a record by frame number. */
export type RecordEvents = Readonly<Record<number, FrameEvent | undefined>>;

/** The most frames that one update catches up on. After a longer hitch the record runs late, so that its events don't all fire at once. */
const maxCatchUpFrames = 10;
/** The `dt` that makes `update` show the next frame without emitting its events. */
const withoutEvents = -1;

/** Plays a record on its owner's nodes. Each frame only adds stored differences; no curves are evaluated. */
export class AnimRecord implements AnimItem {
  static readonly stringToProps = parseRecord;

  animSysIndex = -1;
  speed = 1;
  readonly name: string;
  readonly anim: RecordOwner;
  readonly wrapMode: number;
  readonly recordData: ParsedRecord;
  /** Number of the last frame. */
  readonly count: number;
  /** Seconds of the record that have been played. */
  frameTime = 0;
  /** Number of the frame on show; −1 before the first frame and between two passes of a loop. */
  index = -1;
  isPaused = false;
  private isStopped = true;
  private readonly eventList: RecordEvents | undefined;
  private readonly targetList: readonly (RecordTarget | undefined)[];

  constructor(
    name: string,
    anim: RecordOwner,
    wrapMode: number,
    spriteList: readonly SpriteFrame[] | undefined,
    recordData: ParsedRecord,
    eventList?: RecordEvents,
  ) {
    this.name = name;
    this.anim = anim;
    this.wrapMode = wrapMode;
    this.recordData = recordData;
    this.count = recordData.count;
    this.eventList = eventList;
    const sprites = new SpriteNumbers(spriteList);
    this.targetList = nodesOf(anim.node).map((node, i) => recordData.props[i] && new RecordTarget(node, sprites));
  }

  play(): void {
    this.isPaused = this.isStopped = false;
    this.index = -1;
    this.frameTime = 0;
    this.run();
  }
  stop(): void {
    this.index = -1;
    this.isPaused = false;
    this.isStopped = true;
    animRecordSystem.remove(this);
  }
  pause(): void {
    this.isPaused = true;
    animRecordSystem.remove(this);
  }
  resume(): void {
    if (!this.isPaused) return;
    this.isPaused = false;
    if (!this.isStopped) this.run();
  }

  /** Jumps to a frame without emitting any events. */
  gotoFrame(frame: number): void {
    if (frame === this.index) return;
    if (frame < this.index) this.index = -1;
    for (let steps = frame - this.index; steps > 0; steps--) this.step(false);
    this.frameTime = Math.max(0, this.index) / FRAME_RATE;
  }

  /** Advances by `dt` seconds. A `dt` of 0 shows the next frame at once. */
  update(dt: number): void {
    if (!this.anim.node.isValid) {
      this.stop();
      return;
    }
    const next = this.index + 1;
    if (dt <= 0 || next === 0) {
      this.step(dt !== withoutEvents);
      return;
    }
    this.frameTime += dt * this.speed;
    let due = Math.min(this.count, Math.round(this.frameTime * FRAME_RATE));
    if (due - next > maxCatchUpFrames) {
      due = next + maxCatchUpFrames;
      this.frameTime = due / FRAME_RATE;
    }
    for (let frame = next; frame <= due; frame++) this.step(true);
  }

  private run(): void {
    if (this.count > 0) animRecordSystem.insert(this);
    this.step(true);
  }

  private step(withEvents: boolean): void {
    if (this.index >= this.count) return;
    const frame = ++this.index;
    const event = withEvents && this.eventList?.[frame];
    if (event) animRecordSystem.pushEvent(this.anim, event);
    const changes = this.recordData.frames[frame];
    if (changes) this.apply(changes, frame === 0);
    if (frame < this.count) return;
    if (this.wrapMode === WrapMode.Once) {
      animRecordSystem.pushEvent(this.anim, ClipAnimationEvent.Finished);
      animRecordSystem.pushEvent(null, this.stopAtEnd);
    } else {
      this.index = -1;
      this.frameTime = 0;
    }
  }

  private apply(changes: readonly number[], isStart: boolean): void {
    for (let i = 0; i < changes.length; i += 3) {
      const target = this.targetList[changes[i]];
      if (isStart) target?.set(changes[i + 1], changes[i + 2]);
      else target?.add(changes[i + 1], changes[i + 2]);
    }
  }

  /** Stops the animation, unless a listener of its end event has already started another. */
  private readonly stopAtEnd = (): void => {
    if (this.index === this.count) this.anim.stop();
  };
}
