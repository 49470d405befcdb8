import { qualityColour } from '#heroes/team/model/HeroConst';
import type { pb } from '#protocol/pb';

/** That of his quality, half way to white: it stands on a dark band. */
export function heroNameColour(quality: pb.HERO_QUALITY): number {
  return ((qualityColour(quality) >> 1) & 0x7f7f7f) + 0x808080;
}
