/*
 * Hosts the element page and the skill page behind two tabs and decides whether the skill tab is
 * offered. Opening hides that tab first; once the element data has been loaded, the tab is shown
 * if the hero qualifies and the first page is chosen. Later gains in an element's awakening are
 * watched, because they can make the skill tab available while the window is open.
 */
import type { Node } from '#engine/node';
import type { Part } from '#engine/parts';
import type { HeroData } from '#heroes/team/HeroData';
import { liftTopBar } from '#ui/helpers/liftTopBar';
import { PageHost } from '#ui/helpers/PageHost';
import { BaseUIComponent } from '#ui/views/BaseUIComponent';
import type { TabGroup } from '#ui/widgets/tabs/TabGroup';
import { ElementFeatureAwakeModule } from '../ElementFeatureAwakeModule';
import { featureEvents } from '../lighting';
import { ElementFeatureAwakeView, ElementSkillAwakeView } from './pages';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    ElementAwakeView: ElementAwakeView;
  }
}

const FEATURE = 0;
const SKILL = 1;
/**
 * Indexed by tab number, so the order must match `FEATURE` and `SKILL`.
 */
const viewPaths = [
  'System/ElementAwake/Prefabs/ElementFeatureAwake/ElementFeatureAwakeView',
  'System/ElementAwake/Prefabs/ElementSkillAwake/ElementSkillAwakeView',
];

/** Whether the hero's skills can be awakened: some are already, or the hero's element has the level that the next node requires. */
function offersSkills(hero: HeroData): boolean {
  const own = hero.getHeroElementAwakeData();
  // A hero with any awakened skill qualifies at once, whatever the state of the element's track.
  if (own?.getSkillAwakeLevel()) return true;
  const condition = own?.getNextSkillAwakeItemData()?.getElemenetFeatureAwakeConditionData();
  const progress = ElementFeatureAwakeModule.Instance.getStoredTrack(hero.Feature)?.getAwakeData();
  // Reaching the required level is enough: if the next node asks for 5, an element at 5 qualifies
  // and one at 4 does not. A missing condition or track counts as a no.
  return !!condition && !!progress && progress.getLevel() >= condition.getLevel();
}

/** A window for heroes who have reached the last awakening: the awakening of their element and of their skills. */
export class ElementAwakeView extends BaseUIComponent {
  viewParent!: Part<Node>;
  tabGroup!: Part<TabGroup>;
  /** Blocks input while a page plays its effects. */
  emptyRaycastTotalNode!: Part<Node>;
  private hero!: HeroData;
  private firstTab = FEATURE;
  private host!: PageHost<number>;

  override onLoad(): void {
    const pageOf = (node: Node) => node.getComponent(ElementFeatureAwakeView) ?? node.need(ElementSkillAwakeView);
    this.host = new PageHost<number>(this, {
      container: this.viewParent,
      sourceOf: tab => viewPaths[tab],
      // The page needs its window to reach `emptyRaycastTotalNode`, which it uses to block input
      // during effects.
      onCreate: page => pageOf(page).setParentView(this),
      onShow: page => void pageOf(page).show(this.hero),
    }).useTabs(this.tabGroup, [FEATURE, SKILL]);
    for (const event of [featureEvents.lit, featureEvents.litAll]) this.addEvent(event, this.onElementFeatureAwakeLevelUp);
  }
  override onShow(hero: HeroData, tab = FEATURE): void {
    this.hero = hero;
    this.firstTab = tab;
    liftTopBar(this);
    // The answer depends on data that `ask` has yet to load, so the tab stays hidden until then.
    this.tabGroup.activeButtons(false, SKILL);
  }
  override async ask(): Promise<void> {
    const { hero } = this;
    await ElementFeatureAwakeModule.Instance.initData();
    if (!this.isValid) return;
    this.tabGroup.activeButtons(offersSkills(hero), SKILL);
    // A page that is already chosen is kept. A wish to start on the skill tab is granted only if
    // the hero qualifies; otherwise the element page opens.
    if (this.host.chosen === undefined) await this.host.choose(this.firstTab === SKILL && offersSkills(hero) ? SKILL : FEATURE);
  }
  override onClose(): void {
    this.offEvent();
  }

  private onElementFeatureAwakeLevelUp(): void {
    // This only ever reveals the tab. When the hero does not qualify, the tab is left as it is.
    if (this.hero.HeroConfig.ElementAwakeSwitch === 1 && offersSkills(this.hero)) this.tabGroup.activeButtons(true, SKILL);
  }
}
