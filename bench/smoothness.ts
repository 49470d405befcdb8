/*
 * Finds the longest main-thread frame of a scene played in Chromium, as a multiple of a reference
 * frame timed in the same run. The page sets marks around its frames, a browser trace brings them
 * back with the thread's time, and they are folded into one number for each phase. Content and
 * fonts are built once before several fresh browsers play the scene. All measures share that one
 * series of plays, so the first to run pays for it.
 */
import { Peer } from '#peer/Peer';
import { launchChromium } from '#scripts/chromium';
import { buildContent } from '#scripts/content/build';
import { buildFonts } from '#scripts/fonts';
import { bundle } from '#scripts/picture/bundle';
import { control, openStudio } from '#scripts/picture/openStudio';
import { Studio } from '#scripts/picture/Studio';
import { shapeOf } from '#scripts/picture/steps';
import { thisBuild } from '#settings/thisBuild';
import { type Measure, median } from './measure';
import type { Phase } from './smoothnessPage';

const scene = 'bench/smoothnessPage.ts';
/** The number of fresh starts. The least result counts, since the longest frame may be due to a garbage collection. */
const starts = 3;

interface Mark {
  readonly name: string;
  /** Microseconds that the main thread has worked. */
  readonly tts: number;
}

/** The longest frame of each phase, as a multiple of the reference frame. VERBOSE=1 prints them in milliseconds, too. */
async function play(): Promise<Record<Phase, number>> {
  const [peer, files, browser] = await Promise.all([
    Peer.open({ trafficKey: thisBuild.trafficKey }),
    bundle([scene], true),
    launchChromium(),
  ]);
  try {
    const page = await openStudio(browser, files, new Studio(peer), shapeOf('phone')!);
    await control(page, 'enter', 'settled');
    // Tracing has to begin before the scene is sent and end after it, since the frame times are
    // read from this trace alone.
    await browser.startTracing(page, { categories: ['blink.user_timing'] });
    await control(page, 'scene', scene);
    const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Mark[] };
    return longestFrames(traceEvents);
  } finally {
    await browser.close();
  }
}

function longestFrames(marks: readonly Mark[]): Record<Phase, number> {
  const frames = new Map<string, number[]>();
  // Relies on the marks being listed in the order they were set, with each end following its own
  // begin. Marks at 5,000 and 21,000 microseconds give a frame of 16 ms.
  let begin = 0;
  for (const { name, tts } of marks) {
    if (name === 'begin') begin = tts;
    const phase = /^end (.*)/.exec(name)?.[1];
    if (phase) frames.set(phase, [...(frames.get(phase) ?? []), (tts - begin) / 1000]);
  }
  // The reference frames come last in the scene, so no frame can be divided before all marks are
  // read.
  const yardstick = median(frames.get('yardstick')!);
  const longest: Record<string, number> = {};
  for (const [name, times] of frames) {
    // `opening:ShopView` and `opening:MailView` both count towards `opening`. The yardstick has no
    // colon and stays in the result under its own name, which the declared type doesn't show.
    const [phase] = name.split(':');
    longest[phase] = Math.max(longest[phase] ?? 0, Math.max(...times) / yardstick);
    if (process.env.VERBOSE) {
      const worst = times.sort((a, b) => b - a).slice(0, 4);
      console.error(`${name.padEnd(40)} median ${median(times).toFixed(2)}  longest ${worst.map(t => t.toFixed(1)).join(' ')}`);
    }
  }
  return longest as Record<Phase, number>;
}

async function playOften(): Promise<Record<Phase, number>> {
  buildContent();
  await buildFonts();
  const least: Partial<Record<Phase, number>> = {};
  // The starts run one after another, since browsers side by side would compete for the processor.
  // Each phase takes its own least: 14, 11 and 12 give 11, whichever start that came from.
  for (let i = 0; i < starts; i++)
    for (const [phase, longest] of Object.entries(await play()) as [Phase, number][])
      least[phase] = Math.min(longest, least[phase] ?? longest);
  return least as Record<Phase, number>;
}

let played: Promise<Record<Phase, number>> | undefined;
/**
 * Keeps the promise rather than its result, so that measures which overlap still share one series.
 * If that fails, every later measure fails with it.
 */
const longest = (phase: Phase) => async () => (await (played ??= playOften()))[phase];

/** Main-thread time, including drawing but not the filling of pixels. The longest frame counts, since that is what the player notices. */
export const smoothnessMeasures: Measure[] = [
  {
    name: 'longest frame while eleven views open for the first time, to PixiJS moving 5,000 sprites',
    goal: 25,
    better: 'lower',
    run: longest('opening'),
  },
  {
    name: 'longest frame while eleven views open again, to PixiJS moving 5,000 sprites',
    goal: 12,
    better: 'lower',
    run: longest('again'),
  },
  {
    name: 'longest frame in first fights and on new ground, to PixiJS moving 5,000 sprites',
    goal: 25,
    better: 'lower',
    run: longest('field'),
  },
];
