import type { SkeletonPlayer } from '#engine/animation/skeletonPlayer';
import { type Track, track, trackOf } from '#engine/animation/track';
import type { Node } from '#engine/node';
import { Sprite } from '#engine/widgets/sprite';
import { eggLooks } from '#heroes/growth/daemons/eggLooks';
import { Hatchlings } from '#heroes/growth/daemons/Hatchlings';
import { daemonFace } from '#kit/daemons';
import { attach, free, stack } from '#kit/node';
import { label, sprite } from '#kit/show';
import { eggShow } from '#resources/Common/shows/openings';
import { at, cued, emblem, emblemFrame, type Motion, shake } from '#resources/Common/shows/show';
import { daemonFigure } from './pieces';

/** Grades of the eggs. Each grade has its own ticket. */
const eggGrades = [3, 4, 5] as const;
const shells = ['upperShell', 'lowerShell'] as const;
/** The number of daemons beside the best one when ten are drawn. */
const OTHER_DAEMONS = 9;
/** Arc on which the other daemons hover around the best one: centre and radius in pixels, ends in degrees. */
const wreath = { y: 150, radius: 220, from: -35, to: 215 };
/** Seconds that the daemons stay visible after the burst. */
const SHOWN_SECONDS = 1.8;

/** Ten eggs hatch at one time: the best figure rises from the large one and is named, the others pop around it. */
function hatchTracks(burst: number, grade: number): Track[] {
  const over = burst + SHOWN_SECONDS;
  const leaves = (time: number): [number, number][] => [
    [over, 255],
    [time, 0],
  ];
  const nests = Array.from({ length: OTHER_DAEMONS }, (_, i) => {
    const laid = 0.04 * i;
    const pops = burst + 0.3 + 0.06 * i;
    const nest = `nests/nest${i}`;
    return [
      ...shells.map(shell => trackOf(Sprite, `${nest}/egg/${shell}`, 'frame', [0, emblemFrame(shell, grade)])),
      track(`${nest}/egg`, 'scale', [laid, 0], [laid + 0.25, 1, 'backOut'], [pops - 0.1, 1], [pops, 1.25]),
      track(`${nest}/egg`, 'opacity', [0, 255], [pops, 255], [pops + 0.05, 0]),
      shake(`${nest}/egg`, 0.6, pops, 9),
      track(`${nest}/flash`, 'opacity', [pops - 0.05, 0], [pops, 255], [pops + 0.3, 0]),
      track(`${nest}/face`, 'scale', [pops, 0], [pops + 0.22, 1, 'backOut']),
    ];
  });
  return [
    // The shell fades, since it would lie under the daemons that hatch beside it.
    track('thing/upperShell', 'opacity', [burst + 0.25, 255], [burst + 0.4, 0]),
    track('hatched', 'opacity', [burst - 0.02, 0], [burst + 0.04, 255], ...leaves(over + 0.2)),
    track('hatched', 'y', [burst, -50], [burst + 0.45, 165, 'backOut']),
    track('hatched', 'scale', [burst, 0.25], [burst + 0.45, 1, 'backOut']),
    track('name', 'opacity', [burst + 0.35, 0], [burst + 0.45, 255], ...leaves(over + 0.2)),
    track('name', 'scale', [burst + 0.35, 1.6], [burst + 0.55, 1, 'backOut']),
    track('nests', 'opacity', [0, 255], ...leaves(over + 0.2)),
    ...nests.flat(),
  ];
}

function nest(i: number): { root: Node; face: ReturnType<typeof daemonFace> } {
  const turn = ((wreath.from + ((wreath.to - wreath.from) * (OTHER_DAEMONS - 1 - i)) / (OTHER_DAEMONS - 1)) * Math.PI) / 180;
  const face = daemonFace(84, { name: 'face' });
  const egg = free(
    { name: 'egg' },
    shells.map(shell => at(0, -38, emblem(shell, 1), [0.5, 0])),
  );
  const root = free({ name: `nest${i}` }, [face, egg, sprite('glow', 190, 190, { name: 'flash', opacity: 0 })]);
  return { root: at(Math.cos(turn) * wreath.radius, wreath.y + Math.sin(turn) * wreath.radius, root), face };
}

/** The altar's egg, and the daemons that hatch from it. */
export function altarEgg(): { eggSpine: SkeletonPlayer; hatchlings: Hatchlings } {
  const figure = daemonFigure(200, {});
  const lights = [sprite('glow', 520), sprite('rays', 480)];
  const hatched = free({ name: 'hatched', opacity: 0 }, [...lights, figure]);
  const nameTxt = label('', { look: 'graded', size: 40 });
  const name = at(0, 40, stack({ name: 'name', bg: 'band', w: 290, h: 56, opacity: 0 }, [nameTxt]));
  const nests = Array.from({ length: OTHER_DAEMONS }, (_, i) => nest(i));
  const otherDaemons = free(
    { name: 'nests', opacity: 0 },
    nests.map(({ root }) => root),
  );
  const breaks = (open: Motion, grade: number): Motion => {
    const [burst = 0] = open.cues ?? [];
    return { cues: [burst + SHOWN_SECONDS], tracks: [...(open.tracks ?? []), ...hatchTracks(burst, grade)] };
  };
  const eggSpine = eggShow(
    3,
    { scale: 1.25, pin: { bottom: 100 }, hidden: true },
    m =>
      Object.fromEntries(
        eggLooks.flatMap((look, i) => [
          [look.appear, cued(m.appear(eggGrades[i]), 'appear_UI')],
          [look.idle, m.idle(eggGrades[i])],
          [look.draw, cued(breaks(m.open(eggGrades[i]), eggGrades[i]), 'disappear_UI')],
          [look.leave, m.disappear(eggGrades[i])],
        ]),
      ),
    { behind: hatched, before: [otherDaemons, name] },
  );
  const parts = { figure, lights, nameTxt, others: nests.map(({ face }) => face), nests: nests.map(({ root }) => root) };
  return { eggSpine, hatchlings: attach(eggSpine, Hatchlings, parts) };
}
