/*
 * Builds the menu entry 邮件, a paper envelope with its name below.
 */
import { EmailMenuIconView } from '#ui/menu/icons/EmailMenuIconView';
import { entry } from '../entry';

export default () => entry(EmailMenuIconView, ['icon/envelope/paper', '邮件'], {});
