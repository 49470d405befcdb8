import { mixColours } from '#engine/animation/channel';
import { qualityColour } from '#heroes/team/model/HeroConst';
import type { pb } from '#protocol/pb';

/** The colour of the light behind a hero: the quality's colour, mixed half with white. */
export const gradeLight = (quality: pb.HERO_QUALITY): number => mixColours(qualityColour(quality), 0xffffff, 0.5);
