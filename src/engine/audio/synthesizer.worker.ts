/*
 * Answers each score with its samples, transferring their memory instead of copying it.
 */
import { type Score, synthesize } from './synthesize';

self.onmessage = ({ data }: MessageEvent<Score>) => {
  const samples = synthesize(data);
  self.postMessage(samples, { transfer: [samples.buffer] });
};
