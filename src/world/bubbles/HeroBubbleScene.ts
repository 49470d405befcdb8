/*
 * Decides whether an event makes heroes speak, who speaks and what they say. `trigger` first
 * checks the limits, the cooldown and the events to skip, then keeps the remarks that fit the
 * event and whose conditions hold. The best one goes to the given speaker, or `cast` spreads them
 * among the free heroes, and `say` shows each with a growing delay. At the end `count` updates the
 * counters that the next `trigger` checks. Today's count also goes to the storage if there is a
 * daily limit, so it outlasts a login.
 */
import type { HeroUnit } from '#battle/units/hero/HeroUnit';
import { GameTime } from '#framework/clock/GameTime';
import type { ConfigRow } from '#framework/config/ConfigModule';
import { StorageKey } from '#framework/lists/StorageKey';
import { Logger } from '#framework/log/Logger';
import { services } from '#framework/services';
import { StorageManager } from '#framework/storage/StorageManager';
import { languageRawGet } from '#framework/text/languages';
import { Utility } from '#framework/util/Utility';
import { AnalyticsService } from '#platform/analytics/AnalyticsService';
import { pb } from '#protocol/pb';
import type { HeroBubbleItem } from './HeroBubbleItem';

const S = pb.HERO_BUBBLE_SCENE;
/** Warnings of an attack. Dead heroes don't give them. */
const warningScenes: readonly pb.HERO_BUBBLE_SCENE[] = [S.HERO_BUBBLE_SCENE_MONSTER_SKILL, S.HERO_BUBBLE_SCENE_MONSTER_CHARGE];
/** Events whose remarks can depend on the event's ids. */
const scenesWithParams = [...warningScenes, S.HERO_BUBBLE_SCENE_BE_KILL, S.HERO_BUBBLE_SCENE_TELEPORT];
const logger = new Logger('HeroBubbleScene');

const isSilent = (hero: HeroUnit): boolean => !hero.getUnitController().isBubbleActive();

/** A kind of event on which heroes can remark, with the limits for it. */
export class HeroBubbleScene {
  readonly Items: HeroBubbleItem[] = [];
  private readonly row: ConfigRow<'HeroBubbleScene'>;
  private readonly today: () => string;
  private countSinceLogin = 0;
  private countSinceCoolDown = 0;
  /**
   * Events still to be passed over since the last remark.
   */
  private eventsToSkip = 0;
  /** Game time in milliseconds at which heroes may speak again. */
  private coolDownEnd = 0;
  /**
   * Cached count; undefined means that it has to be read from the storage.
   */
  private todayTimes: number | undefined;

  constructor(row: ConfigRow<'HeroBubbleScene'>, today: () => string) {
    this.row = row;
    this.today = today;
  }

  addItem(item: HeroBubbleItem): void {
    this.Items.push(item);
  }
  /** False if the limit for today or for this login is reached. */
  get isValid(): boolean {
    const { DailyLimit, LoginLimit } = this.row;
    // A limit of 0 or less means no limit.
    return !(DailyLimit > 0 && this.TodayTimes >= DailyLimit) && !(LoginLimit > 0 && this.countSinceLogin >= LoginLimit);
  }
  IsInCD(): boolean {
    return GameTime.getGameTimeMS() < this.coolDownEnd;
  }

  // --- today's count

  private get storageKey(): string {
    return `${StorageKey.HERO_BUBBLE_DAILY_LIMIT}_${this.row.Scene}_`;
  }
  /** How often heroes have spoken today on this kind of event. */
  get TodayTimes(): number {
    if (this.todayTimes !== undefined) return this.todayTimes;
    const storage = StorageManager.Instance;
    const isOfToday = storage.getWithUID(`__DATE__${this.storageKey}`) === this.today();
    // A count stored under another date is taken as 0, so the stored number needs no reset when
    // the day changes.
    return (this.todayTimes = (isOfToday && storage.getNumberWithUID(this.storageKey)) || 0);
  }
  private countToday(): void {
    // Reads through the getter, so that a count stored by an earlier login today is loaded before
    // 1 is added.
    this.todayTimes = this.TodayTimes + 1;
    if (this.row.DailyLimit <= 0) return;
    StorageManager.Instance.setNumberWithUID(this.storageKey, this.todayTimes);
    StorageManager.Instance.setWithUID(`__DATE__${this.storageKey}`, this.today());
  }
  onNewDay(): void {
    // Drops just the cached count. The next read compares the stored date with the new day and so
    // starts from 0.
    this.todayTimes = undefined;
  }

