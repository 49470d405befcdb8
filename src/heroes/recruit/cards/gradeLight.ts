import { qualityColour } from '#heroes/team/model/HeroConst';
import type { pb } from '#protocol/pb';

/** Light in the colour of his quality: half way to white. */
export function gradeLight(quality: pb.HERO_QUALITY): number {
  return ((qualityColour(quality) >> 1) & 0x7f7f7f) + 0x808080;
}
