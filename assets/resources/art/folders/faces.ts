import { type Drawing, registerPictures } from '#engine/picture';
import { standing } from '../figures/cast';
import { daemonFigures } from '../figures/daemons';
import { boundsOf, paintQuads, solid } from '../figures/flatten';
import type { Member } from '../figures/member';
import { portrait } from '../figures/portrait';
import { type UnitKind, unitPuppet } from '../figures/units';
import { inTurn, numberIn } from './members';

/** Portraits of heroes, monsters and spirits. */

/** Somebody from head to foot, for cards and detail pages. */
function standingFigure(member: Member): Drawing {
  return {
    width: 320,
    height: 400,
    draw(c, width, height) {
      const quads = standing(member);
      const { left, top, right, bottom } = boundsOf(solid(quads));
      const fit = Math.min(width / (right - left), height / (bottom - top)) * 0.98;
      c.translate(width / 2, height);
      c.scale(fit, fit);
      c.translate(-(left + right) / 2, -bottom);
      paintQuads(c, quads);
    },
  };
}

const face = (kind: UnitKind) => (name: string) => portrait(unitPuppet(kind, numberIn(name) ?? 82001));
const whole = (name: string) => standingFigure(unitPuppet('Hero', numberIn(name) ?? 82001));

registerPictures('System/UI/HeroIcon', face('Hero'));
registerPictures('System/MonsterIcon', face('Monster'));
registerPictures('System/DaemonIcon', name => portrait(inTurn(daemonFigures, name)));
registerPictures('System/Pub/Textures/heros', whole);
registerPictures('System/Team/Textures/heroDetail/portrait', whole);
