import { Clip, type ClipEvent } from '#engine/animation/clip';
import { isTrack } from '#engine/animation/track';
import { PictureFrame } from '#engine/assets/picture';
import type { SpriteFrame } from '#engine/picture';
import { ResModule, resMgr } from '#framework/content/resMgr';
import type { RecordEvents } from './AnimRecord';
import { HeroAnimatorConfig, MonsterAnimatorConfig } from './animationTables';
import { type EventCall, type FrameEvent, isEventCall } from './animRecordSystem';
import { FRAME_RATE, type ParsedRecord } from './recordText';

/** The pictures of a record: ids to load, or the frames from the record's own file. */
export type SpriteList = { readonly ids: readonly string[] } | { readonly frames: readonly SpriteFrame[] };

/** Records by clip name. A text is parsed when the record first plays. */
export const AnimRecordList = new Map<string, string | ParsedRecord>();
/** Pictures of records by clip name. */
export const AnimSpriteList = new Map<string, SpriteList>();
/** Events of records by clip name. */
export const AnimEventList = new Map<string, RecordEvents>();

/** One clip in the data asset. The list of sprite ids ends with their count. */
export type RecordData = readonly [name: string, text: string, sprites: readonly (string | number)[], events: RecordEvents];
export type UnitRecordData = readonly [resID: number, ...clips: RecordData[]];

/** First resource id of a monster. Lower ids belong to heroes. */
export const firstMonster = 100000;
const isUnit = (data: RecordData | UnitRecordData): data is UnitRecordData => typeof data[0] === 'number';

export async function AnimRecordInit(): Promise<void> {
  const asset = await resMgr.loadAssetByPath<Clip>('Const/AnimRecordConst.text', ResModule.RecordList);
  AnimRecordList.clear();
  for (const data of asset.tracks[0] as (RecordData | UnitRecordData)[]) {
    if (isUnit(data)) storeUnit(data);
    else store(data);
  }
  resMgr.clear(ResModule.RecordList, 0);
}

function storeUnit([resID, ...clips]: UnitRecordData): void {
  const table = resID < firstMonster ? HeroAnimatorConfig : MonsterAnimatorConfig;
  table.set(resID, [...(table.get(resID) ?? []), ...clips.map(([name]) => name)]);
  clips.forEach(store);
}
function store([name, text, sprites, events]: RecordData): void {
  AnimRecordList.set(name, text);
  if (sprites.length) AnimSpriteList.set(name, { ids: sprites.filter(id => typeof id === 'string') });
  if (Object.keys(events).length) AnimEventList.set(name, events);
}

/** Returns the events of one frame, each as a name with its parameters. */
export function callsOf(event: FrameEvent): EventCall[] {
  if (typeof event === 'string') return [[event]];
  return isEventCall(event) ? [event] : event.flatMap(callsOf);
}

/** Groups a clip's events by frame; null if the clip has none. */
export function getEventList(events: readonly ClipEvent[]): RecordEvents | null {
  const frames = new Map<number, (string | EventCall)[]>();
  for (const { time, func, params = [] } of events) {
    if (!func) continue;
    const frame = Math.round(time * FRAME_RATE);
    frames.set(frame, [...(frames.get(frame) ?? []), params.length ? [func, ...params] : func]);
  }
  if (!frames.size) return null;
  // A list must not begin with a plain name, or that name would get the rest as parameters.
  const joined = ([first, ...others]: (string | EventCall)[]): FrameEvent => (others.length ? [...callsOf(first), ...others] : first);
  return Object.fromEntries([...frames].map(([frame, list]) => [frame, joined(list)]));
}

const isFrame = (value: unknown): value is PictureFrame => value instanceof PictureFrame;

/** Returns the pictures in a clip's tracks, in the order of their first use. */
export function getSpriteList(clip: Clip): SpriteFrame[] {
  const values = clip.tracks.filter(isTrack).flatMap(track => track.keys.map(([, value]) => value));
  return [...new Set(values.filter(isFrame))];
}

const clips = new Map<string, Clip>();

/** Registers the record in a clip that was loaded from a record file: the first track of such a clip is a text. */
function onClipLoaded(clip: Clip): void {
  if (clip.wrapMode < 0) return;
  const name = (clip.name = clip.name.replace('.record', ''));
  const [text, sprites] = clip.tracks;
  const former = clips.get(name);
  if (former && former !== clip) AnimRecordList.delete(name);
  if (!AnimRecordList.has(name) && typeof text === 'string') {
    AnimRecordList.set(name, text);
    if (Array.isArray(sprites) && sprites.length) AnimSpriteList.set(name, { frames: sprites.filter(isFrame) });
  }
  // Clips without a record aren't kept, since each view loads its own.
  if (!AnimRecordList.has(name)) return;
  clips.set(name, clip);
  clip.tracks = [];
  const events = AnimEventList.get(name) ?? getEventList(clip.events);
  if (events) AnimEventList.set(name, events);
}
Clip.onLoaded(onClipLoaded);

/** Effect ids by the event that plays them. */
export type EffectIDMap = ReadonlyMap<string, readonly number[]>;

const skeletal = (cast: number[], hitting?: number[]): EffectIDMap =>
  new Map([['AttackCastEffect', cast], ...(hitting ? [['AttackHitting', hitting] as const] : [])]);

/** Effects of each unit's clips by resource id. Those of skeletons are listed here, since their events aren't in the record data. */
const effectIDs = new Map<number, EffectIDMap>([
  [8403301, skeletal([10074, 30031, 20049, 13030, 13032], [10070])],
  [8403302, skeletal([10079, 30031, 20049, 13030, 10082])],
  [8403303, skeletal([10096, 30031, 20049, 13030, 10097, 20052, 30032], [10094])],
  [8404301, skeletal([10104, 10105, 10106, 10107, 10110, 30038, 30039], [20054])],
]);
const additions = new Map<number, EventCall>([[85021, ['AttackCastEffect', 10111]]]);

/** Events that play effects, with the index of the first parameter that is an effect id. */
const firstEffectParameter: Readonly<Record<string, number | undefined>> = {
  PlayEffect: 0,
  AttackCastEffect: 0,
  AttackHitting: 0,
  AttackTriggerSkill: 0,
  AttackContinuousTrigger: 0,
  AttackStartCharge: 1,
};

/** Returns the effects that a unit's clips play. The result is cached by resource id, so later calls ignore `names`. */
export function AnimGetUnitResIDMap(resID: number, names: readonly string[] | null = []): EffectIDMap {
  const known = effectIDs.get(resID);
  if (known) return known;
  const calls = (names ?? []).flatMap(name => Object.values(AnimEventList.get(name) ?? {}).flatMap(event => (event ? callsOf(event) : [])));
  const addition = additions.get(resID);
  const found = new Map<string, number[]>();
  for (const [event, ...parameters] of addition ? [...calls, addition] : calls) {
    const ids = parameters
      .slice(firstEffectParameter[event] ?? parameters.length)
      .map(Number)
      .filter(Boolean);
    if (ids.length) found.set(event, [...(found.get(event) ?? []), ...ids]);
  }
  effectIDs.set(resID, found);
  return found;
}
