import { Clip, type ClipEvent } from '#engine/animation/clip';
import { isTrack } from '#engine/animation/track';
import { PictureFrame } from '#engine/assets/picture';
import type { SpriteFrame } from '#engine/picture';
import { ResModule, resMgr } from '#framework/content/resMgr';
import type { RecordEvents } from './AnimRecord';
import { HeroAnimatorConfig, MonsterAnimatorConfig } from './animationTables';
import { type EventCall, type FrameEvent, isEventCall } from './animRecordSystem';
import { FRAME_RATE, type ParsedRecord } from './recordText';

/** The pictures of a record: ids to be loaded, or the frames that came with its file. */
export type SpriteList = { readonly ids: readonly string[] } | { readonly frames: readonly SpriteFrame[] };

/** Records by the clip's name. A text is parsed when it is first played. */
export const AnimRecordList = new Map<string, string | ParsedRecord>();
/** The pictures of records, by the clip's name. */
export const AnimSpriteList = new Map<string, SpriteList>();
/** The events of records, by the clip's name. */
export const AnimEventList = new Map<string, RecordEvents>();

/** One clip as the data asset holds it. The sprites' ids are followed by their count. */
export type RecordData = readonly [name: string, text: string, sprites: readonly (string | number)[], events: RecordEvents];
export type UnitRecordData = readonly [resID: number, ...clips: RecordData[]];

/** The first resource id of a monster. Those below it are heroes'. */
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

/** The events of one frame, each as a name with its parameters. */
export function callsOf(event: FrameEvent): EventCall[] {
  if (typeof event === 'string') return [[event]];
  return isEventCall(event) ? [event] : event.flatMap(callsOf);
}

/** A clip's events by frame; null when it has none. */
export function getEventList(events: readonly ClipEvent[]): RecordEvents | null {
  const frames = new Map<number, (string | EventCall)[]>();
  for (const { time, func, params = [] } of events) {
    if (!func) continue;
    const frame = Math.round(time * FRAME_RATE);
    frames.set(frame, [...(frames.get(frame) ?? []), params.length ? [func, ...params] : func]);
  }
  if (!frames.size) return null;
  // A list that began with a bare name would be read as that name with parameters.
  const joined = ([first, ...others]: (string | EventCall)[]): FrameEvent => (others.length ? [...callsOf(first), ...others] : first);
  return Object.fromEntries([...frames].map(([frame, list]) => [frame, joined(list)]));
}

const isFrame = (value: unknown): value is PictureFrame => value instanceof PictureFrame;

/** The pictures that a clip's tracks show, in the order of their first use. */
export function getSpriteList(clip: Clip): SpriteFrame[] {
  const values = clip.tracks.filter(isTrack).flatMap(track => track.keys.map(([, value]) => value));
  return [...new Set(values.filter(isFrame))];
}

const clips = new Map<string, Clip>();

/** Takes the record out of a clip that is a record's file: the first track of such a clip is a text. */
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
  // Ordinary clips aren't remembered: every view makes its own.
  if (!AnimRecordList.has(name)) return;
  clips.set(name, clip);
  clip.tracks = [];
  const events = AnimEventList.get(name) ?? getEventList(clip.events);
  if (events) AnimEventList.set(name, events);
}
Clip.onLoaded(onClipLoaded);

/** Ids of effects by the event that names them. */
export type EffectIDMap = ReadonlyMap<string, readonly number[]>;

const skeletal = (cast: number[], hitting?: number[]): EffectIDMap =>
  new Map([['AttackCastEffect', cast], ...(hitting ? [['AttackHitting', hitting] as const] : [])]);

/** The effects of each unit's clips, by resource id. Those of skeletons are listed, since their events can't be read from here. */
const effectIDs = new Map<number, EffectIDMap>([
  [8403301, skeletal([10074, 30031, 20049, 13030, 13032], [10070])],
  [8403302, skeletal([10079, 30031, 20049, 13030, 10082])],
  [8403303, skeletal([10096, 30031, 20049, 13030, 10097, 20052, 30032], [10094])],
  [8404301, skeletal([10104, 10105, 10106, 10107, 10110, 30038, 30039], [20054])],
]);
const additions = new Map<number, EventCall>([[85021, ['AttackCastEffect', 10111]]]);

/** The events that name effects, and the place of the first parameter that is an effect's id. */
const firstEffect: Readonly<Record<string, number | undefined>> = {
  PlayEffect: 0,
  AttackCastEffect: 0,
  AttackHitting: 0,
  AttackTriggerSkill: 0,
  AttackContinuousTrigger: 0,
  AttackStartCharge: 1,
};

/** The effects that a unit's clips will ask for. The first answer for a resource holds for good. */
export function AnimGetUnitResIDMap(resID: number, names: readonly string[] | null = []): EffectIDMap {
  const known = effectIDs.get(resID);
  if (known) return known;
  const calls = (names ?? []).flatMap(name => Object.values(AnimEventList.get(name) ?? {}).flatMap(event => (event ? callsOf(event) : [])));
  const addition = additions.get(resID);
  const found = new Map<string, number[]>();
  for (const [event, ...parameters] of addition ? [...calls, addition] : calls) {
    const ids = parameters
      .slice(firstEffect[event] ?? parameters.length)
      .map(Number)
      .filter(Boolean);
    if (ids.length) found.set(event, [...(found.get(event) ?? []), ...ids]);
  }
  effectIDs.set(resID, found);
  return found;
}
