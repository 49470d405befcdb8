import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import { makeRow, type RowTemplate } from '#engine/widgets/listRow';
import { BaseComponent } from '#framework/base/BaseComponent';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import { TeamModule } from '#heroes/team/TeamModule';
import { TrainingModule } from '#heroes/training/TrainingModule';
import type { DeployedDot } from './DeployedDot';
import { BaseSelectHeroNodeView, type FigureOwner } from './SelectHeroNodeView';

/** The largest number of unlocked places for which the small layout is used. */
const SMALL_LAYOUT_PLACES = 4;

/** The places of a line-up, and the figures on them. */
export class PositionBoard extends BaseComponent {
  fivePosContainer!: Part<Node>;
  tenPosContainer!: Part<Node>;
  /** The places of the small layout, in the order in which they are filled. */
  fiveDots!: Part<readonly DeployedDot[]>;
  /** The places of the large layout, in the order in which they are filled. */
  tenDots!: Part<readonly DeployedDot[]>;
  heroNodePrefab!: Part<RowTemplate>;
  readonly heroNodeMap = new Map<number, BaseSelectHeroNodeView>();
  private owner!: FigureOwner;
  private posNodes: readonly DeployedDot[] = [];
  /** The indices of free places, in ascending order. The next hero gets the first one. */
  private validePosArr: number[] = [];

  initPos(owner: FigureOwner): void {
    const { StartingMax, teamConst } = TeamModule.Instance.Data;
    const open = StartingMax.Value;
    this.owner = owner;
    for (const standing of this.heroNodeMap.values()) standing.onRemove();
    this.heroNodeMap.clear();
    this.tenPosContainer.active = open > SMALL_LAYOUT_PLACES;
    this.fivePosContainer.active = open <= SMALL_LAYOUT_PLACES;
    this.posNodes = open > SMALL_LAYOUT_PLACES ? this.tenDots : this.fiveDots;
    this.validePosArr = [...this.posNodes.keys()].slice(0, open);
    this.posNodes.forEach((place, i) => {
      if (i < open) place.setEmpty();
      else place.setLock(i === open ? TrainingModule.Instance.getTraingLevelWithTeamCount(i + 1 - teamConst.StartingNum) : undefined);
    });
  }

  /** Shows the given heroes. Those who are on the board already keep their places. */
  updateTeam(heroes: readonly HeroData[]): void {
    for (const standing of [...this.heroNodeMap.values()]) if (!heroes.includes(standing.data)) this.recycleHeroNode(standing);
    for (const hero of heroes) this.createHeroNodeByHeroData(hero);
    this.validePosArr.sort((a, b) => a - b);
  }

  private createHeroNodeByHeroData(hero: HeroData): void {
    const position = this.heroNodeMap.has(hero.UnitID) ? undefined : this.validePosArr.shift();
    if (position === undefined) return;
    const place = this.posNodes[position];
    const standing = place.node.add(makeRow(this.heroNodePrefab)).need(BaseSelectHeroNodeView);
    this.heroNodeMap.set(hero.UnitID, standing);
    place.setDeployed();
    standing.initUI(this.owner, hero, position);
  }
  private recycleHeroNode(standing: BaseSelectHeroNodeView): void {
    this.heroNodeMap.delete(standing.data.UnitID);
    this.validePosArr.unshift(standing.posIndex);
    this.posNodes[standing.posIndex].setEmpty();
    standing.onRemove();
  }
}

export const deployedText = (count: number, places: number): string =>
  Formatter.formatText(languages.hero_manage_deployed_num, `${count}/${places}`);
