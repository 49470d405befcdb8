import { BaseData } from '#framework/base/BaseData';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { pb } from '#protocol/pb';

/** One of the player's heroes in the window for a mode's line-ups. All tabs share the record. */
export class SelectTeamHeroData extends BaseData {
  heroData!: HeroData;
  CanOnlySelectedInOne = false;
  private power = 0;
  private upgradePath: string | undefined;
  private readonly tabs = new Set<number>();

  init(hero: HeroData, isExclusive = false): this {
    this.heroData = hero;
    this.power = hero.PowerVal;
    this.CanOnlySelectedInOne = isExclusive;
    return this;
  }

  getSelected(tab: number): boolean {
    return this.tabs.has(tab);
  }
  setSelected(tab: number, isSelected: boolean): void {
    if (isSelected && this.CanOnlySelectedInOne) this.tabs.clear();
    if (isSelected) this.tabs.add(tab);
    else this.tabs.delete(tab);
  }
  /** Whether the tab can't use the hero, who is in another tab's line-up. */
  isTakenFrom(tab: number): boolean {
    return this.CanOnlySelectedInOne && this.tabs.size > 0 && !this.tabs.has(tab);
  }
  /** The index of the tab whose line-up the hero joined first; -1 for none. */
  getLineUpIndex(): number {
    return [...this.tabs][0] ?? -1;
  }
  getLineUpImagePath(): string {
    return `Common/Textures/UI/lineUp_${this.getLineUpIndex() + 1}`;
  }
  getLineUpText(): string {
    return Formatter.formatText(languages.guild_boss_select_team, this.getLineUpIndex() + 1);
  }

  getUnitID(): number {
    return this.heroData.UnitID;
  }
  getResID(): number {
    return this.heroData.ResID;
  }
  getPower(): number {
    return this.power;
  }
  setPower(power: number): void {
    this.power = power;
  }
  getPowerStr(): string {
    return String(this.power);
  }
  /** The picture that marks a hero with an advantage in the mode. */
  getUpgradePath(): string | undefined {
    return this.upgradePath;
  }
  setUpgradePath(path: string | undefined): void {
    this.upgradePath = path;
  }
}

/** The line-up of one tab. */
export class SelectTeamData {
  private readonly tab: number;
  private readonly lineUpType: pb.LINE_UP_HERO_TYPE;
  private readonly entries: SelectTeamHeroData[] = [];
  /** The heroes in the line-up by unit id, in the order in which they were added. */
  private readonly lineUp = new Map<number, SelectTeamHeroData>();
  private isDirty = false;

  constructor(tab: number, lineUpType: pb.LINE_UP_HERO_TYPE) {
    this.tab = tab;
    this.lineUpType = lineUpType;
  }

  AddToTotalHeroDatas(entry: SelectTeamHeroData): void {
    this.entries.push(entry);
  }
  /** Adds a hero to the line-up or removes one, and updates the hero's record. */
  updateStartingTeamHeroMap(add: boolean, entry: SelectTeamHeroData): void {
    entry.setSelected(this.tab, add);
    if (add) this.lineUp.set(entry.getUnitID(), entry);
    else this.lineUp.delete(entry.getUnitID());
  }
  sortByPower(): void {
    this.entries.sort((a, b) => b.getPower() - a.getPower());
  }
  /** Replaces the line-up with the strongest heroes who aren't in another tab's line-up, and returns them. */
  getAutoLine(places: number): SelectTeamHeroData[] {
    this.sortByPower();
    const chosen = this.entries.filter(entry => !entry.isTakenFrom(this.tab)).slice(0, places);
    this.isDirty ||= chosen.some(entry => !entry.getSelected(this.tab));
    for (const entry of [...this.lineUp.values()]) this.updateStartingTeamHeroMap(false, entry);
    for (const entry of chosen) this.updateStartingTeamHeroMap(true, entry);
    return chosen;
  }

  getLineUpType(): pb.LINE_UP_HERO_TYPE {
    return this.lineUpType;
  }
  getTotalTeamHeroDatas(): readonly SelectTeamHeroData[] {
    return this.entries;
  }
  getStartingTeamHeroMap(): ReadonlyMap<number, SelectTeamHeroData> {
    return this.lineUp;
  }
  getStartingTeamHeroData(unitID: number): SelectTeamHeroData | undefined {
    return this.lineUp.get(unitID);
  }
  getStartingTeamHeroUnits(): number[] {
    return [...this.lineUp.keys()];
  }
  getStartingTeamSize(): number {
    return this.lineUp.size;
  }
  getStartingTeamPower(): number {
    return [...this.lineUp.values()].reduce((sum, entry) => sum + entry.getPower(), 0);
  }
  getStartingTeamPowerLabel(): string {
    return String(this.getStartingTeamPower());
  }
  getIsDirty(): boolean {
    return this.isDirty;
  }
  setIsDirty(isDirty: boolean): void {
    this.isDirty = isDirty;
  }
}
