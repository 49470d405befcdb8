/*
 * Turns the two times of a report, both in seconds, into texts for the detail views: a full date,
 * and a duration set into a localized phrase.
 */
import { Formatter } from '#framework/text/Formatter';
import { languages } from '#framework/text/languages';
import { formatTime } from '#framework/text/utilityTexts';
import { formatterTime } from '#framework/text/utilsTexts';

export const reportDateText = (seconds: number): string => formatTime(seconds * 1000, 'YYYY/MM/DD HH:mm:ss');
export const battleTimeText = (seconds: number): string => Formatter.formatText(languages.arena_report_battle_time, formatterTime(seconds));
