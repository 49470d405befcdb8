/*
 * Offers a list of positions and a list of levels beside the qualities of the base view, and turns
 * the three choices into ids of equipment. `onShow` fills both lists and selects the entries
 * remembered by the source. `matching` and `warning` read the lists' current selection each time,
 * so no copy of the choice has to be kept in step.
 */
import type { Part } from '#engine/parts';
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';
import type { DropDownList } from '#ui/widgets/dropDown/DropDownList';
import { LevelFilter } from '../gear/EquipmentData';
import type { EquipmentModule } from '../gear/EquipmentModule';
import { POSITIONS } from '../gear/positions';
import { DismantleView } from './DismantleView';
import { isValuable } from './warning';

declare module '#ui/lists/ViewFacade' {
  interface Views {
    BagOnekeyEquipDismentView: BagOneKeyEquipDismentView;
  }
}

export interface Choice<T> {
  value: T;
  text: string;
}

const { EQUIPMENT_POS_BASIC_6, EQUIPMENT_POS_EMBLEM } = pb.EQUIPMENT_POS;
/** The positions to choose from. `EQUIPMENT_POS_BASIC_6` stands for all of them. */
const slots = [EQUIPMENT_POS_BASIC_6, ...POSITIONS.filter(position => position !== EQUIPMENT_POS_EMBLEM)];
const heroLevels = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
/**
 * Gives 20, 30 and so on up to 100. Of the numbered levels in both lists, only 100 lies above
 * `COMMON_LEVEL`.
 */
const goddessLevels = heroLevels.slice(1).map(level => 10 * level);
/** The highest level that is dismantled without a warning. */
const COMMON_LEVEL = 90;

/** Dismantles equipment by quality, position and level. */
export class BagOneKeyEquipDismentView extends DismantleView<EquipmentModule> {
  partDDL!: Part<DropDownList<Choice<pb.EQUIPMENT_POS>>>;
  levelDDL!: Part<DropDownList<Choice<number>>>;
  private isGoddess = false;

  override onShow(source: EquipmentModule, _pageType: pb.BAG_PAGE_TYPE, isGoddess: boolean): void {
    this.isGoddess = isGoddess;
    this.restore(source);
    const parts = slots.map(value => ({ value, text: languages[`refine_equipment_pos_${value}`] }));
    this.offer(this.partDDL, parts, source.isSelectedLastEquipPos(), index => source.setSelectedLastEquipPos(index));
    // The entry for all levels comes first, so index 3 is level 3 for heroes and level 40 for a
    // goddess. The source remembers the index, not the level.
    const levels = [
      { value: isGoddess ? LevelFilter.GODDESS : LevelFilter.HEROES, text: languages.refine_equipment_level_all },
      ...(isGoddess ? goddessLevels : heroLevels).map(value => ({
        value,
        text: Formatter.formatText(languages.refine_equipment_level_select, value),
      })),
    ];
    this.offer(this.levelDDL, levels, source.isSelectedLastEquipLevel(), index => source.setSelectedLastEquipLevel(index));
  }
  private offer<T>(list: DropDownList<Choice<T>>, choices: readonly Choice<T>[], last: number, remember: (index: number) => void): void {
    list.loadData(choices);
    // The handler looks up the title in the same array that was loaded, so the order of the
    // choices must match the list's indices.
    list.onSelectEvent.setCallBack(this, () => {
      list.setTitle(choices[list.selectIndex].text);
      remember(list.selectIndex);
    });
    list.selectIndex = last;
  }

  private get level(): number {
    // Falls back to all hero levels while the list has no selection.
    return this.levelDDL.selectData?.value ?? LevelFilter.HEROES;
  }
  protected matching(): number[] {
    const { Data } = this.source;
    // Narrows by quality, then by level, then by position, and converts to ids last, because the
    // filters work on the equipment's data.
    const piecesOfLevel = Data.getEquipPropDatasByLevel(Data.getEquipPropDatasByQualitys(this.qualities), this.level);
    return Data.convertToIDS(Data.getEquipPropDatasByEquipmentPos(piecesOfLevel, this.partDDL.selectData?.value ?? EQUIPMENT_POS_BASIC_6));
  }
  protected warning(): string | false {
    const reasons = [
      this.level > COMMON_LEVEL && languages.equip_level_tip_decompose,
      this.qualities.some(isValuable) && languages.equip_quality_tip_decompose,
    ].filter(Boolean);
    const text = this.isGoddess ? languages.equip_level_decompose_tips : languages.equip_level_decompose_tips2;
    // Gives false without a reason or without matching equipment. At level 100 with a valuable
    // quality, both reasons are joined into one text.
    return reasons.length > 0 && this.matching().length > 0 && Formatter.formatText(text, reasons.join('、'));
  }
}
