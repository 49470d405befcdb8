import { screen } from '#engine/screen';
import type { ReportDetailConfig } from '#modes/arena/reports/ReportFactory';
import { GameTime } from '../clock/GameTime';
import { ReportViewType } from '../lists/ReportViewType';
import { ResourceConst } from '../lists/ResourceConst';
import { services } from '../services';
import { StorageManager } from '../storage/StorageManager';
import { DAY } from '../text/duration';
import { Formatter } from '../text/Formatter';
import * as texts from '../text/utilsTexts';
import * as attributes from './attributes';
import * as lineUps from './lineUps';
import * as propKinds from './propKinds';
import * as qualityLabels from './qualityLabels';
import { Utility } from './Utility';

interface Point {
  x: number;
  y: number;
}

/** General helpers for rules and views: those below, and those of the files that are spread here. */
export const Utils = {
  ...texts,
  ...attributes,
  ...lineUps,
  ...propKinds,
  ...qualityLabels,

  /**
   * Whether something that may happen once a day is due again. `key` stores the time of the last occurrence. If `fullDay` is true, 24 hours
   * must have passed, otherwise a new date is enough.
   */
  isTodayPassedByKey(key: string | undefined, fullDay = true): boolean {
    const stamp = key && StorageManager.Instance.getNumberWithUID(key);
    if (!stamp) return true;
    const now = GameTime.getGameTimeMS();
    if (now - stamp >= DAY * 1000) return true;
    return !fullDay && new Date(stamp).getDate() !== new Date(now).getDate();
  },

  /** Shows a toast with the change of the line-up's power. */
  showPowerChange(before: number, after: number): void {
    if (before === after) return;
    services.GameViewCtrl.showToast({ before, after }, ResourceConst.HERO_POWER_TOAST_ITEM_VIEW_PATH, { x: 0, y: 0 });
  },

  /** Logs a text. Long ones are split into lines of 300 characters, since some consoles truncate. */
  logSegment(...args: unknown[]): void {
    const text = args.map(Formatter.anyToString).join('');
    if (text.length < 300) console.log(...args);
    else for (let at = 0; at < text.length; at += 300) console.log(text.slice(at, at + 300));
  },

  /** Always resolves to true, since only the server checks texts. */
  async isMessageLegal(_text: string): Promise<boolean> {
    return true;
  },

  /** Size of the visible area, in design pixels. */
  getRealViewportSize(): { width: number; height: number } {
    return { width: Math.floor(screen.width), height: Math.floor(screen.height) };
  },

  getBezierPos(t: number, p0: Point, p1: Point, p2: Point): { x: number; y: number; z: number } {
    const out = { x: 0, y: 0, z: 0 };
    Utility.bezierCurve(t, p0, p1, p2, out);
    return out;
  },

  /** A random whole number. `min` and `max` are half as likely as the numbers between. */
  getRandom(min: number, max: number): number {
    return min + Math.round(Math.random() * (max - min));
  },

  openReportDetailView(request: ReportDetailConfig | null | undefined): void {
    const reports = (request?.items ?? []).filter(item => !!item).map(item => services.ReportFactory.create(item, request?.tittleName));
    if (!reports.length) return;
    const { GameViewCtrl } = services;
    if (request!.reportViewType === ReportViewType.boss_fight_type) GameViewCtrl.showCommonReportBossDetailView(reports);
    else if (request!.reportViewType === ReportViewType.users_fight_type) GameViewCtrl.showCommonReportDetailView(reports);
  },
};
