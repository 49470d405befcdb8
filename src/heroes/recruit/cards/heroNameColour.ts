import { QualityTxtColor } from '#heroes/team/model/HeroConst';
import type { pb } from '#protocol/pb';

export const heroNameColour = (quality: pb.HERO_QUALITY): number => Number.parseInt((QualityTxtColor[quality] ?? '#ffffff').slice(1), 16);
