import type { HeroUnit } from './HeroUnit';
import type { TeamUnit } from './TeamUnit';

/** Seconds between two looks at the team. */
export const ROOM_LOOK = 0.5;
/** Pixels between two heroes, sideways and upwards: nearer, one hides the other's face. */
const FACE = [60, 110] as const;
/** Nearer, they push each other. */
const BODY = [98, 86] as const;
/** The shortest that helps is taken. */
const STEPS = [35, -35, 65, -65, 100, -100];

const isAtRest = (hero: HeroUnit): boolean => hero.isIdleState() && !hero.getUnitController().needMove;

/** Of heroes at rest that stand behind each other, one takes a step aside, so that each can be seen. */
export function makeRoom(team: TeamUnit, heroes: readonly HeroUnit[]): void {
  for (const hero of heroes) {
    if (!isAtRest(hero)) continue;
    const { node } = hero;
    const meets = (x: number, [width, height]: readonly [number, number]): boolean =>
      heroes.some(other => other !== hero && Math.abs(other.node.x - x) < width && Math.abs(other.node.y - node.y) < height);
    if (!meets(node.x, FACE)) continue;
    const { stepper } = hero.getUnitController();
    const step = STEPS.find(aside => {
      const x = node.x + aside;
      const isNear = Math.hypot(x - team.node.x, node.y - team.node.y) < team.getTeamRange();
      return isNear && !meets(x, FACE) && !meets(x, BODY) && stepper.isNoBlockPoint({ x, y: node.y });
    });
    if (!step) continue;
    // He stops as soon as half his foot has come there.
    hero.moveToPos(stepper.footX + step + Math.sign(step) * stepper._minOffsetX, stepper.footY);
    return;
  }
}
