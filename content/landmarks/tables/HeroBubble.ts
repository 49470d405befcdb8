import { table } from '#content/table';
import { moments, sayings } from '../remarks';

const lines = moments.flatMap(({ scene: { Scene }, isAlarm, remarks }) =>
  remarks.map(({ says, when, ...more }, Priority) => ({
    Scene,
    Switch: true,
    Priority,
    SkinID: isAlarm ? 2 : 1,
    Duration: 3000,
    TextIDs: says.map(text => sayings.indexOf(text) + 1),
    Conditions: when ? [{ Condition: when }] : [],
    ...more,
  })),
);

export default [
  table(
    'HeroBubbleScene',
    // Speakers stand close together, so the next one waits until the last bubble has nearly closed.
    moments.map(({ scene }) => ({ Switch: true, BubbleCount: 1, BubbleIntervalMin: 3200, BubbleIntervalMax: 3600, ...scene })),
    { unique: 'Scene' },
  ),
  table(
    'HeroBubble',
    lines.map((line, i) => ({ ID: i + 1, ...line })),
    { texts: { TextIDs: 'hero_bubble_' } },
  ),
];
