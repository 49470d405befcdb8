/*
 * Holds the text that tells players when cross-server chat opens.
 */
import type { Texts } from '../texts';

export default {
  cross_chat_unlock_time: '今天是开服第{0}天，跨服聊天将在第{1}天开启',
} satisfies Texts;
