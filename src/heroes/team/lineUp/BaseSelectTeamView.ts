import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { pb } from '#protocol/pb';
import { tell } from '#ui/helpers/tell';
import type { BaseButton } from '#ui/views/BaseButton';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { CommonListView } from '#ui/widgets/lists/CommonListView';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { deployedText, type PositionBoard } from './PositionBoard';
import type { FigureOwner } from './SelectHeroNodeView';
import { SelectTeamData, SelectTeamHeroData } from './SelectTeamData';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BaseSelectTeamView: BaseSelectTeamView;
  }
}

/** The unit ids of the chosen heroes, one list per tab: attackers and defenders apart. Both are empty if nothing has changed. */
export interface SelectTeamResult {
  attackStartUnits: number[][];
  defendStartUnits: number[][];
}

export interface SelectTeamConfig {
  /** The mode's map type, with which `openSelectTeamView` fetches the saved line-ups. */
  mapType?: pb.MAP_TYPE;
  tittleName?: string;
  /** The names of the tabs, three at most. */
  tabNames?: readonly string[];
  /** The line-up type of each tab. */
  lineUpTypes?: readonly pb.LINE_UP_HERO_TYPE[];
  closeCallBack?(result: SelectTeamResult): void;
  /** Tells the player that closing the window starts a fight. */
  beginsFight?: boolean;
  showPower?: boolean;
  /** Opens the first tab instead of the last one. */
  showFirstTabOnOpen?: boolean;
  /** Allows each hero in only one tab. */
  onlySelectedInOne?: boolean;
  /** The heroes who have an advantage in the mode, and the picture that marks them. */
  redConfig?: { showRedUnits?: readonly number[]; showRedPath?: string };
  /** The saved line-ups, by tab. */
  startHeroItems?: readonly { readonly UnitIDs: readonly number[] }[];
  /** The heroes whose power in this mode differs from their usual one. */
  totalChangedHeros?: readonly { readonly UnitID: number; readonly Power: number }[];
}

const placeCount = (): number => TeamModule.Instance.Data.StartingMax.Value;
const { LINE_UP_HERO_TYPE_ATTACK, LINE_UP_HERO_TYPE_DEFEND } = pb.LINE_UP_HERO_TYPE;

/** Lets the player choose the line-ups of a mode. Sends no request: `closeCallBack` receives the result. */
export class BaseSelectTeamView extends BaseUIComponent implements FigureOwner {
  tittleText!: Part<Label>;
  tabGroup!: Part<TabGroup>;
  board!: Part<PositionBoard>;
  heroListView!: Part<CommonListView<SelectTeamHeroData>>;
  deployedNumTxt!: Part<Label>;
  powerNode!: Part<Node>;
  powerText!: Part<Label>;
  autoLineBtn!: Part<BaseButton>;
  /** Tells the player that the back button starts the fight. */
  backHint!: Part<Node>;
  private config: SelectTeamConfig | undefined;
  private teamDataList: SelectTeamData[] = [];

  override onLoad(): void {
    this.heroListView.setParentView(this);
    this.autoLineBtn.addClick(() => this.onAutoLineUpClick());
    this.tabGroup.onChanged = () => {
      this.board.initPos(this);
      this.heroListView.setDataSource(this.getSelectTeamData()?.getTotalTeamHeroDatas());
      this.updateTeam();
    };
  }
  override onShow(config?: SelectTeamConfig): void {
    this.config = config;
    if (!config) return;
    this.tabGroup.getButtons().forEach((tabButton, i) => {
      const name = config.tabNames?.[i];
      tabButton.setNodeActive(name !== undefined);
      tabButton.setBtnText(name ?? '');
    });
    if (config.tittleName) this.tittleText.string = config.tittleName;
    this.teamDataList = modelsOf(config);
    this.powerNode.active = !!config.showPower;
    this.backHint.active = !!config.beginsFight;
    this.tabGroup.SelectedIndex = -1;
    this.tabGroup.SelectedIndex = config.showFirstTabOnOpen ? 0 : this.teamDataList.length - 1;
  }
  override onClose(): void {
    const changed = this.teamDataList.some(team => team.getIsDirty()) ? this.teamDataList : [];
    const unitsOf = (type: pb.LINE_UP_HERO_TYPE) =>
      changed.filter(team => team.getLineUpType() === type).map(team => team.getStartingTeamHeroUnits());
    this.config?.closeCallBack?.({
      attackStartUnits: unitsOf(LINE_UP_HERO_TYPE_ATTACK),
      defendStartUnits: unitsOf(LINE_UP_HERO_TYPE_DEFEND),
    });
  }

  getCurrentSelectTeamIndex(): number {
    return this.tabGroup.SelectedIndex;
  }
  getSelectTeamData(): SelectTeamData | undefined {
    return this.teamDataList[this.getCurrentSelectTeamIndex()];
  }
  /** Adds a hero to the shown line-up or removes one. Returns false if nothing has changed. The last hero can't be removed. */
  setSelectHero(entry: SelectTeamHeroData | undefined, add: boolean): boolean {
    const team = this.getSelectTeamData();
    if (!entry || !team || (!add && team.getStartingTeamSize() === 1)) return false;
    if (add && team.getStartingTeamSize() >= placeCount()) {
      tell(languages.team_reached_max_tips);
      return false;
    }
    team.updateStartingTeamHeroMap(add, entry);
    team.setIsDirty(true);
    return true;
  }
  onClickHero(hero: HeroData): void {
    if (this.setSelectHero(this.getSelectTeamData()?.getStartingTeamHeroData(hero.UnitID), false)) this.updateTeam();
  }
  onAutoLineUpClick(): void {
    this.getSelectTeamData()?.getAutoLine(placeCount());
    this.updateTeam();
  }

  updateTeam(): void {
    const team = this.getSelectTeamData();
    if (!team) return;
    const counted = this.config?.onlySelectedInOne ? this.teamDataList : [team];
    const count = counted.reduce((sum, one) => sum + one.getStartingTeamSize(), 0);
    this.deployedNumTxt.string = deployedText(count, placeCount() * counted.length);
    this.powerText.string = team.getStartingTeamPowerLabel();
    this.board.updateTeam([...team.getStartingTeamHeroMap().values()].map(entry => entry.heroData));
    this.heroListView.updateData();
  }
}

function modelsOf({
  lineUpTypes = [],
  onlySelectedInOne,
  totalChangedHeros,
  startHeroItems,
  redConfig,
}: SelectTeamConfig): SelectTeamData[] {
  const teams = lineUpTypes.map((type, i) => new SelectTeamData(i, type));
  for (const hero of TeamModule.Instance.sortHerosWithLineUp([...TeamModule.Instance.Data.OwnHeroAry])) {
    const entry = new SelectTeamHeroData().init(hero, onlySelectedInOne);
    entry.setPower(totalChangedHeros?.find(own => own.UnitID === hero.UnitID)?.Power || hero.PowerVal);
    if (redConfig?.showRedUnits?.includes(hero.UnitID)) entry.setUpgradePath(redConfig.showRedPath);
    teams.forEach((team, i) => {
      team.AddToTotalHeroDatas(entry);
      if (startHeroItems?.[i]?.UnitIDs.includes(hero.UnitID) && !entry.isTakenFrom(i)) team.updateStartingTeamHeroMap(true, entry);
    });
  }
  for (const team of teams) team.sortByPower();
  return teams;
}
