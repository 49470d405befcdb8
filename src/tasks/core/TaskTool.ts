/*
 * Turns a task's type, target and parameters into one line of text for the player. The type
 * selects the template from the language texts and, through `fillings`, the function that puts the
 * values in order for its placeholders. A type without an entry there passes only the target.
 */
import { findService, services } from '#framework/services';
import { Formatter } from '#framework/text/Formatter';
import { languageRawGet, languages } from '#framework/text/languages';
import { pb } from '#protocol/pb';

const T = pb.TASK_TYPE;

/** Returns the values for the placeholders of a task's description; undefined if a parameter is missing. */
type Filling = (target: number, params: readonly number[]) => (string | number | undefined)[] | undefined;

/** A hero's name without the title: "卫朔" for "晨星骑士·卫朔". */
function GetHeroTaskName(params: readonly number[]): string | undefined {
  // Keeps what follows the last dot, so a name without a dot is returned whole.
  return params.length ? languages[`hero_name_${params[0]}`]?.split('·').at(-1) : undefined;
}
const propName = ([id]: readonly number[]): string => services.PropUtils.getPropName(id);

/**
 * The parameters are the hero's id and then the number to show. The target isn't used.
 */
const heroAndLevel: Filling = (_, params) => (params.length >= 2 ? [GetHeroTaskName(params), params[1]] : undefined);
/**
 * Exactly 10000 stays in digits, while 25000 becomes 2.5 followed by the unit.
 */
const score: Filling = target => [target > 10_000 ? `${target / 10_000}${languages.common_num_w}` : target];
const targetAndFirst: Filling = (target, [first = 0]) => [target, first];

const fillings: { readonly [type: number]: Filling | undefined } = {
  [T.TASK_TYPE_HERO_UPGRADE_LEVEL]: heroAndLevel,
  [T.TASK_TYPE_HERO_UPGRADE_STAR]: heroAndLevel,
  [T.TASK_TYPE_HERO_AWAKE]: heroAndLevel,
  // Spending passes the item's name before the amount, but gaining passes it after. The order has
  // to fit each template.
  [T.TASK_TYPE_CONSUME_PROP]: (target, params) => (params.length ? [propName(params), target] : undefined),
  [T.TASK_TYPE_GAIN_PROP_COUNT]: (target, params) => (params.length ? [target, propName(params)] : undefined),
  [T.TASK_TYPE_OWN_HERO]: (_, params) => (params.length ? [GetHeroTaskName(params)] : undefined),
  [T.TASK_TYPE_THREE_KINGDOMS_GET_SCORE]: score,
  [T.TASK_TYPE_THREE_KINDOMS_ACCUM_SCORE]: score,
  [T.TASK_TYPE_PURCHASE_TOTAL_AMOUNT_DAY]: targetAndFirst,
  [T.TASK_TYPE_PURCHASE_AMOUNT_TIMES]: targetAndFirst,
  [T.TASK_TYPE_HERO_LEVEL_X_COUNT]: targetAndFirst,
  [T.TASK_TYPE_HERO_STAR_X_COUNT]: targetAndFirst,
  [T.TASK_TYPE_HERO_WAKE_LEVEL]: targetAndFirst,
  [T.TASK_TYPE_ELEMENT_LEVEL]: targetAndFirst,
  // The target task itself counts too: if it is the current one, a distance of 0 becomes 1.
  // Without the story's service the description is empty.
  [T.TASK_TYPE_FINISH_MAINTASK]: target => {
    const story = findService('MainTaskModule');
    return story && [story.getTaskCount(story.getCurMainTaskID(), target) + 1];
  },
};

/** Describes in one line what the player must do. */
function GetTaskDesc(taskType: pb.TASK_TYPE, targetValue: number, params: readonly number[] = []): string {
  const text = languageRawGet(`common_task_desc_${taskType}`);
  if (!text) return `不存在的类型描述${taskType}`;
  const fill = fillings[taskType];
  const values = fill ? fill(targetValue, params) : [targetValue];
  return values ? Formatter.formatText(text, ...values) : '';
}

export const TaskTool = { GetTaskDesc, GetHeroTaskName };
