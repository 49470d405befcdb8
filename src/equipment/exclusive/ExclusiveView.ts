/*
 * Shows what a hero gains from a daemon, an assistant and an exclusive piece, as summed attributes
 * beside the three slots. Drawing goes through setData, which stores the hero, passes it to the
 * slots and starts the attribute list. The list comes later than the rest, because the worn
 * piece's data is awaited. Events about these sources lead back to setData through refreshHero,
 * once TeamModule has refreshed the hero.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import type { ListView } from '#engine/widgets/listView';
import { Latest } from '#framework/async/Latest';
import { BaseComponent } from '#framework/base/BaseComponent';
import { EventManager } from '#framework/bus/EventManager';
import { EventEnum } from '#framework/lists/EventEnum';
import { languages } from '#framework/text/languages';
import type { DaemonButton } from '#heroes/growth/daemons/DaemonButton';
import type { AssistHeroButton } from '#heroes/team/assist/AssistHeroButton';
import type { HeroPage } from '#heroes/team/detail/HeroDetailView';
import type { HeroData } from '#heroes/team/HeroData';
import { HeroUtils } from '#heroes/team/model/HeroUtils';
import { TeamModule } from '#heroes/team/TeamModule';
import { atkHpOf, type HeroAtkHpView } from '#heroes/team/widgets/HeroAtkHpView';
import { type AttrRow, AttrRowType, attrRows, namedValue } from '#heroes/team/widgets/HeroAttrItem';
import type { pb } from '#protocol/pb';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import type { ExclusiveEquipmentButton } from './ExclusiveEquipmentButton';
import { ExclusiveEquipmentModule } from './ExclusiveEquipmentModule';

/** The sums of the attributes that a hero gains from the daemon, the assistant and the exclusive piece. */
async function sumsOf(hero: HeroData): Promise<Map<pb.ATTR_TYPE, number>> {
  const team = TeamModule.Instance;
  // The daemon's values seed the map, or leave it empty if there is no daemon. The Map constructor
  // keeps the last entry of a repeated type, so adding up starts only with the sources below.
  const sums = new Map(team.getDaemonDataByID(hero.DaemonID)?.AttrInfos.map(({ AttrType, Value }) => [AttrType, Value]));
  // A type not yet present starts at 0. If the daemon gave 100 and the assistant gives 50 of the
  // same type, the entry becomes 150.
  const add = (type: pb.ATTR_TYPE, value: number) => sums.set(type, (sums.get(type) ?? 0) + value);
  for (const { AttrType, Value } of team.getHeroDataById(hero.AssistHeroID)?.NextLevelConfig.AssistAttrInfos ?? []) add(AttrType, Value);

  const worn = hero.getBaseExclusiveEquipmentData();
  // A unit ID of 0 counts as wearing nothing, so no piece is looked up.
  const piece = worn?.getUnitID() ? await ExclusiveEquipmentModule.Instance.getExclusiveEquipmentPropData(worn.getBaseInfo()) : undefined;
  // Attributes whose conditions this hero doesn't meet are left out, so the same piece can add
  // different sums for different heroes.
  for (const [type, attr] of piece?.getAttrData().AttrMap ?? [])
    if (HeroUtils.isAttrConditionsEffect(attr.getConditions(), hero)) add(type, attr.getValue());
  return sums;
}

/** The tab of a hero's window for daemon, assistant and exclusive piece. */
export class ExclusiveView extends BaseComponent implements HeroPage {
  atkHpView!: Part<HeroAtkHpView>;
  /** Holds the slots for daemon, assistant and exclusive piece. */
  functionBtnNode!: Part<Node>;
  daemonBtn!: Part<DaemonButton>;
  assistBtn!: Part<AssistHeroButton>;
  exclusiveEquipBtn!: Part<ExclusiveEquipmentButton>;
  /** Leads to the recruitment hall. Visible instead of the slots if the player doesn't have the hero. */
  getBtn!: Part<BaseButton>;
  attrListView!: Part<ListView<AttrRow>>;
  emptyTips!: Part<Label>;

  /**
   * Unset until the first setData, in spite of its type. Handlers that events can call earlier
   * have to check it.
   */
  private heroData!: HeroData;
  /**
   * Hands a token to each build of the attribute list, so that an outdated one can tell that it
   * must not draw.
   */
  private readonly building = new Latest();

  override onLoad(): void {
    this.getBtn.addClick(() => void GameViewCtrl.Instance.showPubMainView());
    // Redraws only the attack and HP figures, from the hero already held, without a refresh.
    this.addEvent(
      EventEnum.UPDATE_HERO_UI,
      () => this.heroData && void this.atkHpView.onUpdateUIHandle(this.heroData, atkHpOf(this.heroData)),
    );
    for (const event of [EventEnum.DAEMON_DEPLOYED, EventEnum.DAEMON_UPGRADE_STAR, EventEnum.EXCLUSIVE_UPDATE_VIEW])
      this.addEvent(event, this.refreshHero);
    this.addEvent(EventEnum.ASSIST_APPLY, async () => {
      // The refresh has to end first, so that listeners of UPDATE_HERO_UI read the hero's new
      // values.
      await this.refreshHero();
      EventManager.Instance.emit(EventEnum.UPDATE_HERO_UI);
    });
  }

  setData(hero: HeroData): void {
    this.heroData = hero;
    for (const slot of [this.daemonBtn, this.assistBtn, this.exclusiveEquipBtn]) slot.setData(hero);
    void this.showAttributes(hero);
    this.getBtn.node.active = !hero.IsOwn;
    this.functionBtnNode.active = hero.IsOwn;
    this.atkHpView.setData(hero, atkHpOf(hero));
  }

  private async refreshHero(): Promise<void> {
    if (!this.heroData) return;
    await TeamModule.Instance.refreshHero(this.heroData);
    // Reads the field again after the wait. If setData has switched to another hero meanwhile,
    // that one is drawn, not the one refreshed.
    if (this.isValid) this.setData(this.heroData);
  }

  private async showAttributes(hero: HeroData): Promise<void> {
    // Taken even for a hero that the player doesn't own, so that a slower build for the previous
    // hero is dropped as well.
    const token = this.building.begin();
    const sums = hero.IsOwn ? [...(await sumsOf(hero))] : [];
    if (token.isCancellationRequested || !this.isValid) return;
    // An empty list is set too, which clears the rows of the hero shown before.
    this.attrListView.setDataSource(
      attrRows(
        sums.map(([AttrType, Value]) => namedValue({ AttrType, Value })),
        AttrRowType.Plain,
      ),
    );
    this.emptyTips.node.active = !sums.length;
    this.emptyTips.string = sums.length ? '' : languages.exclusive_empty_tips;
  }
}
