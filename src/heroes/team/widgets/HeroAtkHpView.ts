import type { Part } from '#engine/parts';
import type { Label } from '#engine/widgets/label';
import { BaseComponent } from '#framework/base/BaseComponent';
import { languages } from '#framework/text/languages';
import type { HeroData } from '#heroes/team/HeroData';
import type { BaseButton } from '#ui/views/BaseButton';
import { GameViewCtrl } from '#ui/views/GameViewCtrl';
import { rollTo } from './motions';

export interface AtkHpTexts {
  atk: string;
  hp: string;
  /** The increase of attack at the next upgrade; empty if none is shown. */
  atkExt: string;
  hpExt: string;
}

/** The hero's present values, without the increases of an upgrade. */
export const atkHpOf = ({ AttributeData: values }: HeroData): AtkHpTexts => ({
  atk: String(values?.getAtk() ?? 0),
  hp: String(values?.getHp() ?? 0),
  atkExt: '',
  hpExt: '',
});

/** Shows attack and HP, with a button that opens all other attributes. */
export class HeroAtkHpView extends BaseComponent {
  atkTxt!: Part<Label>;
  hpTxt!: Part<Label>;
  atkExtTxt!: Part<Label>;
  hpExtTxt!: Part<Label>;
  infoBtn!: Part<BaseButton>;
  private hero: HeroData | undefined;
  private texts: AtkHpTexts | undefined;

  override onLoad(): void {
    this.infoBtn.addClick(() => {
      const { AttributeData: attributeData, PowerVal: powerValue } = this.hero ?? {};
      void GameViewCtrl.Instance.showCommonAttrInfoView({ attributeData, mainTittleName: languages.hero_attr_info_title, powerValue });
    });
  }

  setData(hero: HeroData, texts: AtkHpTexts): void {
    this.hero = hero;
    this.texts = texts;
    this.atkTxt.string = texts.atk;
    this.hpTxt.string = texts.hp;
    this.atkExtTxt.string = texts.atkExt;
    this.hpExtTxt.string = texts.hpExt;
    this.atkExtTxt.node.active = this.hpExtTxt.node.active = hero.IsOwn;
  }
  /** Rolls the numbers to their new values, which have to be whole numbers. */
  async onUpdateUIHandle(hero: HeroData, texts: AtkHpTexts): Promise<void> {
    this.hero = hero;
    this.texts = texts;
    this.atkExtTxt.string = this.hpExtTxt.string = '';
    await Promise.all([rollTo(this.atkTxt, Number(texts.atk)), rollTo(this.hpTxt, Number(texts.hp))]);
    // `setData` may have been called for another hero in the meantime.
    if (this.isValid) this.setData(this.hero, this.texts);
  }
}
