/*
 * Supplies the two pages of the awakening window, each of which picks a track and hands it to the
 * base page for drawing. The element page gathers the listed elements, starts with the hero's own
 * and lets the player turn through them in a circle. The skill page loads the single track of the
 * given hero. Both take a cancel token before loading, so that a reply for a page that has since
 * been left changes nothing.
 */
import type { Part } from '#engine/parts';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { AttrMode } from '../AttrMode';
import { ElementAwakeUtils } from '../ElementAwakeUtils';
import type { ElementFeatureAwakeSingleFeatureData } from '../ElementFeatureAwakeData';
import { ElementFeatureAwakeModule } from '../ElementFeatureAwakeModule';
import { ElementSkillAwakeModule } from '../ElementSkillAwakeModule';
import { BaseElementAwakeView, type ShownTrack } from './BaseElementAwakeView';

/** The awakening level at which one hero is enough to list the element, even if none of its nodes is lit. */
const LISTING_LEVEL = 60;

/**
 * An element must be unlocked in either case. It is then listed if its level is above 0 or if the
 * check for one hero at `LISTING_LEVEL` succeeds.
 */
const isListed = (track: ElementFeatureAwakeSingleFeatureData): boolean =>
  track.getIsUnLock() &&
  (track.getAwakeData().getLevel() > 0 || ElementAwakeUtils.isBeyondFeatureAwakeLevel(track.getFeatureType(), LISTING_LEVEL, 1));

/** Shows the unlocked elements, one at a time. */
export class ElementFeatureAwakeView extends BaseElementAwakeView {
  leftBtn!: Part<BaseButton>;
  rightBtn!: Part<BaseButton>;
  private totalFeatureDatas: readonly ElementFeatureAwakeSingleFeatureData[] = [];
  private currentSelectFatureIndex = 0;

  protected get module(): ElementFeatureAwakeModule {
    return ElementFeatureAwakeModule.Instance;
  }

  override onLoad(): void {
    // The base class connects the attribute button, which would stay dead without this call.
    super.onLoad();
    this.leftBtn.addClick(() => this.turn(-1));
    this.rightBtn.addClick(() => this.turn(1));
  }
  async show(hero: HeroData): Promise<void> {
    const { module } = this;
    const token = this.getCancelToken();
    // Features without a stored track give an empty array, which `flatMap` drops.
    const tracks = module.getTotalConstElementFeatures().flatMap(feature => module.getStoredTrack(feature) ?? []);
    // Outdated tracks are requested one after another, before the filter below reads their levels.
    for (const track of tracks) if (track.isDirty) await module.getElementAwakeInfo(track.getFeatureType());
    if (token.isCancellationRequested) return;
    this.totalFeatureDatas = tracks.filter(isListed);
    const own = this.totalFeatureDatas.findIndex(track => track.getFeatureType() === hero.Feature);
    // If the hero's element is not listed, the index keeps its earlier value, which is 0 at first.
    if (own >= 0) this.currentSelectFatureIndex = own;
    this.leftBtn.node.active = this.rightBtn.node.active = this.totalFeatureDatas.length > 1;
    await this.showFeature();
  }
  protected showAttributes({ feature }: ShownTrack): void {
    void GameViewCtrl.Instance.showElementAwakeAttrView(AttrMode.Feature, 0, feature);
  }

  private turn(by: 1 | -1): void {
    const count = this.totalFeatureDatas.length;
    // Adding `count` keeps the sum from going negative. With three elements, turning back from 0
    // gives (0 - 1 + 3) % 3 = 2, and turning on from 2 gives 0.
    this.currentSelectFatureIndex = (this.currentSelectFatureIndex + by + count) % count;
    // Must be set before the track is shown, because the rows read it while they are bound.
    this.module.Data.setIsNeedPlayAppearAni(true);
    void this.showFeature();
  }
  private async showFeature(): Promise<void> {
    const track = this.totalFeatureDatas.at(this.currentSelectFatureIndex);
    // With no listed element there is nothing at the index, and the page is left unchanged.
    if (!track) return;
    const feature = track.getFeatureType();
    const texts = {
      title: track.getFeatureTittleText(),
      tip: languages.element_awake_feature_level_tip,
      // A function and not a string, since the base page asks for the level again after nodes have
      // been lit.
      levelText: () => track.getFeatureAwakeLevelText(),
    };
    // The flag is cleared only after this wait of 0.6 seconds, so rows that are bound while the
    // list settles still play their entrance.
    await this.updateView({ track, key: feature, feature, ...texts }, 0.6);
    this.module.Data.setIsNeedPlayAppearAni(false);
  }
}

/** Shows the skills of the window's hero. */
export class ElementSkillAwakeView extends BaseElementAwakeView {
  protected get module(): ElementSkillAwakeModule {
    return ElementSkillAwakeModule.Instance;
  }

  async show({ UnitID, Feature }: HeroData): Promise<void> {
    const token = this.getCancelToken();
    const track = await this.module.getElementSkillAwakeData(UnitID);
    if (!track || token.isCancellationRequested) return;
    const texts = {
      title: track.getHeroName(),
      tip: languages.element_awake_skill_level_tip,
      levelText: () => track.getSkillAwakeLevelText(),
    };
    // The hero's id is the key, so events about other heroes are ignored. The feature still
    // chooses the icon and the top bar.
    await this.updateView({ track, key: UnitID, feature: Feature, ...texts });
  }
  protected showAttributes({ key }: ShownTrack): void {
    void GameViewCtrl.Instance.showElementAwakeAttrView(AttrMode.Skill, key);
  }
}
