import { mixColours } from '#engine/animation/channel';
import { qualityColour } from '#heroes/team/model/HeroConst';
import type { pb } from '#protocol/pb';

/** The light behind a hero: the colour of his quality, half way to white. */
export const gradeLight = (quality: pb.HERO_QUALITY): number => mixColours(qualityColour(quality), 0xffffff, 0.5);
