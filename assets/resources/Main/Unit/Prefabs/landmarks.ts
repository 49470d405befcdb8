/*
 * Builds the prefabs that stand at landmarks: the mist lamp, deposits, the fallen hero, the output
 * bar and the worker. The first three share a sprite named "body" that clips animate by that name,
 * switching between the frames of a landmark's two looks. Where something bursts, the blast's
 * nodes and its tracks are made separately and are given the same size.
 */
import { landmarkStand, landmarks } from '#art/land/landmarks/landmarks';
import { moments, momentTime } from '#art/land/scenery/scenery';
import { HeroFigure } from '#battle/display/HeroFigure';
import { looks } from '#content/map/looks';
import { Clip, WrapMode } from '#engine/animation/clip';
import { ClipAnimation } from '#engine/animation/clipAnimation';
import { type Track, type TrackKey, track, trackOf } from '#engine/animation/track';
import { pictureAt } from '#engine/assets/picture';
import type { Node } from '#engine/node';
import type { SpriteFrame } from '#engine/picture';
import { Sprite } from '#engine/widgets/sprite';
import { recordPlayer } from '#kit/figure';
import { attach, node } from '#kit/node';
import { label, sprite } from '#kit/show';
import { at, blast, blastTracks, hold, shake } from '#resources/Common/shows/show';
import { OutputBar } from '#world/resources/OutputBar';

/** The prefabs that function units put below their nodes. Their controllers know the clips by these names. */

type Look = 'Idle' | 'Lock';
/**
 * For id 7, look Idle and moment 2 the path ends in 7/Animation/Idle/01/Function7_Idle01_2.
 */
const frameOf = (id: number, look: Look, i = 0): SpriteFrame =>
  pictureAt(`Main/Unit/Textures/Function/${id}/Animation/${look}/01/Function${id}_${look}01_${i}`);

/** Height of the middle of a unit's picture above its foot, where these prefabs are placed. */
function middleOf(id: number): number {
  // The id must be one of the landmarks. A height of 100 with 10 below the foot gives 40.
  const { height, below } = landmarkStand(landmarks.get(id)!);
  return height / 2 - below;
}
/**
 * Takes its size from the first Lock frame, so a clip can start at once without the sprite being
 * empty.
 */
function body(id: number): Node {
  const frame = frameOf(id, 'Lock');
  return sprite(frame, frame.width, frame.height, { name: 'body' }).node;
}
/**
 * Shows one frame per moment, without blending between pictures. The duration is stated because
 * the last key lies one moment before the end: four moments of 0.25 have keys up to 0.75 but last
 * 1 second, so the last frame gets its full time.
 */
function looping(name: string, id: number, look: Look, ...more: Track[]): Clip {
  const keys = Array.from({ length: moments }, (_, i): TrackKey<SpriteFrame> => [i * momentTime, frameOf(id, look, i)]);
  return new Clip({
    name,
    wrapMode: WrapMode.Loop,
    duration: moments * momentTime,
    tracks: [trackOf(Sprite, 'body', 'frame', ...keys), ...more],
  });
}

export function mistLamp(): ClipAnimation {
  const { id } = looks.mist;
  // About 0.73 seconds. The shaking ends, the lit picture replaces the locked one and the blast
  // begins at this same time.
  const lit = 44 / 60;
  const unlock = [
    shake('body', 0, lit, 4),
    trackOf(Sprite, 'body', 'frame', [0, frameOf(id, 'Lock')], [lit, frameOf(id, 'Idle')]),
    ...blastTracks(lit, 420),
  ];
  const clips = [
    looping('MistFunctionAnimation_idle', id, 'Lock'),
    new Clip({ name: 'MistFunctionAnimation_unlock', tracks: unlock }),
    looping('MistFunctionAnimation_idle1', id, 'Idle'),
  ];
  return attach(node({}, [body(id), ...blast(420, 'gold')]), ClipAnimation, { clips });
}

/**
 * The id chooses the pictures and is also part of each clip's name, so a clip of one deposit can't
 * be asked for by another's number.
 */
export function deposit(id: number): ClipAnimation {
  const named = (kind: string): string => `SpecialMaterialFunction_${id}_${kind}`;
  // The body swells to 1.15 in 0.15 seconds, then shrinks to 0.2 and fades by 0.4. The blast
  // starts at 0.15, when the body is largest.
  const bursting = [track('body', 'scale', [0, 1], [0.15, 1.15], [0.4, 0.2, 'quadIn']), track('body', 'opacity', [0.15, 255], [0.4, 0])];
  // The idle clip also holds the angle at 0, so a tilt left by an interrupted clip doesn't stay.
  const clips = [
    looping(named('idle'), id, 'Lock', hold('body', 'angle', 0)),
    new Clip({ name: named('hit'), tracks: [shake('body', 0, 1.2, 6)] }),
    new Clip({ name: named('disappear'), tracks: [...bursting, ...blastTracks(0.15, 360)] }),
  ];
  return attach(node({}, [body(id), ...blast(360, 'rose')]), ClipAnimation, { clips });
}

export function fallenHero(): ClipAnimation {
  const { id } = looks.fallenHero;
  // The prefab's origin is the middle of the picture, so the foot lies below it. With a middle of
  // 40, the hero stands at -40 and the name at -88.
  const foot = -middleOf(id);
  const animation = recordPlayer();
  const hero = attach(node({ name: 'Node' }, [animation]), HeroFigure, { animation });
  const name = label('', { name: 'NameLabel', look: 'rim', size: 22, colour: 'gold' });
  const plea = looping('DeathHeroNode_idle', id, 'Lock');
  const root = node({}, [body(id), at(-30, foot, hero), at(0, foot - 48, name)]);
  // This clip starts by itself on loading, unlike those of the lamp and the deposits.
  return attach(root, ClipAnimation, { clips: [plea], defaultClip: plea, playOnLoad: true });
}

export function outputBar(): OutputBar {
  const slider = Object.assign(sprite('lifeOurs', 110, 16, { name: 'Slider' }), { fill: 'horizontal' });
  const icon = sprite(null, 40, 40, { name: 'Icon' });
  const clock = sprite('icon/hourglass/gold', 32, 32, { name: 'Clock' }).node;
  // The bar reaches from -55 to 55. The clock, 32 wide at 72, begins at 56, just beyond its end,
  // while the icon overlaps the left end.
  const root = node({ hidden: true }, [
    node({ name: 'SliderBg', w: 110, h: 16, bg: 'lifeBack' }, [slider]),
    at(-62, 0, icon),
    at(72, 0, clock),
  ]);
  return attach(root, OutputBar, { slider, icon, clock });
}

/** A worker, who faces the building at his right. */
export function worker(): Node {
  const made = node({ hidden: true }, [sprite(null, 0, 0, { name: 'Sprite' })]);
  // The negative x scale mirrors the worker; both axes also shrink him to 0.8.
  made.setScale(-0.8, 0.8);
  return made;
}
