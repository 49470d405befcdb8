/*
 * Disturbs a journey in ways drawn from a seed. `addMishaps` hooks into the journey's start and
 * frames, and from there spoils single requests, disturbs the whole line or throws a `PowerCut`.
 * Due times count seconds of play, whereas line faults that end by themselves use timers in
 * milliseconds. The hooks have to be set before the first `start`, which already calls `onStart`.
 */
import type { Rule } from '#peer/Controls';
import type { Peer } from '#peer/Peer';
import { pb } from '#protocol/pb';
import { drawFrom } from '../network/chance';
import { type Journey, PowerCut } from './Journey';

export type Draw = ReturnType<typeof drawFrom>;

/** The requests on which the story depends. */
const requests = [
  pb.SyncWorldInfoReq,
  pb.ExploreFunctionUnitReq,
  pb.CompleteMainTaskReq,
  pb.GetMainTaskInfoReq,
  pb.HeroUpgradeLevelReq,
  pb.SetStartHeroReq,
  pb.TeamTrainingUpgradeReq,
  pb.RecruitPubHeroReq,
  pb.PickUpEquipmentReq,
  pb.GoddessUpgradeReq,
];
export const requestFaults: readonly Rule[] = [
  { mute: true },
  { loseReply: true },
  { drop: true },
  { drop: true, loseReply: true },
  { slice: true },
  { delay: 3000 },
  { delay: 8000 },
];
export const oneOf = <T>(list: readonly T[], draw: Draw): T => list[draw(0, list.length - 1)];

function spoilRequest({ controls }: Peer, draw: Draw): void {
  controls.on(oneOf(requests, draw), oneOf(requestFaults, draw));
}
export const lineFaults: readonly ((peer: Peer, draw: Draw) => void)[] = [
  (peer, draw) => {
    // Set before the connections drop, so that the attempts to reconnect already meet the
    // refusals.
    peer.controls.refusedConnects = draw(0, 4);
    peer.dropAll();
  },
  ({ controls }, draw) => {
    controls.silent = true;
    setTimeout(() => (controls.silent = false), draw(1000, 20_000));
  },
  ({ controls }, draw) => {
    controls.latency = draw(100, 900);
    setTimeout(() => (controls.latency = 1), 20_000);
  },
];

/** Log lines that network faults cause. Other lines with an exception remain faults. */
export const networkErrors = /\[NET\] (a broken frame|decode error)|^logged: (?!.*Error)/;

/**
 * Closes the game every few minutes and during some lessons, and keeps causing network faults. Returns a list that grows by each place
 * where the game was closed.
 */
export function addMishaps(journey: Journey, seed: number): string[] {
  const draw = drawFrom(seed);
  const cuts: string[] = [];
  // With `request` at 0, the very first frame spoils a request; the other two wait for their drawn
  // times.
  const due = { cut: draw(20, 200), line: draw(10, 60), request: 0 };
  let lastTap: string | undefined;

  journey.onStart = game => game.expectFault(networkErrors);
  journey.afterFrame = () => {
    const { seconds, player, game } = journey;
    if (seconds > due.request) {
      due.request = seconds + draw(5, 25);
      spoilRequest(game.peer, draw);
    }
    if (seconds > due.line) {
      due.line = seconds + draw(30, 90);
      oneOf(lineFaults, draw)(game.peer, draw);
    }
    const tap = player.taps.at(-1);
    // The first word of each recorded cut is compared with the latest script, so a tap in a lesson
    // that was already interrupted doesn't bring on another cut. The regular cut can still fall
    // into it.
    const isSpared = () => cuts.some(cut => cut.split(' ')[0] === player.scripts.at(-1));
    // About one new tap in twelve moves the cut to within a second after it.
    if (tap && tap !== lastTap && draw(1, 12) === 1 && !isSpared()) due.cut = seconds + draw(0, 10) / 10;
    lastTap = tap;
    if (seconds < due.cut) return;
    // Must precede the throw: the journey's seconds run on after the restart, so an old due time
    // would close the next game at its first frame.
    due.cut = seconds + draw(120, 360);
    cuts.push(player.isTaught ? (tap ?? 'a lesson') : 'the map');
    throw new PowerCut();
  };
  return cuts;
}
