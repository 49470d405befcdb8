/*
 * Defines the report classes, one for each protocol name, on top of the common fields.
 * `recordKind` builds a class from a plain object that serves both as the field list and as the
 * starting values. A record is created once filled with these values, and `reset` then restores
 * them and refreshes the time, or refreshes the time alone for kinds that keep their values.
 */
import { AnalyticsServiceDefault } from './AnalyticsServiceDefault';

type RecordKind<Fields> = new () => AnalyticsServiceDefault & Fields;
type Numbers<Name extends string> = Record<Name, number>;

/** Creates the class of one kind of report. Its fields are set to these values before each report, unless `keepsValues` is true. */
function recordKind<Fields extends object>(protocol: string, fields: Fields, keepsValues = false): RecordKind<Fields> {
  class Kind extends AnalyticsServiceDefault {
    constructor() {
      super();
      // Needed even though `reset` follows, since `reset` skips the fields when `keepsValues` is
      // true. It also fixes the JSON order: common fields, then `fields` as listed, then
      // `protocol`.
      Object.assign(this, fields, { protocol });
      this.reset();
    }
    override reset(): void {
      // Copies undefined values too, so those fields are cleared. The copy is shallow: an object
      // or array in `fields` would be shared by all records of the kind, so keep to plain values.
      if (!keepsValues) Object.assign(this, fields);
      super.reset();
    }
  }
  // The cast is needed because the compiler can't see fields added by `Object.assign`.
  return Kind as unknown as RecordKind<Fields>;
}
const zeros = <Name extends string>(...names: Name[]): Numbers<Name> => Object.fromEntries(names.map(name => [name, 0])) as Numbers<Name>;

export const AnalyticsServiceBeforeLoginStep = recordKind('t_before_login_step', { login_step: 0, adjustid: '' });
export const AnalyticsServiceNoviceStep = recordKind('t_novice_step', { novice_step: 0 });
export const AnalyticsServiceUserTrack = recordKind(
  't_user_track',
  zeros('page_id', 'user_action', 'product_id', 'gear', 'trigger_time', 'is_red_dot', 'scene_id', 'gift_pack_id', 'vip_lvl'),
);
export const AnalyticsServiceAdvert = recordKind('t_advert', { scene_id: 0, ad_channel: 'wx', advert_step: 0, income: 0, adjustid: '' });
export const AnalyticsServicePayStep = recordKind('t_pay_step', { pay_step: 0, gift_pack_id: 0, cost: 0, scene_id: 0, order_id: '' });

interface DungeonIds {
  dungeon_id: string | undefined;
  family_id: string | undefined;
}
/**
 * Kept apart so that its names can be reused in the type below, where the values may also be
 * undefined; `fillDungeon` writes undefined for data it can't find.
 */
const situation = zeros(
  'team_lvl',
  'combat_power',
  'dungeon_type',
  'dungeon_diff',
  'dungeon_lvl',
  'combat_power_suggest',
  'dungeon_status',
  'dungeon_user_option',
  'user_option_trigger_reason',
  'curr_gear',
);
export const AnalyticsServiceDungeon = recordKind('t_dungeon', {
  ...(situation as { [F in keyof typeof situation]: number | undefined }),
  ...({ dungeon_id: '', family_id: '' } as DungeonIds),
  dungeon_times: 0,
  linein_list: '',
  buff_list: '',
  diamond_list: '',
  monster_list: '',
  boss_harm: 0,
  season_id: 0,
});

type Tower = Partial<Numbers<'curr_tower_gear' | 'tower_result' | 'curr_power' | 'tower_optin_type' | 'tower_scene'>>;
const noTower = { curr_tower_gear: undefined, tower_result: undefined, curr_power: undefined };
/**
 * The fields start undefined and stay out of the JSON until set, but their keys already hold their
 * place in the order. Values survive a reset, so whoever fills the record must also clear what no
 * longer applies.
 */
export const AnalyticsServiceClimbingTower = recordKind(
  't_climbing_tower',
  { ...noTower, tower_optin_type: undefined, tower_scene: undefined } as Tower,
  true,
);
export const AnalyticsServiceHeroBubble = recordKind('t_dialogue', zeros('hero_id', 'dialogue_scene_id', 'dialogue_text_id'), true);
export const AnalyticsServicePushStat = recordKind('t_push_stat', {
  push_id: '',
  batch_id: '',
  content_id: '',
  msg_id: '',
  ...(zeros('event_type', 'send_result') as Partial<Numbers<'event_type' | 'send_result'>>),
});
