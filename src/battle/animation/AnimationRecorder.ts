import { type Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { RichText } from '#engine/widgets/richText';
import { AnimationEx } from './AnimationEx';
import { RecordSampler } from './RecordSampler';
import { AnimRecordList } from './recordTables';
import { FRAME_RATE } from './recordText';

/** Milliseconds to wait before sampling, so that the node has settled. */
const settleDelay = 100;

/** Developer tool that converts its clips into lines of the record data. */
export class AnimationRecorder extends ClipAnimation {
  recordText = '';
  spriteListText = '';
  eventsText = '';
  private fileText = '';

  get clipFileText(): string {
    return this.fileText;
  }
  /** Setting an empty text ends the recording: an `AnimationEx` replaces this component. */
  set clipFileText(text: string) {
    this.fileText = text;
    if (text) return;
    this.node.addComponent(AnimationEx, { playOnLoad: this.playOnLoad });
    this.destroy();
  }

  /** Setting true converts the default clip, or all clips if there is none, and shows the resulting lines on the node. */
  set recorderMode(on: boolean) {
    this.node.getComponent(RichText)?.destroy();
    for (const other of this.node.getComponents(ClipAnimation)) if (other !== this) other.destroy();
    if (!on) return;
    setTimeout(() => {
      if (!this.isValid) return;
      const string = this.defaultClip ? this.clipToRecord(this.defaultClip) : this.clipsToRecord();
      this.node.addComponent(RichText, { string });
    }, settleDelay);
  }

  clipsToRecord(): string {
    return this.clips.map(clip => this.clipToRecord(clip)).join('');
  }

  clipToRecord(clip: Clip): string {
    const texts = this.sample(clip).propsToString();
    AnimRecordList.delete(clip.name);
    if (typeof texts === 'string') return '';
    const [file, record, sprites, events] = texts;
    this.fileText = file;
    [this.recordText, this.spriteListText, this.eventsText] = [record, sprites, events].map(text => `${clip.name}:${text},`);
    return this.textToCode(clip.name, record, sprites, events);
  }

  textToCode(name: string, record: string, sprites: string, events: string): string {
    return `["${name}", ${record}, ${sprites}, ${events}],\n`;
  }

  private sample(clip: Clip): RecordSampler {
    const sampler = new RecordSampler(this.node, clip);
    const state = this.addClip(clip);
    state.wrapMode = WrapMode.Once;
    this.play(clip.name);
    sampler.record();
    for (let left = FRAME_RATE * clip.duration + 3; left > 0 && state.isPlaying; left--) {
      this.move(1 / FRAME_RATE);
      sampler.record();
    }
    this.stop();
    sampler.restore();
    return sampler;
  }
}