  // --- speaking

  /** Shows remarks on an event. Without a speaker, any heroes without a bubble may speak. `first` and `second` are the event's ids. */
  trigger(speaker?: HeroUnit, first = 0, second = 0): void {
    if (!this.isValid || this.IsInCD() || (speaker && !isSilent(speaker))) return;
    // Events stopped by the checks above don't use up a skip. With an `Interval` of 2, the next
    // two events that get this far show nothing, and the third may.
    if (this.eventsToSkip > 0) return void this.eventsToSkip--;
    // `checkCondition` also sets the heroes of the remark, which `cast` reads, so it has to run
    // anew for each event.
    const lines = this.Items.filter(line => this.matchesEvent(line, first, second) && line.checkCondition());
    if (!lines.length) return;
    lines.sort((a, b) => a.Priority - b.Priority);
    let delay = 0;
    for (const [hero, line] of speaker ? [[speaker, lines[0]] as const] : this.cast(lines)) {
      say(hero, line, delay);
      // The delays add up. With both bounds at 300, three heroes start at 0, 300 and 600.
      delay += Utility.rand(this.row.BubbleIntervalMin, this.row.BubbleIntervalMax);
    }
    this.count();
  }
  private matchesEvent({ SceneParams: [own = 0, other = 0] }: HeroBubbleItem, first: number, second: number): boolean {
    if (!own && !other) return true;
    if (this.row.Scene === S.HERO_BUBBLE_SCENE_DEFEAT_BACK) return services.BattleSettlement.isAnyStartingHeroKilledBy(own, other);
    // Each id is compared by itself. A remark with the ids 7 and 0 fits an event with 7 and 3, but
    // not one with 8 and 3. For events outside the list, the ids of the remark are ignored.
    return !scenesWithParams.includes(this.row.Scene) || ((!own || own === first) && (!other || other === second));
  }
  /** Distributes the remarks among the free heroes. Remarks for certain heroes go first. */
  private cast(lines: readonly HeroBubbleItem[]): (readonly [HeroUnit, HeroBubbleItem])[] {
    const mustBeAlive = warningScenes.includes(this.row.Scene);
    const heroes = services.GameMapManager.CurMapView?.getHeroUnitList() ?? [];
    const free = heroes.filter(hero => isSilent(hero) && !(mustBeAlive && hero.isDeathState()));
    const limit = Math.min(this.row.BubbleCount, free.length);
    // Removes the hero from `free`, so that nobody gets two remarks from one event.
    const take = (index: number, line: HeroBubbleItem) => [free.splice(index, 1)[0], line] as const;
    const named: ReturnType<typeof take>[] = [];
    const forAnybody: HeroBubbleItem[] = [];
    for (const line of lines)
      for (let k = 0; k < line.Count && named.length + forAnybody.length < limit; k++) {
        // A named hero who isn't free is passed over and takes no place from the limit.
        const own = free.findIndex(({ UnitID }) => UnitID === line.HeroUnitIDs[k]);
        if (!line.HeroUnitIDs.length) forAnybody.push(line);
        else if (own >= 0) named.push(take(own, line));
      }
    // Drawn after the loop, so that a random pick can't take a hero whom a later remark names.
    // Since the limit is at most the number of free heroes, somebody is left for each pick.
    return [...named, ...forAnybody.map(line => take(Utility.rand(0, free.length - 1), line))];
  }
  private count(): void {
    this.countSinceLogin++;
    this.countToday();
    this.eventsToSkip = this.row.Interval;
    // With an `EachCDLimit` of 3, the first two rounds of remarks just raise the counter. The
    // third sets it back to 0 and starts the cooldown.
    if (++this.countSinceCoolDown < this.row.EachCDLimit) return;
    this.countSinceCoolDown = 0;
    this.coolDownEnd = GameTime.getGameTimeMS() + this.row.CD;
  }
}

function say(hero: HeroUnit, line: HeroBubbleItem, delay: number): void {
  const textID = line.getRandomTextID();
  const text = languageRawGet(`hero_bubble_${textID}`);
  // A missing text silences this hero alone; the others still get their bubbles.
  if (!text) return void logger.error('Hero Bubble, text ID not exist:', textID);
  hero.getUnitController().showBubble(text, line.SkinID, line.Duration, delay);
  AnalyticsService.Instance.onHeroBubble(hero.UnitID, line.ID, textID);
}
