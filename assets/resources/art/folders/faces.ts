import { type Drawing, registerPictures } from '#engine/picture';
import type { Box } from '../brush/ruler';
import { standing } from '../figures/cast';
import { daemonFigures } from '../figures/daemons';
import { boundsOf, paintQuads, solid } from '../figures/flatten';
import type { Member } from '../figures/member';
import { bustOf, likeness, portrait } from '../figures/portrait';
import { type UnitKind, unitPuppet } from '../figures/units';
import { numberIn, pickByNumber } from './members';

/** Portraits of heroes, monsters and spirits. */

const figureBounds = (member: Member): Box => boundsOf(solid(standing(member)));

/** A figure, scaled so that the box just fits into the picture and stands on its lower edge. */
function figureIn(width: number, height: number, member: Member, { left, top, right, bottom }: Box): Drawing {
  return {
    width,
    height,
    draw(c, shownWidth, shownHeight) {
      const fit = Math.min(shownWidth / (right - left), shownHeight / (bottom - top)) * 0.98;
      c.translate(shownWidth / 2, shownHeight);
      c.scale(fit, fit);
      c.translate(-(left + right) / 2, -bottom);
      paintQuads(c, standing(member));
    },
  };
}

/** Somebody from head to foot, for cards. */
const standingFigure = (member: Member): Drawing => figureIn(320, 400, member, figureBounds(member));

/** A large portrait. All have the same height and are centred on the body, since views zoom in until only the face is visible. */
function largePortrait(member: Member): Drawing {
  const { left, top, right, bottom } = figureBounds(member);
  const half = Math.max(-left, right);
  return figureIn(Math.min(1080, (1800 * half) / (bottom - top)), 900, member, { left: -half, top, right: half, bottom });
}

const portraitOf = (kind: UnitKind) => (name: string) => portrait(unitPuppet(kind, numberIn(name) ?? 82001));
const heroOf = (name: string): Member => unitPuppet('Hero', numberIn(name) ?? 82001);

registerPictures('System/UI/HeroIcon', portraitOf('Hero'));
registerPictures('System/UI/HeroBust', name => bustOf(heroOf(name)));
registerPictures('System/MonsterIcon', portraitOf('Monster'));
registerPictures('System/DaemonIcon', name => likeness(pickByNumber(daemonFigures, name)));
registerPictures('System/Pub/Textures/heros', name => standingFigure(heroOf(name)));
registerPictures('System/Team/Textures/heroDetail/portrait', name => largePortrait(heroOf(name)));
